/*
 * Works out where the bands of the underground background lie on the screen, which style they show
 * and which pictures that style needs; the painters then read the results. A grid gets its columns
 * from PlaceBand and its rows from PlaceLayerRows, may be shortened by CutLayerAt, and only then
 * can StripBelow tell where it ends. Styles are numbers that index one table of pictures. The
 * cross-fade lives in shared state: the current style, the old one, and ugBackTransition, which
 * the painters use as the opacity of the old pictures.
 */
#include "render/scene/UndergroundBands.h"

#include "content/assets/TextureLoaders.h"
#include "framework/graphics/BatchingHost.h"
#include "game/state/Backgrounds.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"
#include "render/scene/SceneState.h"
#include "render/tiles/WallFace.h"

namespace sod::Main {
namespace {

/// Pictures go by the numbers of their files.
struct StylePictures {
    int surfaceStrip;
    int cave;
    int rockStrip;
    int rock;
    /// The first of three, one for each style of underworld.
    int magmaStrip;
    /// The world's id picks one of this many rock pictures.
    int rockVariants = 1;
};

constexpr Array<StylePictures, 4> kSnowPictures{
    StylePictures{40, 33, 34, 32, 128}, StylePictures{160, 118, 161, 117, 128}, StylePictures{164, 165, 166, 167, 128},
    StylePictures{162, 120, 163, 119, 128}};

constexpr StylePictures kSecondJungle{146, 154, 155, 156, 157};

// Indexed by UndergroundStyle, so the rows must keep its order. The snow row stays empty because
// PicturesOf answers for snow before it gets here.
constexpr StylePictures kStylePictures[] = {
    {1, 2, 4, 3, 6},           // initial
    {},                        // snow
    {62, 63, 64, 65, 143},     // glowing mushrooms
    {66, 67, 68, 69, 128},     // the eight caves
    {70, 71, 68, 72, 128},     //
    {73, 74, 75, 76, 131},     //
    {77, 78, 79, 80, 134},     //
    {77, 81, 79, 82, 134},     //
    {83, 84, 85, 86, 137},     //
    {83, 87, 88, 89, 137},     //
    {121, 122, 123, 124, 140}, //
    {153, 147, 148, 149, 150}, // jungle
    {66, 67, 68, 193, 128, 4}, // corruption
    {66, 67, 68, 188, 128, 5}, // crimson
    {66, 67, 68, 197, 128, 3}, // hallow
    {40, 33, 34, 200, 128},    // the same three in snow
    {40, 33, 34, 201, 128, 2}, //
    {40, 33, 34, 203, 128, 4}, //
    {290, 291, 0, 0, 0},       // the four oceans
    {292, 293, 0, 0, 0},       //
    {294, 295, 0, 0, 0},       //
    {296, 297, 0, 0, 0},       //
};

StylePictures PicturesOf(int style) {
    if (style == UndergroundStyle::Snow) {
        // Styles 0 to 2 have rows of their own, and every other value shares the fourth.
        return kSnowPictures[iceBackStyle >= 0 && iceBackStyle <= 2 ? iceBackStyle : 3];
    }
    if (style == UndergroundStyle::Jungle && jungleBackStyle != 0) {
        return kSecondJungle;
    }
    return kStylePictures[Clamp(style, 0, UndergroundStyle::OceanCrimson)];
}

Vector2 DrawOffset() {
    if (BatchingHost::IncrementalBatching()) {
        return BatchingHost::IncrementalBatchingOffset();
    }
    return drawToScreen ? Vector2::Zero : Vector2(offScreenRange, offScreenRange);
}

} // namespace

BandGrid PlaceBand() {
    BandGrid grid{.drawOffset = DrawOffset()};
    const int margin = ToInt(grid.drawOffset.X);
    const double scroll = ToDouble(caveParallax()) * ToDouble(screenPosition().X);
    // From -1279 to 0 while the scroll is positive: a scroll of 1800 leaves 520, so the picture
    // begins at -520.
    grid.pictureX = -ToInt(std::fmod(scroll, kBandPictureWidth));
    // The blocks begin at or left of the margin, a whole number of blocks from pictureX. With -520
    // and no margin that is -8, four blocks further on.
    grid.startX = -WithinPeriod(-grid.pictureX - margin, kBandBlockWidth) - margin;
    grid.snap = ToInt(Round(-std::remainder(screenPosition().X + grid.startX, 16.0f)));
    // Both -8 and 8 would land on the tile grid, but ForEachPieceInRow finds its tile from x + 8,
    // and only 8 puts the piece on that same tile.
    if (grid.snap == -8) {
        grid.snap = 8;
    }
    // The source is halved later, so an odd snap would lose half a pixel. Moving one from snap to
    // startX and pictureX changes neither the place of the pieces nor their distance into the
    // picture: 5 and -20 become 4 and -19.
    if (grid.snap % kBandPictureScale != 0) {
        // The picture moves by whole pixels of its own.
        grid.snap--;
        grid.startX++;
        grid.pictureX++;
    }
    // A snap to the right can bare the left edge, so one more block goes in front.
    if (grid.startX + grid.snap > -margin) {
        grid.startX -= kBandBlockWidth;
    }
    grid.loopsX = (screenWidth() + margin - grid.startX - grid.snap - 1) / kBandBlockWidth + 1;
    return grid;
}

void PlaceLayerRows(BandGrid& grid, int top, bool topIsAboveView) {
    grid.pictureY = top;
    // Only a start above the view is moved, and by whole blocks, so the picture stays in step with
    // pictureY: a top of -500 gives -20 - 96 = -116, which is four blocks lower.
    grid.startY = topIsAboveView ? ToInt(std::remainder(top, kBandBlockHeight) - kBandBlockHeight) : top;
    grid.loopsY = (screenHeight() + 2 * ToInt(grid.drawOffset.Y) - grid.startY) / kBandBlockHeight + 1;
}

void CutLayerAt(BandGrid& grid, double tileRow) {
    // Needs startY, so PlaceLayerRows comes first. The division drops a partial block: with the
    // row 700 pixels down and startY at -116, 1416 / 96 gives 14 blocks, which end at 1228 and not
    // at 1300.
    grid.loopsY = ToInt(tileRow * kTileSize - ToDouble(screenPosition().Y) + 600 - grid.startY) / kBandBlockHeight;
}

BandGrid StripBelow(const BandGrid& layer) {
    // Starting afresh also resets fadesBelow, so a caller who wants a fading strip has to set it
    // again.
    BandGrid strip = PlaceBand();
    strip.startY = layer.startY + layer.loopsY * kBandBlockHeight;
    return strip;
}

double MagmaLine(int rowsAboveBottom) {
    // Six tiles are one block, so the line stays whole blocks from the surface, less five rows.
    // With 1200 rows, a surface at 300 and 230 rows above the bottom, it is 300 + 666 - 5 = 961.
    return worldSurface + 6 * ToInt((maxTilesY - rowsAboveBottom - worldSurface) / 6) - 5;
}

float UndergroundDepthBlend() {
    return Clamp(ToFloat((ToDouble(screenPosition().Y) - worldSurface * kTileSize) / 300), 0.0f, 1.0f);
}

int CaveStyleAt(int column) {
    int zone = 0;
    // Expects the borders in ascending order. A column right on a border still belongs to the zone
    // before it.
    while (zone < 3 && caveBackX[zone] < column) {
        zone++;
    }
    return UndergroundStyle::FirstCave + caveBackStyle[zone];
}

int LandStyleInView(int snowMargin) {
    const SceneMetrics& scene = sceneMetrics();
    const bool snowy = scene.SnowTileCount > SceneMetrics::SnowTileThreshold &&
                       (screenPosition().Y + screenHeight() + snowMargin) / kTileSize < maxTilesY - 250;
    // Where both are plentiful the larger count wins, and a tie goes to snow.
    if (scene.JungleTileCount > SceneMetrics::JungleTileThreshold &&
        (!snowy || scene.JungleTileCount > scene.SnowTileCount)) {
        return UndergroundStyle::Jungle;
    }
    if (snowy) {
        return UndergroundStyle::Snow;
    }

    return CaveStyleAt(ToInt((screenPosition().X + screenWidth() / 2) / kTileSize));
}

void AdvanceUndergroundStyle(int style) {
    // A fade that is half done can turn back, but another has to wait for its end.
    if (const bool turnsBack = style == oldUndergroundBackground();
        style != undergroundBackground() && (turnsBack || ugBackTransition() == 0)) {
        // The old style's opacity is mirrored when the two trade places, so the mix on screen
        // doesn't jump: turning back at 0.3 goes on from 0.7. A fade from rest starts at 1, and
        // leaving the initial style has no fade at all.
        oldUndergroundBackground() = std::exchange(undergroundBackground(), style);
        ugBackTransition() = oldUndergroundBackground() == UndergroundStyle::Initial ? 0 : 1 - ugBackTransition();
    }
    constexpr float kStep = 1 / 45.0f;
    // A full fade takes 45 ticks, however many fall in one frame. It must end at exactly 0, since
    // the test above waits for that.
    ugBackTransition() = Max(ugBackTransition() - kStep * ToFloat(ticksInFrame), 0);
}

Array<int, BandSlot::Count> LoadUndergroundStyle(int style) {
    const StylePictures row = PicturesOf(style);
    const int hell = Clamp(hellBackStyle, 0, 2);
    const bool variesByHell = style != UndergroundStyle::Initial && style < UndergroundStyle::Ocean;
    // The order is that of BandSlot. A negative world id leaves a negative remainder, hence Abs:
    // -7 with four variants picks the rock picture 3 after the first.
    const Array<int, BandSlot::Count> pictures{row.surfaceStrip,
                                               row.cave,
                                               row.rockStrip,
                                               row.rock + Abs(worldID % row.rockVariants),
                                               row.magmaStrip + (variesByHell ? hell : 0),
                                               125 + hell,
                                               185 + hell};
    for (const int picture : pictures) {
        LoadBackground(picture);
    }
    return pictures;
}

bool WallLightAt(int x, int y, bool showInvisibleWalls) {
    const Tile cell = tile(x, y);
    // Has no range check of its own; the painters' CellQuestion turns away cells at the world's
    // edge before asking.
    return wallLight[cell.wall()] || (!showInvisibleWalls && cell.invisibleWall()) || WallFace::IsScrap(x, y);
}

} // namespace sod::Main
