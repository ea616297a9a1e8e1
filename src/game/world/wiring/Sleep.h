// What runs by itself, such as a sensor, sleeps when a world is opened, until somebody comes near it. So a machine that
// a stranger has hidden far from everybody is over with an earlier save of the world, or as soon as its server is
// closed.
#pragma once

namespace sod::Wiring {

/// Somebody is here.
void WakeAround(Vector2 place);
/// Whether nobody has been near that cell since the world was opened.
bool IsAsleep(int x, int y);
void PutAllToSleep();
/// Whether anybody has been there for less than ten minutes since then.
bool IsJustOpened();

} // namespace sod::Wiring
