// Striking tiles with pickaxes, axes, hammers and the shovel.
#include "game/player/actions/Mining.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/entities/Chest.h"
#include "game/entities/Player.h"
#include "game/items/LucyAxeMessage.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/state/Damage.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldModes.h"
#include "game/state/messages/Cells.h"
#include "game/state/messages/Containers.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/HitTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/framing/Framing.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/TileObject.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Soil.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Turns a tool's swing into damage on the targeted tile and breaks the tile once its total reaches
// this limit. ItemCheck_UseMiningTools checks the tool, the moment and the reach, then hands over
// to the shovel, hammer, axe or pickaxe path, and afterwards to walls where allowed. Totals build
// up over several swings in the player's hitTile, so each path fetches a record, adds damage to
// it, and reports either a break or a mere hit. Entries are cleared before a tile is broken, and
// data needed afterwards is read first.
constexpr int kBroken = 100;

// Adds enough to break a fragile tile at the first hit, however weak the tool.
int FragileBonus(Tile tile) {
    return Main::tileNoFail[tile.type()] ? kBroken : 0;
}

// A hit that did no damage leaves the stored records as they are.
void PruneAfterHit(Player& player, int damage) {
    if (damage != 0) {
        player.hitTile.Prune();
    }
}

void HammerTile(Player& player, const Item& item, int record, int x, int y) {
    const Tile tile = Main::tile(x, y);
    int damage = WorldGen::CanKillTile(x, y) ? item.hammer + FragileBonus(tile) : 0;
    // Too weak a hammer, or a cursed altar, turns the blow on the player: half of the current life
    // is passed as damage and the altar takes none.
    if (tile.type() == TileID::DemonAltar && (item.hammer < 80 || WorldGen::IsCursedAltar(x, y))) {
        player.Hurt(PlayerDeathReason::ByOther(4), player.statLife / 2, -player.direction);
        damage = 0;
    }

    const ScopedValue mining(AchievementsHelper::CurrentlyMining, true);
    // Damage is added even when it is 0, because the call also returns the total that decides the
    // break.
    const bool breaks = player.hitTile.AddDamage(record, damage) >= kBroken;
    if (breaks) {
        ClearMiningCacheAt(player, x, y);
    }
    KillTileAndReport(x, y, !breaks);
    PruneAfterHit(player, damage);
    ApplyItemTime(player, item);
}

// Must be asked while the tile still stands, since an inactive cell gives false. Trunk pieces
// count unless their frame lies in the root range, and palm trees count whatever their frame.
bool IsBottomOfTreeTrunkNoRoots(Tile tile) {
    if (!tile.active()) {
        return false;
    }
    const bool root = tile.frameY() >= 132 && tile.frameY() <= 176 && (tile.frameX() == 22 || tile.frameX() == 44);
    return tile.type() == TileID::PalmTree || (TileID::Sets::IsATreeTrunk[tile.type()] && !root);
}

void TryReplantingTree(const Player& player) {
    // Plants at the player's target cell, which is the cell that was chopped when the call comes
    // through ItemCheck_UseMiningTools.
    const auto [x, y] = TargetCell();
    TileObject sapling;
    if (!TileObject::CanPlace(x, y, TileID::Saplings, 0, player.direction, sapling)) {
        return;
    }
    const bool placed = TileObject::Place(sapling);
    // Runs even when placing failed, so the cell's frame is brought up to date either way.
    WorldGen::SquareTileFrame(x, y);
    if (!placed) {
        return;
    }
    TileObjectData::CallPostPlacementPlayerHook(x, y, TileID::Saplings, 0, player.direction, sapling.alternate,
                                                sapling);
    if (Main::NetClient()) {
        NetMessage::SendObjectPlacement(-1, x, y, sapling.type, sapling.style, sapling.alternate, sapling.random,
                                        player.direction);
    }
}

void LetTheAxeSpeak(const Player& player, int tileType) {
    using LucyAxeMessage::MessageSource;
    const Vector2 velocity(7 * player.direction, -7);
    // Only the cactus message has a cooldown. A felled tree makes the axe speak each time, with a
    // different message for gem trees.
    if (tileType == TileID::Cactus) {
        LucyAxeMessage::TryCreatingMessageWithCooldown(MessageSource::ChoppedCactus, player.Top(), velocity, 420);
    } else if (TileID::Sets::IsATreeTrunk[tileType] || tileType == TileID::PalmTree) {
        LucyAxeMessage::Create(TileID::Sets::CountsAsGemTree[tileType] ? MessageSource::ChoppedGemTree
                                                                       : MessageSource::ChoppedTree,
                               player.Top(), velocity);
    }
}

void ChopTile(Player& player, const Item& item, int record, int x, int y) {
    const Tile tile = Main::tile(x, y);
    const bool cactus = tile.type() == TileID::Cactus;
    // Cactus takes three times the damage. An axe of 10 does 12 to a tree, which falls at the
    // ninth hit, and 36 to a cactus, which falls at the third.
    int damage = ToInt(item.axe * (cactus ? 3 : 1) * 1.2f) + FragileBonus(tile);
    if (Main::getGoodWorld) {
        damage = ToInt(damage * 1.3);
    }
    const ScopedValue mining(AchievementsHelper::CurrentlyMining, true);
    // Comes after the bonuses so that a protected tile takes nothing, not even the fragile bonus.
    if (!WorldGen::CanKillTile(x, y)) {
        damage = 0;
    }
    // Only a blow that really damages the cactus hurts back, and only on the machine of the player
    // swinging.
    if (Main::hungerwildWorld && cactus && damage > 0 && IsLocalPlayer(player)) {
        player.Hurt(PlayerDeathReason::ByOther(3), Main::DamageVar(6, player.luck), 0, false, false, false, 0);
    }

    if (player.hitTile.AddDamage(record, damage) >= kBroken) {
        if (IsLocalPlayer(player) && item.type == ItemID::LucyTheAxe) {
            LetTheAxeSpeak(player, tile.type());
        }
        ClearMiningCacheAt(player, x, y);
        // The tile handle reads the live cell, as the active test after the kill shows, so the
        // type and trunk state must be saved before the cell changes.
        const int type = tile.type();
        const bool wasTrunk = IsBottomOfTreeTrunkNoRoots(tile);
        KillTileAndReport(x, y);
        if (!tile.active()) {
            PlatformAwardNotifierUtility::RegisterKillTileStatistic(player, type);
        }
        if (item.type == ItemID::AcornAxe && wasTrunk) {
            TryReplantingTree(player);
        }
    } else {
        KillTileAndReport(x, y, true);
    }
    PruneAfterHit(player, damage);
    ApplyItemTime(player, item);
}

void ItemCheck_UseMiningTools_ActuallyUseMiningTool(Player& player, const Item& item, bool& canHitWalls, int x, int y) {
    const Tile tile = Main::tile(x, y);
    // Walls are allowed at first and stay so for an empty cell. A tile that needs a hammer blocks
    // them whatever the tool, while other tiles block them only if the item has the axe or pickaxe
    // power that suits them.
    canHitWalls = true;
    if (!tile.active()) {
        return;
    }

    const int record = player.hitTile.HitObject(x, y, HitTile::TILE);
    if (Main::tileHammer[tile.type()]) {
        canHitWalls = false;
        if (item.hammer > 0) {
            HammerTile(player, item, record, x, y);
        }
    } else if (Main::tileAxe[tile.type()]) {
        canHitWalls = item.axe <= 0;
        if (item.axe > 0) {
            ChopTile(player, item, record, x, y);
        }
    } else if (item.pick > 0) {
        canHitWalls = false;
        player.PickTile(x, y, item.pick);
    }
    // Applies to any tool with pickaxe power, even if its axe or hammer did the work, so this item
    // time comes after the one set by those paths.
    if (item.pick > 0) {
        ApplyItemTime(player, item, player.pickSpeed);
    }
    ItemCheck_UseMiningTools_TryPoundingTile(player, item, record, canHitWalls, x, y);
}

void DamageTileWithShovel(Player& player, int x, int y) {
    const Tile tile = Framing::GetTileSafely(x, y);
    const int type = tile.type();
    if (!TileID::Sets::CanBeDugByShovel[type]) {
        return;
    }
    // Grassy soil gets an extra hit of power 100 before the usual 30, both in the same swing. The
    // type was read beforehand, so the first hit does not affect the choice.
    if (tile.active() && (TileID::Sets::Conversion::Grass[type] || TileID::Sets::Conversion::JungleGrass[type] ||
                          IsAnyOf(type, {TileID::MushroomGrass, TileID::AshGrass}))) {
        player.PickTile(x, y, 100);
    }
    player.PickTile(x, y, 30);
}

// Digs the three by three cells around the target but applies the item time once, so the whole
// patch costs one use. The reach was checked for the middle cell only.
void UseShovel(Player& player, const Item& item, Point center) {
    for (int x = center.X - 1; x <= center.X + 1; ++x) {
        for (int y = center.Y - 1; y <= center.Y + 1; ++y) {
            DamageTileWithShovel(player, x, y);
        }
    }
    ApplyItemTime(player, item, player.pickSpeed);
}

/// The hit that would break a grassy or mossy block only strips it.
bool DoesPickTargetTransformOnKill(HitTile& hitCounter, int damage, int record, int type) {
    // The false makes this a trial of the total, since PickTile adds the damage for real
    // afterwards. It holds only for types whose bare ground differs from the type itself.
    return hitCounter.AddDamage(record, damage, false) >= kBroken && WorldGen::BareGround(type) != type;
}

void BreakWithPickaxe(Player& player, int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int type = tile.type();
    const ScopedValue mining(AchievementsHelper::CurrentlyMining, true);
    ClearMiningCacheAt(player, x, y);
    const bool isStorage = IsAnyOf(type, {TileID::Containers, TileID::Containers2, TileID::Dressers});

    // Only the host knows whether a container is empty.
    if (Main::NetClientOnly() && Main::tileContainer[type]) {
        if (type == TileID::DisplayDoll || type == TileID::HatRack) {
            SendTileEdit(TileEdit::TryKillTile, x, y);
        } else {
            KillTileAndReport(x, y, true);
        }
        if (isStorage) {
            Send(NetMessage::ContainerChange{.edit = NetMessage::BreakingOf(type), .cell = {x, y}});
        }
        return;
    }

    Point corner(x, y);
    if (isStorage) {
        const auto storage = WorldGen::Footprint::Around(x, y, type, type == TileID::Dressers ? 3 : 2, 2);
        // A container covers several cells and its chest is looked up by the top left one. Both
        // corner and chest index are taken before the kill, while the object still stands.
        corner = {storage.left, storage.top};
    }
    const int chest = Chest::FindChest(corner.X, corner.Y);
    const bool wasThere = tile.active();
    KillTileAndReport(x, y);
    if (Main::NetHost() && isStorage && !tile.active()) {
        // Guests who remember what was in it would keep it standing.
        Send(NetMessage::ContainerChange{.edit = NetMessage::BreakingOf(type), .cell = corner, .chest = chest});
    }
    // Counts a tile only if it was there before and is gone now, so a refused break earns nothing.
    if (!Main::dedServ && wasThere && !tile.active()) {
        AchievementsHelper::HandleMining();
        PlatformAwardNotifierUtility::RegisterKillTileStatistic(player, type);
    }
}

} // namespace

Point TargetCell() {
    return {Player::tileTargetX(), Player::tileTargetY()};
}

Tile TargetTile() {
    return Main::tile(Player::tileTargetX(), Player::tileTargetY());
}

// The item's boost and the extra range widen the reach equally on both axes, and a negative sum
// shortens it.
bool IsTargetTileInItemRange(const Player& player, const Item& sItem, int extraRange) {
    const int bonus = sItem.tileBoost + extraRange;
    return player.IsInTileInteractionRange(
        Player::tileTargetX(), Player::tileTargetY(),
        {.OverrideXReach = Player::tileRangeX() + bonus, .OverrideYReach = Player::tileRangeY() + bonus});
}

// toolTime has to run out between blows, so holding the button gives spaced strikes and not one
// per frame.
bool IsSwingMoment(const Player& player) {
    return player.toolTime == 0 && player.itemAnimation > 0 && player.controlUseItem;
}

// Clears both stores, the one for replacing and the one for mining, so old damage does not count
// against a tile placed here later.
void ClearMiningCacheAt(Player& player, int x, int y) {
    player.hitReplace.TryClearingAndPruning(x, y, HitTile::TILE);
    player.hitTile.TryClearingAndPruning(x, y, HitTile::TILE);
}

void ItemCheck_UseMiningTools(Player& player, const Item& sItem) {
    const bool shovel = sItem.type == ItemID::GravediggerShovel;
    if (sItem.pick <= 0 && sItem.axe <= 0 && sItem.hammer <= 0 && !shovel) {
        return;
    }
    const Point target = TargetCell();
    const bool strikes = IsSwingMoment(player);
    // Done before the range check, so a swing at an empty or poundable cell resets the flag even
    // when it is out of reach. Releasing the button sets it again further down.
    if (strikes && (!TargetTile().active() || IsTilePoundable(TargetTile()))) {
        player.poundRelease = false;
    }
    if (!IsTargetTileInItemRange(player, sItem) || player.noBuilding) {
        return;
    }
    ShowHeldItemAtCursor(player, sItem);

    if (strikes && shovel) {
        UseShovel(player, sItem, target);
        return;
    }
    // Stays false unless this is a striking frame, which keeps walls from being hit between blows.
    bool canHitWalls = false;
    if (strikes) {
        ItemCheck_UseMiningTools_ActuallyUseMiningTool(player, sItem, canHitWalls, target.X, target.Y);
    }
    if (player.releaseUseItem) {
        player.poundRelease = true;
    }
    if (canHitWalls) {
        Point wall;
        ItemCheck_UseMiningTools_TryFindingWallToHammer(wall.X, wall.Y);
        ItemCheck_UseMiningTools_TryHittingWall(player, sItem, wall.X, wall.Y);
    }
}

void Player::PickTile(int x, int y, int pickPower) {
    const int record = hitTile.HitObject(x, y, HitTile::TILE);
    const Tile tile = Main::tile(x, y);
    if (tile.type() == TileID::MysticSnakeRope) {
        return;
    }
    int damage = GetPickaxeDamage(*this, x, y, pickPower, record, tile);
    // The order matters: a protected tile is set to 0 before the doubling and so stays at 0, while
    // the test for stripping must see the doubled damage.
    if (!WorldGen::CanKillTile(x, y)) {
        damage = 0;
    }
    if (Main::getGoodWorld) {
        damage *= 2;
    }
    // With the damage set to 0 the total is not pushed to the limit, so the block takes the path
    // of a mere hit and is not removed.
    if (DoesPickTargetTransformOnKill(hitTile, damage, record, tile.type())) {
        damage = 0;
    }

    if (hitTile.AddDamage(record, damage) >= kBroken) {
        BreakWithPickaxe(*this, x, y);
    } else {
        KillTileAndReport(x, y, true);
        if (Main::NetClient()) {
            // Sent only for hits that do not break the tile. It carries the damage as finally
            // worked out, which is 0 for a block that was just stripped.
            Send(NetMessage::BlockCracked{.player = Main::myPlayer(), .cell = {x, y}, .damage = damage});
        }
    }
    PruneAfterHit(*this, damage);
}

// Adds damage that is already worked out, with no pickaxe rules applied. The total is ignored, so
// this never breaks a tile by itself.
void Player::GetOtherPlayersPickTile(int x, int y, int pickDamage) {
    hitTile.AddDamage(hitTile.HitObject(x, y, HitTile::TILE), pickDamage);
}

void Player::LimitPointToPlayerReachableArea(Vector2& point) const {
    constexpr Vector2 kReach(960, 600);
    const Vector2 offset = point - Center();
    // Both axes shrink by the smaller ratio, so the direction is kept. An offset of 1920, 300
    // gives ratios of 0.5 and 1 and becomes 960, 150. A point within reach gets a scale of 1, and
    // the divisors never fall below the reach, so a zero offset is fine.
    const float scale = Min(kReach.X / Max(Abs(offset.X), kReach.X), kReach.Y / Max(Abs(offset.Y), kReach.Y));
    point = Center() + offset * scale;
}

} // namespace sod
