#include "framework/graphics/SpriteBatch.h"
#include "game/state/Backgrounds.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldSize.h"
#include "game/world/framing/InvisibleBlocks.h"
#include "game/world/light/LightMap.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"
#include "render/scene/UndergroundBands.h"
#include "render/tiles/RockSwell.h"
#include "render/tiles/WallDrawing.h"

namespace sod::Main {
namespace {

/// The background is a little dimmer than what stands in front of it.
constexpr float kDimming = 0.9f;

/// The light map, black outside its region.
class BandLight {
public:
    BandLight() : _map(Lighting::GetLightMap(_region)), _scale(Lighting::GlobalBrightness * 255) {}

    Color At(Point tile, float factor) const { return ToColor(Raw(tile.X, tile.Y), factor); }

    VertexColors CornersOf(Point tile) const {
        const auto column = [&](int x) {
            const Vector3 middle = Raw(x, tile.Y);
            return std::pair{Raw(x, tile.Y - 1) + middle, middle + Raw(x, tile.Y + 1)};
        };
        const auto [leftUp, leftDown] = column(tile.X - 1);
        const auto [up, down] = column(tile.X);
        const auto [rightUp, rightDown] = column(tile.X + 1);
        constexpr float kShare = 0.25f * kDimming;
        return {ToColor(leftUp + up, kShare), ToColor(up + rightUp, kShare), ToColor(down + rightDown, kShare),
                ToColor(leftDown + down, kShare)};
    }

private:
    Vector3 Raw(int x, int y) const {
        return _map != nullptr && _region.Contains(x, y) ? (*_map)(x - _region.X, y - _region.Y) : Vector3::Zero;
    }

    Color ToColor(Vector3 light, float factor) const {
        light *= _scale * factor;
        return {Min(ToInt(light.X), 255), Min(ToInt(light.Y), 255), Min(ToInt(light.Z), 255)};
    }

    Rectangle _region;
    const LightMap* _map;
    float _scale;
};

/// What the last row of a layer that fades below keeps of its light.
constexpr float kLeastLight = 0.02f;

/// Darkens a piece toward the end of its layer, from which it is this far.
VertexColors Fading(const VertexColors& colors, float distance) {
    constexpr float kReach = 112;
    const auto light = [](float from) { return Clamp(from / kReach, kLeastLight, 1.0f); };
    const auto dimmed = [](Color color, float share) { return Color(color * share, 255); };
    const float above = light(distance);
    const float below = light(distance - kBandPiece);
    return {dimmed(colors.TopLeftColor, above), dimmed(colors.TopRightColor, above),
            dimmed(colors.BottomRightColor, below), dimmed(colors.BottomLeftColor, below)};
}

VertexColors Translucent(const VertexColors& colors, float opacity) {
    return {colors.TopLeftColor * opacity, colors.TopRightColor * opacity, colors.BottomRightColor * opacity,
            colors.BottomLeftColor * opacity};
}

void DrawPiece(SpriteBatch& batch, Texture2D* texture, const BandPiece& piece, const VertexColors& colors) {
    batch.Draw(texture, piece.position, piece.source, colors, 0, Vector2::Zero, kBandPictureScale);
}

/// The swells move with the layer and not with the land before it.
VertexColors Swelling(const VertexColors& colors, const BandPiece& piece, const BandGrid& grid, Vector2 scrolled) {
    return RockSwell::Shaded(colors, (piece.position - grid.drawOffset + scrolled) / kTileSize);
}

/// Paints the pieces of a tall layer for which `isShown(tile, isDark)` holds.
template <class IsShown>
void PaintLayer(SpriteBatch& batch, const BandGrid& grid, int slot, int frame, IsShown isShown) {
    const BandLight light;
    Texture2D* texture = backTextureValues()[slot];
    Texture2D* oldTexture = oldBackTextureValues()[slot];
    const float fade = slot == BandSlot::Magma ? 0 : ugBackTransition();
    const bool smooth = shimmerAlpha == 0 && Lighting::NotRetro();
    const Vector2 scrolled = Vector2(caveParallax(), 1) * screenPosition();
    const float end = grid.drawOffset.Y + grid.startY + grid.loopsY * kBandBlockHeight;
    const Vector2 limit = Vector2(screenWidth(), screenHeight()) + 2 * grid.drawOffset;

    ForEachLayerPiece(grid, screenPosition(), frame, [&](const BandPiece& piece) {
        if (!piece.position.Between(Vector2(-kBandPiece), limit)) {
            return;
        }
        const Color centre = light.At(piece.tile, 1);
        if (!isShown(piece.tile, centre == Color::Black)) {
            return;
        }
        if (smooth) {
            const VertexColors colors = Swelling(light.CornersOf(piece.tile), piece, grid, scrolled);
            DrawPiece(batch, texture, piece, grid.fadesBelow ? Fading(colors, end - piece.position.Y) : colors);
            if (fade > 0) {
                DrawPiece(batch, oldTexture, piece, Translucent(colors, fade));
            }
            return;
        }
        const Color plain = Color(centre * kDimming, 255) * (1 - shimmerAlpha);
        DrawPiece(batch, texture, piece, VertexColors(plain));
        if (fade > 0) {
            DrawPiece(batch, oldTexture, piece, VertexColors(plain * fade));
        }
    });
}

bool IsInsideEdge(Point tile) {
    return tile.X > 0 && tile.X < maxTilesX - 1 && tile.Y > 0 && tile.Y < maxTilesY - 1;
}

/// Parallax shifts a piece by up to half a tile, so a gap in the walls on either side uncovers it too.
bool ShowsThroughWalls(Point tile, bool showInvisibleWalls) {
    return IsInsideEdge(tile) &&
           (WallLightAt(tile.X, tile.Y, showInvisibleWalls) || WallLightAt(tile.X - 1, tile.Y, showInvisibleWalls) ||
            WallLightAt(tile.X + 1, tile.Y, showInvisibleWalls));
}

/// Whether natural walls or blocks cover a piece. What is built may have holes, or be of glass.
bool IsBehindRock(Point place, bool showInvisible) {
    const auto isRock = [=](int x) {
        const Tile cell = tile(x, place.Y);
        return (!wallHouse[cell.wall()] && !WallLightAt(x, place.Y, showInvisible)) ||
               ((showInvisible || !cell.invisibleBlock()) && FullTile(x, place.Y));
    };
    return IsInsideEdge(place) && isRock(place.X) && isRock(place.X - 1) && isRock(place.X + 1);
}

} // namespace

void DrawCurrentBackground(SpriteBatch& batch, const BandGrid& grid) {
    const bool showInvisible = ShouldShowInvisibleWalls();
    // Walls are drawn only where there is light.
    PaintLayer(batch, grid, BandSlot::Cave, 0,
               [=](Point tile, bool isDark) { return isDark || !IsBehindRock(tile, showInvisible); });
}

void DrawRockLayer(SpriteBatch& batch, const BandGrid& grid) {
    const bool showInvisible = ShouldShowInvisibleWalls();
    PaintLayer(batch, grid, BandSlot::Rock, 0,
               [=](Point tile, bool isDark) { return !isDark && ShowsThroughWalls(tile, showInvisible); });
}

void DrawMagmaLayer(SpriteBatch& batch, const BandGrid& grid) {
    const bool showInvisible = ShouldShowInvisibleWalls();
    // Near the bottom the underworld's backdrop lies behind, so darkness has to be drawn.
    PaintLayer(batch, grid, BandSlot::Magma, magmaBGFrame, [=](Point tile, bool isDark) {
        return (!isDark || tile.Y > maxTilesY - 300) && ShowsThroughWalls(tile, showInvisible);
    });
}

void DrawBandStrip(SpriteBatch& batch, const BandGrid& grid, int slot) {
    const BandLight light;
    const bool molten = slot >= BandSlot::MagmaStrip;
    const bool smooth = !grid.fadesBelow && Lighting::NotRetro() && (molten || shimmerAlpha == 0);
    const Vector2 scrolled = Vector2(caveParallax(), 1) * screenPosition();
    ForEachStripPiece(grid, screenPosition(), molten ? magmaBGFrame : 0, [&](const BandPiece& piece) {
        const float dimming = grid.fadesBelow ? kLeastLight : kDimming;
        const VertexColors colors = smooth
                                        ? Swelling(light.CornersOf(piece.tile), piece, grid, scrolled)
                                        : VertexColors(light.At(piece.tile, dimming) * (molten ? 1 : 1 - shimmerAlpha));
        DrawPiece(batch, backTextureValues()[slot], piece, colors);
        if (ugBackTransition() > 0) {
            DrawPiece(batch, oldBackTextureValues()[slot], piece, Translucent(colors, ugBackTransition()));
        }
    });
}

} // namespace sod::Main
