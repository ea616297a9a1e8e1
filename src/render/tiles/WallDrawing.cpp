/*
 * Draws the walls in view, cell by cell, with their outlines, shadows and ragged seams. DrawWalls
 * picks the visible area and either draws it at once or splits it into bands, which worker threads
 * record into batches of their own while the calling thread draws the first. WaitDrawThreads must
 * follow with the number of workers, as it ends those batches and submits them in layers. Every
 * band reads the flag for invisible walls that Update stores, so it must not change while workers
 * run.
 */
#include "render/tiles/WallDrawing.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/HitTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/InvisibleBlocks.h"
#include "render/tiles/LayerView.h"
#include "render/tiles/RockSwell.h"
#include "render/tiles/SeamLobes.h"
#include "render/tiles/TileCracks.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/TilePaintSystemV2.h"
#include "render/tiles/WallFace.h"
#include "render/tiles/WallMarks.h"

namespace sod {
namespace {

constexpr int kWorldBorder = 4;

/// A wall's sprite overhangs its cell by half a cell on every side.
constexpr int kWallSize = 32;
constexpr int kAnimationRowHeight = 180;

struct Outline {
    Point neighbour;
    /// On the outline texture, and within the cell.
    Rectangle strip;
};

constexpr Outline kOutlines[] = {
    {{-1, 0}, {0, 0, 2, 16}}, {{1, 0}, {14, 0, 2, 16}}, {{0, -1}, {0, 0, 16, 2}}, {{0, 1}, {0, 14, 16, 2}}};

/// Whether the frame is one without an edge.
bool IsInnerFrame(Tile tile) {
    const int frameX = tile.frameX();
    const int frameY = tile.frameY();
    const bool isLarge = Main::tileLargeFrames[tile.type()] != 0;
    // Large frames have such pictures only in the rows at 18 and 108; other sheets have them at 18
    // and in the block from 90 to 196. Frame (36, 18) passes and (72, 18) does not.
    if (frameY == 18 || (isLarge && frameY == 108)) {
        return (frameX >= 18 && frameX <= 54) || (frameX >= 108 && frameX <= 144);
    }
    return !isLarge && frameY >= 90 && frameY <= 196 && (frameX <= 70 || (frameX >= 144 && frameX <= 232));
}

Rectangle WallSource(Tile tile, int x, int y) {
    const int wall = tile.wall();
    const bool twinkles = wall == WallID::GoldStarryGlassWall || wall == WallID::BlueStarryGlassWall;
    // Twinkling walls go through 8 frames of 20 counts, shifted by place so that they do not blink
    // together. At x = 3, y = 2 and counter 0, 87 / 20 gives frame 4, which lies 4 * 180 = 720
    // further down the sheet.
    const int frame = twinkles ? (11 * x + 27 * y + Main::wallFrameCounter[wall]) % 160 / 20 : Main::wallFrame[wall];
    return {tile.wallFrameX(), tile.wallFrameY() + kAnimationRowHeight * frame, kWallSize, kWallSize};
}

/// Walls that let light through, and those that are mostly hidden, need no blended light.
bool IsLitFlat(Tile tile) {
    const int wall = tile.wall();
    return Main::wallLight[wall] || (wall >= WallID::PurpleStainedGlass && wall <= WallID::RainbowStainedGlass) ||
           wall == WallID::OrangeStainedGlass || WorldGen::IsSolidBlock(tile.sTileHeader(), tile.type());
}

/// Outlines are drawn only where a wall is brighter than this.
Color OutlineThreshold() {
    // Lower quality raises the bar and so saves outlines: level 120 gives (48, 42, 36) at quality
    // 0, and level 40 gives (16, 14, 12) at quality 1.
    const int level = ToInt((1 - Main::gfxQuality()) * 120 + Main::gfxQuality() * 40);
    return {ToInt(level * 0.4f), ToInt(level * 0.35f), ToInt(level * 0.3f)};
}

void DrawOutlines(SpriteBatch& batch, int x, int y, Vector2 corner, Color light) {
    const int wall = Main::tile(x, y).wall();
    const int group = Main::wallBlend[wall];
    const bool isWild = !Main::wallHouse[wall];
    for (const Outline& outline : kOutlines) {
        const int other = Main::tile(x + outline.neighbour.X, y + outline.neighbour.Y).wall();
        // A wall gets no outline against an empty cell or one of its own blend group. Two wild
        // walls get none either, since DrawWildSeams handles their border.
        if (other != WallID::None && Main::wallBlend[other] != group && !(isWild && !Main::wallHouse[other])) {
            const SpritePose pose{.position = corner + outline.strip.TopLeft(), .source = outline.strip};
            pose.Draw(batch, TextureAssets::WallOutline.Value(), light);
        }
    }
}

/// The wall behind a whole block ends with it, or its rim would stand out beyond the ground like a wire.
bool IsCovered(Tile cell) {
    const int type = cell.type();
    // Slopes and half blocks leave part of the wall in sight, so they do not count.
    return cell.active() && Main::tileSolid[type] && !Main::tileSolidTop[type] && !TileID::Sets::DrawsWalls[type] &&
           cell.blockType() == Tile::Type_Solid && !cell.invisibleBlock();
}

/// What is solid stands out from the wall by the shadow under it.
void DrawShadowOfCeiling(SpriteBatch& batch, int x, int y, Vector2 corner, Color light) {
    const auto isBlock = [](Tile tile) { return WorldGen::IsSolidBlock(tile.sTileHeader(), tile.type()); };
    // The fringe belongs to the open cell under the block. A sloped underside has no flat edge to
    // cast it from.
    if (const Tile above = Main::tile(x, y - 1); isBlock(above) && !above.bottomSlope() && !isBlock(Main::tile(x, y))) {
        DrawCeilingFringe(batch, x, y, corner, light);
    }
}

/// In the wild one wall runs into the next without an outline, and with a ragged edge.
void DrawWildSeams(SpriteBatch& batch, const LightView& light, int x, int y, Vector2 corner) {
    const Tile cell = Main::tile(x, y);
    // Looks only up and to the left, so each seam falls to one cell, the one below or to the right
    // of it.
    for (const bool isUpright : {false, true}) {
        const Tile other = Main::tile(x - (isUpright ? 1 : 0), y - (isUpright ? 0 : 1));
        const auto isPlain = [](Tile tile) {
            return tile.wall() != WallID::None && !Main::wallHouse[tile.wall()] && tile.wallColor() == 0 &&
                   !tile.invisibleWall();
        };
        // Paint rules a seam out on either side, as the lobes are drawn without a paint effect.
        if (cell.wall() == other.wall() || !isPlain(cell) || !isPlain(other)) {
            continue;
        }
        // The wall with the higher id spills over the other, so the outcome does not depend on
        // which side it lies. With a depth of 3, this cell's wall covers -3 to 0 in the neighbour,
        // or the neighbour's covers 0 to 3 in here.
        const bool spillsBack = cell.wall() > other.wall();
        Texture2D* sheet = WallSheet(spillsBack ? cell.wall() : other.wall());
        if (!sheet) {
            continue;
        }
        const Color color = cell.fullbrightWall() ? Color::White : light.ColorAt(x, y);
        // Adding 16 before the remainder keeps a negative offset in range: -3 reads from 44 + 13 =
        // 57. The lobes take this cell's light, whichever wall they show.
        ForEachSeamLobe(x, y, isUpright, [&](int along, int length, int depth) {
            const int across = spillsBack ? -depth : 0;
            const Point offset = isUpright ? Point(across, along) : Point(along, across);
            // From the middle of a frame without an edge, as if it went on here.
            const Rectangle source(44 + (offset.X + 16) % 16, 44 + (offset.Y + 16) % 16, isUpright ? depth : length,
                                   isUpright ? length : depth);
            batch.Draw(sheet, corner + Vector2(offset.X, offset.Y), source, color);
        });
    }
}

} // namespace

bool Main::FullTile(int x, int y) {
    const Tile cell = tile(x, y);
    const int type = cell.type();
    if (!cell.active() || TileID::Sets::DrawsWalls[type] || !tileSolid[type] || tileSolidTop[type]) {
        return false;
    }
    const auto isWhole = [](Tile side) { return side.IsLoaded() && side.blockType() == Tile::Type_Solid; };
    // The frame tells that the cell has no edge of its own, but not whether the blocks beside it
    // are cut, so their shape is checked too.
    return IsInnerFrame(cell) && isWhole(tile(x - 1, y)) && isWhole(tile(x + 1, y));
}

bool WallDrawing::FullTile(Tile tileCache, int x, int y) const {
    // An invisible block hides the wall behind it only while invisible things are being shown.
    return (_shouldShowInvisibleWalls || !tileCache.invisibleBlock()) && Main::FullTile(x, y);
}

void WallDrawing::Update() {
    if (!Main::dedServ) {
        _shouldShowInvisibleWalls = Main::ShouldShowInvisibleWalls();
    }
}

void WallDrawing::DrawWalls() {
    const LayerTimer timer(LayerTimer::Category::Walls);
    const Vector2 screenPosition = Main::screenPosition();
    const Vector2 offSet = LayerDrawOffset();
    const TileArea area = CellsInView(screenPosition, offSet, kWorldBorder);
    // Both ways cover the same area. The wait comes before the cracks below, so the walls are
    // already submitted when those are drawn over them.
    if (Main::sodhavensFixedTiming) {
        WaitDrawThreads(DrawWallsThreaded(screenPosition, offSet, area));
    } else {
        DrawWalls({*Main::spriteBatch, *Main::spriteBatch2, *Main::tileBatch}, screenPosition, offSet, area);
    }

    Main::DrawTileCracks(HitTile::WALL, Main::LocalPlayer().hitReplace);
    Main::DrawTileCracks(HitTile::WALL, Main::LocalPlayer().hitTile);
}

void WallDrawing::DrawWalls(const WallDrawInfo& batches, Vector2 screenPosition, Vector2 offSet, TileArea band) const {
    const LightView light;
    const bool smooth = Lighting::NotRetro();
    const Color outlineThreshold = OutlineThreshold();
    const Vector2 worldToScreen = offSet - screenPosition.Floor();

    for (int y = band.firstY; y < band.lastY; y++) {
        // In the underworld a black wall still has a bright backdrop to hide.
        const bool drawsBlackWalls = y >= Main::UnderworldLayer();
        for (int x = band.firstX; x < band.lastX; x++) {
            const Tile tile = TileData::Safe(x, y);
            const int wall = tile.wall();
            const bool isEcho = wall == WallID::EchoWall;
            if (wall == WallID::None || ((isEcho || tile.invisibleWall()) && !_shouldShowInvisibleWalls)) {
                continue;
            }
            const Color color = isEcho || tile.fullbrightWall() ? Color::White : light.ColorAt(x, y);
            const bool isFlat = !smooth || IsLitFlat(tile);
            // A black cell is still drawn if its corners can catch light from around it. A flat
            // one has a single colour, so above the underworld it is dropped when black.
            const bool shows = drawsBlackWalls || !IsBlack(color) || (!isFlat && light.ReachesAround(x, y));
            // A null sheet stands for all reasons to skip: too dark, hidden by a full block, or no
            // texture to draw.
            Texture2D* sheet = shows && !FullTile(tile, x, y) ? WallSheet(wall) : nullptr;
            const bool isJoined = WallFace::IsJoined(tile);
            if (!sheet || (!isJoined && WallFace::IsScrap(x, y))) {
                continue;
            }
            const bool isCovered = !isJoined && IsCovered(tile);
            // The order matters: rainbow brick ignores the light altogether, flat and fullbright
            // walls take one colour, and only wild walls with blended light get the swell of rock.
            const VertexColors colors = wall == WallID::RainbowBrick      ? Main::DiscoColor()
                                        : isFlat || tile.fullbrightWall() ? color
                                        : Main::wallHouse[wall] ? light.Corners(x, y)
                                                                : RockSwell::Shaded(light.Corners(x, y), x, y);
            const Vector2 corner = Vector2(x * kTileSize, y * kTileSize) + worldToScreen;
            EffectPass* const paint = TilePaintSystemV2::GetWallEffect(wall, tile.wallColor());
            {
                SpriteBatch& batch = isFlat ? batches.wallSpriteBatch : batches.wallTileBatch;
                // The paint ends with this block, so that outlines and shadows stay unpainted.
                const PaintScope painted(batch, paint);
                const bool hasFace = WallFace::Has(*sheet);
                // A covered wall without a face shows only the middle 16 by 16 of its sprite, the
                // overhang of 8 cut from each side. Otherwise the framed sprite is laid 8 up and
                // left, unless a joined wall has a face to take its place. A face goes over
                // whatever was drawn.
                if (isCovered) {
                    if (!hasFace) {
                        Rectangle source = WallSource(tile, x, y);
                        source.Inflate(-8, -8);
                        batch.Draw(sheet, corner, source, colors);
                    }
                } else if (!hasFace || !isJoined) {
                    batch.Draw(sheet, corner - Vector2(8, 8), WallSource(tile, x, y), colors);
                }
                if (hasFace) {
                    batch.Draw(sheet, corner, WallFace::SourceAt(x, y), colors);
                }
            }
            // These go by the cell's single colour, not its corners, so a black cell lit only from
            // around gets its wall but no trimmings.
            if (IsBrighterThan(color, outlineThreshold)) {
                DrawOutlines(batches.wallSpriteBatch2, x, y, corner, color);
                DrawShadowOfCeiling(batches.wallSpriteBatch2, x, y, corner, color);
            }
            if (!Main::wallHouse[wall] && !IsBlack(color)) {
                DrawWildSeams(batches.wallSpriteBatch2, light, x, y, corner);
                DrawWallMark(batches.wallSpriteBatch2, light, x, y, corner);
                if (!isJoined && !isCovered && WallFace::Has(*sheet)) {
                    // The earlier paint scope was for another batch and has ended, and the frayed
                    // end must match the wall's paint.
                    const PaintScope painted(batches.wallSpriteBatch2, paint);
                    WallFace::FrayEnd(batches.wallSpriteBatch2, *sheet, light, x, y, corner);
                }
            }
        }
    }
}

int WallDrawing::DrawWallsThreaded(Vector2 screenPosition, Vector2 offSet, TileArea area) const {
    // What was drawn before must go out first, or the walls would not lie over it.
    Main::FlushBatches();
    const int workers = ThreadedRenderManager::PrefferedThreadCount;
    // One band more than there are workers: with 3 of them, the calling thread takes band 0 and
    // workers 0 to 2 take bands 1 to 3.
    const auto bandOf = [&](int index) {
        return ThreadedRenderManager::GetTilePartition(index, workers + 1, area.firstX, area.firstY, area.lastX,
                                                       area.lastY);
    };

    for (int index = 0; index < workers; index++) {
        RenderThreadInstance& worker = ThreadedRenderManager::Instance().DrawThreads[index];
        BeginWorldBatch(worker.tileBatch());
        BeginWorldBatch(worker.spriteBatch());
        BeginWorldBatch(worker.spriteBatch2());
        // Everything is captured by value, the band included, as the job may still run after this
        // loop's variables are gone. The batches must have begun before the start.
        worker.Start([=, this, band = bandOf(index + 1)](RenderThreadInstance& self) {
            DrawWalls({self.spriteBatch(), self.spriteBatch2(), self.tileBatch()}, screenPosition, offSet, band);
        });
    }
    DrawWalls({*Main::spriteBatch, *Main::spriteBatch2, *Main::tileBatch}, screenPosition, offSet, bandOf(0));
    return workers;
}

void WallDrawing::WaitDrawThreads(int numThreads) {
    // Without workers all of it is in the main batches, which stay open.
    if (numThreads == 0) {
        return;
    }
    ThreadedRenderManager& manager = ThreadedRenderManager::Instance();
    manager.WaitAndProcessInOrder({}, numThreads);

    // Walls overlap their neighbours, so each kind of batch goes in for all the bands before the next kind does.
    const auto submit = [&](SpriteBatch& mainBatch, auto workerBatch) {
        // The main batch holds band 0, so it goes ahead of the workers' bands. It is begun again
        // afterwards for whatever is drawn next.
        EndAndFlush(mainBatch);
        for (int index = 0; index < numThreads; index++) {
            EndAndFlush(std::invoke(workerBatch, manager.DrawThreads[index]));
        }
        BeginWorldBatch(mainBatch);
    };
    // The order sets the layers: walls with blended light, then flat ones, then the outlines,
    // shadows, seams and marks, which no neighbour's overhang may cover.
    submit(*Main::tileBatch, &RenderThreadInstance::tileBatch);
    submit(*Main::spriteBatch, &RenderThreadInstance::spriteBatch);
    submit(*Main::spriteBatch2, &RenderThreadInstance::spriteBatch2);
}

} // namespace sod
