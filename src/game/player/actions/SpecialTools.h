// Tools that neither mine nor build. Each step tests whether the item is its own.
#pragma once

namespace sod {

class Item;
class Player;
class Tile;

void ItemCheck_UseWiringTools(Player& player, Item& sItem);
void ItemCheck_UseLawnMower(Player& player, Item& sItem);
void ItemCheck_PlayInstruments(Player& player, Item& sItem);
/// A distance as a share of half the visible height, at most 1.
float MusicalRange(float distance);
/// The note of the scale for that share, from -1 to 1.
float PitchOfRange(float range);
void ItemCheck_UseBuckets(Player& player, Item& sItem);
/// The cell holds liquid, and with its neighbours enough of it.
bool CanFillBucketAt(int x, int y);
/// Takes so much liquid out of the cells around, as far as there is any.
void DrainAround(Point cell, int amount);
void ItemCheck_TryDestroyingDrones(Player& player, Item& sItem);
void ItemCheck_UseTeleportRod(Player& player, Item& sItem);
bool ItemCheck_IsValidDirtRodTarget(Tile tile);
/// Puts a piece of armour on the mannequin under the cursor.
void ItemCheck_TryPlacingWearablesOnMannequins(Player& player, Item& sItem);
bool ItemFitsItemFrame(const Item& item);
/// False while a bobber is out, which the owner then reels in.
bool ItemCheck_CheckFishingBobbers(Player& player, bool canUse);

} // namespace sod
