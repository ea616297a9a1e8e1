// What can hurt the players near it as soon as a guest has laid or struck it. It is done by hand, or by a shot nearby.
#pragma once

#include "base/math/Point.h"

namespace sod::Netplay {

/// Whether a guest is near enough to lay such a tile there.
bool CanLay(int client, int tileType, Point cell);
/// Whether a guest, or a shot of theirs, is near enough to strike there, should a trap in that cell or upon it go off.
bool CanSpring(int client, Point cell);
/// Whether squares of cells from a guest may bring such a tile where there is none. All else is laid by messages that
/// say what it is, and objects so come whole.
bool ComesInSquares(int tileType);

} // namespace sod::Netplay
