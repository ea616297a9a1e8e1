/*
 * Turns argument values into text and fills them into formats with numbered placeholders.
 * FormatComposite scans a format and hands the inside of each placeholder to Fill, which splits it
 * into index, width and number format and asks the argument for its text. Numbers go on to
 * FormatNumber, which chooses between the shortest form, a lettered format and a picture; fixed
 * decimals and pictures end in LayOut, which rounds, pads and groups the digits. Decimal and group
 * separators come from the current culture, so the same arguments can read differently under
 * another one.
 */
#include "content/localization/TextArgument.h"

#include "base/core/CultureInfo.h"
#include "base/core/Utf16.h"

#include <charconv>

namespace sod {
namespace {

/// Formats arrive from other machines, and nested ones could otherwise multiply a few bytes into gigabytes.
constexpr int kLongestResult = 65536;

[[noreturn]] void ThrowBadFormat(std::string_view format) {
    throw FormatException(fmt::format("The text \"{}\" cannot be formatted with its arguments.", format));
}

// Spaces around the number are allowed, as in "{ 0 , 5 }", but an empty text, a leading plus,
// trailing letters or a value beyond the range of int give no result.
std::optional<int> ParseInteger(std::string_view text) {
    while (text.starts_with(' ')) {
        text.remove_prefix(1);
    }
    while (text.ends_with(' ')) {
        text.remove_suffix(1);
    }
    int value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

struct NumberLayout {
    int leastWholeDigits = 1;
    int leastDecimals = 0;
    int mostDecimals = 0;
    bool grouped = false;
};

std::string LayOut(double number, NumberLayout layout) {
    if (!std::isfinite(number)) {
        return fmt::format("{}", number);
    }
    // Halves round away from zero, as people expect of a displayed number.
    const double nudged = std::nextafter(std::abs(number), std::numeric_limits<double>::max());
    // Whole numbers skip the nudge, which would show in large ones: above 2^53 the next double is
    // at least 2 away.
    const bool isWhole = number == std::trunc(number);
    const std::string digits = fmt::format("{:.{}f}", isWhole ? std::abs(number) : nudged, layout.mostDecimals);
    const size_t point = Min(digits.find('.'), digits.size());

    std::string whole = digits.substr(0, point);
    // This removes a lone zero as well, so leastWholeDigits alone decides whether a half reads
    // "0.5" or ".5".
    whole.erase(0, whole.find_first_not_of('0'));
    whole.insert(0, Max(layout.leastWholeDigits - ToInt(whole.size()), 0), '0');
    std::string decimals = digits.substr(Min(point + 1, digits.size()));
    while (ToInt(decimals.size()) > layout.leastDecimals && decimals.back() == '0') {
        decimals.pop_back();
    }

    const CultureInfo& culture = CultureInfo::Current();
    // Working from the right keeps the places still to come unshifted: 1234567 gets a separator at
    // 4, then at 1.
    for (int at = ToInt(whole.size()) - 3; layout.grouped && at > 0; at -= 3) {
        whole.insert(at, culture.GroupSeparator);
    }
    // A negative number that rounds to zero loses its sign: -0.001 with two decimals reads 0.00.
    const bool showsSign = number < 0 && digits.find_first_of("123456789") != std::string::npos;
    return fmt::format("{}{}{}{}", showsSign ? "-" : "", whole, decimals.empty() ? "" : culture.DecimalSeparator,
                       decimals);
}

// Everything from the first to the last of 0, # and the point describes the digits; what surrounds
// it is copied as it stands. For 0.256 and "0.0%" the digits part is "0.0", the per cent sign
// multiplies by 100, and the result is "25.6" followed by the copied "%".
std::string FormatByPicture(double number, std::string_view picture) {
    const size_t first = picture.find_first_of("0#.");
    if (first == std::string_view::npos) {
        return std::string(picture);
    }
    const size_t end = picture.find_last_of("0#.") + 1;
    const std::string_view digits = picture.substr(first, end - first);
    const std::string_view whole = digits.substr(0, digits.find('.'));
    const std::string_view decimals = digits.substr(Min(whole.size() + 1, digits.size()));
    const NumberLayout layout{.leastWholeDigits = ToInt(std::ranges::count(whole, '0')),
                              .leastDecimals = ToInt(std::ranges::count(decimals, '0')),
                              .mostDecimals = ToInt(decimals.size()),
                              .grouped = whole.find(',') != std::string_view::npos};
    const bool isPercentage = picture.find('%') != std::string_view::npos;
    return fmt::format("{}{}{}", picture.substr(0, first), LayOut(isPercentage ? number * 100 : number, layout),
                       picture.substr(end));
}

// Stays a template so that a float is written with its own shortest digits: 0.1f gives 0.1,
// whereas widened to double first it would give 0.10000000149011612.
template <typename T>
std::string FormatShortest(T number) {
    std::string text = fmt::format("{}", number);
    if (const size_t point = text.find('.'); point != std::string::npos) {
        text.replace(point, 1, CultureInfo::Current().DecimalSeparator);
    }
    return text;
}

template <typename T>
std::string FormatNumber(T number, std::string_view format) {
    if (format.empty()) {
        return FormatShortest(number);
    }
    // A lettered format is one letter, alone or with a count of one or two digits: "F", "N0",
    // "D10". A missing count compares as less than zero, so "F-1" and "Fab" are both treated as
    // pictures.
    const std::optional<int> count = ParseInteger(format.substr(1));
    const bool isStandard = std::isalpha(static_cast<unsigned char>(format[0])) != 0 &&
                            (format.size() == 1 || (format.size() <= 3 && count >= 0));
    if (!isStandard) {
        return FormatByPicture(ToDouble(number), format);
    }

    const int decimals = count.value_or(2);
    switch (std::toupper(format[0])) {
    case 'G':
        return FormatShortest(number);
    case 'F':
        return LayOut(ToDouble(number), {1, decimals, decimals});
    case 'N':
        return LayOut(ToDouble(number), {1, decimals, decimals, true});
    case 'P':
        return LayOut(ToDouble(number) * 100, {1, decimals, decimals, true}) + "%";
    default:
        break;
    }
    if constexpr (std::is_integral_v<T>) {
        const int width = count.value_or(1);
        if (format[0] == 'D' || format[0] == 'd') {
            // The width that fmt takes includes the sign, so a negative number needs one more: -5
            // with "D3" gives "-005".
            return fmt::format("{:0{}}", number, width + (number < 0 ? 1 : 0));
        }
        if (format[0] == 'X' || format[0] == 'x') {
            return format[0] == 'X' ? fmt::format("{:0{}X}", number, width) : fmt::format("{:0{}x}", number, width);
        }
    }
    ThrowBadFormat(format);
}

/// `placeholder` is what stands between the braces.
std::optional<std::string> Fill(std::string_view placeholder, std::span<const TextArgument> arguments) {
    const size_t colon = Min(placeholder.find(':'), placeholder.size());
    // The colon is split off first, so a comma inside the number format is not taken for a width.
    // "0,8:#,##0" gives index 0, width 8 and format "#,##0".
    const std::string_view head = placeholder.substr(0, colon);
    const size_t comma = head.find(',');
    const std::optional<int> index = ParseInteger(head.substr(0, comma));
    const std::optional<int> width = comma == std::string_view::npos ? 0 : ParseInteger(head.substr(comma + 1));
    if (!index || *index < 0 || *index >= std::ssize(arguments) || !width || *width > kLongestResult ||
        *width < -kLongestResult) {
        return std::nullopt;
    }

    std::string text = arguments[*index].ToString(placeholder.substr(Min(colon + 1, placeholder.size())));
    if (*width != 0) {
        // A positive width puts the spaces in front and a negative one behind. A text that is
        // already longer is left whole, because the count of spaces stops at zero.
        text.insert(*width > 0 ? 0 : text.size(), Max(Abs(*width) - Utf16Length(text), 0), ' ');
    }
    return text;
}

} // namespace

bool TextArgument::AsBool() const {
    if (const bool* flag = std::get_if<bool>(&_value)) {
        return *flag;
    }
    throw InvalidCastException("A condition in a text names something that is not a boolean.");
}

std::string TextArgument::ToString(std::string_view format) const {
    return std::visit(
        [format]<typename T>(const T& value) -> std::string {
            if constexpr (std::is_same_v<T, std::monostate>) {
                return {};
            } else if constexpr (std::is_same_v<T, std::string>) {
                return value;
            } else if constexpr (std::is_same_v<T, bool>) {
                return value ? "True" : "False";
            } else {
                return FormatNumber(value, format);
            }
        },
        _value);
}

std::string FormatComposite(std::string_view format, std::span<const TextArgument> arguments) {
    std::string result;
    for (size_t at = 0; at < format.size(); ++at) {
        const char letter = format[at];
        if (letter != '{' && letter != '}') {
            result += letter;
        } else if (at + 1 < format.size() && format[at + 1] == letter) {
            // Pairs are taken before placeholders, from left to right: "{{{0}}}" gives a brace,
            // the filled argument and a brace.
            result += letter;
            ++at;
        } else {
            const size_t close = format.find('}', at);
            if (letter == '}' || close == std::string_view::npos) {
                ThrowBadFormat(format);
            }
            const std::optional<std::string> filled = Fill(format.substr(at + 1, close - at - 1), arguments);
            // Checked at each placeholder, since plain letters add no more than the format's own
            // length.
            if (!filled || result.size() + filled->size() > kLongestResult) {
                ThrowBadFormat(format);
            }
            result += *filled;
            at = close;
        }
    }
    return result;
}

} // namespace sod
