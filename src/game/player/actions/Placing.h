// Putting the held item into the world at the cursor.
#pragma once

#include "game/world/objects/TileObject.h"

namespace sod {

class Item;
class Player;
struct ItemCheckContext;

/// The tile types around the cursor before a placement, -1 for an empty cell; absent when nothing will compare them.
using PlacementSnapshot = std::optional<Array2D<int, 11, 11>>;

/// Tries every way of placing, each of which tests whether the held item is its own.
void PlaceThing(Player& player, ItemCheckContext& context);
/// Furniture in hand that does not fit where the player points moves the cursor's cell up or down to where it does:
/// onto the ground, or below a ceiling.
void SettleObjectInHand(const Player& player);
void UpdatePlacementPreview(Player& player, const Item& sItem);
bool IsTargetInBuildingRange(const Player& player);
bool IsToggleOn(const Player& player, int builderToggle);
bool TileReplacementEnabled(const Player& player);
bool IsDrip(int tileType);

/// Whether a plain tile has something to hold on to. Clears plants out of its way, whatever the answer.
bool PlaceThing_Tiles_BlockPlacementForAssortedThings(Player& player, bool canPlace);
/// Someone stands where the object would go, or another like it is too near.
bool IsObjectPlacementBlocked(const TileObject& data);
void PlaceThing_Tiles_PlaceIt(Player& player, bool newObjectType, const TileObject& data, int tileToCreate);
PlacementSnapshot PlaceThing_Tiles_GetAutoAccessoryCache(const Player& player);
void PlaceThing_Tiles_PlaceIt_AutoPaintAndActuate(Player& player, const PlacementSnapshot& typeCaches,
                                                  int tileToCreate);
/// Wears down the block under the cursor and swaps it for the held one. False when the tick is used up.
bool PlaceThing_TryReplacingTiles(Player& player, bool canUse);
void PlaceThing_Walls(Player& player);

void PlaceThing_Paintbrush(Player& player);
void PlaceThing_PaintRoller(Player& player);
void PlaceThing_PaintScrapper(Player& player);
void TryPainting(Player& player, int x, int y, bool paintingAWall, bool applyItemAnimation);

void PlaceThing_CannonBall(Player& player);
void PlaceThing_XMasTreeTops(Player& player);
void PlaceThing_LockChest(Player& player);
void PlaceThing_ItemInExtractinator(Player& player, ItemCheckContext& context);

/// The style that a plain torch or campfire takes in the player's biome.
int BiomeTorchPlaceStyle(const Player& player, int style);
int BiomeCampfirePlaceStyle(const Player& player, int style);

} // namespace sod
