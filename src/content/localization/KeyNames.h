#pragma once

#include "engine/input/KeyCode.h"

namespace sod::Language {

/// What the player finds written on the key, or its name in the game's language.
std::string GetKeyName(KeyCode key);

} // namespace sod::Language
