#include "render/tiles/BlackTiles.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/WallSets.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/RenderState.h"
#include "game/state/TileSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/InvisibleBlocks.h"
#include "render/tiles/LayerView.h"
#include "render/tiles/LightView.h"
#include "render/tiles/WallFace.h"

namespace sod {
namespace {

constexpr float kUnderworldDarkness = 0.2f;

/// The brightest that a cell may be and still count as dark. It follows the daylight that the cells were lit by, since
/// the open sky counts too, and would be covered whenever a flash is ahead of the light.
float DarknessThreshold() {
    Rectangle region;
    const Color sun = Deref(Lighting::GetLightMap(region)).Daylight;
    const int mean = (sun.R + sun.G + sun.B) / 3;
    switch (Lighting::Mode()) {
    case LightMode::Retro:
        return Max(sun.R - 55, 0) / 255.0f;
    case LightMode::Trippy:
        return Max(mean - 55, 0) / 255.0f;
    default:
        return mean * 0.4f / 255;
    }
}

TileArea CellsToCover(Vector2 offset, bool force) {
    const int margin = Main::drawToScreen ? 0 : Main::offScreenRange / kTileSize;
    const TileArea view = CellsInView(Main::screenPosition(), offset, 0);
    TileArea area{.firstX = Max(view.firstX - margin, 0),
                  .firstY = Max(view.firstY - margin, 0),
                  .lastX = Min(view.lastX + margin + 1, Main::maxTilesX),
                  .lastY = Min(view.lastY + margin + 4, Main::maxTilesY)};
    if (force) {
        return area;
    }
    if (area.firstY < Main::maxTilesY / 2) {
        area.lastY = Min(area.lastY, ToInt(Main::worldSurface) + 1);
    } else {
        area.firstY = Max(area.firstY, Main::UnderworldLayer());
    }
    return area;
}

/// In the dark the air hides it too, but for stars.
bool HidesBackdrop(Tile tile, bool hasStars, bool showInvisible) {
    return (tile.active() && Main::tileBlockLight[tile.type()] && (showInvisible || !tile.invisibleBlock())) ||
           (!WallID::Sets::Transparent[tile.wall()] && !(hasStars && tile.wall() == WallID::None) &&
            (showInvisible || !tile.invisibleWall()));
}

/// Liquid must be left to show, also over a slope, unless it is wholly dark, and so must the gaps of shaped blocks in
/// the underworld.
bool MayBeCovered(Tile tile, int x, int y, bool inUnderworld, float brightness) {
    const int liquidAbove = TileData::Safe(x, y - 1).liquid();
    const int liquid = tile.topSlope() ? liquidAbove : tile.liquid();
    // What drains under other liquid is never quite full, but looks so.
    const bool isFull = liquid >= 250 || (liquid >= 128 && liquidAbove > 0);
    return !tile.IsLoaded() || WorldGen::IsSolidBlock(tile.sTileHeader(), tile.type()) || (!inUnderworld && !isFull) ||
           (brightness == 0 && liquid >= 200);
}

} // namespace

void Main::DrawBlack(bool force) {
    Texture2D* black = TextureAssets::BlackTile.Value();
    if (!black) {
        return;
    }
    const LayerTimer timer(LayerTimer::Category::BlackTiles);
    const Vector2 offset = LayerDrawOffset();
    // Shimmer's stars shine at any depth, and must not through unlit rock.
    const bool hasStars = shimmerAlpha > 0;
    const TileArea area = CellsToCover(offset, force || hasStars);
    const float daylightThreshold = hasStars ? 0 : DarknessThreshold();
    const bool showInvisible = ShouldShowInvisibleWalls();
    const LightView light;

    for (int y = area.firstY; y < area.lastY; y++) {
        const bool inUnderworld = y >= UnderworldLayer();
        const auto isCovered = [&](int x) {
            const Vector3 color = light.At(x, y);
            const float brightness = ToInt(light.lightGlobal255 / 3 * (color.X + color.Y + color.Z)) / 255.0f;
            const Tile cell = TileData::Safe(x, y);
            return brightness <= (inUnderworld ? kUnderworldDarkness : daylightThreshold) &&
                   HidesBackdrop(cell, hasStars, showInvisible) && MayBeCovered(cell, x, y, inUnderworld, brightness) &&
                   !WallFace::IsScrap(x, y);
        };

        for (int x = area.firstX; x < area.lastX; x++) {
            const int start = x;
            while (x < area.lastX && isCovered(x)) {
                x++;
            }
            // Stretched, because beyond its edge the picture's page holds other pictures.
            if (x > start) {
                spriteBatch->Draw(black, Vector2(start * kTileSize, y * kTileSize) - screenPosition().Floor() + offset,
                                  Rectangle(0, 0, 16, 16), Color::Black, 0, Vector2::Zero, Vector2(x - start, 1));
            }
        }
    }
}

} // namespace sod
