#pragma once

#include "base/collections/SlotId.h"
#include "base/core/List.h"
#include "base/core/Numbers.h"

namespace sod {

/// A fixed number of slots whose items are addressed by `SlotId` handles. The slot freed last is reused first.
template <class T>
class SlotVector {
public:
    static constexpr int MAX_INDEX = 0xFFFF;

    struct ItemPair {
        T Value{};
        SlotId Id = SlotId::Invalid;
    };

    /// Walks the filled slots in ascending order. Items may be added or removed on the way.
    template <class Vector>
    class Walker {
    public:
        explicit Walker(Vector& vector) : _vector(&vector) { ++*this; }

        auto& operator*() const { return _vector->_array[_index]; }
        bool operator==(std::default_sentinel_t) const { return _index >= _vector->_usedSpaceLength; }
        Walker& operator++() {
            do {
                _index++;
            } while (_index < _vector->_usedSpaceLength && !_vector->Has(_index));
            return *this;
        }

    private:
        Vector* _vector;
        int _index = -1;
    };

    explicit SlotVector(int capacity) : _array(Clamp(capacity, 1, MAX_INDEX - 1)) { Clear(); }

    int Count() const { return _count; }
    int Capacity() const { return _array.Count(); }

    /// Also resets the keys, so a handle from before may match a later item.
    void Clear() {
        _usedSpaceLength = 0;
        _count = 0;
        _freeHead = 0;
        for (int i = 0; i < Capacity(); i++) {
            _array[i] = {T(), {static_cast<uint32_t>(i + 1)}};
        }
        _array.Last().Id = SlotId::Invalid;
    }

    /// Gives `SlotId::Invalid` when the vector is full.
    SlotId Add(T value) {
        if (_freeHead == MAX_INDEX) {
            return SlotId::Invalid;
        }
        const int index = _freeHead;
        ItemPair& slot = _array[index];
        _usedSpaceLength = Max(_usedSpaceLength, index + 1);
        _freeHead = slot.Id.Index();
        slot = {std::move(value), slot.Id.ToActive(index)};
        _count++;
        return slot.Id;
    }

    /// False, changing nothing, for a handle that names no present item.
    bool Remove(SlotId id) {
        if (!Has(id)) {
            return false;
        }
        _array[id.Index()] = {T(), id.ToInactive(_freeHead)};
        _freeHead = id.Index();
        _count--;
        return true;
    }

    bool Has(int index) const { return _array.IndexInRange(index) && _array[index].Id.IsActive(); }
    bool Has(SlotId id) const { return Has(id.Index()) && _array[id.Index()].Id == id; }
    ItemPair GetPair(int index) const { return Has(index) ? _array[index] : ItemPair(); }

    // These throw for an index outside the vector, a free slot or a stale handle.
    T& operator[](int index) { return (*this)[FilledId(index)]; }
    const T& operator[](int index) const { return (*this)[FilledId(index)]; }
    T& operator[](SlotId id) { return _array[CheckedIndex(id)].Value; }
    const T& operator[](SlotId id) const { return _array[CheckedIndex(id)].Value; }

    Walker<SlotVector> begin() { return Walker<SlotVector>(*this); }
    Walker<const SlotVector> begin() const { return Walker<const SlotVector>(*this); }
    std::default_sentinel_t end() const { return {}; }

private:
    SlotId FilledId(int index) const {
        if (!_array[index].Id.IsActive()) {
            ThrowKeyNotFound();
        }
        return _array[index].Id;
    }

    int CheckedIndex(SlotId id) const {
        if (FilledId(id.Index()) != id) {
            ThrowKeyNotFound();
        }
        return id.Index();
    }

    List<ItemPair> _array;
    int _freeHead = 0;
    int _usedSpaceLength = 0;
    int _count = 0;
};

} // namespace sod
