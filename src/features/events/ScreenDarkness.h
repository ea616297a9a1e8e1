// The veils that some bosses and afflictions draw over the screen.
#pragma once

#include "framework/math/Color.h"

namespace sod {

namespace ScreenDarkness {

inline float screenObstruction = 0;
inline Color frontColor{0, 0, 120};

void Update();

} // namespace ScreenDarkness

namespace ScreenObstruction {

inline float screenObstruction = 0;

void Update();

} // namespace ScreenObstruction

} // namespace sod
