#include "core/Strings.h"

#include <algorithm>
#include <charconv>

namespace game {

namespace {

bool isDigit(char c) {
    return c >= '0' && c <= '9';
}

// Takes spaces and the sign away and tells whether it was a minus.
bool takeSign(std::string_view& text) {
    text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
    if (text.empty() || (text.front() != '-' && text.front() != '+')) return false;
    const bool isNegative = text.front() == '-';
    text.remove_prefix(1);
    return isNegative;
}

}  // namespace

int toInt(std::string_view text) {
    const bool isNegative = takeSign(text);
    long long number = 0;
    if (text.empty() || !isDigit(text.front())) return 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    if (isNegative) number = -number;
    return number == static_cast<int>(number) ? static_cast<int>(number) : 0;
}

float toFloat(std::string_view text) {
    const bool isNegative = takeSign(text);
    double digits = 0;
    int exponent = 0;
    std::size_t i = 0;
    for (; i < text.size() && isDigit(text[i]); ++i) digits = digits * 10 + (text[i] - '0');
    if (i < text.size() && text[i] == '.') {
        for (++i; i < text.size() && isDigit(text[i]); ++i, --exponent) digits = digits * 10 + (text[i] - '0');
    }
    // As spreadsheets write very small numbers: 2.5E-05.
    if (i > 0 && i < text.size() && (text[i] == 'e' || text[i] == 'E')) {
        exponent += std::clamp(toInt(text.substr(i + 1)), -400, 400);
    }
    double scale = 1;
    for (int n = std::abs(exponent); n > 0 && scale < 1e300; --n) scale *= 10;
    const double number = exponent < 0 ? digits / scale : digits * scale;
    // What does not fit, and the quotient of two infinities, is no number.
    if (!(number <= 3.4e38)) return 0;
    return static_cast<float>(isNegative ? -number : number);
}

bool toBool(std::string_view text) {
    return !text.empty() && text != "0" && text != "false";
}

std::vector<std::string> splitString(std::string_view text, std::string_view separator, EmptyPieces empty) {
    std::vector<std::string> pieces;
    while (true) {
        const std::size_t end = separator.empty() ? std::string_view::npos : text.find(separator);
        if (const auto piece = text.substr(0, end); !piece.empty() || empty == EmptyPieces::keep) {
            pieces.emplace_back(piece);
        }
        if (end == std::string_view::npos) return pieces;
        text.remove_prefix(end + separator.size());
    }
}

}  // namespace game
