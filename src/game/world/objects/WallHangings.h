#pragma once

namespace sod::WorldGen {

// Paintings, trophies, gem locks and racks. Every cell needs a wall behind it.

void Place3x3Wall(int x, int y, int type, int style);
void Place2x3Wall(int x, int y, int type, int style);
void Place3x2Wall(int x, int y, int type, int style);
void Place4x3Wall(int x, int y, int type, int style);
void Place6x4Wall(int x, int y, int type, int style);

void Check3x3Wall(int x, int y);
void Check2x3Wall(int x, int y);
void Check3x2Wall(int x, int y);
void Check4x3Wall(int x, int y);
void Check6x4Wall(int x, int y);
void CheckWeaponsRack(int x, int y);

/// Sets the large gem in a gem lock or takes it out, and trips the lock's wire.
void ToggleGemLock(int i, int j, bool on);
bool FitsGemLocks(int item);

} // namespace sod::WorldGen
