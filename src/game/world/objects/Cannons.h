#pragma once

namespace sod::WorldGen {

/// Places a cannon of the kind `style`, aimed to the right, with its top-left cell at (x - 1, y - 2).
void PlaceCannon(int x, int y, int type, int style = 0);
void CheckCannon(int i, int j, int type);
/// Turns the barrel one step towards the half of the cannon that (i, j) is in.
void SwitchCannon(int i, int j);
/// Fires the cannon whose top-left cell is (x, y). `angle` runs from 0 (right) to 8 (left); `ammo` is its kind plus 1.
void ShootFromCannon(int x, int y, int angle, int ammo, int Damage, float KnockBack, int owner, bool fromWire);
/// Every explosive bunny in flight reserves a creature slot; true while one is left.
bool BunnyCannonCanFire();

} // namespace sod::WorldGen
