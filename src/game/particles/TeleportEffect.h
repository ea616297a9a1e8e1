#pragma once

#include "content/ids/WorldInteractionIDs.h"

namespace sod::Main {

/// The sound and dust at one end of a teleport.
void TeleportEffect(Rectangle effectRect, int style, int extraInfo = 0, float dustCountMult = 1,
                    TeleportationSide side = TeleportationSide::Entry, Vector2 otherPosition = {});

} // namespace sod::Main
