#pragma once

#include "base/collections/SlotId.h"
#include "base/math/Vector2.h"

namespace sod {

class ActiveSound;
class SoundStyle;

/// Plays a tracked sound round and round without a seam, for as long as this is called on every tick. Starts it if the
/// slot has none, and gives it, or null where it cannot be heard. Without a position it sounds everywhere.
ActiveSound* KeepLoop(SlotId& slot, const SoundStyle& style, std::optional<Vector2> position = {});

} // namespace sod
