#pragma once

#include "base/math/Vector2.h"

namespace sod {

enum class FireballSize { Small, Large };

/// The fire and smoke in the middle of an explosion. A foe's is redder than one's own.
void ShowFireball(Vector2 position, FireballSize size, bool isFoes);

} // namespace sod
