#pragma once

#include "base/core/Exceptions.h"

#include <algorithm>
#include <cstddef>
#include <initializer_list>
#include <iterator>
#include <type_traits>
#include <utility>
#include <vector>

namespace sod {

/// A growable array with signed, checked indices; also the array whose length is known only at run time.
/// Adding or removing invalidates references and running range-for loops: walk by index where that can happen.
template <class T>
class List {
    /// Keeps `List<bool>` an ordinary array with addressable elements.
    struct BoolCell {
        bool value;
        BoolCell(bool initial = false) : value(initial) {}
    };
    using Cell = std::conditional_t<std::is_same_v<T, bool>, BoolCell, T>;

public:
    using value_type = T;
    using iterator = T*;
    using const_iterator = const T*;

    constexpr List() = default;
    List(std::initializer_list<T> values) : _cells(values.begin(), values.end()) {}
    /// `count` zeroed elements.
    explicit List(int count) : _cells(CheckCount(count)) {}
    List(int count, const T& value) : _cells(CheckCount(count), value) {}
    template <std::input_iterator Iterator>
    List(Iterator first, Iterator last) : _cells(first, last) {}

    [[gnu::always_inline]] T& operator[](int index) { return data()[CheckIndex(index, Count())]; }
    [[gnu::always_inline]] const T& operator[](int index) const { return data()[CheckIndex(index, Count())]; }

    int Count() const { return static_cast<int>(_cells.size()); }
    bool IndexInRange(int index) const { return index >= 0 && index < Count(); }

    T& First() { return (*this)[0]; }
    const T& First() const { return (*this)[0]; }
    T& Last() { return (*this)[Count() - 1]; }
    const T& Last() const { return (*this)[Count() - 1]; }

    void Add(const T& value) { _cells.push_back(value); }
    void Add(T&& value) { _cells.push_back(std::move(value)); }

    /// Constructs an element at the end and returns it.
    template <class... Args>
    T& Emplace(Args&&... args) {
        _cells.emplace_back(std::forward<Args>(args)...);
        return Last();
    }

    /// Appends another range, which must not be this list.
    template <class Range = std::initializer_list<T>>
    void AddRange(const Range& values) {
        _cells.insert(_cells.end(), std::begin(values), std::end(values));
    }

    /// Inserts before `index`, which may equal the count.
    void Insert(int index, T value) {
        _cells.insert(_cells.begin() + CheckIndex(index, Count() + 1), std::move(value));
    }

    void RemoveAt(int index) { _cells.erase(_cells.begin() + CheckIndex(index, Count())); }

    void RemoveRange(int index, int count) {
        CheckRange(index, count);
        _cells.erase(_cells.begin() + index, _cells.begin() + index + count);
    }

    /// Removes the first element equal to `value`; false when there is none.
    template <class U = T>
    bool Remove(const U& value) {
        const int index = IndexOf(value);
        if (index >= 0) {
            RemoveAt(index);
        }
        return index >= 0;
    }

    /// Removes every match, keeping the order of the rest, and returns how many went.
    template <class Predicate>
    int RemoveAll(Predicate matches) {
        const int removed = static_cast<int>(end() - std::remove_if(begin(), end(), matches));
        RemoveRange(Count() - removed, removed);
        return removed;
    }

    /// Removes the last element and returns it.
    T Pop() {
        T value = std::move(Last());
        _cells.pop_back();
        return value;
    }

    void Clear() { _cells.clear(); }
    void Reserve(int capacity) { _cells.reserve(CheckCount(capacity)); }
    void Resize(int count) { _cells.resize(CheckCount(count)); }
    void Resize(int count, const T& value) { _cells.resize(CheckCount(count), value); }
    void Fill(const T& value) { std::fill(begin(), end(), value); }
    void Reverse() { std::reverse(begin(), end()); }

    /// Stable, so that ties come out the same on every platform.
    void Sort() { std::stable_sort(begin(), end()); }

    /// `order` is either a less-than test or a three-way comparison giving a negative, zero or positive int.
    template <class Order>
    void Sort(Order order) {
        std::stable_sort(begin(), end(), [&order](const T& a, const T& b) {
            if constexpr (std::is_same_v<decltype(order(a, b)), bool>) {
                return order(a, b);
            } else {
                return order(a, b) < 0;
            }
        });
    }

    /// The index of the first match, or -1.
    template <class Predicate>
    int FindIndex(Predicate matches) const {
        for (int i = 0; i < Count(); i++) {
            if (matches(data()[i])) {
                return i;
            }
        }
        return -1;
    }

    template <class U = T>
    int IndexOf(const U& value) const {
        return FindIndex([&value](const T& element) { return element == value; });
    }

    template <class U = T>
    bool Contains(const U& value) const {
        return IndexOf(value) >= 0;
    }

    List GetRange(int index, int count) const {
        CheckRange(index, count);
        return List(begin() + index, begin() + index + count);
    }

    // What ranges, algorithms, std::back_inserter and std::span ask for.
    int size() const { return Count(); }
    bool empty() const { return _cells.empty(); }
    void push_back(T value) { _cells.push_back(std::move(value)); }
    T* data() { return reinterpret_cast<T*>(_cells.data()); }
    const T* data() const { return reinterpret_cast<const T*>(_cells.data()); }
    T* begin() { return data(); }
    const T* begin() const { return data(); }
    T* end() { return data() + _cells.size(); }
    const T* end() const { return data() + _cells.size(); }

    friend bool operator==(const List& a, const List& b) { return std::equal(a.begin(), a.end(), b.begin(), b.end()); }

private:
    static std::size_t CheckCount(int count) {
        if (count < 0) {
            ThrowArgumentOutOfRange("A list cannot have a negative length.");
        }
        return static_cast<std::size_t>(count);
    }

    void CheckRange(int index, int count) const {
        if (index < 0 || count < 0 || count > Count() - index) {
            ThrowArgumentOutOfRange("The range lies outside the list.");
        }
    }

    std::vector<Cell> _cells;
};

} // namespace sod
