/*
 * Provides array types that carry their own size and pass each index through `CheckIndex` before
 * touching memory. The one-dimensional form and the sized grid store their elements inline, while
 * the grid sized at run time keeps its cells in a `List`. Both grids lay cells out column by
 * column, so a flat walk through `begin()` or `data()` runs through every y of one x before the
 * next x. That flat access and the iterators bypass the index checks.
 */
#pragma once

#include "base/core/Exceptions.h"
#include "base/core/List.h"

namespace sod {

/// A fixed array with signed, checked indices. Elements start zeroed; `Array<int, 3> a{1, 2, 3}` lists them.
template <class T, int N>
struct Array {
    static_assert(N > 0);
    using value_type = T;

    T elements[N]{};

    /// An array whose every element is `value`.
    static constexpr Array Filled(const T& value) {
        Array array;
        array.Fill(value);
        return array;
    }

    [[gnu::always_inline]] constexpr T& operator[](int index) { return elements[CheckIndex(index, N)]; }
    [[gnu::always_inline]] constexpr const T& operator[](int index) const { return elements[CheckIndex(index, N)]; }

    static constexpr int Length() { return N; }
    static constexpr bool IndexInRange(int index) { return index >= 0 && index < N; }

    constexpr void Fill(const T& value) {
        for (T& element : elements) {
            element = value;
        }
    }

    /// Resets every element to zero, or to a fresh record.
    constexpr void Clear() {
        for (T& element : elements) {
            // Each element gets its own temporary, which is moved in, so this also works for
            // move-only types, where `Fill` would need a copy.
            element = T();
        }
    }

    /// The first index that holds `value`, or -1.
    template <class U>
    constexpr int IndexOf(const U& value) const {
        for (int i = 0; i < N; i++) {
            // The first match wins: in {4, 7, 7} a search for 7 gives 1.
            if (elements[i] == value) {
                return i;
            }
        }
        return -1;
    }

    template <class U>
    constexpr bool Contains(const U& value) const {
        return IndexOf(value) >= 0;
    }

    // What ranges, algorithms and std::span ask for.
    static constexpr int size() { return N; }
    constexpr T* data() { return elements; }
    constexpr const T* data() const { return elements; }
    constexpr T* begin() { return elements; }
    constexpr const T* begin() const { return elements; }
    constexpr T* end() { return elements + N; }
    constexpr const T* end() const { return elements + N; }

    friend constexpr bool operator==(const Array& a, const Array& b) {
        for (int i = 0; i < N; i++) {
            // Written with `==` alone, so the element type needs no `!=`.
            if (!(a.elements[i] == b.elements[i])) {
                return false;
            }
        }
        return true;
    }
};

// Lets the size be left out: `Array{1, 2, 3}` becomes `Array<int, 3>`. The first element alone
// decides the type.
template <class T, class... Rest>
Array(T, Rest...) -> Array<T, 1 + static_cast<int>(sizeof...(Rest))>;

// Left as the default for both sizes, this selects the run-time specialization below.
inline constexpr int kSizedAtRunTime = -1;

/// A two-dimensional array read as `cells(x, y)`, each index checked. Cells with the same x are adjacent in memory.
/// `Array2D<T, W, H>` is stored inline; `Array2D<T>` is given its size at run time.
template <class T, int W = kSizedAtRunTime, int H = kSizedAtRunTime>
struct Array2D {
    // Also rejects a grid given only one size: `Array2D<int, 5>` leaves H at -1 and lands here,
    // not in the specialization.
    static_assert(W > 0 && H > 0);
    using value_type = T;

    T elements[W * H]{};

    // x picks the column and y the place in it: with W = 3 and H = 4, cell (2, 1) is element 2 * 4
    // + 1 = 9. Each coordinate is checked by itself because a bad y could still give a valid
    // element: (0, 5) would land on cell (1, 1).
    constexpr T& operator()(int x, int y) { return elements[CheckIndex(x, W) * H + CheckIndex(y, H)]; }
    constexpr const T& operator()(int x, int y) const { return elements[CheckIndex(x, W) * H + CheckIndex(y, H)]; }

    static constexpr int Width() { return W; }
    static constexpr int Height() { return H; }
    static constexpr bool IndexInRange(int x, int y) { return x >= 0 && x < W && y >= 0 && y < H; }

    constexpr void Fill(const T& value) {
        for (T& element : elements) {
            element = value;
        }
    }

    constexpr void Clear() {
        for (T& element : elements) {
            element = T();
        }
    }

    static constexpr int size() { return W * H; }
    constexpr T* data() { return elements; }
    constexpr const T* data() const { return elements; }
    constexpr T* begin() { return elements; }
    constexpr const T* begin() const { return elements; }
    constexpr T* end() { return elements + W * H; }
    constexpr const T* end() const { return elements + W * H; }
};

template <class T>
class Array2D<T, kSizedAtRunTime, kSizedAtRunTime> {
public:
    using value_type = T;

    Array2D() = default;
    Array2D(int width, int height) : _width(width), _height(height), _cells(CellCount(width, height)) {}
    Array2D(int width, int height, const T& value)
        : _width(width), _height(height), _cells(CellCount(width, height), value) {}
    Array2D(const Array2D&) = default;
    // The members start out as an empty 0 by 0 grid, which the swap hands to `other`. A defaulted
    // move would copy the two sizes and leave `other` claiming cells it no longer has.
    Array2D(Array2D&& other) noexcept { *this = std::move(other); }
    Array2D& operator=(const Array2D&) = default;
    Array2D& operator=(Array2D&& other) noexcept {
        // Sizes and cells must change hands together, since indexing multiplies by `_height`. The
        // source ends up with this grid's former contents.
        std::swap(_width, other._width);
        std::swap(_height, other._height);
        std::swap(_cells, other._cells);
        return *this;
    }

    T& operator()(int x, int y) { return data()[CheckIndex(x, _width) * _height + CheckIndex(y, _height)]; }
    const T& operator()(int x, int y) const { return data()[CheckIndex(x, _width) * _height + CheckIndex(y, _height)]; }

    int Width() const { return _width; }
    int Height() const { return _height; }
    bool IndexInRange(int x, int y) const { return x >= 0 && x < _width && y >= 0 && y < _height; }

    void Fill(const T& value) { _cells.Fill(value); }

    /// Resets every cell and keeps the size.
    void Clear() {
        for (T& cell : _cells) {
            cell = T();
        }
    }

    int size() const { return _cells.size(); }
    T* data() { return _cells.data(); }
    const T* data() const { return _cells.data(); }
    T* begin() { return _cells.begin(); }
    const T* begin() const { return _cells.begin(); }
    T* end() { return _cells.end(); }
    const T* end() const { return _cells.end(); }

private:
    static int CellCount(int width, int height) {
        int count = 0;
        // The builtin reports a product that does not fit an int, such as 50000 * 50000, which
        // would otherwise give a wrong cell count. A width or height of 0 passes and makes an
        // empty grid.
        if (width < 0 || height < 0 || __builtin_mul_overflow(width, height, &count)) {
            ThrowArgumentOutOfRange("The size of a two-dimensional array is negative or too large.");
        }
        return count;
    }

    int _width = 0;
    int _height = 0;
    // Holds `_width * _height` cells; nothing here resizes it apart from assigning a whole grid.
    List<T> _cells;
};

} // namespace sod
