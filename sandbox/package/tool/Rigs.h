#pragma once

#include <cairo.h>

#include <map>
#include <string>
#include <vector>

namespace game {

// Puppets are drawn in a field of this size, standing in its middle with their feet at 172.
constexpr double kFieldWidth = 174, kFieldHeight = 180, kFieldMiddle = 87;

// How a puppet holds itself at one step. Angles are radians, clockwise.
struct Stance {
    double breath = 0;  // from 0 to 1
    double lift = 0;
    double lean = 0, tilt = 0;  // of the whole puppet, of its head
    double arms = 0, stride = 0;
    double fallen = 0;  // from 0 to 1
    double phase = 0;   // of what goes round, from 0 to 1
    double shrunk = 0;  // towards its feet, from 0 to 1
    double squash = 0;  // wider and lower
    bool eyesShut = false;
    bool isMissile = false;  // only what it throws is seen

    bool operator==(const Stance&) const = default;
};

// Moves the pen to where a limb is. Each of several copies has another share, from 0 to 1. False when it isn't seen.
using Bone = bool (*)(cairo_t* pen, const Stance& stance, double share);
// The bone of this name, or null.
Bone findBone(const std::string& word);
// Moves the pen for the whole puppet. To be called before any bone.
void poseWhole(cairo_t* pen, const Stance& stance);

// One sheet that is made of a puppet.
struct Rig {
    std::string folder;
    std::string mark;  // stands before the last "_" of the file's name
    int width, height;
    double scale, inkWidth;
    int left, top;  // of the picture, from the point that the game draws it at
    bool hasSpare;  // a last piece in each picture, which a fight leaves out
    std::vector<std::vector<Stance>> animations;
    bool looksLeft = false;
};
// The rigs, by the words that the lists name them by.
const std::multimap<std::string, Rig>& rigs();

}  // namespace game
