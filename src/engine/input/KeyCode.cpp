/*
 * Turns key codes into names and back through two parallel tables, both expanded from the same key
 * list, so that an index found in one fits the other.
 */
#include "engine/input/KeyCode.h"

#include <algorithm>

namespace sod {
namespace {

constexpr KeyCode kCodes[] = {
#define SOD_KEY(name, code, position) KeyCode::name,
#include "engine/input/KeyCodes.inc"
#undef SOD_KEY
};

constexpr std::string_view kNames[] = {
#define SOD_KEY(name, code, position) #name,
#include "engine/input/KeyCodes.inc"
#undef SOD_KEY
};

} // namespace

std::span<const KeyCode> AllKeyCodes() {
    // The key list has to begin with `None`: the first entry is dropped by position, not by value.
    return std::span(kCodes).subspan(1);
}

std::string_view KeyCodeName(KeyCode key) {
    const KeyCode* found = std::ranges::find(kCodes, key);
    return found == std::end(kCodes) ? "" : kNames[found - kCodes];
}

std::optional<KeyCode> ParseKeyCode(std::string_view name) {
    const std::string_view* found = std::ranges::find(kNames, name);
    return found == std::end(kNames) ? std::nullopt : std::optional(kCodes[found - kNames]);
}

} // namespace sod
