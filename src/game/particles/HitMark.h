#pragma once

#include "base/math/Rectangle.h"

namespace sod {

/// In the order of the rows of their picture.
enum class HitMark { Cut, Shot, Spell };

/// A flash where a weapon's box meets that of its victim, which is gone before the next blow.
void ShowHitMark(HitMark kind, Rectangle weapon, Rectangle victim, int direction);

} // namespace sod
