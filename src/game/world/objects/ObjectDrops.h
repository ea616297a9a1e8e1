#pragma once

namespace sod::WorldGen {

/// The items that the styles of an object break into, in style order; `ItemID::None` where a style has none. Empty for
/// the types whose drop is loot, or is left to KillTile.
std::span<const int> ObjectDropsByStyle(int type);
/// The item of one style, listed or not; `ItemID::None` when there is none.
int GetObjectItemDrop(int type, int style);

int GetItemDrop_Chair(int style);
int GetItemDrop_Benches(int style);
int GetItemDrop_PicnicTables(int style);
int GetItemDrop_Toilet(int style);
int GetCampfireItemDrop(int style);
int GetDresserItemDrop(int style);

} // namespace sod::WorldGen
