// Pointing at furniture and using it.
#pragma once

#include "game/entities/PlayerRecords.h"
#include "game/world/tiles/Tile.h"

namespace sod {

namespace NetMessage {
enum class LockChange;
}

/// Re-arms the interact button after a tick without an attempt. Once per tick, after the item use.
void UpdateReleaseUseTile(Player& player);
/// The cell under the pointer. What the player holds may be meant for another one near it: see `TargetCell`.
Point PointedCell(const Player& player);
/// Whether the interact button works on a tile, from near enough.
bool IsUsable(const Player& player, Tile tile);
/// The reach of quick-stacking into containers that fly about.
TileReachCheckSettings QuickStackToNearbyChestsReach();
/// The reach that keeps a container open. Also gives the cell of the hitbox that is nearest to the player.
bool IsWithinArmsReach(const Player& player, Rectangle hitbox, Point& nearestCell);
/// Shows the names of chests and dressers and the text of signs, at any distance.
void TileInteractionsCheckLongDistance(Player& player, int x, int y);
void ShowCursorIcon(Player& player, int itemType);
/// The item that places a tile in its style, for the tiles that can be used.
std::optional<int> IconOfTile(const Tile& tile);
std::optional<int> TorchStyleOfItem(int itemType);
/// The one book on a shelf that can be taken.
bool IsSpellBook(const Tile& books);

/// Keeps a button that both interacts and grapples from doing the second after the first.
void HoldBackGrapple(Player& player);
void HitSwitchAndReport(int x, int y);
/// The top-left cell of the chest, sign or other object two cells wide at a cell.
Point CornerOfTwoWide(int x, int y);
void SendLockChange(NetMessage::LockChange change, Point cell);

/// What is being typed becomes the text of the open sign, or the name of the open chest.
void StoreSignText(const Player& player);
void StoreChestName(Player& player);
/// The window in which the player writes closes. What they have not saved is gone.
void StopWriting();
void UseContainer(Player& player, int x, int y);
void UseDresser(Player& player, int x, int y);
void TryUnlockingDoor(Player& player, int x, int y);
void UseGemLock(Player& player, int x, int y);
/// The large gem that fits a lock, or `ItemID::None`.
int GemForLock(const Tile& tile);
void UseWeaponRack(Player& player, int x, int y);
/// False when there is no room for another sign's text.
bool UseSign(Player& player, int x, int y);
void UseBed(Player& player, int x, int y);
/// False when the tile grants no buff.
bool UseBuffStation(Player& player, int tileType);
void UseDial(const Player& player, int tileType);
void TellTheTime();
void UseLihzahrdAltar(Player& player);
void UseCrystalStand(Player& player, int x, int y);

void StopPettingAnimal(Player& player);

} // namespace sod
