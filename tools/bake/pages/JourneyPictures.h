#pragma once

#include "bake/kit/Family.h"

namespace sod::bake {

/// The pictures of journey mode's powers, and the machine that researches items.
void BakeJourneyPictures(Tray& tray);

} // namespace sod::bake
