#include "app/startup/NumberOption.h"

#include <charconv>

#include "framework/services/Console.h"

namespace sod {

std::optional<int> NumberOption(std::string_view name, std::string_view text, int lowest, int highest) {
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error == std::errc() && end == text.data() + text.size() && number >= lowest && number <= highest) {
        return number;
    }
    Console::Show(fmt::format("{} cannot be \"{}\", which is ignored.\n", name, text));
    return std::nullopt;
}

} // namespace sod
