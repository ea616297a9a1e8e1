/*
 * Spawns mist around the local player for as long as that player is in a graveyard. Each update
 * adds to two budgets of cell tests, in proportion to the area around the player, and spends them
 * on random cells. Floor cells that pass get a puff at once, while airborne ones are collected and
 * turned into trails together at every thirtieth counted update. Leaving the graveyard clears the
 * budgets but keeps the counter and the collected cells.
 */
#include "render/sky/AmbientWindSystem.h"

#include "content/ids/GoreID.h"
#include "game/entities/Gore.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

// Full width and height in cells of the box around the player, so it reaches 60 cells to each side
// and 15 up and down.
constexpr Point kReach(120, 30);
constexpr int kWorldBorder = 10;
constexpr int kTicksBetweenTrails = 30;

Vector2 MiddleOf(int x, int y) {
    return {x * kTileSize + 8, y * kTileSize + 8};
}

void Spawn(Vector2 position, Vector2 velocity, int type, float scale) {
    Gore::NewGorePerfect(position, velocity, type, scale).PlayerOnly = Main::myPlayer();
}

} // namespace

void AmbientWindSystem::Update() {
    const Player& player = Main::LocalPlayer();
    if (!player.ZoneGraveyard()) {
        _airSpaceTests = 0;
        _floorSpaceTests = 0;
        return;
    }
    _updatesCounter++;

    const int left = ToInt(player.Center().X / kTileSize) - kReach.X / 2;
    const int top = ToInt(player.Center().Y / kTileSize) - kReach.Y / 2;
    // Near the edge of the world the box shrinks instead of moving. A left edge at 3 becomes 10
    // while the right one stays at 123, which leaves 113 columns, and the smaller area then earns
    // fewer tests.
    const auto column = [](int x) { return Clamp(x, kWorldBorder, Main::maxTilesX - kWorldBorder); };
    const auto row = [](int y) { return Clamp(y, kWorldBorder, Main::maxTilesY - kWorldBorder); };
    const Point from(column(left), row(top));
    const Point to(column(left + kReach.X), row(top + kReach.Y));
    const float area = ToFloat((to.X - from.X) * (to.Y - from.Y));
    const auto lookAround = [&](float& tests, void (AmbientWindSystem::*look)(int, int)) {
        // Spends one test per cell and carries the rest, at most 1, over to the next update.
        for (; tests > 1; tests--) {
            const int x = _random.Next(from.X, to.X);
            const int y = _random.Next(from.Y, to.Y);
            (this->*look)(x, y);
        }
    };
    // A full box of 120 by 30 is 3600 cells. That adds 0.03 airborne tests per update, or about
    // one in 33 updates, and 30 floor tests.
    _airSpaceTests += area / 120000;
    _floorSpaceTests += area / 120;
    lookAround(_airSpaceTests, &AmbientWindSystem::TestAirCloud);
    lookAround(_floorSpaceTests, &AmbientWindSystem::TrySpawningWind);
    if (_updatesCounter % kTicksBetweenTrails == 0) {
        for (const Point cell : _spotsForAirboneWind) {
            SpawnAirborneCloud(cell);
        }
        _spotsForAirboneWind.clear();
    }
}

/// A trail needs two free cells on every side.
void AmbientWindSystem::TestAirCloud(int x, int y) {
    for (const int distance : {-2, -1, 1, 2}) {
        if (WorldGen::HoldsSolid(x + distance, y) || WorldGen::HoldsSolid(x, y + distance)) {
            return;
        }
    }
    _spotsForAirboneWind.emplace_back(x, y);
}

// A puff needs a whole, solid block, neither halved nor sloped, with no solid tile on top. One
// time in three a second puff is placed a cell higher.
void AmbientWindSystem::TrySpawningWind(int x, int y) {
    const Tile ground = Main::tile(x, y);
    const bool isWhole = ground.active() && !ground.halfBrick() && ground.slope() == 0;
    if (!isWhole || !Main::tileSolid[ground.type()] || WorldGen::SolidTile(Main::tile(x, y - 1))) {
        return;
    }
    SpawnFloorCloud(x, y);
    if (_random.Next(3) == 0) {
        SpawnFloorCloud(x, y - 1);
    }
}

void AmbientWindSystem::SpawnFloorCloud(int x, int y) {
    constexpr float kLowest = 4;
    const int cloud = _random.Next(GoreID::AmbientFloorCloud1, GoreID::AmbientFloorCloud4);
    // The height runs from 0 to 16 pixels, so about a quarter of the puffs lie below kLowest and
    // take AmbientFloorCloud4, whatever was picked above.
    const float height = 16 * _random.NextFloat();
    const float scale = 0.8f + 0.2f * _random.NextFloat();
    Spawn(MiddleOf(x, y - 1) - Vector2(0, height), {0.4f * Main::windSpeedCurrent, 0},
          height < kLowest ? GoreID::AmbientFloorCloud4 : cloud, scale);
}

void AmbientWindSystem::SpawnAirborneCloud(Point cell) {
    // About 1.35 degrees per puff. The loop below draws again until the turn is at least half of
    // that, so that no trail starts out almost straight.
    constexpr float kSharpestTurn = MathHelper::Pi * 3 / 400;
    int count = _random.Next(2, 6);
    const float start = _random.NextFloatDirection();
    float turn = 0;
    do {
        turn = _random.NextFloatDirection() * kSharpestTurn;
    } while (Abs(turn) < kSharpestTurn / 2);
    // Sets how much the sizes vary: scales run from 1.1 up to 3.3, 2.3 or 1.3. The second roll
    // happens only if the first fails, so the three kinds come up 9, 4 and 3 times in 16, and the
    // last two make longer trails.
    float spread = 2.2f;
    if (_random.Next(4) == 0) {
        spread = 1.2f;
        count = _random.Next(9, 16);
    } else if (_random.Next(4) == 0) {
        spread = 0.2f;
        count = _random.Next(9, 16);
    }

    Vector2 position = MiddleOf(cell.X, cell.Y);
    // The middle of the trail's curve is level.
    float angle = start * kSharpestTurn - 0.5f * turn * ToFloat(count);
    for (; count > 0; count--) {
        // About one puff in ten scales the turn by a random factor between -1 and 1, which
        // flattens the curve or bends it the other way.
        if (Main::rand().Next(10) == 0) {
            turn *= _random.NextFloatDirection();
        }
        const Vector2 jitter = _random.NextVector2Circular(4, 4);
        const int cloud = _random.Next(2) == 0 ? GoreID::AmbientAirborneCloud1 : GoreID::AmbientAirborneCloud3;
        const float scale = spread * _random.NextFloat() + 1.1f;
        angle += turn;
        const Vector2 way = Vector2::UnitX.RotatedBy(ToDouble(angle)) * 1.4f;
        Spawn(position + jitter + Vector2(10, 0), way * Main::windSpeedCurrent, cloud, scale);
        // The step grows with the puff: `way` is 1.4 long, so a scale of 2 moves the trail on by
        // about 18 pixels. The jitter isn't added here, so the trail itself stays smooth.
        position += way * 6.5f * scale;
    }
}

} // namespace sod
