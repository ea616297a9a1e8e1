#pragma once

#include <span>
#include <string>

#include "engine/input/KeyCode.h"

namespace sod::engine::KeyLabels {

/// What a key types by itself, such as U'q'; 0 for nothing that can be seen.
struct Label {
    /// The key that sits there on a US keyboard.
    KeyCode place;
    char32_t character;
};

/// Tells how the player's keyboard is labelled. Without any Latin letter on it, it counts as a US one, whose letters
/// such keyboards bear as well.
void Set(std::span<const Label> labels);

/// The key that a place stands for: the one named like its label, so that M is M on every keyboard. The four movement
/// keys and the digits belong to their places, whatever is written there.
KeyCode KeyAt(KeyCode place);

/// What is written on a key, in capitals, if it is not what the key's name says.
std::string LabelOf(KeyCode key);

} // namespace sod::engine::KeyLabels
