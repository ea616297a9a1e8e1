#pragma once

namespace sod::WorldGen {

/// Places a sign, a tombstone, an item frame or one of their kin.
bool PlaceSign(int x, int y, int type, int style = 0);
/// Attaches the object to whatever still holds it, or breaks it.
void CheckSign(int x, int y, int type);

} // namespace sod::WorldGen
