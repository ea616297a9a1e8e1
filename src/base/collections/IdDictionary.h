#pragma once

#include "base/core/Numbers.h"
#include "base/core/OrderedMap.h"

#include <span>

namespace sod {

/// The names of an id class and their values, both ways, for commands and data files.
class IdDictionary {
public:
    struct NamedId {
        std::string_view name;
        int id;
    };

    /// Leaves out the ids from `count` up. Throws when two of the rest share a value.
    static IdDictionary Create(std::span<const NamedId> namedIds, int count = INT32_MAX);

    /// In declaration order.
    List<std::string> Names() const { return _nameToId.Keys(); }
    bool ContainsName(std::string_view name) const { return _nameToId.ContainsKey(name); }
    bool ContainsId(int id) const { return _idToName.ContainsKey(id); }
    bool TryGetName(int id, std::string& name) const { return _idToName.TryGetValue(id, name); }
    bool TryGetId(std::string_view name, int& id) const { return _nameToId.TryGetValue(name, id); }

    // These throw for a missing key.
    const std::string& GetName(int id) const { return _idToName.At(id); }
    int GetId(std::string_view name) const { return _nameToId.At(name); }
    void Remove(std::string_view name) { Remove(GetId(name)); }
    void Remove(int id);

    /// Throws, changing nothing, when the name or the id is taken.
    void Add(std::string_view name, int id);

    int Count = INT32_MAX;

private:
    OrderedMap<std::string, int> _nameToId;
    OrderedMap<int, std::string> _idToName;
};

} // namespace sod
