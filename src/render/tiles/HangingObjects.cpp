// Lanterns, chandeliers, banners and the like, which swing about their tops.
#include "base/utils/AnyOf.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/TextureIDs.h"
#include "content/ids/TileID.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/TileSize.h"
#include "game/world/Wind.h"
#include "game/world/objects/Anchors.h"
#include "render/tiles/SpecialDraws.h"
#include "render/tiles/TileFlames.h"
#include "render/tiles/WindSway.h"

namespace sod {
namespace {

enum class Bend {
    /// Lower rows swing further.
    Cloth,
    /// The same, under a top row that is fixed to the ceiling.
    BelowMount,
    // Each row takes the full swing, so the object turns in one piece.
    Stiff,
    // No row moves, whatever the force.
    Still,
};

struct Swing {
    Bend bend;
    /// How many pixels it rises, and how far it turns, for each unit of force.
    float rise = 0;
    // In radians; it applies wherever a swing below leaves it out.
    float turn = 0.15f;
};

// In cells, counted from the anchor at the upper left. A type that is missing here counts as a
// single cell, and only that cell would be drawn.
Point SizeOf(int type) {
    switch (type) {
    case TileID::Chandeliers:
        return {3, 3};
    case TileID::HangingLanterns:
    case TileID::FireflyinaBottle:
    case TileID::LightningBuginaBottle:
    case TileID::SoulBottles:
    case TileID::LavaflyinaBottle:
    case TileID::ShimmerflyinaBottle:
        return {1, 2};
    case TileID::Banners:
        return {1, 3};
    case TileID::ChineseLanterns:
    case TileID::DiscoBall:
    case TileID::BeeHive:
        return {2, 2};
    case TileID::Pigronata:
        return {4, 3};
    case TileID::WarTableBanner:
    case TileID::PotsSuspended:
    case TileID::BrazierSuspended:
        return {2, 3};
    default:
        return {1, 1};
    }
}

// Styles that aren't listed turn stiffly with the default turn and don't rise.
Swing ChandelierSwing(int style) {
    static const std::pair<List<int>, Swing> swings[] = {
        {{9}, {Bend::BelowMount, 1, 0.045f}},
        {{11, 32, 33}, {Bend::Stiff, 0, 0.075f}},
        {{12, 18, 21}, {Bend::Cloth, 1}},
        {{23, 35}, {Bend::Still}},
        {{25, 36, 39}, {Bend::BelowMount, 1}},
        {{37}, {Bend::BelowMount, 1, 0.075f}},
        {{40, 41, 42, 43}, {Bend::BelowMount, 2, 0.075f}},
        {{44}, {Bend::Cloth, 3}},
    };
    for (const auto& [styles, swing] : swings) {
        if (styles.Contains(style)) {
            return swing;
        }
    }
    return {Bend::Stiff};
}

Swing LanternSwing(int style) {
    if (IsAnyOf(style, {0, 12, 14, 28, 34, 38})) {
        return {Bend::Cloth, 1};
    }
    if (IsAnyOf(style, {39, 40, 41, 42, 43})) {
        return {Bend::BelowMount, 1};
    }
    return {IsAnyOf(style, {9, 30, 32, 33, 35}) ? Bend::Still : Bend::Stiff};
}

// Reads the style from the frame of the upper left cell. Banners have no case of their own and
// take the default, a cloth that rises by 4.
Swing SwingOf(Tile anchor) {
    switch (anchor.type()) {
    case TileID::ChineseLanterns:
    case TileID::FireflyinaBottle:
    case TileID::LightningBuginaBottle:
    case TileID::BeeHive:
    case TileID::Pigronata:
    case TileID::SoulBottles:
    case TileID::LavaflyinaBottle:
    case TileID::ShimmerflyinaBottle:
        return {Bend::Stiff};
    case TileID::PotsSuspended:
    case TileID::BrazierSuspended:
        return {Bend::Cloth, 2};
    case TileID::Chandeliers:
    case TileID::DiscoBall:
        // The sheet holds 37 styles in a column, and each column is 108 wide. Frame (108, 108)
        // gives 37 + 2 = 39, which is fixed below its mount and rises by 1.
        return ChandelierSwing(anchor.frameX() / 108 * 37 + anchor.frameY() / 54);
    case TileID::HangingLanterns:
        return LanternSwing(anchor.frameY() / 36);
    default:
        return {Bend::Cloth, 4};
    }
}

/// The share of the swing that a row takes.
float BendOfRow(Bend bend, int row, int rows) {
    // Cloth of three rows takes 1/3, 2/3 and 1 of the swing. Below a mount it is 0, 2/3 and 1, so
    // the top row stays put while the others bend as before.
    if (bend == Bend::Still || (bend == Bend::BelowMount && row == 0)) {
        return 0;
    }
    return bend == Bend::Stiff ? 1 : ToFloat(row + 1) / rows;
}

/// A platform fills only the upper half of its cell, so what hangs from one is raised to meet it.
bool HangsFromPlatform(int type, Rectangle cells) {
    // The wide types are two cells across and need a platform above both. Other objects wider than
    // one cell are not raised at all.
    const bool isWide = IsAnyOf(type, {TileID::WarTableBanner, TileID::PotsSuspended, TileID::BrazierSuspended});
    return (isWide || cells.Width == 1) && WorldGen::IsBelowANonHammeredPlatform(cells.X, cells.Y) &&
           (!isWide || WorldGen::IsBelowANonHammeredPlatform(cells.X + 1, cells.Y));
}

// The order of the draws is the order of the layers: the shimmer in white goes beneath the bottle,
// its tinted copy on top. They share one pose, so they swing together.
void DrawHangingCell(const TileDrawInfo& draw, const SpritePose& pose, bool isBottomRow) {
    SpriteBatch& batch = draw.spriteBatch;
    const bool shimmers = draw.typeCache == TileID::ShimmerflyinaBottle && isBottomRow;
    Texture2D* shimmer = shimmers ? TextureAssets::Extra[ExtrasID::ShimmerflyinaBottle].Value() : nullptr;

    pose.Draw(batch, shimmer, Color::White);
    pose.Draw(batch, draw.drawTexture, draw.tileLight, draw.drawEffect);
    if (shimmers) {
        // The hue goes round once in 360 units of time, and cells one step apart differ by 0.11.
        // At time 0, cells whose coordinates add up to 10 get 1.1, which wraps to 0.1.
        const float hue = std::fmod(ToFloat(Main::timeForVisualEffects) / 360 + (draw.x + draw.y) % 200 * 0.11f, 1.0f);
        pose.Draw(batch, shimmer, Main::hslToRgb(hue, 1, 0.8f, 127));
    }
    if (draw.typeCache == TileID::BrazierSuspended) {
        pose.Draw(batch, TextureAssets::GlowMask[GlowMaskID::BrazierSuspended].Value(), Color(255, 255, 255, 0));
    }
}

// Finds one force and one pivot for the whole object, then poses its cells one by one around that
// pivot. Separate forces would tear the picture apart at the cell borders.
void DrawMultiTileVinesInWind(TileDrawInfo& draw, Rectangle cells) {
    const Tile anchor = Main::tile(cells.X, cells.Y);
    const int type = anchor.type();
    const Swing swing = SwingOf(anchor);
    float force = GetHighestWindGridPushComplex(cells, 60, 1.26f, 3, true);
    // The steady sway is added only where wind can reach; the push from the wind grid counts
    // everywhere.
    if (WorldGen::InAPlaceWithWind(cells.X, cells.Y, cells.Width, cells.Height)) {
        force += GetWindCycle(cells.X, cells.Y, draw.renderer._sunflowerWindCounter);
    }

    // Below a platform the object goes up by eight pixels more, half a cell.
    const Vector2 lift(0, HangsFromPlatform(type, cells) ? -10 : -2);
    // With a fixed top row, the moving part turns about that row's lower edge.
    const int pivotRow = swing.bend == Bend::BelowMount ? cells.Y + 1 : cells.Y;
    // Eight pixels per cell of width is half the width, so the pivot lies in the middle: 24 pixels
    // in for a chandelier.
    const Vector2 pivot = draw.ToScreen({cells.X * kTileSize + cells.Width * 8, pivotRow * kTileSize}) + lift;
    std::uint64_t sharedFlameSeed = 0;

    for (int x = cells.Left(); x < cells.Right(); x++) {
        for (int y = cells.Top(); y < cells.Bottom(); y++) {
            // Has to come first, as the checks and the pose below read the cell from draw.
            draw.MoveTo(x, y);
            if (draw.typeCache != type || !TileDrawing::IsVisible(draw.tileCache) || !PrepareSwayingCell(draw)) {
                continue;
            }
            const float bend = BendOfRow(swing.bend, y - cells.Y, cells.Height);
            // The origin is the way from the cell's corner to the pivot, so without force each
            // cell lies in its usual place; the lift cancels out there and moves only the
            // position. The rise uses the force's size and the turn its sign. A banner at force
            // 0.5 rises 2 pixels in its last row and turns by -0.075.
            const SpritePose pose{.position = pivot - Vector2(0, swing.rise * Abs(force) * bend),
                                  .source = draw.Source(),
                                  .rotation = -swing.turn * force * bend,
                                  .origin = pivot - (draw.CellCorner() + Vector2(0, draw.tileTop) + lift),
                                  .effects = draw.tileSpriteEffect};
            DrawHangingCell(draw, pose, y == cells.Bottom() - 1);

            // A flame that spans several cells must flicker as one.
            TileFlameData flames = GetTileFlameData(x, y, type, draw.tileFrameY);
            // Zero stands for "none yet": the first seed that isn't zero is kept for all later
            // cells of this object.
            sharedFlameSeed = sharedFlameSeed != 0 ? sharedFlameSeed : flames.flameSeed;
            flames.flameSeed = sharedFlameSeed;
            flames.Draw(draw.spriteBatch, pose);
        }
    }
}

} // namespace

// Each point is taken as the upper left cell of an object. The tile is looked at again here, so
// points whose tile is no longer active are passed over.
void DrawMultiTileVines(TileDrawInfo& draw) {
    for (const Point point : TileDrawing::SpecialPoints(TileDrawing::TileCounterType::MultiTileVine)) {
        if (const Tile tile = Main::tile(point.X, point.Y); tile.active()) {
            const Point size = SizeOf(tile.type());
            DrawMultiTileVinesInWind(draw, {point.X, point.Y, size.X, size.Y});
        }
    }
}

} // namespace sod
