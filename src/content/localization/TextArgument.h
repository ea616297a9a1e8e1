#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <variant>

namespace sod {

/// A value for a placeholder: text, a number, a boolean, anything with a `ToString()`, or nothing at all.
class TextArgument {
public:
    TextArgument() = default;
    TextArgument(std::string text) : _value(std::move(text)) {}
    TextArgument(std::string_view text) : _value(std::string(text)) {}
    TextArgument(const char* text) : TextArgument(text != nullptr ? TextArgument(std::string(text)) : TextArgument()) {}
    TextArgument(const std::optional<std::string>& text) : TextArgument(text ? TextArgument(*text) : TextArgument()) {}
    TextArgument(float number) : _value(number) {}
    TextArgument(double number) : _value(number) {}
    template <std::same_as<bool> Bool>
    TextArgument(Bool flag) : _value(flag) {}
    template <std::integral Integer>
        requires(!std::same_as<Integer, bool>)
    TextArgument(Integer number) : _value(static_cast<int64_t>(number)) {}
    template <typename T>
        requires(!std::same_as<T, TextArgument>) && requires(const T& value) { std::string(value.ToString()); }
    TextArgument(const T& value) : _value(std::string(value.ToString())) {}

    bool HasValue() const { return !std::holds_alternative<std::monostate>(_value); }
    /// Throws `InvalidCastException` for anything but a boolean.
    bool AsBool() const;

    /// The value as the calling thread's culture writes it. For a number, `format` may be one of D, F, G, N, P and X
    /// with a count of digits ("F2"), or a picture made of 0, #, a point, a comma and a per cent sign ("0.0%").
    std::string ToString(std::string_view format = {}) const;

private:
    std::variant<std::monostate, std::string, bool, int64_t, float, double> _value;
};

/// Fills the placeholders "{index[,width][:format]}"; a doubled brace stands for itself. Throws `FormatException`
/// for a malformed placeholder, one without an argument, or a result of absurd length.
std::string FormatComposite(std::string_view format, std::span<const TextArgument> arguments);

} // namespace sod
