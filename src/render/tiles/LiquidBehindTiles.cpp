// The liquid that shows through the gaps of slopes, half blocks, grates and ragged edges.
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
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/WaterfallManager.h"

namespace sod {
namespace {

/// The top of a liquid's picture is its surface.
constexpr int kSurfaceHeight = 4;

// For a neighbour to the left or right that is a half block, this holds the cell above it instead.
struct Neighbours {
    Tile left;
    Tile right;
    Tile above;
    Tile below;
};

/// The liquid that touches the open sides of a tile.
struct Contact {
    // Water leaves the type alone, so the order in which water and another liquid are taken makes
    // no difference. Of two other liquids the later one wins.
    void Take(Tile from) {
        if (from.liquidType() == Tile::Liquid_Water) {
            hasWater = true;
        } else {
            liquidType = from.liquidType();
        }
    }

    // Only the tile itself and its two sides set the level. Liquid above or below gives its type
    // but says nothing about how high the surface stands.
    void TakeLevel(Tile from) {
        Take(from);
        amount = Max(amount, static_cast<int>(from.liquid()));
    }

    bool Any() const { return own || left || right || top || bottom; }

    /// Any other liquid hides water.
    int liquidType = Tile::Liquid_Water;
    bool hasWater = false;
    int amount = 0;
    bool own = false;
    bool left = false;
    bool right = false;
    bool top = false;
    bool bottom = false;
};

// Decides which sides of the tile liquid reaches. The calls to `Take` follow the order own, left,
// right, above, below, which settles the type where several liquids meet.
Contact FindContact(Tile tile, const Neighbours& around) {
    Contact contact;
    // A wet grate counts as open to the left, right and bottom, with its own level, and its
    // neighbours are not asked.
    if (tile.type() == TileID::Grate && tile.liquid() > 0) {
        contact.TakeLevel(tile);
        contact.left = contact.right = contact.bottom = true;
        return contact;
    }

    // A half block has to hold more than `minWet`, while a slope counts with any liquid at all.
    contact.own = tile.halfBrick() ? tile.liquid() > WaterfallManager::minWet : tile.liquid() > 0 && tile.slope() != 0;
    contact.left = around.left.liquid() > 0 && !tile.rightSlope();
    contact.right = around.right.liquid() > 0 && !tile.leftSlope();
    contact.top = around.above.liquid() > 0 && !tile.bottomSlope();
    if (contact.own) {
        contact.TakeLevel(tile);
    }
    if (contact.left) {
        contact.TakeLevel(around.left);
    }
    if (contact.right) {
        contact.TakeLevel(around.right);
    }
    if (contact.top) {
        contact.Take(around.above);
    }
    // Liquid below gives its type at any level, but counts as a side only when nearly full. Lava
    // at 200 below turns the type to lava and yet leaves `bottom` false.
    if (around.below.liquid() > 0 && !tile.topSlope()) {
        contact.Take(around.below);
        contact.bottom = around.below.liquid() > 240;
    }
    return contact;
}

/// The part of the liquid's picture to draw, and where in the cell.
struct Patch {
    Point offset;
    Rectangle source;
};

// Tries the cases from the top down: liquid above wins over the sides, then liquid that touches
// the bottom alone, and last a level taken from the tile or its sides.
Patch PatchOf(const TileDrawInfo& draw, const Contact& contact, const Neighbours& around) {
    const bool isShaped = draw.tileCache.blockType() != Tile::Type_Solid;
    const int sides = contact.left + contact.right + contact.bottom;
    // With liquid above there is no surface to show, so the source starts below it. The height is
    // the full cell if a side is wet too, and otherwise just enough for the upper part.
    if (contact.top) {
        return {{}, {0, kSurfaceHeight, 16, sides > 0 ? 16 : isShaped ? 12 : 4}};
    }
    // Only the lowest 4 pixels of the cell are filled.
    if (contact.bottom && sides == 1) {
        return {{0, 12}, {0, kSurfaceHeight, 16, 4}};
    }

    // Rounded as the pool's own surface is.
    const int air = (255 - contact.amount + 16) / 32 * 2;
    const bool isCovered = around.above.liquid() > 0 || WorldGen::SolidOrSlopedTile(around.above);
    // A full block wet on one side gets a strip 4 pixels wide along that side, which for the right
    // one starts at 12.
    const bool isStrip = !isShaped && sides == 1;
    return {{isStrip && contact.right ? 12 : 0, air}, {0, isCovered ? kSurfaceHeight : 0, isStrip ? 4 : 16, 16 - air}};
}

float OpacityOf(const TileDrawInfo& draw, int style, const Neighbours& around) {
    const Tile tile = draw.tileCache;
    const int wall = tile.wall();
    // Slopes 3 and 4 each look at one side. With neither liquid nor a solid tile there, the patch
    // would have nothing to lean on and is made fully transparent.
    const bool wouldHangInAir =
        (tile.slope() == 4 && around.left.liquid() == 0 && !WorldGen::SolidTile(draw.x - 1, draw.y)) ||
        (tile.slope() == 3 && around.right.liquid() == 0 && !WorldGen::SolidTile(draw.x + 1, draw.y));
    if (wouldHangInAir || (tile.halfBrick() && around.above.liquid() > 0 && wall != WallID::None)) {
        return 0;
    }
    // Down to the surface line the wall behind sets the opacity. Deeper down the wall no longer
    // matters, and water is half transparent while other liquids are opaque.
    if (draw.y <= Main::worldSurface) {
        return wall == WallID::None ? 1 : wall == WallID::Glass ? 0.9f : 0.6f;
    }
    return Main::IsLiquidStyleWater(style) ? 0.5f : 1;
}

/// A water style that is still fading out or in beside the given one, or -1.
int OtherFadingStyle(int style) {
    for (int index = 0; index < Main::numActiveLiquidAlpha(); index++) {
        const int other = Main::activeLiquidAlpha()[index];
        // Styles whose alpha has reached 0 are passed over, and the first that is left is taken.
        if (other != style && Main::IsLiquidStyleWater(other) && Main::liquidAlpha()[other] > 0) {
            return other;
        }
    }
    return -1;
}

VertexColors Faded(const VertexColors& colors, float opacity) {
    return {colors.TopLeftColor * opacity, colors.TopRightColor * opacity, colors.BottomRightColor * opacity,
            colors.BottomLeftColor * opacity};
}

void DrawPartialLiquid(const TileDrawInfo& draw, bool behindBlocks, Vector2 position, Rectangle liquidSize, int style,
                       const VertexColors& colors) {
    const int slope = draw.tileCache.slope();
    // A surface is level.
    const bool followsSlope = slope != 0 && liquidSize.Y != 0 &&
                              (!behindBlocks || TileID::Sets::BlocksWaterDrawingBehindSelf[draw.typeCache]);
    // The slope sheet has one column of 18 pixels for each slope, so slope 3 starts at 36. A
    // source with `Y` at 0 shows the surface and stays on the plain sheet.
    if (followsSlope) {
        liquidSize.X += 18 * (slope - 1);
    }
    Texture2D* sheet = (followsSlope ? TextureAssets::LiquidSlope : TextureAssets::Liquid)[style].Value();
    // The height is 0 when the level rounds down to nothing.
    if (sheet && slope <= 4 && liquidSize.Height > 0) {
        // The flag holds for this one draw and is put back at the end of the scope, so that later
        // sprites in the batch are queued as before.
        const ScopedValue underTiles(draw.spriteBatch.BatchDefferedHeadInsert, true);
        draw.spriteBatch.Draw(sheet, position, liquidSize, colors);
    }
}

// Rules out tiles that need no patch: those that are not solid or only solid on top, and full
// blocks whose type blocks the water behind it. Tiles with a top slope are left out too, unless
// the lighting is retro.
bool KeepsLiquidOut(const TileDrawInfo& draw, const Neighbours& around) {
    const Tile tile = draw.tileCache;
    // The pool itself fills the room over a slope.
    if ((tile.topSlope() && Lighting::NotRetro()) || Main::tileSolidTop[draw.typeCache] ||
        !Main::tileSolid[draw.typeCache] ||
        (tile.slope() == 0 && TileID::Sets::BlocksWaterDrawingBehindSelf[draw.typeCache])) {
        return true;
    }
    // Where a waterfall runs off a half block, no patch is drawn as well. The search for it comes
    // last, after the cheap tests have passed.
    return tile.halfBrick() && std::max(around.left.liquid(), around.right.liquid()) > WaterfallManager::minWet &&
           Main::waterfallManager().CheckForWaterfall(draw.x, draw.y);
}

} // namespace

// Reads the tile and its place from `draw`, so `MoveTo` must have been called for the cell. An
// override of -1 means the current water style.
void DrawTile_LiquidBehindTile(const TileDrawInfo& draw, bool solidLayer, int waterStyleOverride) {
    const Tile tile = draw.tileCache;
    // Over a half block lies what is above it.
    const auto beside = [y = draw.y](int x) { return TileData::Safe(x, y - TileData::Safe(x, y).halfBrick()); };
    const Neighbours around{beside(draw.x - 1), beside(draw.x + 1), TileData::Safe(draw.x, draw.y - 1),
                            TileData::Safe(draw.x, draw.y + 1)};
    // The amounts are joined by bits, which gives 0 only if all five are 0. Most of the work is
    // skipped for dry cells this way.
    const bool isDry = (tile.liquid() | around.left.liquid() | around.right.liquid() | around.above.liquid() |
                        around.below.liquid()) == 0;
    if (isDry || KeepsLiquidOut(draw, around)) {
        return;
    }
    const Contact contact = FindContact(tile, around);
    if (!contact.Any()) {
        return;
    }

    const int style =
        LiquidStyleOf(contact.liquidType, waterStyleOverride != -1 ? waterStyleOverride : Main::waterStyle());
    const Patch patch = PatchOf(draw, contact, around);
    const Vector2 position = Vector2(draw.x * kTileSize + patch.offset.X, draw.y * kTileSize + patch.offset.Y) -
                             draw.screenPosition + draw.offSet;
    // Lava ignores the light map only while no water touches the tile. Beside water the patch is
    // lit like any other.
    const bool glows = contact.liquidType == Tile::Liquid_Lava && !contact.hasWater;
    const VertexColors lit =
        Faded(glows ? Color::White : draw.light.Corners(draw.x, draw.y), OpacityOf(draw, style, around));
    // While water styles change over, the patch is drawn twice: the current style scaled by its
    // own alpha, the other one with the plain lit colours.
    const int otherStyle = contact.hasWater ? OtherFadingStyle(style) : -1;

    VertexColors colors = otherStyle != -1 ? Faded(lit, Main::liquidAlpha()[style]) : lit;
    // Comes after the fading, since it works on the finished colours.
    if (style == kShimmerStyle) {
        LiquidRenderer::SetShimmerVertexColors(colors, solidLayer ? 0.75f : 1, draw.x, draw.y);
    }
    DrawPartialLiquid(draw, !solidLayer, position, patch.source, style, colors);
    if (otherStyle != -1) {
        DrawPartialLiquid(draw, !solidLayer, position, patch.source, otherStyle, lit);
    }
}

void TileDrawing::DrawLiquidBehindTiles(int waterStyleOverride) {
    const Vector2 screenPosition = Main::camera().UnscaledPosition();
    const TileArea area = GetScreenDrawArea(screenPosition, LayerDrawOffset());
    TileDrawInfo draw(*this, *Main::spriteBatch, *Main::spriteBatch2, screenPosition, Vector2::Zero);

    // Goes a few rows and columns past the area. Rows stop short of the world's last one, and
    // cells are read through `TileData::Safe`.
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
