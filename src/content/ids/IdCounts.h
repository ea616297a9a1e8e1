// How many ids a list has, for records that keep a value for each: whoever includes such a record is then not compiled
// anew with each new id.
#pragma once

namespace sod::IdCounts {

int Buffs();
int Items();
int NPCs();
int Projectiles();
int Tiles();

} // namespace sod::IdCounts
