#pragma once

#include "base/core/List.h"

namespace sod {

/// A sparse array of ints that read 0 until written: a projectile's hit cooldown per target.
class DictionaryIntArray {
public:
    /// One writable element. Use it at once; `auto` would keep a reference, not the value.
    class Reference {
    public:
        Reference(DictionaryIntArray& owner, int index) : _owner(owner), _index(index) {}
        Reference(const Reference&) = default;

        operator int() const { return _owner.Get(_index); }
        Reference& operator=(int value) {
            _owner.Set(_index, value);
            return *this;
        }
        Reference& operator=(const Reference& other) { return *this = static_cast<int>(other); }
        Reference& operator+=(int amount) { return *this = *this + amount; }
        Reference& operator-=(int amount) { return *this = *this - amount; }

    private:
        DictionaryIntArray& _owner;
        int _index;
    };

    int operator[](int index) const { return Get(index); }
    Reference operator[](int index) { return {*this, index}; }

    void Reset() { data.Clear(); }
    /// How many values are above 0.
    int EntryCount() const;
    /// Lowers every value above 0 by one; negative values stay.
    void DecrementEntries();

private:
    struct Entry {
        int index;
        int value;
    };

    int Get(int index) const;
    void Set(int index, int value);

    /// Sorted by index.
    List<Entry> data;
};

} // namespace sod
