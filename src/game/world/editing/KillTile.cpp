#include "game/world/editing/KillTile.h"

#include "content/ids/ProjectileID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/ItemPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/GenRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/DisplayedItems.h"
#include "game/world/editing/FixExploitManEaters.h"
#include "game/world/editing/TileDrops.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/BrokenCells.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/TreeDrops.h"
#include "game/world/tileentities/TEFoodPlatter.h"
#include "game/world/tileentities/TELogicSensor.h"
#include "game/world/tiles/Soil.h"
#include "game/world/wiring/LogicGates.h"
#include "game/world/wiring/PressurePlateHelper.h"

namespace sod::WorldGen {
namespace {

/// A cave-in of ash or cracked bricks ends this many cells from where it began.
constexpr int kMaxCaveInDepth = 100;
constexpr Point kCaveInOrder[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}, {-1, -1}, {1, -1}, {-1, 1}, {1, 1}};

int caveInDepth = 0;

void Crack(int i, int j, Tile tile) {
    if (Main::LogicHost() && TileID::Sets::IsShakeable[tile.type()]) {
        ShakeTree(i, j);
    }
    tile.type(BareGround(tile.type()));
    SquareTileFrame(i, j);
}

void CaveIn(int x, int y) {
    const ScopedValue depth(caveInDepth, caveInDepth + 1);
    KillTile(x, y, false, false, true);
    if (Main::NetHost()) {
        SendTileEdit(TileEdit::TryKillTile, x, y);
    }
}

Projectile& DropDebris(int x, int y, int type, int damage) {
    return Main::projectile[Projectile::NewProjectile({}, Vector2(x * kTileSize + 8, y * kTileSize + 8), {0.0f, 0.41f},
                                                      type, damage, 0, Main::myPlayer())];
}

void BringDownAsh(int i, int j) {
    for (const Point offset : kCaveInOrder) {
        const int x = i + offset.X;
        const int y = j + offset.Y;
        const Tile neighbour = Main::tile(x, y);
        if (caveInDepth < kMaxCaveInDepth && neighbour.active() && genRand().Next(2) == 0 &&
            neighbour.type() == TileID::Ash && !SolidTile(x, y + 1)) {
            CaveIn(x, y);
            DropDebris(x, y, ProjectileID::AshBallFalling, 15).netUpdate = true;
        }
    }
}

bool IsCrackedBrick(int type) {
    return type >= TileID::CrackedBlueDungeonBrick && type <= TileID::CrackedPinkDungeonBrick;
}

void BringDownBricks(int i, int j, Tile tile) {
    const int debris = ProjectileID::BlueDungeonDebris + tile.type() - TileID::CrackedBlueDungeonBrick;
    for (const Point offset : kCaveInOrder) {
        const Tile neighbour = Main::tile(i + offset.X, j + offset.Y);
        const int chance = offset == Point(0, -1) ? 3 : 6;
        if (caveInDepth < kMaxCaveInDepth && neighbour.active() && genRand().Next(chance) == 0 &&
            IsCrackedBrick(neighbour.type())) {
            // So that the cave-in does not come back here.
            tile.active(false);
            CaveIn(i + offset.X, j + offset.Y);
        }
    }
    Projectile& rubble = DropDebris(i, j, debris, 20);
    if (Main::NetHost()) {
        rubble.netUpdate = true;
    }
}

void DropLoot(int i, int j, Tile tile, bool noItem) {
    const bool flimsyWeb =
        tile.type() == TileID::Cobweb && tile.wall() == WallID::SpiderUnsafe && genRand().Next(4) != 0;
    if (noItem || flimsyWeb || stopDrops || !Main::LogicHost()) {
        return;
    }
    KillTile_DropBait(i, j, tile);
    KillTile_DropItems(i, j, tile);
}

bool LeavesLava(int type, int j) {
    return (type == TileID::Hellstone && j > Main::UnderworldLayer()) ||
           (type == TileID::CrispyHoneyBlock && Main::getGoodWorld && genRand().Next(2) == 0);
}

void Remove(int i, int j, Tile tile) {
    const int type = tile.type();
    if (type == TileID::FoodPlatter) {
        TEFoodPlatter::Kill(i, j);
    } else if (type == TileID::LogicSensor) {
        TELogicSensor::Kill(i, j);
    }
    if (Main::LogicClient()) {
        AchievementsHelper::NotifyTileDestroyed(Main::player[Main::myPlayer()], type);
    }

    if (IsFraming()) {
        BrokenCells::Note(i, j);
    }
    tile.active(false);
    tile.halfBrick(false);
    tile.SetFrameXY(-1, -1);
    tile.ClearBlockPaintAndCoating();
    tile.frameNumber(0);
    if (Main::LogicHost() && LeavesLava(type, j)) {
        tile.lava(true);
        tile.liquid(128);
    }
    if (type == TileID::LogicGateLamp) {
        Wiring::PokeLogicGate(i, j + 1);
    } else if (TileID::Sets::BlocksWaterDrawingBehindSelf[type]) {
        SquareWallFrame(i, j);
    }
    tile.type(0);
    tile.inActive(false);
    SquareTileFrame(i, j);
}

/// Lets the other machines see a column of fallen sand settle.
void ResendFallenCells() {
    while (!destroyObject && !ExploitDestroyQueue.empty()) {
        const Point cell = ExploitDestroyQueue.front();
        ExploitDestroyQueue.pop_front();
        if (Main::tile(cell.X, cell.Y).active()) {
            SquareTileFrame(cell.X, cell.Y);
            NetMessage::SendTileSquare(-1, cell.X, cell.Y);
        }
    }
}

} // namespace

void KillTile(int i, int j, bool fail, bool effectOnly, bool noItem) {
    const Tile tile = Main::tile(i, j);
    if (!InWorld(i, j) || !tile.active()) {
        return;
    }
    const int breakability = CheckTileBreakability(i, j);
    if (breakability == kTileUnbreakable) {
        return;
    }
    fail = fail || breakability == kTileDamageOnly;
    noItem = noItem || gen;
    if (!effectOnly && !stopDrops) {
        if (!noItem && FixExploitManEaters::SpotProtected(i, j)) {
            return;
        }
        if (!Main::dedServ && !gen && !Main::gameMenu()) {
            KillTile_PlaySounds(i, j, fail, tile);
        }
    }

    KnockOffFramedItem(i, j, tile);
    if (PopOutHeldItem(i, j, tile)) {
        return;
    }
    const bool wearsItems = tile.type() == TileID::DisplayDoll || tile.type() == TileID::HatRack;
    if (wearsItems && (CheckTileBreakability2_ShouldTileSurvive(i, j) || fail)) {
        return;
    }
    for (int count = KillTile_GetTileDustAmount(fail, tile); count > 0; --count) {
        KillTile_MakeTileDust(i, j, tile);
    }
    if (effectOnly) {
        return;
    }
    AttemptFossilShattering(i, j, tile, fail);
    if (fail) {
        Crack(i, j, tile);
        return;
    }

    if (Main::LogicHost() && Main::getGoodWorld && tile.type() == TileID::Ash) {
        BringDownAsh(i, j);
    }
    if (Main::LogicHost() && IsCrackedBrick(tile.type())) {
        BringDownBricks(i, j, tile);
    }
    if (CheckTileBreakability2_ShouldTileSurvive(i, j)) {
        return;
    }
    DropLoot(i, j, tile, noItem);
    Remove(i, j, tile);
    ResendFallenCells();
}

void KillTile_DropItems(int x, int y, Tile tileCache, bool includeLargeObjectDrops) {
    // Not where the drops are worked out, which is also done for a plate that stays.
    if (tileCache.type() == TileID::WeightedPressurePlate) {
        PressurePlateHelper::DestroyPlate({x, y});
    }
    int item = 0;
    int stack = 1;
    int secondaryItem = 0;
    int secondaryStack = 1;
    KillTile_GetItemDrops(x, y, tileCache, item, stack, secondaryItem, secondaryStack, includeLargeObjectDrops);
    if (Main::getGoodWorld && !tileCache.active()) {
        return;
    }
    constexpr int kRandomPrefix = -1;
    for (const auto& [type, count] : {std::pair{item, stack}, {secondaryItem, secondaryStack}}) {
        if (type > 0) {
            const int slot = DropInCell(x, y, type, count, kRandomPrefix);
            Main::item[slot].TryCombiningIntoNearbyItems(slot);
        }
    }
}

void AttemptFossilShattering(int i, int j, Tile tileCache, bool fail) {
    if (tileCache.type() != TileID::DesertFossil || !Main::LogicHost() || fossilBreak) {
        return;
    }
    const ScopedValue shattering(fossilBreak, true);
    for (int x = i - 1; x <= i + 1; ++x) {
        for (int y = j - 1; y <= j + 1; ++y) {
            const Tile fossil = Main::tile(x, y);
            if (fossil == tileCache || !fossil.active() || fossil.type() != TileID::DesertFossil) {
                continue;
            }
            const bool losesSupport = !SolidTile(x, y + 1) || (x == i && y == j - 1 && !fail);
            if (genRand().Next(losesSupport ? 4 : 15) == 0) {
                KillTile(x, y, false, false, true);
                if (Main::NetHost()) {
                    SendTileEdit(TileEdit::KillTile, x, y);
                }
            }
        }
    }
}

} // namespace sod::WorldGen
