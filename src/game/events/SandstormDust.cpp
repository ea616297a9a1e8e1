// The sand that a storm blows across the view.
#include "base/random/WeightedRandom.h"
#include "content/ids/DustID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/entities/Dust.h"
#include "game/events/Sandstorm.h"
#include "game/state/Chance.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/world/WorldEvents.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::Sandstorm {
namespace {

// With less sand in the scene than this, EmitDust makes no dust.
constexpr int kFewestSandTiles = 100;

/// Each kind of sand blows in its own colour.
WeightedRandom<Color> ColorsOfSand(const SceneMetrics& scene) {
    struct Sand {
        Color color;
        std::array<int, 3> tiles;
    };
    constexpr Sand kSands[] = {
        {{200, 160, 20, 180}, {TileID::Sand, TileID::Sandstone, TileID::HardenedSand}},
        {{103, 98, 122, 180}, {TileID::Ebonsand, TileID::CorruptSandstone, TileID::CorruptHardenedSand}},
        {{135, 43, 34, 180}, {TileID::Crimsand, TileID::CrimsonSandstone, TileID::CrimsonHardenedSand}},
        {{213, 196, 197, 180}, {TileID::Pearlsand, TileID::HallowSandstone, TileID::HallowHardenedSand}},
    };
    WeightedRandom<Color> colors(Main::rand());
    for (const Sand& sand : kSands) {
        int tiles = 0;
        for (const int tile : sand.tiles) {
            tiles += scene.GetTileCount(tile);
        }
        // The tile count is the weight: 300 tiles of one family and 100 of another give three
        // grains of the first colour for each of the second.
        colors.Add(sand.color, tiles);
    }
    return colors;
}

/// Above the view, or beside it on the side that the wind comes from.
Vector2 PickStart(int windDirection) {
    const float width = ToFloat(Main::screenWidth());
    Vector2 start;
    // Starts spread from 500 pixels left of the view to 500 right of it, at most 50 above its top.
    start.X = Main::rand().NextFloat() * (width + 1000) - 500;
    start.Y = Main::rand().NextFloat() * -50;
    // In either wind a third of the starts move to the upwind side: -500 to -1 when it blows
    // right, width to width + 499 when it blows left.
    if (OneIn(3) && windDirection > 0) {
        start.X = ToFloat(Main::rand().Next(500) - 500);
    } else if (OneIn(3) && windDirection < 0) {
        start.X = ToFloat(Main::rand().Next(500)) + width;
    }
    // Starts beside the view, including those that the first draw put there, spread down over most
    // of its height, so sand also enters at the side.
    if (start.X < 0 || start.X > width) {
        start.Y += Main::rand().NextFloat() * ToFloat(Main::screenHeight()) * 0.9f;
    }
    return start;
}

bool IsOpenAir(Vector2 position) {
    const Point cell = position.ToTileCoordinates();
    // The bounds are checked before the tile is read, and a background wall counts as shelter.
    return WorldGen::InWorld(cell.X, cell.Y, 10) && Main::tile(cell.X, cell.Y).wall() == WallID::None;
}

} // namespace

void EmitDust() {
    if (Main::gamePaused) {
        return;
    }
    const SceneMetrics& scene = Main::sceneMetrics();
    const Player& player = Main::LocalPlayer();
    const bool persists = ShouldSandstormDustPersist();
    // This comes before the checks for dust, so the filter and sky still end when no dust is due.
    // While the game is paused they stay as they are.
    HandleEffectAndSky(persists && Main::UseStormEffects());

    const int sand = scene.SandTileCount;
    const float wind = Main::windSpeedCurrent;
    if (sand < kFewestSandTiles || !Main::IsAboveSurface(player) || !persists || player.ZoneBeach() ||
        std::abs(wind) < 0.01f) {
        return;
    }
    const int windDirection = wind > 0 ? 1 : -1;
    const float pace = MathHelper::Lerp(0.9f, 1, std::abs(wind));
    // This equals sand * 3 / 2000 within its bounds: 500 tiles give 0.75, raised to 0.77, 600 give
    // 0.9, and from about 667 it stays at 1.
    const float intensity = Clamp(3 / (2000 / ToFloat(sand)), 0.77f, 1.0f);
    // A screen of the greatest width allows 1000, one half as wide 500.
    const int cap = ToInt(ToFloat(Main::screenWidth()) / Main::maxScreenW * 1000);
    // With a cap of 1000 the total is 1100 at a quality of 1 and 600 at 0, less the storm dust
    // already counted.
    float budget = ToFloat(cap) * 0.1f + (Main::gfxQuality() * 0.5f + 0.5f) * ToFloat(cap) - Dust::SandStormCount;
    if (budget <= 0) {
        return;
    }

    WeightedRandom<Color> colors = ColorsOfSand(scene);
    const float lift = MathHelper::Lerp(0.2f, 0.35f, Severity);
    const float drive = MathHelper::Lerp(0.5f, 0.7f, Severity);
    // Maps the intensity from 0.77 to 1 onto 1 to 10, which is the average number of grains in a
    // row.
    const int chain = ToInt(MathHelper::Lerp(1, 10, (intensity - 0.77f) / 0.23f));
    // More sand makes each attempt likelier to pass: 100 tiles give 20 / 4 = 5, 400 give 5 / 4 = 1
    // in whole numbers.
    const int rarity = ToInt(2000 / ToFloat(sand)) / 4;
    // A full severity makes 20 attempts, a half makes 10, and zero makes none.
    for (int attempt = 0; ToFloat(attempt) < Severity * 20; attempt++) {
        if (!OneIn(rarity)) {
            continue;
        }
        // Turns the start into world coordinates and adds the player's motion, so that the sand
        // keeps up with a moving view.
        Vector2 position = PickStart(windDirection) + Main::screenPosition() + player.velocity;
        if (!IsOpenAir(position)) {
            continue;
        }
        do {
            Dust& dust = Dust::NewDustDirect(position, 10, 10, DustID::Sandstorm);
            // Uses the scale that the new dust came with, so it must run before the scale is set
            // to 0.9 below.
            dust.velocity.Y = (Main::rand().NextFloat() * 0.2f + 2) * dust.scale * 0.35f;
            dust.velocity.X = pace * ToFloat(windDirection) * (drive * 20 + 5) + Main::rand().NextFloat();
            dust.fadeIn += drive * 0.2f;
            dust.velocity *= (1 + lift * 0.5f) * (1 + lift) * intensity;
            dust.color = colors.Get();
            dust.scale = 0.9f;
            // The budget is spent grain by grain, and running out ends all the attempts, not just
            // this row.
            if (--budget <= 0) {
                return;
            }
            // The next grain starts a little more than one step back along this one's path, with
            // up to 10 pixels of scatter, so a row trails behind its first grain.
            position += Main::rand().NextVector2Square(-10, 10) + dust.velocity * -1.1f;
        } while (!OneIn(chain));
    }
}

} // namespace sod::Sandstorm
