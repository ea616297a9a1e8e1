// Held items that go into a placed object: ammunition, tree decorations and locks.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "game/entities/Chest.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Placing.h"
#include "game/player/actions/Supplies.h"
#include "game/player/actions/TileUse.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/messages/Cells.h"
#include "game/world/objects/Cannons.h"
#include "game/world/objects/XmasTree.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

bool IsLockable(Tile chest) {
    // A chest is two cells of 18 wide, so both columns give the same style: a frameX of 36 or 54
    // gives 1.
    const int style = chest.frameX() / 36;
    switch (chest.type()) {
    case TileID::Containers2:
        return style == 12;
    case TileID::Containers:
        return IsAnyOf(style, {1, 3, 18, 19, 20, 21, 22, 35, 37, 39});
    default:
        return TileID::Sets::IsAContainer[chest.type()];
    }
}

} // namespace

void PlaceThing_CannonBall(Player& player) {
    if (IsAnyOf(player.HeldItem().type, {ItemID::Cannonball, ItemID::ExplosiveBunny, ItemID::Confetti}) &&
        IsTargetInBuildingRange(player)) {
        player.ShootFromCannon(Player::tileTargetX(), Player::tileTargetY());
    }
}

void Player::ShootFromCannon(int x, int y) {
    // The order must match the cannon's kinds, since the kind taken from its frame is the index.
    constexpr Array<int, 3> kAmmunition{ItemID::Cannonball, ItemID::ExplosiveBunny, ItemID::Confetti};
    const Tile cannon = Main::tile(x, y);
    const Item& item = HeldItem();
    // A cannon spans four cells of 18, so a frameX of 90 gives kind 1, which takes ExplosiveBunny.
    // The bound is tested below before the array is read.
    const int kind = cannon.frameX() / 72;
    if (!cannon.active() || cannon.type() != TileID::Cannon || kind >= kAmmunition.Length() ||
        kAmmunition[kind] != item.type) {
        return;
    }
    if (item.type == ItemID::ExplosiveBunny && !WorldGen::BunnyCannonCanFire()) {
        return;
    }
    // Set before the timer is asked, so the icon shows whenever the ammunition fits, even between
    // shots.
    cursorItemIconEnabled = true;
    if (!IsReadyToAct(*this)) {
        return;
    }

    const int row = cannon.frameY() / 18;
    ApplyItemTime(*this, item);
    // Goes back from the clicked cell to the cannon's corner. A frameX of 90 is column 5, and 5 %
    // 4 = 1 cell to the left; a frameY of 72 is row 4, so 1 cell up, with 4 / 3 = 1 as the third
    // argument. The kind is passed counting from 1.
    WorldGen::ShootFromCannon(x - cannon.frameX() / 18 % 4, y - row % 3, row / 3, kind + 1, item.damage, 8,
                              Main::myPlayer(), false);
}

void PlaceThing_XMasTreeTops(Player& player) {
    const Item& item = player.HeldItem();
    const Tile tree = TargetTile();
    const auto decoration = WorldGen::FindXmasDecoration(item.type);
    if (!decoration || !tree.active() || tree.type() != TileID::ChristmasTree || !IsTargetInBuildingRange(player) ||
        !IsReadyToAct(player)) {
        return;
    }
    const auto [layer, value] = *decoration;
    const auto [x, y] = TargetCell();
    // The same decoration is already in place, so the method leaves before arming the timer.
    // PayForUse acts on an armed timer, so no use is charged.
    if (WorldGen::checkXmasTreeDrop(x, y, layer) == value) {
        return;
    }

    ApplyItemTime(player, item);
    // The old decoration has to be dropped before the new value replaces it in that layer.
    WorldGen::dropXmasTree(x, y, layer);
    WorldGen::setXmasTree(x, y, layer, value);
    // The other cells' frames are their distance from the corner, which holds the decorations.
    const bool isCorner = tree.frameX() > 9;
    // From a cell at x = 105 with a frameX of 3, the square is sent for x = 102, where the changed
    // data lies.
    NetMessage::SendTileSquare(-1, isCorner ? x : x - tree.frameX(), isCorner ? y : y - tree.frameY());
}

void PlaceThing_LockChest(Player& player) {
    Item& item = player.HeldItem();
    const Tile chest = TargetTile();
    if (item.type != ItemID::ChestLock || item.stack <= 0 || !chest.active() || !IsLockable(chest) ||
        !IsTargetInBuildingRange(player) || !IsReadyToAct(player)) {
        return;
    }
    // Any of the chest's cells may be clicked, but the lock and the message both go by its corner.
    const Point corner = CornerOfTwoWide(Player::tileTargetX(), Player::tileTargetY());
    // If the lock does not take, no item is spent and nothing is sent.
    if (!Chest::Lock(corner.X, corner.Y)) {
        return;
    }
    // Paid here directly: this method arms no action timer, and PayForUse charges only in the tick
    // in which one is armed.
    SpendOne(item);
    SendLockChange(NetMessage::LockChange::LockChest, corner);
}

} // namespace sod
