/*
 * Fills and edits two maps, name to id and id to name, that must mirror each other.
 */
#include "base/collections/IdDictionary.h"

#include <fmt/format.h>

namespace sod {

IdDictionary IdDictionary::Create(std::span<const NamedId> namedIds, int count) {
    IdDictionary dictionary;
    dictionary.Count = count;
    for (const auto& [name, id] : namedIds) {
        if (id < count) {
            dictionary.Add(name, id);
        }
    }
    return dictionary;
}

void IdDictionary::Add(std::string_view name, int id) {
    if (ContainsName(name) || ContainsId(id)) {
        throw ArgumentException(fmt::format("The name {} or the id {} is already taken.", name, id));
    }
    _nameToId.Add(name, id);
    _idToName.Add(id, std::string(name));
}

void IdDictionary::Remove(int id) {
    // The name is looked up while the second map still holds it; an unknown id throws here, before
    // either map changes.
    _nameToId.Remove(GetName(id));
    _idToName.Remove(id);
}

} // namespace sod
