/*
 * Drives the rain of the local view: MakeRain tries new drops above the screen, NewRain limits how
 * many may fall at once, and UpdateRain moves them until they leave the view or strike something.
 * Drops live in the fixed slots of Main::rain() and are reused through their active flag. A drop
 * that strikes may leave a splash in a ring kept for each user, which Splashes hands out and
 * UpdateRain counts down. In the menu and in a remix world, drops fall through everything and
 * leave no splash.
 */
#include "game/particles/Rain.h"

#include "framework/platform/users/PerUser.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/sky/SceneRequests.h"
#include "game/state/Backgrounds.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// A normal world rains while the top of the view is no lower than the surface line. A remix world
// rains underground, below the rock layer, but not in the last 350 rows or the dungeon.
bool IsViewUnderRain(const Player& player) {
    if (!Main::remixWorld) {
        return ToDouble(Main::screenPosition().Y) <= Main::worldSurface * kTileSize;
    }
    const float row = player.position.Y / kTileSize;
    return ToDouble(row) > Main::rockLayer && row < Main::maxTilesY - 350 && !player.ZoneDungeon();
}

// Quality 0 gives a factor of 0.5 and halves the count; 0.6 gives 0.8, so that 100 drops become
// 80. From a factor of 0.9 on, all of them stay.
int ThinnedByQuality(int count) {
    const float quality = (Main::gfxQuality() + 1) * 0.5f;
    return quality < 0.9f ? ToInt(quality * count) : count;
}

// Only the first slots up to the limit are searched, so a low limit holds new drops back while
// those are in use. Returns maxRain, which is no slot, when none is free.
int StartDrop(int limit, Vector2 position, Vector2 velocity) {
    for (int i = 0; i < limit; i++) {
        if (Rain& drop = Main::rain()[i]; !drop.active) {
            drop.active = true;
            drop.position = position;
            drop.scale = 1 + Main::rand().Next(-20, 21) * 0.01f;
            drop.velocity = velocity * drop.scale;
            // An angle of 0 points up: a drop that falls straight down gets pi.
            drop.rotation = std::atan2(drop.velocity.X, -drop.velocity.Y);
            drop.type = ToByte(Main::rand().Next(3) + Main::waterStyle() * 3);
            return i;
        }
    }
    return Main::maxRain;
}

struct Landed {
    static constexpr int kMost = 400;

    // Used as a ring: once it is full, the newest splash takes the place of the oldest.
    std::array<Rain::Splash, kMost> splashes;
    std::size_t next = 0;
};

PerUser<Landed> _landed;

bool IsStopped(Vector2 place) {
    return Collision::SolidCollision(place, 2, 2) || Collision::WetCollision(place, 2, 2);
}

constexpr int kDropSize = 2;
/// How far below a drop the ground lies at most when it lands.
constexpr int kReach = 4;

/// Lays the splash on the visible edge of the ground. Slopes and half blocks stop drops where their cell begins. Among
/// the leaves of a bush or before a trunk nothing is seen of it.
std::optional<Rain::Splash> OnGround(Vector2 place) {
    const int x = ToInt(place.X + 1) / kTileSize;
    const int y = ToInt(place.Y + kDropSize + kReach) / kTileSize;
    const Tile ground = Main::tile(x, y);
    const Tile above = Main::tile(x, y - 1);
    if (!ground.nactive() || !Main::tileSolid[ground.type()] || (above.nactive() && !Main::tileCut[above.type()])) {
        return std::nullopt;
    }
    const float across = place.X + 1 - ToFloat(x * kTileSize);
    const int slope = !ground.topSlope() ? 0 : ground.slope() == 1 ? 1 : -1;
    // How far the surface lies below the top of the cell. At 5 pixels across, a slope of 1 gives 5
    // and the other way gives 16 - 5 = 11.
    const float depth = slope == 1 ? across : slope == -1 ? kTileSize - across : ground.halfBrick() ? 8.0f : 0.0f;
    return Rain::Splash{.position = {place.X, ToFloat(y * kTileSize) + depth - kDropSize}, .slope = slope};
}

/// A drop has already gone up to a step too far when it is stopped. Down the side of a cliff it only runs.
std::optional<Rain::Splash> WhereItLanded(const Rain& drop) {
    // A drop falling at 14 backs up 1.75 pixels a step until it is free, and at most by the whole
    // way of one tick.
    constexpr int kSteps = 8;
    Vector2 place = drop.position;
    for (int step = 0; step < kSteps && IsStopped(place); step++) {
        place -= drop.velocity / kSteps;
    }
    if (!IsStopped(place + Vector2(0, kReach))) {
        return std::nullopt;
    }
    if (Collision::WetCollision(drop.position, kDropSize, kDropSize)) {
        const int y = ToInt(place.Y + kDropSize + kReach) / kTileSize;
        const int liquid = Main::tile(ToInt(place.X + 1) / kTileSize, y).liquid();
        // A full cell has a liquid of 255, and 255 / 16 = 15 puts the surface 15 pixels above its
        // lower edge.
        const float surface = ToFloat((y + 1) * kTileSize - liquid / 16);
        return Rain::Splash{.position = {place.X, liquid > 0 ? surface - kDropSize : place.Y}, .onLiquid = true};
    }
    return OnGround(place);
}

/// On water the splashes keep apart, or they would merge into one white line.
bool IsBesideAnother(const Rain::Splash& splash) {
    constexpr float kApart = 28;
    return splash.onLiquid && std::ranges::any_of(_landed.Mine().splashes, [&](const Rain::Splash& other) {
               return other.ticksLeft > 0 && other.onLiquid && Abs(other.position.X - splash.position.X) < kApart;
           });
}

/// A small flick that leaps up from the surface and falls back.
void Land(const Rain& drop) {
    const std::optional<Rain::Splash> splash = WhereItLanded(drop);
    if (!splash || IsBesideAnother(*splash)) {
        return;
    }
    Landed& landed = _landed.Mine();
    landed.splashes[landed.next] = *splash;
    landed.splashes[landed.next].ticksLeft = Rain::Splash::kTicks;
    landed.next = (landed.next + 1) % landed.splashes.size();

    // More of these would hang over the ground like crumbs.
    if (Main::rand().Next(4) == 0) {
        const Vector2 leap(Main::rand().Next(-6, 7) * 0.1f, Main::rand().Next(-7, -2) * 0.1f);
        Dust& dust = Dust::NewDustPerfect(splash->position, Dust::dustWater(), leap, 0, {}, 0.45f);
        dust.alpha = 90;
    }
}

} // namespace

void Rain::MakeRain() {
    if (Main::shimmerAlpha > 0 || Main::NetHostOnly() || Main::gamePaused || Main::gameMenu()) {
        return;
    }
    const Player& player = Main::LocalPlayer();
    if (!IsViewUnderRain(player) || SceneRequests::IsFilterShown("Sandstorm")) {
        return;
    }

    const int left = ToInt(Main::screenPosition().X);
    // A player rising at 10 pixels a tick widens the strip from 600 to 900 on each side.
    const int margin = 600 + ToInt(Max(-player.velocity.Y, 0) * 30);
    // The file of a world may hold any number.
    const float attempts = Main::screenWidth() / 1920.0f * 25 * (Min(Main::cloudAlpha, 1.0f) + 0.25f);
    // With full clouds and a width of 1920 there are 31.25 attempts, so the loop runs 32 times.
    for (int i = 0; i < attempts; i++) {
        Vector2 start{Main::rand().Next(left - margin, left + Main::screenWidth() + margin),
                      Main::screenPosition().Y - Main::rand().Next(20, 100)};
        // Drops start upwind, and ahead of a moving player.
        start.X += (Main::windSpeedCurrent * -15 + player.velocity.X) * 40;
        // Keeps the column inside the world for the tile lookup below.
        start.X = Clamp(start.X, 0.0f, Main::maxTilesX * 16.0f - 16);

        const Point cell(ToInt(start.X) / kTileSize, Clamp(ToInt(start.Y) / kTileSize, 0, Main::maxTilesY - 1));
        if (Main::remixWorld || (!WorldGen::SolidTile(cell) && Main::tile(cell.X, cell.Y).wall() == 0)) {
            NewRain(start, GetRainFallVelocity());
        }
    }
}

int Rain::NewRain(Vector2 position, Vector2 velocity) {
    // Rain thins out near snow, and quickly toward space.
    const int byWeather = ThinnedByQuality(Min(ToInt(Main::cloudAlpha * Main::maxRain), Main::maxRain));
    // 400 snow tiles halve the limit, and 800 bring it to 0. In the next line, an atmo of 0.9
    // leaves about 39 percent of it, and one below 0.4 nothing.
    const int byPlace = byWeather * Max(800 - Main::sceneMetrics().SnowTileCount, 0) / 800;
    return StartDrop(Main::atmo < 0.4f ? 0 : ToInt(std::pow(Main::atmo, 9.0f) * byPlace), position, velocity);
}

// Passes over the clouds, the snow and the height; only the quality thins these drops.
int Rain::NewRainForced(Vector2 position, Vector2 velocity) {
    return StartDrop(ThinnedByQuality(Main::maxRain), position, velocity);
}

Vector2 Rain::GetRainFallVelocity() {
    return {Main::windSpeedCurrent * 18, 14};
}

void Rain::ClearRain() {
    for (Rain& drop : Main::rain()) {
        drop.active = false;
    }
    _landed.Mine() = {};
}

// Spent splashes are still among them, so a reader has to check ticksLeft.
std::span<const Rain::Splash> Rain::Splashes() {
    return _landed.Mine().splashes;
}

void Rain::UpdateRain() {
    // Splashes stand still during a pause, as the drops do.
    if (!Main::gamePaused) {
        for (Splash& splash : _landed.Mine().splashes) {
            splash.ticksLeft -= splash.ticksLeft > 0 ? 1 : 0;
        }
    }
    for (Rain& drop : Main::rain()) {
        if (drop.active) {
            drop.Update();
        }
    }
}

void Rain::Update() {
    if (Main::gamePaused) {
        return;
    }
    position += velocity;
    const bool belowView =
        position.Y > Main::screenPosition().Y + Main::screenHeight() + (Main::gameMenu() ? 2000 : 100);
    if (Main::gameMenu() || Main::remixWorld) {
        active = !belowView;
    } else if (belowView || IsStopped(position)) {
        active = false;
        // The quality is the share of these drops that go on to Land: none at 0, all at 1. The
        // position must still be the one where the drop was stopped, since the search for the
        // ground backs up from there.
        if (Main::rand().Next(100) < Main::gfxQuality() * 100) {
            Land(*this);
        }
    }
}

} // namespace sod
