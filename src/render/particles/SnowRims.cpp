#include "render/particles/SnowRims.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/TileSets.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/Backgrounds.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"
#include "render/sky/SkyColor.h"
#include "render/sky/Twilight.h"

namespace sod::Main {
namespace {

constexpr int kArtPixel = 2;

/// Of any shape.
bool IsGround(Tile cell) {
    return cell.active() && tileSolid[cell.type()] && !tileSolidTop[cell.type()];
}

/// `depth` is measured from the snow's surface, in texels.
void DrawRim(Point cell, Tile snow, int depth, Color light) {
    const auto line = [&](int x, int y, int width) {
        const Vector2 corner =
            Vector2(cell.X * kTileSize + x, cell.Y * kTileSize + y + depth) - screenPosition().Floor();
        spriteBatch->Draw(TextureAssets::MagicPixel.Value(), corner, Rectangle(0, 0, 1, 1), light, 0, Vector2::Zero,
                          Vector2(width, kArtPixel));
    };
    if (!snow.topSlope()) {
        // The corners at steps are rounded off, and there is nothing to shine.
        const auto inset = [&](int side) {
            const Tile beside = tile(cell.X + side, cell.Y);
            const bool isStep = !IsGround(beside) || (beside.halfBrick() && !snow.halfBrick());
            return depth == 0 && isStep ? kArtPixel : 0;
        };
        line(inset(-1), snow.halfBrick() ? kTileSize / 2 : 0, kTileSize - inset(-1) - inset(1));
        return;
    }
    for (int step = 0; step < kTileSize; step += kArtPixel) {
        line(snow.leftSlope() ? kTileSize - kArtPixel - step : step, step, kArtPixel);
    }
}

} // namespace

void DrawSnowRims() {
    const float moonlight = NightShare() * atmo;
    // What a storm has just dropped is whiter than the ground below it.
    const float freshness = Min(cloudAlpha * 2, 1.0f) * (1 - 0.75f * NightShare()) * atmo;
    if (Max(moonlight, freshness) <= 0 || !IsSurfaceInView() || sceneMetrics().SnowTileCount == 0) {
        return;
    }
    // Added to what is there, so that it is lost in the light of a torch.
    const Color light = Color(36, 44, 56, 0) * moonlight;
    const Color powder = Color(72, 62, 22, 0) * freshness;
    const Point first = (screenPosition() / kTileSize).ToPoint();
    const int lastX = Min(first.X + screenWidth() / kTileSize + 1, maxTilesX - 1);
    const int lastY = Min(first.Y + screenHeight() / kTileSize + 1, ToInt(worldSurface));
    for (int x = Max(first.X, 0); x <= lastX; x++) {
        const int top = Max(first.Y, 0);
        int y = top;
        while (y <= lastY && !IsGround(tile(x, y)) && tile(x, y).wall() == 0 && tile(x, y).liquid() == 0) {
            y++;
        }
        // No moonlight gets into a cave.
        if (y > top && y <= lastY && IsGround(tile(x, y)) && TileID::Sets::IcesSnow[tile(x, y).type()] &&
            !tile(x, y).invisibleBlock() && Lighting::Brightness(x, y - 1) > 0) {
            DrawRim({x, y}, tile(x, y), 0, light);
            constexpr int kPowder = 10;
            for (int depth = 0; depth < kPowder && freshness > 0; depth += kArtPixel) {
                DrawRim({x, y}, tile(x, y), depth, powder * (1 - ToFloat(depth) / kPowder));
            }
        }
    }
}

} // namespace sod::Main
