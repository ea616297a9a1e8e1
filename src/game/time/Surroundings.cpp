/*
 * Adds snowflakes around the view and keeps the sounds of falling water and lava going. The amount
 * of snow follows from the snow tiles nearby, the cloud cover and the graphics quality; each flake
 * gets a place first and is dropped if that place is not open sky. The sounds are refreshed on
 * every fifteenth call, and the loudest source among the own players is the one that is heard.
 */
#include "game/time/Surroundings.h"

#include "content/ids/DustID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/WallID.h"
#include "game/audio/SoundEngine.h"
#include "game/camera/Camera.h"
#include "game/entities/Dust.h"
#include "game/entities/DustPool.h"
#include "game/entities/NPC.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/state/AudioState.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/WorldEvents.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::Main {
namespace {

/// Above the view, or beside it for the wind to blow in.
Point PickSnowflakePlace(Vector2 viewCorner, Vector2 viewSize) {
    const int width = ToInt(viewSize.X);
    // Counted from the left edge of the view: a width of 1920 gives -750 to 2669, so the wind has
    // flakes to bring in from both sides.
    int x = rand().Next(width + 1500) - 750;
    // A falling player moves the start further up by the speed of the fall.
    int y = ToInt(viewCorner.Y) - rand().Next(50) - Max(ToInt(LocalPlayer().velocity.Y), 0);
    if (rand().Next(5) == 0) {
        x = rand().Next(500) - 500;
    } else if (rand().Next(5) == 0) {
        x = rand().Next(500) + width;
    }
    // Beside the view a flake may start lower, from a tenth to nine tenths of the height: 100 to
    // 899 pixels down in a view of 1000.
    if (x < 0 || x > width) {
        y += ToInt(viewSize.Y * 0.1f) + rand().Next(ToInt(viewSize.Y * 0.8f));
    }
    return {x + ToInt(viewCorner.X), y};
}

void SpawnSnowflake(Point place, bool thinned) {
    const int x = place.X / kTileSize;
    const int y = place.Y / kTileSize;
    // The bounds are tested first, as the tile may only be read inside the world. A tile in the
    // way or a wall behind means no snow, which keeps it out of houses.
    if (!WorldGen::InWorld(x, y) || tile(x, y).nactive() || tile(x, y).wall() != WallID::None) {
        return;
    }
    Dust& flake = dust[Dust::NewDust(Vector2(place.X, place.Y), 10, 10, DustID::Snow)];
    flake.scale += cloudAlpha * 0.2f;
    flake.velocity.Y = (0.1f * ToFloat(rand().Next(30)) + 3) * flake.scale;
    if (raining) {
        // The root is taken of the size alone and the sign put back, so a wind of -0.25 gives -0.5
        // and still blows to the left.
        const float gust = std::copysign(std::sqrt(Abs(windSpeedCurrent)), windSpeedCurrent);
        flake.velocity.X = gust * (cloudAlpha + 0.5f) * 10 + rand().NextFloat() * 0.2f - 0.1f;
        flake.velocity.Y *= 0.5f;
    } else {
        flake.velocity.X = windSpeedCurrent + 0.1f * ToFloat(rand().Next(-10, 10)) + windSpeedCurrent * 15;
    }
    flake.velocity.Y *= cloudAlpha * 0.3f + 1;
    // Changed after the falling speed was worked out from the scale, so a thinned flake is smaller
    // but falls no slower for it.
    flake.scale += cloudAlpha * 0.2f - (thinned ? 0.5f : 0.0f);
    flake.velocity *= cloudAlpha * 0.5f + 1;
}

struct LiquidSource {
    Vector2 place;
    float strength = 0;

    void ReplaceIfLouder(const LiquidSource& other) {
        // Equal strength does not replace, so the first of two equal sources stays, and a silent
        // one never displaces the empty default.
        if (other.strength > strength) {
            *this = other;
        }
    }
};

/// The falls and pools in the current user's view are heard as one.
LiquidSource HeardLava() {
    const Vector2 center = screenPosition() + Vector2(screenWidth() / 2, screenHeight() / 2);
    const auto distance = [center](Vector2 place) { return Abs(place.X - center.X) + Abs(place.Y - center.Y); };
    const Vector2 fall(ambientLavafallX, ambientLavafallY);
    const Vector2 pool(ambientLavaX, ambientLavaY);
    // The two strengths are added, but the sound comes from the nearer place, measured as the sum
    // of the horizontal and vertical distances.
    return {distance(fall) < distance(pool) ? fall : pool, ambientLavafallStrength + ambientLavaStrength};
}

/// The style of these sounds is their loudness, so 0 ends the loop.
void UpdateLoop(int sound, const LiquidSource& source, bool& playing) {
    const bool audible = source.strength > 0;
    if (audible) {
        // A loop that goes on is played again on each update, which carries its new place and
        // loudness.
        SoundEngine::PlaySound(sound, source.place, ToInt(source.strength));
    } else if (playing) {
        // Sent once when a source falls silent, since `playing` is false from then on.
        SoundEngine::PlaySound(sound, LocalPlayer().Center(), 0);
    }
    playing = audible;
}

} // namespace

void snowing() {
    const int snowTiles = sceneMetrics().SnowTileCount;
    if (remixWorld || gamePaused || snowTiles < 1 || !IsAboveSurface(LocalPlayer())) {
        return;
    }
    const Vector2 viewSize = camera().ScaledSize();
    // The fourth power makes snow thin out fast at the edge of a snowy area: half of the full tile
    // count leaves a chance of about 0.06 for each attempt.
    float chance = std::pow(ToFloat(snowTiles) / SceneMetrics::SnowTileMax, 4.0f);
    // The file of a world may hold any number.
    const float weather = Min(cloudAlpha, 1.0f);
    // A view as wide as `maxScreenW` gets 500 flakes under a clear sky and 1500 in the worst
    // weather.
    int budget = ToInt((weather * 2 + 1) * ToFloat(ToInt(viewSize.X / maxScreenW * 500)));
    // The snow boss must stay visible.
    const bool thinned = NPC::IsARuruzedivNearScreen();
    if (thinned) {
        budget /= 3;
        chance /= 20;
    }
    // The quality scales this from 0.6 of the budget at 0 to 1.1 at 1.
    const float limit = ToFloat(budget) * (0.1f + gfxQuality() * 0.5f + 0.5f);
    // A clear sky allows one attempt a call and the worst weather 51, as long as `snowDust` is
    // below the limit.
    for (int attempt = 0; ToFloat(attempt) < weather * 50 + 1 && ToFloat(snowDust) < limit; attempt++) {
        if (rand().NextFloat() < chance) {
            SpawnSnowflake(PickSnowflakePlace(camera().ScaledPosition(), viewSize), thinned);
        }
    }
}

void Ambience() {
    if (++ambientCounter < 15) {
        return;
    }
    ambientCounter = 0;
    LiquidSource water;
    LiquidSource lava;
    ForEachOwnPlayer([&](const Player&) {
        water.ReplaceIfLouder({{ambientWaterfallX, ambientWaterfallY}, ambientWaterfallStrength});
        if (ambientLavafallStrength > 0) {
            lava.ReplaceIfLouder(HeardLava());
        }
    });
    UpdateLoop(SoundID::Waterfall, water, _isWaterfallMusicPlaying);
    UpdateLoop(SoundID::Lavafall, lava, _isLavafallMusicPlaying);
}

} // namespace sod::Main
