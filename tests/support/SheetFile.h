#pragma once

#include <string>
#include <vector>

namespace game {

// The content of an animation file: its tables in the order in which they are written.
struct SheetFile {
    struct Piece {
        int module = 0, x = 0, y = 0, flags = 0;
    };
    struct Picture {
        int count = 1, first = 0, left = 0, width = 0, height = 0;
    };
    struct Step {
        int picture = 0, duration = 1, x = 0, y = 0;
    };
    struct Run {
        int count = 1, first = 0;
    };

    std::vector<std::vector<int>> modules;  // x, y, width, height
    std::vector<Piece> pieces;
    std::vector<Picture> pictures;
    std::vector<Step> steps;
    std::vector<Run> animations;

    // A picture of one new module, whose upper left corner lies so far from the point that it is drawn at. The spare
    // piece is for those players of animations that leave out the last one.
    void addPicture(const std::vector<int>& module, int left, int top, bool withSpare) {
        const int count = withSpare ? 2 : 1;
        pictures.push_back({count, static_cast<int>(pieces.size()), left, module[2], module[3]});
        for (int i = 0; i < count; ++i) pieces.push_back({static_cast<int>(modules.size()), left, top});
        modules.push_back(module);
    }

    std::string bytes() const {
        std::string out(6, '\0');
        const auto byte = [&out](int value) { out += static_cast<char>(value); };
        const auto two = [&](int value) {
            byte(value);
            byte(value >> 8);
        };
        const auto count = [&](const auto& table) { two(static_cast<int>(table.size())); };
        count(modules);
        for (const auto& module : modules) {
            byte(0);
            for (const int number : module) two(number);
        }
        count(pieces);
        for (const auto& piece : pieces) {
            byte(piece.module);
            two(piece.x);
            two(piece.y);
            byte(piece.flags);
        }
        count(pictures);
        for (const auto& picture : pictures) {
            two(picture.count);
            two(picture.first);
        }
        for (const auto& picture : pictures) {
            for (const int number : {picture.left, 0, picture.width, picture.height}) two(number);
        }
        count(steps);
        for (const auto& step : steps) {
            byte(step.picture);
            byte(step.duration);
            two(step.x);
            two(step.y);
            byte(0);
        }
        count(animations);
        for (const auto& animation : animations) {
            byte(animation.count);
            two(animation.first);
        }
        return out;
    }
};

}  // namespace game
