#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>

struct _TTF_Font;

namespace game {

// The fonts that come with the game, each opened once for every size that is used.
class Fonts {
  public:
    static Fonts& shared();

    // Every name leads to a font of the package's folder "fonts"; the spare font stands in for what is missing there.
    void setSpareFont(std::string path) { mSpareFont = std::move(path); }
    // Null when there is none; the log says so once.
    _TTF_Font* get(std::string_view name, float size);
    void close();

  private:
    const std::string& bytesOf(const char* file);

    std::string mSpareFont;
    std::map<const char*, std::string> mFiles;
    std::map<std::pair<const char*, int>, _TTF_Font*> mFonts;  // by file and size
};

}  // namespace game
