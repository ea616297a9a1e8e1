#pragma once

namespace sod {

/// An array with one element for each value of an enumeration that ends in `Count`.
template <class Enum, class T>
struct EnumArray : Array<T, static_cast<int>(Enum::Count)> {
    using Base = Array<T, static_cast<int>(Enum::Count)>;
    using Base::operator[];

    EnumArray() : Base{} {}

    T& operator[](Enum key) { return Base::operator[](static_cast<int>(key)); }
    const T& operator[](Enum key) const { return Base::operator[](static_cast<int>(key)); }
};

/// Every value below `Count`, in order.
template <class Enum>
inline constexpr auto kEvery = [] {
    std::array<Enum, static_cast<std::size_t>(Enum::Count)> values{};
    for (std::size_t i = 0; i < values.size(); i++) {
        values[i] = static_cast<Enum>(i);
    }
    return values;
}();

} // namespace sod
