// The liquid that shows through the gaps of slopes, half blocks, grates and ragged edges.
#include "base/utils/ColorMath.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/camera/Camera.h"
#include "game/state/Drawing.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "render/tiles/LayerView.h"
#include "render/tiles/LiquidLayer.h"
#include "render/tiles/LiquidRenderer.h"
#include "render/tiles/LiquidShapes.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/WaterfallManager.h"

namespace sod {
namespace {

/// The top of a liquid's picture is its surface.
constexpr int kSurfaceHeight = 4;

using Moving = LiquidRenderer::Moving;

struct Neighbours {
    Tile left;
    Tile right;
    Tile above;
    Tile below;
};

/// The liquid that touches the open sides of a tile.
struct Contact {
    void Take(Tile from) {
        if (from.liquidType() != Tile::Liquid_Water) {
            liquidType = from.liquidType();
        }
    }

    void TakeLevel(Tile from) {
        Take(from);
        amount = Max(amount, static_cast<int>(from.liquid()));
    }

    bool Any() const { return own || left || right || top || bottom; }

    /// Any other liquid hides water.
    int liquidType = Tile::Liquid_Water;
    int amount = 0;
    /// How high moving liquid beside a slope is drawn, of the same measure.
    int shown = 0;
    bool own = false;
    bool left = false;
    bool right = false;
    bool top = false;
    bool bottom = false;
};

/// Whether the liquid over the half block or slope beside a tile reaches down to it. The side is -1 for the left.
bool IsSunkenBeside(const TileDrawInfo& draw, int side, Tile beside) {
    return (beside.halfBrick() || beside.slope() == (side < 0 ? 1 : 2)) && beside.liquid() == 0 &&
           TileData::Safe(draw.x + side, draw.y - 1).liquid() > 0;
}

Contact FindContact(const TileDrawInfo& draw, const Neighbours& around) {
    const Tile tile = draw.tileCache;
    Contact contact;
    if (tile.type() == TileID::Grate && tile.liquid() > 0) {
        contact.TakeLevel(tile);
        contact.left = contact.right = contact.bottom = true;
        return contact;
    }

    // Liquid in motion is not always drawn where it is.
    const LiquidRenderer& pools = Deref(LiquidRenderer::Instance);
    const auto isWet = [&](Tile beside, int across, int down) {
        const Point place(draw.x + across, draw.y + down);
        const std::optional<Moving> moving = tile.topSlope() ? pools.FindMoving(place.X, place.Y) : std::nullopt;
        if (!moving) {
            return beside.liquid() > 0 && !pools.HidesLiquid(place.X, place.Y) &&
                   !(tile.bottomSlope() && pools.IsFalling(place.X, place.Y));
        }
        contact.liquidType = moving->type;
        contact.shown = down == 0 ? Max(contact.shown, ToInt(255 * moving->level)) : contact.shown;
        return true;
    };
    contact.own = tile.halfBrick() ? tile.liquid() > WaterfallManager::minWet : tile.liquid() > 0 && tile.slope() != 0;
    contact.left = !tile.rightSlope() && isWet(around.left, -1, 0);
    contact.right = !tile.leftSlope() && isWet(around.right, 1, 0);
    contact.top = !tile.bottomSlope() && isWet(around.above, 0, -1);
    if (contact.own) {
        // What stands on a half block counts from its bottom, and lies no higher than the pool beside it.
        const bool isBesidePool = tile.halfBrick() && (contact.left || contact.right);
        isBesidePool ? contact.Take(tile) : contact.TakeLevel(tile);
    }
    if (contact.left) {
        contact.TakeLevel(around.left);
    }
    if (contact.right) {
        contact.TakeLevel(around.right);
    }
    for (const int side : {-1, 1}) {
        if (tile.blockType() == Tile::Type_Solid && IsSunkenBeside(draw, side, side < 0 ? around.left : around.right)) {
            (side < 0 ? contact.left : contact.right) = true;
            contact.Take(TileData::Safe(draw.x + side, draw.y - 1));
            contact.amount = 255;
        }
    }
    if (contact.top) {
        contact.Take(around.above);
    }
    if (around.below.liquid() > 0 && !tile.topSlope() && !pools.HidesLiquid(draw.x, draw.y + 1)) {
        contact.Take(around.below);
        constexpr float kFull = 0.94f;
        const float level = pools.GetVisibleLiquid(draw.x, draw.y + 1);
        contact.bottom = around.below.liquid() > 240 && (level == 0 || level > kFull);
    }
    return contact;
}

/// Whether the liquid beside a tile goes on above, or ends at a roof.
bool IsPoolCovered(const TileDrawInfo& draw, const Contact& contact) {
    const auto isOpenAbove = [&draw](int column) {
        return TileData::Safe(column, draw.y - 1).liquid() == 0 &&
               (!WorldGen::SolidOrSlopedTile(column, draw.y - 1) || HasAirUnderSlope(column, draw.y - 1));
    };
    return (contact.left || contact.right) && !(contact.left && isOpenAbove(draw.x - 1)) &&
           !(contact.right && isOpenAbove(draw.x + 1));
}

/// The part of the liquid's picture to draw, and where in the cell.
struct Patch {
    Point offset;
    Rectangle source;
};

Patch PatchOf(const TileDrawInfo& draw, const Contact& contact, const Neighbours& around) {
    const bool isShaped = draw.tileCache.blockType() != Tile::Type_Solid;
    const int sides = contact.left + contact.right + contact.bottom;
    if (contact.top && draw.tileCache.halfBrick() && !contact.own) {
        // The pool itself fills the room over a half block.
        return {{0, 8}, {0, kSurfaceHeight, 16, 8}};
    }
    if (contact.top) {
        return {{}, {0, kSurfaceHeight, 16, sides > 0 || isShaped ? 16 : 4}};
    }
    if (contact.bottom && sides == 1) {
        return {{0, 12}, {0, kSurfaceHeight, 16, 4}};
    }

    const int air = SurfaceOf(ToFloat(contact.amount) / 255);
    if (isShaped) {
        return air == 0 && IsPoolCovered(draw, contact)
                   ? Patch{{}, {0, kSurfaceHeight, 16, 16}}
                   : Patch{{0, air}, {0, draw.tileCache.bottomSlope() ? air : 0, 16, 16 - air}};
    }
    const bool isCovered = around.above.liquid() > 0 || WorldGen::SolidTile(draw.x, draw.y - 1);
    const int skipped = isCovered ? kSurfaceHeight : 0;
    return {{sides == 1 && contact.right ? 12 : 0, air}, {0, skipped, sides == 1 ? 4 : 16, 16 - air}};
}

/// A block is round at the corners where it borders on air, behind which there is none of the liquid from its other
/// sides.
Patch WithoutDryCorners(const TileDrawInfo& draw, const Contact& contact, const Neighbours& around, Patch patch) {
    constexpr int kCorner = 4;
    const auto isAir = [&draw](int across, int down) {
        return !WorldGen::SolidOrSlopedTile(draw.x + across, draw.y + down);
    };
    const auto cut = [](int& start, int& sourceStart, int& length, int atStart, int atEnd) {
        const int end = Min(start + length, kTileSize - atEnd);
        const int moved = Max(atStart - start, 0);
        start += moved;
        sourceStart += moved;
        length = Max(end - start, 0);
    };
    if (draw.tileCache.slope() == 0) {
        const bool isLeftDry = !contact.left && around.left.liquid() == 0 && isAir(-1, 0);
        const bool isRightDry = !contact.right && around.right.liquid() == 0 && isAir(1, 0);
        cut(patch.offset.X, patch.source.X, patch.source.Width, isLeftDry ? kCorner : 0, isRightDry ? kCorner : 0);
    } else if (draw.tileCache.topSlope()) {
        // At its tall side the liquid ends on it, unless it runs on over it.
        const int side = draw.tileCache.rightSlope() ? -1 : 1;
        const Tile beside = side < 0 ? around.left : around.right;
        const bool isDry = beside.liquid() == 0 && isAir(side, 0) && isAir(side, -1) &&
                           !Deref(LiquidRenderer::Instance).ShowsLiquid(draw.x + side, draw.y - 1);
        cut(patch.offset.X, patch.source.X, patch.source.Width, isDry && side < 0 ? kCorner : 0,
            isDry && side > 0 ? kCorner : 0);
    }
    if (!draw.tileCache.bottomSlope() && !contact.bottom && around.below.liquid() == 0 && isAir(0, 1)) {
        // Slopes meet in the outline.
        cut(patch.offset.Y, patch.source.Y, patch.source.Height, 0, draw.tileCache.topSlope() ? kCorner / 2 : kCorner);
    }
    return patch;
}

/// Whether a pool spills over the half block at its bank.
bool IsSpilledOver(const TileDrawInfo& draw, const Neighbours& around) {
    const bool fromLeft = around.left.liquid() > around.right.liquid();
    const Tile pool = fromLeft ? around.left : around.right;
    const Tile outside = fromLeft ? around.right : around.left;
    return draw.tileCache.halfBrick() && pool.liquid() > 160 && outside.liquid() < 128 && around.above.liquid() == 0 &&
           !WorldGen::SolidTile(draw.x + (fromLeft ? 1 : -1), draw.y);
}

/// Whether the gap under an overhanging slope is wet from the side, with nothing below to hold the liquid.
bool HangsOverAir(const TileDrawInfo& draw, const Neighbours& around) {
    return draw.tileCache.bottomSlope() && around.below.liquid() == 0 && !WorldGen::SolidTile(draw.x, draw.y + 1);
}

/// Whether liquid that runs down a slope has come no farther than over it.
bool EndsOverSlope(const TileDrawInfo& draw, const Contact& contact) {
    const int side = draw.tileCache.rightSlope() ? 1 : -1;
    return draw.tileCache.topSlope() && contact.top && !contact.own && !contact.left && !contact.right &&
           !WorldGen::SolidOrSlopedTile(draw.x + side, draw.y) &&
           !Deref(LiquidRenderer::Instance).ShowsLiquid(draw.x + side, draw.y);
}

/// The part of a cell's colours that falls on some of its columns.
VertexColors ColorsOfColumns(const VertexColors& colors, int first, int last) {
    const auto top = [&](int x) {
        return Color::Lerp(colors.TopLeftColor, colors.TopRightColor, ToFloat(x) / kTileSize);
    };
    const auto bottom = [&](int x) {
        return Color::Lerp(colors.BottomLeftColor, colors.BottomRightColor, ToFloat(x) / kTileSize);
    };
    return {top(first), top(last), bottom(last), bottom(first)};
}

float OpacityOf(const TileDrawInfo& draw, int style) {
    const Tile tile = draw.tileCache;
    const int wall = tile.wall();
    if (HasAirUnderSlope(draw.x, draw.y)) {
        return 0;
    }
    if (draw.y <= Main::worldSurface) {
        return wall == WallID::None ? 1 : 0.9f;
    }
    return !Main::IsLiquidStyleWater(style) ? 1 : tile.blockType() != Tile::Type_Solid ? kBackedOpacity : 0.5f;
}

VertexColors Faded(const VertexColors& colors, float opacity) {
    return {colors.TopLeftColor * opacity, colors.TopRightColor * opacity, colors.BottomRightColor * opacity,
            colors.BottomLeftColor * opacity};
}

/// What a slope leaves open of two columns of its cell, with a little to spare under the block.
Rectangle OpenColumns(int slope, int column) {
    const int open = Min(slope % 2 == 1 ? column + 4 : 18 - column, kTileSize);
    return {column, slope <= 2 ? 0 : kTileSize - open, 2, open};
}

/// `depth` is how much water lies above, or 0 at the surface and of other liquids.
void DrawPartialLiquid(const TileDrawInfo& draw, bool behindBlocks, Vector2 position, Rectangle liquidSize, int style,
                       int depth, const VertexColors& colors) {
    const int slope = draw.tileCache.slope();
    const bool followsSlope =
        slope != 0 && (!behindBlocks || TileID::Sets::BlocksWaterDrawingBehindSelf[draw.typeCache]);
    if (depth > 0) {
        const ScopedValue underTiles(draw.spriteBatch.BatchDefferedHeadInsert, true);
        const Vector2 corner = Vector2(draw.x * kTileSize, draw.y * kTileSize) - draw.screenPosition + draw.offSet;
        const Point offset = (position - corner).ToPoint();
        const Rectangle area(offset.X, offset.Y, liquidSize.Width, liquidSize.Height);
        const auto drawPart = [&](Rectangle part) {
            if (part.Width > 0 && part.Height > 0) {
                Deref(LiquidRenderer::Instance)
                    .DrawDepths(draw.spriteBatch, style, corner, {draw.x, draw.y}, depth, part, colors);
            }
        };
        if (!followsSlope) {
            drawPart(area);
            return;
        }
        for (int column = 0; column < kTileSize; column += 2) {
            drawPart(Rectangle::Intersect(area, OpenColumns(slope, column)));
        }
        return;
    }
    if (followsSlope) {
        liquidSize.X += 18 * (slope - 1);
    }
    Texture2D* sheet = (followsSlope ? TextureAssets::LiquidSlope : TextureAssets::Liquid)[style].Value();
    if (sheet && slope <= 4 && liquidSize.Height > 0) {
        const ScopedValue underTiles(draw.spriteBatch.BatchDefferedHeadInsert, true);
        draw.spriteBatch.Draw(sheet, position, liquidSize, colors);
    }
}

bool KeepsLiquidOut(const TileDrawInfo& draw, const Neighbours& around) {
    const Tile tile = draw.tileCache;
    if (Main::tileSolidTop[draw.typeCache] || !Main::tileSolid[draw.typeCache] ||
        (tile.slope() == 0 && TileID::Sets::BlocksWaterDrawingBehindSelf[draw.typeCache])) {
        return true;
    }
    return tile.halfBrick() && !IsSpilledOver(draw, around) &&
           std::max(around.left.liquid(), around.right.liquid()) > WaterfallManager::minWet &&
           Main::waterfallManager().CheckForWaterfall(draw.x, draw.y);
}

} // namespace

void DrawTile_LiquidBehindTile(const TileDrawInfo& draw, bool solidLayer, int waterStyleOverride) {
    const Tile tile = draw.tileCache;
    const Ridge ridge = (tile.halfBrick() ? FindRidge(draw.x, draw.y) : std::nullopt).value_or(Ridge());
    const Neighbours around{TileData::Safe(draw.x - ridge.toLeft, draw.y),
                            TileData::Safe(draw.x + ridge.toRight, draw.y), TileData::Safe(draw.x, draw.y - 1),
                            TileData::Safe(draw.x, draw.y + 1)};
    const bool isDry = (tile.liquid() | around.left.liquid() | around.right.liquid() | around.above.liquid() |
                        around.below.liquid()) == 0 &&
                       !IsSunkenBeside(draw, -1, around.left) && !IsSunkenBeside(draw, 1, around.right);
    const LiquidRenderer& pools = Deref(LiquidRenderer::Instance);
    const auto isStillShown = [&](int across, int down) {
        return pools.FindMoving(draw.x + across, draw.y + down).has_value();
    };
    if ((isDry && !(tile.topSlope() && (isStillShown(-1, 0) || isStillShown(1, 0) || isStillShown(0, -1)))) ||
        KeepsLiquidOut(draw, around) || (tile.topSlope() && pools.RunsDownSlope(draw.x, draw.y - 1))) {
        return;
    }
    Contact contact = FindContact(draw, around);
    if (!contact.Any()) {
        return;
    }
    if (contact.shown > 0) {
        contact.amount = contact.shown;
    } else if (contact.left || contact.right) {
        // A puddle can be drawn lower than it is.
        const float level = Max(contact.left ? pools.GetVisibleLiquid(draw.x - 1, draw.y) : 0,
                                contact.right ? pools.GetVisibleLiquid(draw.x + 1, draw.y) : 0);
        contact.amount = level > 0 ? Min(contact.amount, ToInt(255 * level)) : contact.amount;
    }

    const int style =
        LiquidStyleOf(contact.liquidType, waterStyleOverride != -1 ? waterStyleOverride : Main::waterStyle());
    const Patch patch = WithoutDryCorners(draw, contact, around, PatchOf(draw, contact, around));
    const Vector2 position = Vector2(draw.x * kTileSize + patch.offset.X, draw.y * kTileSize + patch.offset.Y) -
                             draw.screenPosition + draw.offSet;
    const bool isSpilled = style != kShimmerStyle && IsSpilledOver(draw, around);
    const bool isBead = HangsOverAir(draw, around);
    const int poolDepth =
        std::max({pools.DepthAt(draw.x, draw.y), pools.DepthAt(draw.x - 1, draw.y), pools.DepthAt(draw.x + 1, draw.y),
                  contact.top ? pools.DepthAt(draw.x, draw.y - 1) + 1 : 0,
                  contact.bottom ? pools.DepthAt(draw.x, draw.y + 1) - 1 : 0});
    const bool isWater = style != kShimmerStyle && Main::IsLiquidStyleWater(style);
    const int depth = isWater && patch.source.Y >= kSurfaceHeight ? poolDepth : 0;
    // Between two pools that stand at different heights it leads from one to the other.
    const auto surfaceAfter = [&](int cells) {
        const auto surfaceAt = [&](int x) { return ToFloat(SurfaceOf(pools.GetVisibleLiquid(x, draw.y))); };
        return MathHelper::Lerp(surfaceAt(draw.x - ridge.toLeft), surfaceAt(draw.x + ridge.toRight),
                                ToFloat(cells) / ToFloat(ridge.toLeft + ridge.toRight - 1));
    };
    const float surfaceAtLeft = surfaceAfter(ridge.toLeft - 1);
    const float surfaceAtRight = surfaceAfter(ridge.toLeft);
    const bool isStep = !isSpilled && contact.left && contact.right && !contact.top && tile.slope() == 0 &&
                        patch.source.Y == 0 && surfaceAtLeft != surfaceAtRight;
    const bool isFront = style != kShimmerStyle && EndsOverSlope(draw, contact);
    const auto drawPatch = [&](int ofStyle, const VertexColors& colors) {
        if (isFront) {
            // Its tip is round, with a bright edge.
            constexpr Array<int, 8> kTip{0, 6, 12, 16, 16, 16, 16, 16};
            int bottom = 0;
            for (int away = 0; away < kTip.Length(); away++) {
                const int x = 2 * (tile.rightSlope() ? kTip.Length() - 1 - away : away);
                const Vector2 top = position + Vector2(x, 0) - patch.offset.ToVector2();
                DrawPartialLiquid(draw, !solidLayer, top, {x, kSurfaceHeight, 2, bottom}, ofStyle, depth, colors);
                for (; bottom < kTip[away]; bottom += 2) {
                    DrawPartialLiquid(draw, !solidLayer, top + Vector2(0, bottom), {x, 0, 2, 2}, ofStyle, 0, colors);
                }
            }
            return;
        }
        if (!isSpilled && !isBead && !isStep) {
            DrawPartialLiquid(draw, !solidLayer, position, patch.source, ofStyle, depth, colors);
            return;
        }
        // By distance from the pool. What spills over bends down from its surface to a film on the bank, and what
        // clings under an overhang ends in a bead.
        constexpr Array<int, 8> kSpilledTops{0, 0, 0, 2, 2, 4, 4, 6};
        constexpr Array<int, 8> kBeadBottoms{16, 16, 14, 12, 0, 0, 0, 0};
        const bool fromLeft = isBead ? tile.leftSlope() : around.left.liquid() > around.right.liquid();
        for (int column = 0; column < kSpilledTops.Length(); column++) {
            const int away = fromLeft ? column : kSpilledTops.Length() - 1 - column;
            const float across = (ToFloat(column) + 0.5f) / kSpilledTops.Length();
            const int surface = isStep
                                    ? SurfaceOf(1 - MathHelper::Lerp(surfaceAtLeft, surfaceAtRight, across) / kTileSize)
                                    : kSpilledTops[away];
            const int top = isBead ? 0 : Max(surface - patch.offset.Y, 0);
            const int bottom =
                isBead ? Min(kBeadBottoms[away] - patch.offset.Y, patch.source.Height) : patch.source.Height;
            DrawPartialLiquid(draw, !solidLayer, position + Vector2(2 * column, top),
                              {2 * column, patch.source.Y, 2, bottom - top}, ofStyle, depth,
                              depth > 0 ? colors : ColorsOfColumns(colors, 2 * column, 2 * column + 2));
        }
    };
    const float opacity = OpacityOf(draw, style);
    VertexColors lit = draw.light.Corners(draw.x, draw.y);
    if (isWater && draw.y - 1 > Main::worldSurface) {
        if (tile.blockType() != Tile::Type_Solid && solidLayer && draw.smoothLighting) {
            // What a cut block leaves open looks like the pool beside it: it has its colour from behind all tiles, and
            // only tints here.
            lit = Faded(lit, opacity > 0 ? kWaterTint : 0);
        } else {
            LiquidRenderer::FadeInCaves(lit, opacity, LiquidRenderer::CornerDepths(poolDepth));
        }
    } else {
        lit = Faded(lit, opacity);
    }
    if (style != kShimmerStyle) {
        if (isWater) {
            LiquidRenderer::KeepBlue(lit);
        } else {
            LiquidRenderer::ShadeThick(lit, contact.liquidType, LiquidRenderer::CornerDepths(poolDepth));
        }
    }
    if (style == WaterStyleID::Lava && tile.blockType() == Tile::Type_Solid && tile.liquid() == 0) {
        // In the small gaps of a block's edge its light would be stray sparks.
        constexpr Color kCrust(56, 64, 100);
        lit = {Utils::MultiplyRGBA(lit.TopLeftColor, kCrust), Utils::MultiplyRGBA(lit.TopRightColor, kCrust),
               Utils::MultiplyRGBA(lit.BottomRightColor, kCrust), Utils::MultiplyRGBA(lit.BottomLeftColor, kCrust)};
    }
    if (style == kShimmerStyle) {
        if (opacity == 0) {
            return;
        }
        VertexColors colors;
        LiquidRenderer::SetShimmerVertexColors(colors, solidLayer ? 0.75f : 1, draw.x, draw.y);
        drawPatch(style, colors);
        return;
    }

    // Styles of water that are still fading share the patch in the measure in which the pools show them.
    // Behind the blocks each has a pass of its own.
    const bool canFade = Main::IsLiquidStyleWater(style) && style == Main::waterStyle();
    bool isFading = false;
    for (int index = 0; canFade && index < Main::numActiveLiquidAlpha(); index++) {
        const int other = Main::activeLiquidAlpha()[index];
        if (other != style && Main::IsLiquidStyleWater(other)) {
            if (waterStyleOverride == -1) {
                drawPatch(other, Faded(lit, Main::liquidAlpha()[other]));
            }
            isFading = true;
        }
    }
    drawPatch(style, isFading ? Faded(lit, Main::liquidAlpha()[style]) : lit);
    if (style == WaterStyleID::Lava && lit.TopLeftColor.A > 0 && solidLayer && !isBead && !isSpilled &&
        tile.blockType() != Tile::Type_Solid) {
        const ScopedValue underTiles(draw.spriteBatch.BatchDefferedHeadInsert, true);
        DrawLavaGlowBehindTile(draw.spriteBatch, position - Vector2(patch.offset.X, patch.offset.Y), draw.x, draw.y,
                               {patch.offset.X, patch.offset.Y, patch.source.Width, patch.source.Height});
    }
}

void TileDrawing::DrawLiquidBehindTiles(int waterStyleOverride) {
    const Vector2 screenPosition = Main::camera().UnscaledPosition();
    const TileArea area = GetScreenDrawArea(screenPosition, LayerDrawOffset());
    TileDrawInfo draw(*this, *Main::spriteBatch, *Main::spriteBatch2, screenPosition, Vector2::Zero);

    const int endY = Min(area.lastY + 4, Main::maxTilesY - 1);
    for (int y = area.firstY; y < endY; y++) {
        for (int x = area.firstX - 2; x < area.lastX + 2; x++) {
            if (TileData::Safe(x, y).nactive()) {
                draw.MoveTo(x, y);
                DrawTile_LiquidBehindTile(draw, false, waterStyleOverride);
            }
        }
    }
}

} // namespace sod
