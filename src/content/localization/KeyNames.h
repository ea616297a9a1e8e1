#pragma once

#include "engine/input/KeyCode.h"

namespace sod::Language {

/// What the player finds written on the key, or its name in the game's language.
std::string GetKeyName(KeyCode key);
/// The same as it follows "press" or "hold" in a sentence, with an article where the language wants one.
std::string GetKeyNameInSentence(KeyCode key);

} // namespace sod::Language
