// Grass, moss and larger plants that bend about their roots.
#include "content/assets/TextureAssets.h"
#include "content/ids/TileID.h"
#include "content/ids/WallSets.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/world/Wind.h"
#include "render/tiles/SpecialDraws.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/WindSway.h"

namespace sod {
namespace {

using Kind = TileDrawing::TileCounterType;

constexpr int kGrassPushTicks = 20;
constexpr float kGrassPushPerTick = 0.35f;
// A lean of 2 pixels turns a blade by 0.2 radians, with its sign giving the side.
constexpr float kGrassTurnPerPixel = 0.1f;
constexpr int kSunflowerGlowSheet = 14;

// MoveTo has to come first, as the checks read the cell it moves to. The checks run before
// PrepareSwayingCell, so an absent or hidden plant gives off no particles. On false the caller
// must skip the point.
bool PreparePlantAt(TileDrawInfo& draw, Point point) {
    draw.MoveTo(point.X, point.Y);
    return draw.tileCache.active() && TileDrawing::IsVisible(draw.tileCache) && PrepareSwayingCell(draw);
}

// Only the steady wind is found here, and it is 0 behind walls that keep it out. The callers add
// the push of the wind grid themselves, so that still reaches sheltered grass.
float GrassWind(const TileDrawInfo& draw) {
    const bool isExposed =
        WallID::Sets::AllowsWind[draw.tileCache.wall()] && WorldGen::InAPlaceWithWind(draw.x, draw.y, 1, 1);
    return isExposed ? GetWindCycle(draw.x, draw.y, draw.renderer._grassWindCounter) : 0;
}

/// How far down its sprite a plant meets the floor.
int RootHeight(const TileSprite& sprite) {
    // A sprite that begins 4 pixels above its cell (tileTop -4) meets the floor at its row 20; on
    // a half block with tileTop 0 it is row 8.
    return 16 - sprite.halfBrickHeight - sprite.tileTop;
}

SpritePose MossPose(const TileDrawInfo& draw) {
    // The values 0 to 3 must keep this order, because they are compared with the number of the
    // 54-pixel band that the frame lies in.
    enum Growing { Up, Down, Right, Left };
    const float wind = GrassWind(draw);
    // The root sinks this far into the surface that it grows from, whichever way the wind blows,
    // so that no gap opens as the sprite turns.
    const float dip = Abs(wind);
    const Vector2 push = GetWindGridPush2Axis(draw.x, draw.y, kGrassPushTicks, kGrassPushPerTick);
    const auto pose = [&draw](Vector2 root, Vector2 origin, float lean) {
        return SpritePose{.position = draw.CellCorner() + root,
                          .source = draw.Source(),
                          .rotation = lean * kGrassTurnPerPixel,
                          .origin = origin,
                          .effects = draw.tileSpriteEffect};
    };

    const int middle = draw.tileWidth / 2;
    const int height = RootHeight(draw);
    switch (draw.tileFrameY / 54) {
    case Up:
        return pose({8 + wind, 16 + dip}, {middle, height}, wind + push.X);
    // A hanging plant has its tip below its root, where a positive turn would swing it to the
    // left. The lean is therefore negated to let it follow the wind.
    case Down:
        return pose({8 + wind, -dip}, {middle, -draw.tileTop}, -wind - push.X);
    // On walls the plant is pushed along Y, and its origin lies near the side edge of the sprite
    // that touches the wall.
    case Right:
        return pose({-dip, 8 + wind}, {2, height / 2}, wind + push.Y);
    case Left:
        return pose({16 + dip, 8 + wind}, {14, height / 2}, -wind - push.Y);
    default:
        return pose({}, {middle, height}, wind + push.X);
    }
}

bool IsDragonflyJar(int type) {
    return type >= TileID::BlackDragonflyJar && type <= TileID::GoldDragonflyJar;
}

/// The height of a cattail, from the cell given up to its head.
int ClimbCatTail(int originx, int originy) {
    constexpr int kFirstHeadFrameX = 180;
    int height = 0;
    // Stems at y 50 and 49 with a head at 48 give 3, since the head is counted before the loop
    // stops. The result is 0 if the first cell holds no cattail.
    for (int y = originy; y > 10; y--) {
        const Tile tile = Main::tile(originx, y);
        if (!tile.active() || tile.type() != TileID::Cattail) {
            break;
        }
        height++;
        if (tile.frameX() >= kFirstHeadFrameX) {
            break;
        }
    }
    return height;
}

// The anchor is the top left cell of every plant here but the cattail.
Rectangle PlantCells(Point anchor, Tile tile) {
    const auto sized = [anchor](int width, int height) { return Rectangle(anchor.X, anchor.Y, width, height); };
    switch (tile.type()) {
    case TileID::Sunflower:
        return sized(2, 5);
    case TileID::PlantDetritus:
        return sized(tile.frameY() == 0 ? 3 : 2, 2);
    case TileID::LifeFruit:
    case TileID::DezazudiBulb:
    case TileID::AntlionLarva:
    case TileID::WeatherVane:
    case TileID::PlantDetritus2x2Echo:
        return sized(2, 2);
    case TileID::PinWheel:
        return sized(2, 3);
    case TileID::GolfCupFlag:
        return sized(1, 2);
    case TileID::Cattail: {
        // Cattails are noted by their lowest cell.
        const int height = ClimbCatTail(anchor.X, anchor.Y);
        // A cattail of height 3 noted at y 50 covers rows 48 to 50, so the rectangle begins at 50
        // + 1 - 3.
        return {anchor.X, anchor.Y + 1 - height, 1, height};
    }
    case TileID::OasisPlants:
    case TileID::PlantDetritus3x2Echo:
        return sized(3, 2);
    default:
        return IsDragonflyJar(tile.type()) ? sized(2, 2) : sized(1, 1);
    }
}

/// Turns a golf flag to fly with the wind, and returns how far that moves it from its pole.
float TurnFlagWithWind(TileDrawInfo& draw) {
    // The flip is toggled, not set, so calling this twice for one prepared cell would turn the
    // flag back.
    if (Main::windSpeedCurrent >= 0) {
        draw.tileSpriteEffect ^= SpriteEffects::FlipHorizontally;
    }
    return HasFlag(draw.tileSpriteEffect, SpriteEffects::FlipHorizontally) ? 6 : -6;
}

/// Every cell turns about the foot of the plant, the higher ones further, so that it bends as one piece.
void DrawMultiTileGrassInWind(TileDrawInfo& draw, Rectangle cells) {
    const int type = Main::tile(cells.X, cells.Y).type();
    // Jars stay still. A cattail tests only its top row for wind, so one whose foot is sheltered
    // can still sway.
    const bool inWind = !IsDragonflyJar(type) && WorldGen::InAPlaceWithWind(cells.X, cells.Y, cells.Width,
                                                                            type == TileID::Cattail ? 1 : cells.Height);
    // The wind is read once, at the top left cell, since cells with a phase of their own would
    // tear the plant apart.
    const float wind = inWind ? GetWindCycle(cells.X, cells.Y, draw.renderer._sunflowerWindCounter) : 0;
    const float turn = wind * (type == TileID::Sunflower || type == TileID::Cattail ? 0.07f : 0.15f);
    const Vector2 foot = draw.ToScreen({cells.X * kTileSize + cells.Width * 8, cells.Bottom() * kTileSize});

    for (int x = cells.Left(); x < cells.Right(); x++) {
        for (int y = cells.Top(); y < cells.Bottom(); y++) {
            // Cells that now hold another type are passed over before anything is prepared for
            // them.
            if (Main::tile(x, y).type() != type || !PreparePlantAt(draw, {x, y})) {
                continue;
            }
            Vector2 corner = draw.CellCorner() + Vector2(0, draw.tileTop);
            if (type == TileID::GolfCupFlag && draw.tileFrameY == 0) {
                corner.X += TurnFlagWithWind(draw);
            }

            const int rowsBelow = cells.Bottom() - 1 - y;
            // In a sunflower of five rows the bend is 0.8 at the top, then 0.6, 0.4 and 0.2, and
            // the lowest row gets 0.1 in place of 0 so that it moves a little too.
            const float bend = rowsBelow == 0 ? 0.1f : ToFloat(rowsBelow) / cells.Height;
            // With the origin at foot - corner, an unturned sprite lands exactly on its own cell,
            // and a turned one swings about the shared foot. It also sinks by up to 2 pixels per
            // unit of wind.
            const SpritePose pose{.position = foot + Vector2(0, 2 * Abs(wind) * bend),
                                  .source = draw.Source(),
                                  .rotation = turn * bend,
                                  .origin = foot - corner,
                                  .effects = draw.tileSpriteEffect};
            pose.Draw(draw.spriteBatch, draw.drawTexture, draw.tileLight, draw.drawEffect);
            if (type == TileID::Sunflower) {
                // The glow uses the same pose to stay on the flower, but white in place of the
                // tile's light, so darkness doesn't dim it.
                pose.Draw(draw.spriteBatch, TextureAssets::Flames[kSunflowerGlowSheet].Value(), Color::White);
            }
        }
    }
}

} // namespace

// The cell must already be set by MoveTo. On false there is no texture, and the caller must not
// draw.
bool PrepareSwayingCell(TileDrawInfo& draw) {
    draw.LookUpSprite();

    // These tiles are drawn every frame, and the others give off particles only in every fourth.
    const bool canDoDust = draw._rand.Next(4) == 0;
    draw.tileLight = Lighting::GetColor(draw.x, draw.y);
    DrawAnimatedTile_AdjustForVisionChangers(draw, canDoDust);
    draw.tileLight = DrawTiles_GetLightOverride(draw);
    if (canDoDust && draw.renderer._isActiveAndNotPaused) {
        DrawTiles_EmitParticles(draw);
    }

    // This also fills in draw.drawEffect, which the callers have to pass on with the texture.
    draw.drawTexture = GetTileDrawTexture(draw.tileCache, draw.x, draw.y, draw.drawEffect);
    return draw.drawTexture != nullptr;
}

void DrawGrass(TileDrawInfo& draw) {
    for (const Point point : TileDrawing::SpecialPoints(Kind::WindyGrass)) {
        if (!PreparePlantAt(draw, point)) {
            continue;
        }
        const float sway = GrassWind(draw) + GetWindGridPush(draw.x, draw.y, kGrassPushTicks, kGrassPushPerTick);
        // With a sway of -2 the root stands 6 pixels across and 18 down in its cell, and the blade
        // turns by -0.2.
        const SpritePose pose{.position = draw.CellCorner() + Vector2(8 + sway, 16 + Abs(sway)),
                              .source = draw.Source(),
                              .rotation = sway * kGrassTurnPerPixel,
                              .origin = {draw.tileWidth / 2, RootHeight(draw)},
                              .effects = draw.tileSpriteEffect};
        pose.Draw(draw.spriteBatch, draw.drawTexture, draw.tileLight, draw.drawEffect);
        pose.Showing(draw.glowSourceRect).Draw(draw.spriteBatch, draw.glowTexture, draw.glowColor);
    }
}

void DrawAnyDirectionalGrass(TileDrawInfo& draw) {
    for (const Point point : TileDrawing::SpecialPoints(Kind::AnyDirectionalGrass)) {
        if (PreparePlantAt(draw, point)) {
            const SpritePose pose = MossPose(draw);
            pose.Draw(draw.spriteBatch, draw.drawTexture, draw.tileLight, draw.drawEffect);
            pose.Draw(draw.spriteBatch, draw.glowTexture, draw.glowColor, draw.drawEffect);
        }
    }
}

void DrawMultiTileGrass(TileDrawInfo& draw) {
    for (const Point point : TileDrawing::SpecialPoints(Kind::MultiTileGrass)) {
        // One noted point stands for the whole plant. If its anchor cell is empty by now, nothing
        // of the plant is drawn.
        if (const Tile tile = Main::tile(point.X, point.Y); tile.active()) {
            DrawMultiTileGrassInWind(draw, PlantCells(point, tile));
        }
    }
}

} // namespace sod
