#pragma once

#include "base/core/Array.h"
#include "base/core/Log.h"

namespace sod {

/// Inline ints that forgive a bad index: it reads as `Missing`, and a write to it is lost.
template <int N, int Missing, bool LogsBadIndex>
class ForgivingIntArray {
public:
    int operator[](int index) const { return Accepts(index) ? _values[index] : Missing; }
    int& operator[](int index) { return Accepts(index) ? _values[index] : (_discarded = Missing); }

    static constexpr int Length() { return N; }
    void Clear() { _values.Clear(); }

    int* begin() { return _values.begin(); }
    const int* begin() const { return _values.begin(); }
    int* end() { return _values.end(); }
    const int* end() const { return _values.end(); }

private:
    bool Accepts(int index) const {
        if (LogsBadIndex && !_values.IndexInRange(index)) {
            Log::Error("Invalid Index");
        }
        return _values.IndexInRange(index);
    }

    Array<int, N> _values;
    int _discarded = Missing;
};

using IntArray_10 = ForgivingIntArray<10, 0, false>;
using IntArray_MaxNPCs = ForgivingIntArray<200, -1, true>;

} // namespace sod
