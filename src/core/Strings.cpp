/*
 * Turns text into numbers and truth values, splits, joins and trims it, and handles UTF-8, encoded
 * addresses and e-mail formats. The number readers let takeSign() strip the front of their view
 * and then walk the digits. The UTF-8 functions call takeCharacter() in a loop, which shortens
 * their view until it is empty or enough is read. Nothing is kept between calls.
 */
#include "core/Strings.h"

#include <regex.h>

#include <algorithm>
#include <charconv>
#include <cstdint>
#include <cstdlib>
#include <limits>

#include "core/Log.h"

namespace game {

namespace {

bool isDigit(char c) {
    return c >= '0' && c <= '9';
}

// Takes spaces and the sign away and tells whether it was a minus.
bool takeSign(std::string_view& text) {
    while (!text.empty() && text.front() == ' ') text.remove_prefix(1);
    // At most one sign is taken: "--5" leaves "-5", where the digit loops stop at once, so it
    // reads as 0.
    if (text.empty() || (text.front() != '-' && text.front() != '+')) return false;
    const bool isNegative = text.front() == '-';
    text.remove_prefix(1);
    return isNegative;
}

// The first UTF-8 character. A byte that can't begin one counts as a character of its own.
std::string_view takeCharacter(std::string_view& text) {
    const auto lead = static_cast<unsigned char>(text.front());
    std::size_t size = 1;
    if (lead >= 0xC0 && lead < 0xFE) {
        // Each bit set in a row behind the top one adds a byte: 0xE2 is 11100010, so 0x40 and 0x20
        // count and the size is 3.
        for (int bit = 0x40; lead & bit; bit >>= 1) ++size;
    }
    const auto character = text.substr(0, size);
    // The size of the piece, not `size`, because substr() has shortened a character that breaks
    // off at the end of the text.
    text.remove_prefix(character.size());
    return character;
}

bool isAsciiAlphanumeric(unsigned char c) {
    return (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z');
}

}  // namespace

int toInt(std::string_view text) {
    const bool isNegative = takeSign(text);
    std::int64_t number = 0;
    for (const char c : text) {
        if (!isDigit(c)) break;
        number = number * 10 + (c - '0');
        // Stops long rows of digits before 64 bits overflow. 2^31 itself passes, since -2147483648
        // is a valid int; without the minus the last line turns it into 0.
        if (number > std::int64_t{1} << 31) return 0;
    }
    if (isNegative) number = -number;
    return number == static_cast<int>(number) ? static_cast<int>(number) : 0;
}

float toFloat(std::string_view text) {
    const bool isNegative = takeSign(text);
    std::uint64_t digits = 0;
    int exponent = 0, behindPoint = 0;
    std::size_t i = 0;
    for (; i < text.size(); ++i) {
        if (isDigit(text[i])) {
            // Digits beyond the 18th would not change the result.
            const bool fits = digits < 100'000'000'000'000'000;
            if (fits) digits = digits * 10 + static_cast<std::uint64_t>(text[i] - '0');
            // A digit that is left out raises the exponent, one behind the point lowers it: "12.5"
            // gives 125 and -1. "2.5E-05" gives 25 and, with the -5 added below, -6, so 25 / 10^6.
            exponent += !fits - behindPoint;
        } else if (text[i] == '.' && !behindPoint) {
            behindPoint = 1;
        } else {
            break;
        }
    }
    // As spreadsheets write very small numbers: 2.5E-05.
    if (i > 0 && i < text.size() && (text[i] == 'e' || text[i] == 'E')) {
        exponent += std::clamp(toInt(text.substr(i + 1)), -1000, 1000);
    }
    auto number = static_cast<double>(digits);
    double scale = 1;
    // With at most 300 steps the scale stays finite, so 0 times it is 0 and not NaN.
    for (int n = std::min(std::abs(exponent), 300); n > 0; --n) scale *= 10;
    number = exponent < 0 ? number / scale : number * scale;
    // What does not fit is no number.
    if (number > std::numeric_limits<float>::max()) return 0;
    return static_cast<float>(isNegative ? -number : number);
}

bool toBool(std::string_view text) {
    return !text.empty() && text != "0" && text != "false";
}

std::vector<std::string> splitString(std::string_view text, std::string_view separator, EmptyPieces empty) {
    std::vector<std::string> pieces;
    while (true) {
        // An empty separator would be found at 0 again and again without end, so the whole text
        // counts as one piece.
        const std::size_t end = separator.empty() ? std::string_view::npos : text.find(separator);
        if (const auto piece = text.substr(0, end); !piece.empty() || empty == EmptyPieces::keep) {
            pieces.emplace_back(piece);
        }
        if (end == std::string_view::npos) return pieces;
        text.remove_prefix(end + separator.size());
    }
}

std::string joinStrings(const std::vector<std::string>& pieces, std::string_view separator) {
    std::string text;
    for (const std::string& piece : pieces) {
        // Compares addresses, not contents, so that a later piece equal to the first still gets
        // its separator.
        if (&piece != &pieces.front()) text += separator;
        text += piece;
    }
    return text;
}

std::string_view _my_ltrim(std::string_view text) {
    // A text of blanks gives npos, and substr() throws when it starts beyond the size.
    return text.substr(std::min(text.find_first_not_of(' '), text.size()));
}

std::string_view _my_rtrim(std::string_view text) {
    // For a text of blanks npos + 1 wraps to 0, which leaves nothing.
    return text.substr(0, text.find_last_not_of(' ') + 1);
}

std::string _my_strupr(std::string text) {
    for (char& c : text) {
        if (static_cast<unsigned char>(c) >= 'a') c = static_cast<char>(c - ('a' - 'A'));
    }
    return text;
}

std::string getSubstringOfUTF8String(std::string_view text, std::size_t start, std::size_t count) {
    std::string result;
    // The difference is compared instead of a sum, because start + count would wrap when count is
    // left at its default.
    for (std::size_t i = 0; !text.empty() && (i < start || i - start < count); ++i) {
        const auto lead = static_cast<unsigned char>(text.front());
        // The characters before `start` are tested too, and one bad byte discards what was
        // gathered.
        if ((lead >= 0x80 && lead < 0xC0) || lead >= 0xF8) {
            gameLog.error("Invalid UTF8 Charactor!");
            return {};
        }
        const auto character = takeCharacter(text);
        if (i >= start) result += character;
    }
    return result;
}

int Utils::getUTF8StringLength(std::string_view text) {
    int count = 0;
    for (; !text.empty(); ++count) takeCharacter(text);
    return count;
}

std::string Utils::getUTF8SubString(std::string_view text, int start, int count) {
    std::string result;
    for (int i = 0; i <= start + count && !text.empty(); ++i) {
        const auto character = takeCharacter(text);
        if (i >= start) result += character;
    }
    return result;
}

std::string Utils::urldecode(std::string_view text) {
    constexpr std::string_view kDecoded = "!$&'()*+,-./:;=?@_";
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // "%3A" becomes ":", but "%20" stays, as a blank is not in kDecoded. "%4G" stays too:
        // from_chars() stops after one digit, short of digits + 2.
        unsigned char code = 0;
        const char* digits = text.data() + i + 1;
        if (text[i] == '+') {
            result += ' ';
        } else if (text[i] == '%' && i + 2 < text.size() &&
                   std::from_chars(digits, digits + 2, code, 16).ptr == digits + 2 &&
                   (isAsciiAlphanumeric(code) || kDecoded.find(static_cast<char>(code)) != std::string_view::npos)) {
            result += static_cast<char>(code);
            i += 2;
        } else {
            result += text[i];
        }
    }
    return result;
}

bool Utils::isEmailFormat(const std::string& text) {
    // The backslash is a character of its own in the brackets.
    constexpr const char* kPattern =
        R"(^([a-zA-Z0-9_\-\.]+)@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.)|(([a-zA-Z0-9\-]+\.)+))([a-zA-Z]{2,4}|[0-9]{1,3})(\]?)$)";
    regex_t pattern;
    if (const int error = regcomp(&pattern, kPattern, REG_EXTENDED | REG_NOSUB); error != 0) {
        gameLog.error("[regcomp] Error: return error code {}", error);
        return false;
    }
    const bool matches = regexec(&pattern, text.c_str(), 0, nullptr, 0) == 0;
    // regcomp() allocates memory for the pattern, so a successful compile needs this before the
    // return.
    regfree(&pattern);
    return matches;
}

}  // namespace game
