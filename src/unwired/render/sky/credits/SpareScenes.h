#pragma once

#include "render/sky/credits/Stage.h"

namespace sod::Credits {

// Scenes that the credits leave out. As the others, they tell how long they take.
/// Santa shows what he can hold.
int SantaItemExample(const Stage& stage);
/// A rainbow comes and goes.
int GuideEmotingAtRainbowPanel(const Stage& stage);

} // namespace sod::Credits
