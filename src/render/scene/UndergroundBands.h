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

/// A band is drawn in blocks of eight pieces by six.
constexpr int kBandPiece = 16;
constexpr int kBandBlockWidth = 128;
constexpr int kBandBlockHeight = 96;

/// Its picture is as large as a screen, has a margin of one piece on either side, and is stored at half its size.
constexpr int kBandPictureWidth = 1280;
constexpr int kBandPictureHeight = 768;
constexpr int kBandPictureScale = 2;

/// Where the blocks of a band lie on the screen.
struct BandGrid {
    int startX = 0;
    int startY = 0;
    int loopsX = 0;
    int loopsY = 0;
    /// Where a copy of the picture begins.
    int pictureX = 0;
    int pictureY = 0;
    /// Shifts the pieces onto the world's tile grid, while their picture scrolls by parallax.
    int snap = 0;
    Vector2 drawOffset;
    /// Whether the last rows of the layer fade into the dark, instead of ending at once.
    bool fadesBelow = false;
};

/// `source` is in the pixels of the picture.
struct BandPiece {
    Vector2 position;
    Rectangle source;
    Point tile;
};

/// `value` as a distance from 0 to `period`.
constexpr int WithinPeriod(int value, int period) {
    const int rest = value % period;
    return rest < 0 ? rest + period : rest;
}

/// Calls `visit` with the pieces of one row of a band, `y` pixels down the screen.
template <class Visit>
void ForEachPieceInRow(const BandGrid& grid, float screenX, int y, int sourceY, int tileY, Visit visit) {
    for (int block = 0; block < grid.loopsX; block++) {
        for (int column = 0; column < kBandBlockWidth; column += kBandPiece) {
            const int x = grid.startX + block * kBandBlockWidth + column;
            const int sourceX = kBandPiece + WithinPeriod(x - grid.pictureX, kBandPictureWidth) + grid.snap;
            constexpr int kSize = kBandPiece / kBandPictureScale;
            visit(BandPiece{Vector2(x + grid.snap, y) + grid.drawOffset,
                            Rectangle(sourceX / kBandPictureScale, sourceY / kBandPictureScale, kSize, kSize),
                            Point(ToInt((screenX + x + 8) / kTileSize), tileY)});
        }
    }
}

/// A strip also reaches over the last rows of the layer above it, so that the next one begins in hills.
template <class Visit>
void ForEachStripPiece(const BandGrid& grid, Vector2 screen, int frame, Visit visit) {
    constexpr int kRows = 4;
    for (int row = 0; row < kRows; row++) {
        const int y = grid.startY + (row - kRows + 1) * kBandPiece;
        ForEachPieceInRow(grid, screen.X, y, (frame * kRows + row) * kBandPiece, ToInt((screen.Y + y) / kTileSize),
                          visit);
    }
}

template <class Visit>
void ForEachLayerPiece(const BandGrid& grid, Vector2 screen, int frame, Visit visit) {
    for (int block = 0; block < grid.loopsY; block++) {
        for (int row = 0; row < kBandBlockHeight; row += kBandPiece) {
            const int y = grid.startY + block * kBandBlockHeight + row;
            const int sourceY = frame * kBandPictureHeight + WithinPeriod(y - grid.pictureY, kBandPictureHeight);
            ForEachPieceInRow(grid, screen.X, y, sourceY, ToInt((screen.Y + (y + 8)) / kTileSize), visit);
        }
    }
}

/// Places the columns of a band. Its rows are left to the caller.
BandGrid PlaceBand();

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

/// The style of the cave zone that a column lies in.
int CaveStyleAt(int column);

/// The same for the one in view, or the style of snow or jungle. Snow ends `snowMargin` pixels sooner.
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
