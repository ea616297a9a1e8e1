#pragma once

#include <SDL.h>

#include "engine/input/KeyCode.h"

namespace sod::engine::KeyboardReader {

/// Learns what is written on the keys, once at the start and whenever the player changes the layout.
void ReadLabels();

KeyCode KeyOf(const SDL_KeyboardEvent& event);

/// Whether text that arrives now was typed. Outside the Latin alphabet, Ctrl and a letter give that letter too.
bool IsTyping();

/// Holding such a key repeats it while text is entered.
bool Repeats(KeyCode key);

} // namespace sod::engine::KeyboardReader
