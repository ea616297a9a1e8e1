// The hollows under giant trees. `j` is the row of a tree's base, `width` its girth, and minl to minr its base columns.
#pragma once

namespace sod::WorldGen {

/// Digs a shaft with one hidden room or, with `noSecretRoom`, with tunnels to its neighbours.
void GrowLivingTree_MakePassage(int j, int width, int minl, int minr, bool noSecretRoom);
/// Digs a plain shaft down to the dungeon's entrance.
void GrowDungeonTree_MakePassage(int j, int width, int minl, int minr);
/// Digs from the middle of a shaft to a cave or another shaft. False when neither is in reach.
bool GrowLivingTree_HorizontalTunnel(int i, int j);
/// Digs a corridor to a furnished room with a chest, unless that would open to the sky.
void GrowLivingTreePassageRoom(int minl, int minr, int Y);

} // namespace sod::WorldGen
