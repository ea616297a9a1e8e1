/*
 * Runs one tick of the life of the world's tiles. UpdateWorld first moves signals, mechanisms,
 * tile entities and liquids on, then, at most once a frame, picks random cells above and below
 * worldSurface and hands them to the functions that update a single cell. GetWorldUpdateRate
 * scales how many cells are picked, and a rate of 0 ends the tick before anything grows. Counters
 * such as totalD, spawnDelay and lastFrame carry the state from one tick to the next. The census,
 * the dropping of blocks and the growing of cells are left to the logic host.
 */
#include "game/world/growth/WorldUpdate.h"

#include "base/utils/Interpolation.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/services/NetMode.h"
#include "game/creative/CreativePowerManager.h"
#include "game/creative/CreativePowers.h"
#include "game/entities/EntitySource.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/events/LunarTowers.h"
#include "game/sky/Star.h"
#include "game/state/Dice.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/FallingBlocks.h"
#include "game/world/growth/Census.h"
#include "game/world/growth/Plants.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/tileentities/TileEntity.h"
#include "game/world/tiles/Cells.h"
#include "game/world/wiring/Mechanisms.h"
#include "game/world/wiring/Signal.h"

namespace sod::WorldGen {
namespace {

constexpr int kWallDistance = 3;
// The slot chosen last. Starting at -1 makes the first search begin with slot 0.
int lastHomelessSlot = -1;

void AdvanceCensus() {
    // Every 30th call hands one column to CountTiles, and after the last column it starts over. A
    // world 4200 columns wide takes 126,000 calls to go through.
    if (++totalD >= 30) {
        totalD = 0;
        CountTiles(totalX);
        totalX = (totalX + 1) % Main::maxTilesX;
    }
}

/// Whose turn it is to be housed. Somebody for whom no room will do must not keep the others from theirs.
void ChooseWhomToHouse() {
    // The search starts behind the slot chosen last and comes to that slot at the very end, so
    // somebody who is the only homeless one is still found. With 200 slots and 199 chosen last, it
    // begins at 0. If nobody fits, prioritizedTownNPCType keeps its value.
    for (int step = 1; step <= Main::maxNPCs; step++) {
        const int slot = (lastHomelessSlot + step) % Main::maxNPCs;
        const NPC& npc = Main::npc[slot];
        if (npc.active && npc.homeless && npc.townNPC && npc.type != NPCID::TravellingMerchant) {
            lastHomelessSlot = slot;
            prioritizedTownNPCType = npc.type;
            return;
        }
    }
}

/// Whether empty cells are to be tried as homes, which happens every 20 ticks.
bool IsHousingDue() {
    if (spawnDelay < 20) {
        return false;
    }
    spawnDelay = 0;
    // While the Old Man has priority the turn is not passed on.
    if (prioritizedTownNPCType != NPCID::OldMan) {
        ChooseWhomToHouse();
    }
    return true;
}

int CellsToUpdate(int rate, float shareOfWorld) {
    // Rounding up gives at least one cell for any rate above 0. With an area of 5,040,000, a rate
    // of 1 and a share of 3e-5, 151.2 becomes 152.
    return ToInt(std::ceil(ToDouble(rate * shareOfWorld) * Cells::WorldArea()));
}

constexpr int kFetchedAtOnce = 8;

/// Cells picked by chance are hardly ever in the cache, and to wait for them one by one is most of the work. The next
/// ones can be told from a copy of the generator, as long as no growing draws from it in between. Most don't.
void FetchNextCells(UnifiedRandom generator, int cells, int top, int bottom) {
    for (int i = Min(cells, kFetchedAtOnce); i > 0; i--) {
        // The bounds and the order, x before y, must match the draws in the loops of the callers.
        // Otherwise the wrong cells are fetched, which costs time but changes no result.
        const int x = generator.Next(10, Main::maxTilesX - 10);
        const int y = generator.Next(top, bottom);
        const int place = Main::tile(x, y)._tileOffset;
        __builtin_prefetch(TileData::TileLookup + place);
        __builtin_prefetch(TileData::TileWall + place);
        __builtin_prefetch(TileData::TileLiquid + place);
    }
}

void UpdateSurfaceCells(int rate, bool checkNPCSpawns) {
    // Larger worlds pick more cells, so each cell gets a smaller chance: one in 15,100 at a width
    // scale of 1 and one in 42,200 from a scale of 2 on. The fraction of 422.8 is cut off before
    // the multiplication.
    const int herbChance = ToInt(Utils::Lerp(151, 422.8, Clamp(Cells::WidthScale() - 1, 0.0, 1.0))) * 100;
    const int bottom = ToInt(Main::worldSurface) - 1;
    for (int cells = CellsToUpdate(rate, 3e-5f); cells > 0; cells--) {
        // Starts a new batch whenever the cells left are a multiple of eight. With 150 cells, the
        // first six go without fetching and the first batch begins at 144.
        if (cells % kFetchedAtOnce == 0) {
            FetchNextCells(genRand(), cells, 10, bottom);
        }
        // Drawn from Main::rand() and not from genRand(), whose next numbers FetchNextCells has
        // counted on.
        if (Main::rand().Next(herbChance) == 0) {
            PlantAlch();
        }
        const int x = GenDice::Next(10, Main::maxTilesX - 10);
        const int y = GenDice::Next(10, bottom);
        UpdateWorld_OvergroundTile(x, y, checkNPCSpawns, kWallDistance);
    }
}

/// The inverted world has its meadows underground.
void UpdateCaveCells(int rate, bool checkNPCSpawns) {
    const ScopedValue<bool> meadows(growGrassUnderground, Main::remixWorld);
    const int top = ToInt(Main::worldSurface) - 1;
    for (int cells = CellsToUpdate(rate, Main::remixWorld ? 2.5e-5f : 1.5e-5f); cells > 0; cells--) {
        if (cells % kFetchedAtOnce == 0) {
            FetchNextCells(genRand(), cells, top, Main::maxTilesY - 20);
        }
        const int x = GenDice::Next(10, Main::maxTilesX - 10);
        const int y = GenDice::Next(top, Main::maxTilesY - 20);
        UpdateWorld_UndergroundTile(x, y, checkNPCSpawns, kWallDistance);
        // In a remix world the same cell goes through both updates, the underground one first.
        if (Main::remixWorld) {
            UpdateWorld_OvergroundTile(x, y, checkNPCSpawns, kWallDistance);
        }
    }
}

void TryDroppingStar() {
    UnifiedRandom& random = Main::rand();
    // With a width scale and a boost of 1, the rolls 0 to 9 out of 8000 let a star through, which
    // is one try in 800.
    if (Cells::WidthScale() * ToDouble(Star::starfallBoost) * 10 <= random.Next(8000)) {
        return;
    }
    Vector2 position{random.Next(Main::maxTilesX - 50) * kTileSize + 1600,
                     random.Next(ToInt(Main::maxTilesY * 0.05)) * kTileSize};
    int target = -1;
    if (Main::expertMode() && random.Next(15) == 0) {
        const int nearest = Player::FindClosest(position, 1, 1);
        const Player& player = Main::player[nearest];
        if (ToDouble(player.position.Y) < Main::worldSurface * kTileSize && player.afkCounter < 3600) {
            // Rolling the spread first and then a distance within it puts more stars close to the
            // player than one roll over the full range would.
            const int spread = random.Next(1, 640);
            position.X = player.position.X + random.Next(-spread, spread + 1);
            target = nearest;
        }
    }
    // Checked after the aiming, because that may have moved the star to another column.
    if (Collision::SolidCollision(position, 16, 16)) {
        return;
    }
    // The downward part is at least 100, so the length is never 0 and the division below is
    // defined. The scaling gives each star a speed of 12, whatever its direction.
    const Vector2 heading{random.Next(-100, 101), random.Next(200) + 100};
    Projectile::NewProjectile(EntitySource_ByProjectileSourceId(ProjectileSourceID::FallingStar), position,
                              heading * (12 / heading.Length()), ProjectileID::FallingStarSpawner, 0, 0,
                              Main::myPlayer(), 0, ToFloat(target));
}

} // namespace

int GetWorldUpdateRate() {
    const bool frozen = CreativePowerManager::Instance().GetPower<CreativePowers::FreezeTime>().Enabled;
    return frozen ? 0 : Min(Main::desiredWorldTilesUpdateRate, 24);
}

void UpdateWorld() {
    if (gen) {
        return;
    }
    const auto& stopSpread = CreativePowerManager::Instance().GetPower<CreativePowers::StopBiomeSpreadPower>();
    AllowedToSpreadInfections = !(stopSpread.GetIsUnlocked() && stopSpread.Enabled);
    Wiring::RunWaitingSignals();
    Wiring::UpdateMech();
    TileEntity::UpdateAll();
    UpdateLunarApocalypse();
    if (Main::LogicHost()) {
        AdvanceCensus();
        DropWaitingBlocks();
    }
    // Liquids move on every second call. This stands before the check of the rate, so they also
    // flow while time is frozen.
    if (++Liquid::skipCount >= 2) {
        Liquid::UpdateLiquid();
        Liquid::skipCount = 0;
    }

    const int rate = GetWorldUpdateRate();
    if (rate == 0) {
        return;
    }
    // An invasion or an eclipse holds the count at 0, so housing starts again only after 20 more
    // counted ticks.
    spawnDelay = Main::invasionType > 0 || Main::eclipse ? 0 : spawnDelay + 1;
    // A frame that catches up on several ticks grows only once. Whatever falls due in the others waits for the next
    // one.
    if (std::exchange(lastFrame, XNAEmberRunner::_frame) == XNAEmberRunner::_frame) {
        return;
    }
    // Asking resets the counter, so it is done once and both loops share the answer.
    const bool checkNPCSpawns = IsHousingDue();
    // A guest's world grows as its host says.
    if (Main::LogicHost()) {
        UpdateSurfaceCells(rate, checkNPCSpawns);
        UpdateCaveCells(rate, checkNPCSpawns);
    }
    if (!Main::dayTime || Main::remixWorld) {
        // Tries once for each step of dayRate, so a faster clock also brings more stars.
        for (int i = 0; i < Main::dayRate; i++) {
            TryDroppingStar();
        }
    }
}

} // namespace sod::WorldGen
