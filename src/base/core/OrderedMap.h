#pragma once

#include "base/core/Exceptions.h"
#include "base/core/List.h"

#include <functional>
#include <list>
#include <string>
#include <string_view>
#include <unordered_map>

namespace sod {

/// A hash map that iterates in insertion order, so that logic which walks it is the same on every run.
/// A reference to a value stays valid until that entry is removed.
template <class Key, class Value, class Hash = std::hash<Key>>
class OrderedMap {
    static constexpr bool kTextKeys = std::is_same_v<Key, std::string>;
    /// Text keys are indexed by views of the entries' own strings, so a look-up never allocates.
    using IndexKey = std::conditional_t<kTextKeys, std::string_view, Key>;
    using IndexHash = std::conditional_t<kTextKeys, std::hash<std::string_view>, Hash>;

public:
    using value_type = std::pair<const Key, Value>;
    using iterator = typename std::list<value_type>::iterator;
    using const_iterator = typename std::list<value_type>::const_iterator;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> entries) { AddAll(entries); }
    OrderedMap(const OrderedMap& other) { AddAll(other); }
    OrderedMap(OrderedMap&&) noexcept = default;
    OrderedMap& operator=(OrderedMap&&) noexcept = default;
    OrderedMap& operator=(const OrderedMap& other) { return *this = OrderedMap(other); }

    int Count() const { return static_cast<int>(_entries.size()); }
    bool ContainsKey(const IndexKey& key) const { return _index.contains(key); }

    /// The key's value, or null.
    Value* Find(const IndexKey& key) {
        const auto found = _index.find(key);
        return found == _index.end() ? nullptr : &found->second->second;
    }
    const Value* Find(const IndexKey& key) const { return const_cast<OrderedMap*>(this)->Find(key); }

    /// The key's value; throws when the key is missing.
    Value& At(const IndexKey& key) {
        Value* value = Find(key);
        if (value == nullptr) {
            ThrowKeyNotFound();
        }
        return *value;
    }
    const Value& At(const IndexKey& key) const { return const_cast<OrderedMap*>(this)->At(key); }

    /// The key's value, added as a default value when missing. Use `At` where a missing key is a fault.
    Value& operator[](const IndexKey& key) {
        Value* value = Find(key);
        return value != nullptr ? *value : Append(key, Value());
    }
    const Value& operator[](const IndexKey& key) const { return At(key); }

    /// Copies the key's value to `value`, which is left alone when the key is missing.
    bool TryGetValue(const IndexKey& key, Value& value) const {
        const Value* found = Find(key);
        if (found != nullptr) {
            value = *found;
        }
        return found != nullptr;
    }

    Value GetValueOrDefault(const IndexKey& key, Value fallback = Value()) const {
        const Value* found = Find(key);
        return found != nullptr ? *found : fallback;
    }

    /// Throws when the key is already present.
    Value& Add(const IndexKey& key, Value value) {
        if (ContainsKey(key)) {
            ThrowDuplicateKey();
        }
        return Append(key, std::move(value));
    }

    bool TryAdd(const IndexKey& key, Value value) {
        if (ContainsKey(key)) {
            return false;
        }
        Append(key, std::move(value));
        return true;
    }

    /// Adds the entry, or replaces the value and keeps its place in the order.
    void Set(const IndexKey& key, Value value) {
        if (Value* existing = Find(key)) {
            *existing = std::move(value);
        } else {
            Append(key, std::move(value));
        }
    }

    bool Remove(const IndexKey& key) {
        const auto found = _index.find(key);
        if (found == _index.end()) {
            return false;
        }
        const iterator entry = found->second;
        _index.erase(found);
        _entries.erase(entry);
        return true;
    }

    /// Removes every entry for which `matches(key, value)` holds.
    template <class Predicate>
    void RemoveAll(Predicate matches) {
        for (iterator next = begin(); next != end();) {
            const iterator entry = next++;
            if (matches(entry->first, entry->second)) {
                Remove(entry->first);
            }
        }
    }

    void Clear() {
        _index.clear();
        _entries.clear();
    }

    /// A copy, safe to walk while the map changes.
    List<Key> Keys() const {
        List<Key> keys;
        for (const value_type& entry : _entries) {
            keys.Add(entry.first);
        }
        return keys;
    }

    /// A copy, safe to walk while the map changes.
    List<Value> Values() const {
        List<Value> values;
        for (const value_type& entry : _entries) {
            values.Add(entry.second);
        }
        return values;
    }

    int size() const { return Count(); }
    bool empty() const { return _entries.empty(); }
    iterator begin() { return _entries.begin(); }
    const_iterator begin() const { return _entries.begin(); }
    iterator end() { return _entries.end(); }
    const_iterator end() const { return _entries.end(); }

private:
    Value& Append(const IndexKey& key, Value value) {
        const iterator entry = _entries.emplace(_entries.end(), Key(key), std::move(value));
        _index.emplace(entry->first, entry);
        return entry->second;
    }

    template <class Entries>
    void AddAll(const Entries& entries) {
        for (const value_type& entry : entries) {
            Add(entry.first, entry.second);
        }
    }

    std::list<value_type> _entries;
    std::unordered_map<IndexKey, iterator, IndexHash> _index;
};

} // namespace sod
