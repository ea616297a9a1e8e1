// Tools that neither mine nor build. Each step tests whether the item is its own.
#pragma once

namespace sod {

class Item;
class Player;

void ItemCheck_UseWiringTools(Player& player, Item& sItem);
void ItemCheck_UseLawnMower(Player& player, Item& sItem);
void ItemCheck_PlayInstruments(Player& player, Item& sItem);
void ItemCheck_UseBuckets(Player& player, Item& sItem);
/// The cell holds liquid, and with its neighbours enough of it.
bool CanFillBucketAt(int x, int y);
void ItemCheck_TryDestroyingDrones(Player& player, Item& sItem);
void ItemCheck_UseTeleportRod(Player& player, Item& sItem);
/// False while a bobber is out, which the owner then reels in.
bool ItemCheck_CheckFishingBobbers(Player& player, bool canUse);

} // namespace sod
