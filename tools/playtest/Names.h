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

inline std::string NameOfId(std::span<const NamedId> ids, int wanted) {
    for (const auto& [name, id] : ids) {
        if (id == wanted) {
            return std::string(name);
        }
    }
    return std::to_string(wanted);
}

} // namespace sod::playtest
