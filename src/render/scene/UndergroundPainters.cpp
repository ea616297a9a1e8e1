#include "framework/graphics/SpriteBatch.h"
#include "game/state/Backgrounds.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldSize.h"
#include "game/world/framing/InvisibleBlocks.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"
#include "render/scene/UndergroundBands.h"
#include "render/tiles/LightView.h"
#include "render/tiles/RockSwell.h"
#include "render/tiles/WallDrawing.h"

namespace sod::Main {
namespace {

/// The background is a little dimmer than what stands in front of it.
constexpr float kDimming = 0.9f;

class BandLight {
public:
    Color At(Point tile, float factor) const { return ToColor(_light.At(tile.X, tile.Y), factor); }

    VertexColors CornersOf(Point tile) const { return _light.Corners(tile.X, tile.Y, kDimming, 255); }

private:
    Color ToColor(Vector3 light, float factor) const {
        return LightView::ToColor(light * (_light.lightGlobal255 * factor));
    }

    LightView _light;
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

/// A question about cells. Parallax shifts a piece by up to half a tile, so each asks about the cells on either side as
/// well, and the answers are kept for the next piece.
template <class Ask>
class CellQuestion {
public:
    explicit CellQuestion(Ask ask) : _ask(ask) {}

    bool IsTrueOfAny(Point tile) {
        return IsInsideEdge(tile) &&
               (IsTrueOf(tile) || IsTrueOf({tile.X - 1, tile.Y}) || IsTrueOf({tile.X + 1, tile.Y}));
    }
    bool IsTrueOfAll(Point tile) {
        return IsInsideEdge(tile) && IsTrueOf(tile) && IsTrueOf({tile.X - 1, tile.Y}) && IsTrueOf({tile.X + 1, tile.Y});
    }

private:
    struct Answer {
        Point tile{-1, -1};
        bool isTrue = false;
    };

    bool IsTrueOf(Point tile) {
        Answer& answer = _answers[tile.X % 4];
        if (answer.tile != tile) {
            answer = {tile, _ask(tile)};
        }
        return answer.isTrue;
    }

    Ask _ask;
    Array<Answer, 4> _answers;
};

auto ShowsThroughWall() {
    return CellQuestion([showInvisible = ShouldShowInvisibleWalls()](Point tile) {
        return WallLightAt(tile.X, tile.Y, showInvisible);
    });
}

/// Whether a natural wall or a block covers a cell. What is built may have holes, or be of glass.
auto IsRock() {
    return CellQuestion([showInvisible = ShouldShowInvisibleWalls()](Point place) {
        const Tile cell = tile(place.X, place.Y);
        return (!wallHouse[cell.wall()] && !WallLightAt(place.X, place.Y, showInvisible)) ||
               ((showInvisible || !cell.invisibleBlock()) && FullTile(place.X, place.Y));
    });
}

} // namespace

void DrawCurrentBackground(SpriteBatch& batch, const BandGrid& grid) {
    // Walls are drawn only where there is light.
    PaintLayer(batch, grid, BandSlot::Cave, 0,
               [isRock = IsRock()](Point tile, bool isDark) mutable { return isDark || !isRock.IsTrueOfAll(tile); });
}

void DrawRockLayer(SpriteBatch& batch, const BandGrid& grid) {
    PaintLayer(batch, grid, BandSlot::Rock, 0, [shows = ShowsThroughWall()](Point tile, bool isDark) mutable {
        return !isDark && shows.IsTrueOfAny(tile);
    });
}

void DrawMagmaLayer(SpriteBatch& batch, const BandGrid& grid) {
    // Near the bottom the underworld's backdrop lies behind, so darkness has to be drawn.
    PaintLayer(batch, grid, BandSlot::Magma, magmaBGFrame,
               [shows = ShowsThroughWall()](Point tile, bool isDark) mutable {
                   return (!isDark || tile.Y > maxTilesY - 300) && shows.IsTrueOfAny(tile);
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
