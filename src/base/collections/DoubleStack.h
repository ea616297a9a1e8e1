#pragma once

#include "base/core/List.h"
#include "base/core/Numbers.h"

namespace sod {

/// A double-ended queue that keeps its segments, so that a work queue in steady use never allocates.
template <class T>
class DoubleStack {
public:
    explicit DoubleStack(int segmentSize = 1024, int initialSize = 0) : _segmentSize(Max(segmentSize, 16)) {
        const int segmentCount = (initialSize + _segmentSize / 2) / _segmentSize + 1;
        for (int i = 0; i < segmentCount; i++) {
            _segmentList.Emplace(_segmentSize);
        }
        Recentre();
    }

    int Count() const { return _end - _start; }
    int Capacity() const { return _segmentSize * _segmentList.Count(); }

    void PushFront(T front) {
        if (_start == 0) {
            _segmentList.Insert(0, List<T>(_segmentSize));
            Shift(_segmentSize);
        }
        Slot(--_start) = std::move(front);
    }

    void PushBack(T back) {
        if (_end == Capacity() - 1) {
            _segmentList.Emplace(_segmentSize);
        }
        Slot(_end++) = std::move(back);
    }

    // Popping or peeking an empty stack throws.
    T PopFront() {
        T front = std::exchange(PeekFront(), T());
        _start++;
        if (_start >= _segmentSize + _segmentSize / 2) {
            // The first segment has emptied: it goes to the back to be filled again.
            std::rotate(_segmentList.begin(), _segmentList.begin() + 1, _segmentList.end());
            Shift(-_segmentSize);
        }
        if (Count() == 0) {
            Recentre();
        }
        return front;
    }

    T PopBack() {
        T back = std::exchange(PeekBack(), T());
        _end--;
        if (Count() == 0) {
            Recentre();
        }
        return back;
    }

    T& PeekFront() { return FilledSlot(_start); }
    T& PeekBack() { return FilledSlot(_end - 1); }

    /// `quickClear` leaves the old elements in their slots.
    void Clear(bool quickClear = false) {
        if (!quickClear) {
            for (List<T>& segment : _segmentList) {
                segment.Fill(T());
            }
        }
        Recentre();
    }

private:
    T& Slot(int index) { return _segmentList[index / _segmentSize][index % _segmentSize]; }

    T& FilledSlot(int index) {
        if (Count() == 0) {
            ThrowInvalidOperation("The DoubleStack is empty.");
        }
        return Slot(index);
    }

    void Shift(int distance) {
        _start += distance;
        _end += distance;
    }

    /// An empty stack sits mid-segment, free to grow either way.
    void Recentre() { _start = _end = _segmentSize / 2; }

    List<List<T>> _segmentList;
    int _segmentSize;
    int _start = 0;
    int _end = 0;
};

} // namespace sod
