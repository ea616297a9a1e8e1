#include "app/startup/NumberOption.h"

#include <charconv>

namespace sod {

void RequireOption(bool makesSense, std::string_view name, std::string_view text) {
    if (!makesSense) {
        throw FormatException(fmt::format("{} cannot be \"{}\"", name, text));
    }
}

int NumberOption(std::string_view name, std::string_view text, int lowest, int highest) {
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    const bool isNumber = error == std::errc() && end == text.data() + text.size();
    RequireOption(isNumber && number >= lowest && number <= highest, name, text);
    return number;
}

} // namespace sod
