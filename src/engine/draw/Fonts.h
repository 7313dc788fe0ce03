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

    // Each font name belongs to a file in the package's folder "fonts". The spare font is used when that file is
    // missing.
    void setSpareFont(std::string path) { mSpareFont = std::move(path); }
    // Null when the font cannot be read; the log says so once.
    _TTF_Font* get(std::string_view name, float size);
    void close();

  private:
    const std::string& bytesOf(const char* file);

    std::string mSpareFont;
    std::map<const char*, std::string> mFiles;
    std::map<std::pair<const char*, int>, _TTF_Font*> mFonts;  // by file and size
};

}  // namespace game
