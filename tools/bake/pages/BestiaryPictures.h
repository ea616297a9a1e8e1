#pragma once

#include "bake/kit/Family.h"

namespace sod::bake {

/// The bestiary's tags and icons, the frames of its slots, and the skies over its portraits.
void BakeBestiaryPictures(Tray& tray);

} // namespace sod::bake
