/*
 * Builds a small empty world out of the game's global state and tidies up after it. The
 * constructor clears the old world, sets conditions and size, refills the type tables, empties the
 * pools and seeds the random numbers, in that order. Tests then place tiles with Fill. Since all
 * of this state is shared, two such worlds cannot be used side by side, and the destructor resets
 * the conditions for whatever runs next.
 */
#include "support/SmallWorld.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/SoundID.h"

#include "game/entities/DustPool.h"
#include "game/entities/GorePool.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/WorldFileData.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/SignPool.h"
#include "game/state/FrameState.h"
#include "game/state/GenRandom.h"
#include "game/state/PropertyTables.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldGenScratch.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldTime.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"
#include "game/world/tileentities/TileEntity.h"
#include "game/world/wiring/PressurePlateHelper.h"
#include "game/world/wiring/Wiring.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "support/Workers.h"

namespace sod {

namespace {

// Runs both before and after a test, so a flag that one test sets does not reach the next. A new
// global flag that tests may switch on belongs in this list.
void ResetConditions() {
    for (bool* flag : {&Main::dedServ,           &Main::gamePaused,
                       &Main::hardMode,          &Main::drunkWorld,
                       &Main::getGoodWorld,      &Main::tenthAnniversaryWorld,
                       &Main::hungerwildWorld,   &Main::fedBigOwlsWorld,
                       &Main::remixWorld,        &Main::goFlintWorld,
                       &Main::zenithWorld,       &Main::bloodMoon,
                       &Main::eclipse,           &Main::pumpkinMoon,
                       &Main::snowMoon,          &Main::xMas,
                       &Main::halloween,         &Main::raining,
                       &Main::slimeRain,         &WorldGen::crimson,
                       &WorldGen::noTileActions, &WorldGen::stopDrops,
                       &WorldGen::destroyObject, &WorldGen::remixWorldGen,
                       &WorldGen::drunkWorldGen}) {
        *flag = false;
    }
    Main::netMode = Main::kSinglePlayer;
    Main::ActiveWorldFileData = std::make_shared<WorldFileData>();
    Main::SetGameMode(GameModeID::Normal);
    // The overrides are separate from the game mode, so setting the mode alone would leave them to
    // the next test.
    Main::_overrideForExpertMode.reset();
    Main::_overrideForMasterMode.reset();
    Main::dayTime = true;
    Main::time = Main::dayLength / 4;
    Main::moonPhase = 0;
    Main::invasionType = InvasionID::None;
    Main::maxRaining = Main::cloudAlpha = 0;
    Main::windSpeedCurrent = Main::windSpeedTarget = 0;
    Main::_shouldUseStormMusic = Main::_shouldUseWindyDayMusic = false;
    WorldGen::gen = false;
    WorldGen::generatingWorld = false;
    WorldGen::noMapUpdate = false;
    WorldGen::CachedMapTileUpdateCount = 0;
}

void SetSize(int width, int height) {
    Main::maxTilesX = width;
    Main::maxTilesY = height;
    Main::rightWorld = ToFloat(width * 16);
    Main::bottomWorld = ToFloat(height * 16);
    Main::maxSectionsX = width / Main::sectionWidth;
    Main::maxSectionsY = height / Main::sectionHeight;
    // Both layers follow from the height: 400 rows put the surface at 100 and the rock at 150. The
    // spawn point is placed on the surface row.
    Main::worldSurface = height / 4;
    Main::rockLayer = height * 3 / 8;
    TileData::Allocate(width, height);
    // A cell that was never written counts as not loaded, and nothing sees or steps through those.
    for (int cell = 0; cell < width * height; ++cell) {
        TileData::ReregisterTile(cell);
    }
}

template <class Pool>
void NumberSlots(Pool& pool) {
    // Has to come after the pools are emptied, so that each slot, fresh or reused, knows its own
    // index.
    for (int slot = 0; slot < pool.size(); slot++) {
        pool[slot].whoAmI = slot;
    }
}

void EmptyPools() {
    Main::player.Reset();
    Main::player.ReleaseParked();
    Main::npc.Reset();
    Main::npc.ReleaseParked();
    Main::projectile.Clear();
    Main::item.Clear();
    Dust::Reset();
    Main::gore.Clear();
    Main::chest.Clear();
    Main::sign.Clear();
    NumberSlots(Main::player);
    NumberSlots(Main::npc);
    NumberSlots(Main::projectile);
    NumberSlots(Main::item);
}

} // namespace

SmallWorld::SmallWorld(int width, int height, int seed) {
    // As the game does it between two worlds.
    Main::maxTilesX = width;
    Main::maxTilesY = height;
    WorldGen::clearWorld();
    ResetConditions();
    // Comes after clearWorld, so the cells, edges and layers are those of this size whatever the
    // clearing left.
    SetSize(width, height);
    // Ticks and passes make some types solid that are not at first.
    Main::tileSolid = {};
    Main::Initialize_TileAndNPCData1();
    Main::Initialize_TileAndNPCData2();
    SoundID::FillAccessMap();
    EmptyPools();
    TileEntity::InitializeAll();
    TileEntity::Clear();
    Main::PylonSystem.Reset();
    Wiring::ClearAll();
    PressurePlateHelper::Reset();

    Main::gameMenu() = false;
    Main::spawnTileX() = width / 2;
    Main::spawnTileY() = ToInt(Main::worldSurface);

    // Seeded last, so numbers drawn by the steps above do not shift what the test gets. The same
    // seed then gives the same rolls from both generators.
    Main::rand().SetSeed(seed);
    WorldGen::_lastSeed = seed;
    WorldGen::genRand().SetSeed(seed);
}

SmallWorld::~SmallWorld() {
    // A save may still be reading the world, so it has to end before the conditions change.
    AwaitSaves();
    ResetConditions();
    Main::player.Replace(_user.myPlayer);
}

// The right and bottom edges are not included: left 40 and width 40 fill columns 40 to 79, and a
// width of 0 fills none. Only the type and the active flag are set, so walls and frames stay as
// they were. The area has to lie within the world, as nothing here checks it.
void SmallWorld::Fill(int left, int top, int width, int height, int tileType) {
    for (int x = left; x < left + width; x++) {
        for (int y = top; y < top + height; y++) {
            // Tile is a handle to the cell, so writing through this local copy changes the world.
            Tile tile = Main::tile(x, y);
            tile.type(ToUShort(tileType));
            tile.active(true);
        }
    }
}

} // namespace sod
