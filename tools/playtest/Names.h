/*
 * Translates between the names that scripts use and the game's numeric ids, in both directions. An
 * unknown name throws `ScriptFailure`, whereas an unknown id comes back as its digits.
 */
#pragma once

#include "content/ids/IdNames.h"
#include "playtest/Script.h"

namespace sod::playtest {

/// The id that a script names, such as "Torch" among `ItemID::Names()`.
inline int IdNamed(std::span<const NamedId> ids, std::string_view wanted) {
    for (const auto& [name, id] : ids) {
        if (name == wanted) {
            return id;
        }
    }
    throw ScriptFailure(fmt::format("nothing is called \"{}\"", wanted));
}

/// "IronOre|LeadOre" is either.
inline List<int> IdsNamed(std::span<const NamedId> names, std::string_view wanted) {
    List<int> ids;
    // For "IronOre|LeadOre", `bar` is 7, so the first name is looked up and eight characters are
    // dropped. The next search finds no bar and takes the rest.
    for (std::size_t bar = 0; bar != std::string_view::npos; wanted.remove_prefix(bar + 1)) {
        bar = wanted.find('|');
        ids.Add(IdNamed(names, wanted.substr(0, bar)));
        if (bar == std::string_view::npos) {
            break;
        }
    }
    return ids;
}

inline std::string NameOfId(std::span<const NamedId> ids, int wanted) {
    for (const auto& [name, id] : ids) {
        if (id == wanted) {
            return std::string(name);
        }
    }
    return std::to_string(wanted);
}

} // namespace sod::playtest
