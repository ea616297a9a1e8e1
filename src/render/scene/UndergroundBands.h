#pragma once

// The underground background is a stack of bands: three tall layers, each with a strip one tile high above it, and a
// last strip over the underworld. They are drawn in pieces the size of a tile, each lit by the tile in front of it.

#include "game/state/BackdropStyles.h"
#include "game/state/RenderState.h"
#include "game/state/TileSize.h"

namespace sod {

class SpriteBatch;

namespace Main {

/// The indices of `backTexture` and its siblings.
namespace BandSlot {
enum : int { SurfaceStrip, Cave, RockStrip, Rock, MagmaStrip, Magma, UnderworldStrip, Count };
} // namespace BandSlot

/// A band's picture repeats in blocks of six rows, and has a margin of one piece on either side.
constexpr int kBandPiece = 16;
constexpr int kBandBlockHeight = 96;
constexpr int kDeepBandPeriod = 128;

/// Where the blocks of a band lie on the screen.
struct BandGrid {
    int startX = 0;
    int startY = 0;
    int loopsX = 0;
    int loopsY = 0;
    int period = kDeepBandPeriod;
    /// Shifts the pieces onto the world's tile grid, while their picture scrolls by parallax.
    int snap = 0;
    Vector2 drawOffset;
    /// Whether the last rows of the layer fade into the dark, instead of ending at once.
    bool fadesBelow = false;
};

struct BandPiece {
    Vector2 position;
    Rectangle source;
    Point tile;
};

/// Calls `visit` with the pieces of one row of a band, `y` pixels down the screen.
template <class Visit>
void ForEachPieceInRow(const BandGrid& grid, float screenX, int y, int sourceY, int tileY, Visit visit) {
    for (int block = 0; block < grid.loopsX; block++) {
        for (int column = 0; column + kBandPiece <= grid.period; column += kBandPiece) {
            const int x = grid.startX + block * grid.period + column;
            visit(BandPiece{Vector2(x + grid.snap, y) + grid.drawOffset,
                            Rectangle(kBandPiece + column + grid.snap, sourceY, kBandPiece, kBandPiece),
                            Point(ToInt((screenX + x + 8) / kTileSize), tileY)});
        }
    }
}

template <class Visit>
void ForEachStripPiece(const BandGrid& grid, Vector2 screen, int sourceY, Visit visit) {
    ForEachPieceInRow(grid, screen.X, grid.startY, sourceY, ToInt((screen.Y + grid.startY) / kTileSize), visit);
}

template <class Visit>
void ForEachLayerPiece(const BandGrid& grid, Vector2 screen, int blockHeight, int sourceY, Visit visit) {
    for (int block = 0; block < grid.loopsY; block++) {
        for (int row = 0; row < kBandBlockHeight; row += kBandPiece) {
            const int tileY = ToInt((screen.Y + (grid.startY + block * kBandBlockHeight + row + 8)) / kTileSize);
            ForEachPieceInRow(grid, screen.X, grid.startY + block * blockHeight + row, sourceY + row, tileY, visit);
        }
    }
}

/// The height of a block of the tall layers.
int BandBlockHeight();

/// Places the columns of a band of this period. Its rows are left to the caller.
BandGrid PlaceBand(int period);

/// Fills the screen with the rows of a layer that begins `top` pixels down it.
void PlaceLayerRows(BandGrid& grid, int top, bool topIsAboveView);

/// Ends a layer a little below a tile row of the world.
void CutLayerAt(BandGrid& grid, double tileRow);

/// The strip that closes a layer, on the layer's own tile grid.
BandGrid StripBelow(const BandGrid& layer);

/// The tile row, `rowsAboveBottom` or so above the world's bottom, at which rock gives way to magma.
double MagmaLine(int rowsAboveBottom);

/// From 0 at the surface to 1 a little below it, where the background stops being brightened like the land.
float UndergroundDepthBlend();

/// The style of the cave zone in view, or of snow or jungle. Snow ends `snowMargin` pixels sooner.
int LandStyleInView(int snowMargin);

/// Starts a cross-fade when the style has changed, and advances it.
void AdvanceUndergroundStyle(int style);

/// The pictures of a style by slot, loaded.
Array<int, BandSlot::Count> LoadUndergroundStyle(int style);

/// Whether the background shows through a cell's wall.
bool WallLightAt(int x, int y, bool showInvisibleWalls);

// The painters of the tall layers. Any thread may run them on a part of the grid.
void DrawCurrentBackground(SpriteBatch& batch, const BandGrid& grid);
void DrawRockLayer(SpriteBatch& batch, const BandGrid& grid);
void DrawMagmaLayer(SpriteBatch& batch, const BandGrid& grid);

/// Paints a strip with the pictures of a slot, old and new.
void DrawBandStrip(SpriteBatch& batch, const BandGrid& grid, int slot);

/// The plainer background of users who have switched backgrounds off.
void OldDrawBackground();

} // namespace Main
} // namespace sod
