// The tops and branches of trees, and the crowns of palms.
#include "content/assets/TextureAssets.h"
#include "content/ids/TextureIDs.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/state/TimeLogger.h"
#include "game/world/editing/Paint.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/TreeFoliage.h"
#include "render/tiles/SpecialDraws.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/TileLight.h"
#include "render/tiles/TreeBoughs.h"
#include "render/tiles/WindSway.h"

namespace sod {
namespace {

// The columns of a trunk's sheet that carry foliage.
constexpr int kBrokenFrameX = 0;
constexpr int kTopFrameX = 22;
constexpr int kLeftBranchFrameX = 44;
constexpr int kRightBranchFrameX = 66;

// Among the sheets of tree tops.
constexpr int kGlowingMushroomTop = 14;
constexpr int kBeachPalmTop = 15;
constexpr int kOasisPalmTop = 21;

struct Foliage {
    int treeFrame = 0;
    int treeStyle = 0;
    int floorY = 0;
    int width = 80;
    int height = 80;
};

// Null marks a type without such foliage, which DrawTrees passes over. The gem trees are found by
// range, so their ids must stay consecutive from topaz to amber.
WorldGen::GetTreeFoliageDataMethod FoliageLookupOf(int type) {
    switch (type) {
    case TileID::Trees:
        return WorldGen::GetCommonTreeFoliageData;
    case TileID::VanityTreeSakura:
    case TileID::VanityTreeYellowWillow:
        return WorldGen::GetVanityTreeFoliageData;
    case TileID::TreeAsh:
        return WorldGen::GetAshTreeFoliageData;
    default:
        return type >= TileID::TreeTopaz && type <= TileID::TreeAmber ? WorldGen::GetGemTreeFoliageData : nullptr;
    }
}

// A wall behind the cell shuts out the wind; crown, branches and boughs then hang at rest.
float SwayOf(const TileDrawInfo& draw) {
    return draw.tileCache.wall() != WallID::None ? 0 : GetWindCycle(draw.x, draw.y, draw.renderer._treeWindCounter);
}

/// Draws in quarters, so that light fades across the leaves as it does through the air around them.
void DrawLeaves(const TileDrawInfo& draw, const SpritePose& pose, Texture2D* sheet, EffectPass* paint) {
    // Swaps the cell's drawing corner for its corner in the world, since light is looked up by
    // world position. The turn of the pose is left out, so the samples stay on an upright grid.
    const Vector2 corner = pose.position - pose.origin - draw.CellCorner() + Vector2(draw.x, draw.y) * kTileSize;
    const Point half(pose.source.Width / 2, pose.source.Height / 2);
    // As on the trunk.
    const Vector3 gain = Main::shine(draw.typeCache) * draw.light.lightGlobal255;
    // Nine samples for the corners of four quarters: adjoining quarters share theirs, so no seam
    // of light shows between them.
    Array<Array<Color, 3>, 3> lights;
    for (int column = 0; column < 3; column++) {
        for (int row = 0; row < 3; row++) {
            const Vector3 light = Lighting::GetSubLight(corner + Vector2(column * half.X, row * half.Y));
            lights[column][row] = draw.tileCache.fullbrightBlock() ? Color::White : LightView::ToColor(light * gain);
        }
    }
    const bool isMirrored = pose.effects == SpriteEffects::FlipHorizontally;
    for (int column = 0; column < 2; column++) {
        for (int row = 0; row < 2; row++) {
            // The flip acts on each quarter by itself, so the halves must trade places as well for
            // the whole picture to mirror. The lights keep their places on the screen.
            const int sourceColumn = isMirrored ? 1 - column : column;
            SpritePose quarter =
                pose.Showing({pose.source.X + sourceColumn * half.X, pose.source.Y + row * half.Y, half.X, half.Y});
            // Keeps all four turning about the same point: with an 80 by 80 top and origin (40,
            // 80), the lower right quarter gets (0, 40).
            quarter.origin -= Vector2(column * half.X, row * half.Y);
            quarter.Draw(
                draw.spriteBatch, sheet,
                {lights[column][row], lights[column + 1][row], lights[column + 1][row + 1], lights[column][row + 1]},
                paint);
        }
    }
}

/// A top stands on the middle of its cell's lower edge, and dips as it leans.
SpritePose TopPose(const TileDrawInfo& draw, Rectangle source, Vector2 shift = {}) {
    const float sway = SwayOf(draw);
    return {.position = draw.CellCorner() + Vector2(8, 16) + shift + Vector2(sway, Abs(sway)) * 2,
            .source = source,
            .rotation = sway * 0.08f,
            .origin = {source.Width / 2, source.Height}};
}

/// A branch slides into the trunk as it turns, so that no gap opens.
SpritePose BranchPose(const TileDrawInfo& draw, int treeFrame, bool isLeft) {
    const float sway = SwayOf(draw);
    // Both terms push toward the trunk: a left branch moves right by 3 at a sway of 1 and by 2 at
    // -1, a right branch moves left by 2 and by 3.
    const float slide = isLeft ? Max(sway, 0.0f) + 2 * Abs(sway) : Min(sway, 0.0f) - 2 * Abs(sway);
    return {.position = draw.CellCorner() + (isLeft ? Vector2(16 + slide, 12) : Vector2(slide, 18)),
            .source = {isLeft ? 0 : 42, treeFrame * 42, 40, 40},
            .rotation = sway * 0.06f,
            .origin = isLeft ? Vector2(40, 24) : Vector2(0, 30)};
}

/// Embers of an ash tree shine by themselves.
void DrawWithEmbers(const TileDrawInfo& draw, const SpritePose& pose, Texture2D* sheet, EffectPass* paint, int embers) {
    // The glow goes over the leaves in the same pose, but whole, unlit and without the paint, so
    // it keeps its brightness in the dark.
    DrawLeaves(draw, pose, sheet, paint);
    if (draw.typeCache == TileID::TreeAsh) {
        pose.Draw(draw.spriteBatch, TextureAssets::GlowMask[embers].Value(), Color::White);
    }
}

/// Leaves keep clear of blocks and houses: whether that many cells to both sides are free.
bool HasRoom(int x, int y, int cells) {
    // Only the one row of cells is looked at, and the trunk's own column is left out.
    for (const int side : {-1, 1}) {
        for (int reach = 1; reach <= cells; ++reach) {
            const Tile tile = Main::tile(x + side * reach, y);
            if (WorldGen::SolidTile(tile) || Main::wallHouse[tile.wall()]) {
                return false;
            }
        }
    }
    return true;
}

void DrawBoughs(const TileDrawInfo& draw, const Foliage& foliage, const TreeBoughs& boughs) {
    constexpr int kHalfHeight = 20;
    // Half a narrow picture is 54 texels; 8 of them lie over the trunk's cell and the other 46
    // reach into three more. Half a wide one is 72, which leaves 64, or four cells.
    constexpr int kReachOfNarrow = 3;
    constexpr int kReachOfWide = 4;
    EffectPass* paint = nullptr;
    Texture2D* sheet = GetTreeBranchTexture(foliage.treeStyle, 0, draw.tileCache.color(), paint);
    // The splinters of a broken trunk stand clear of its boughs.
    const int splinters = draw.tileCache.frameX() == kBrokenFrameX && !boughs.HideBreak() ? 12 : 0;
    const float wind = SwayOf(draw);
    // From the lowest up, so that each bough overlaps the one below it.
    for (int row = boughs.Rows() - 1; row >= 0; --row) {
        // The cell at half the bough's height. Row 0 has its foot at 16; less 20 that is 4 above
        // the trunk's highest cell, so the cell over it is tested. The rise from Row is not
        // counted, as Row needs the outcome first.
        const int y = (draw.y * kTileSize + boughs.FootOf(row) - kHalfHeight) / kTileSize;
        if (!HasRoom(draw.x, y, kReachOfNarrow)) {
            continue;
        }
        const BoughRow bough = boughs.Row(row, HasRoom(draw.x, y, kReachOfWide));
        // The lower ones are stiffer.
        const float sway = wind * 2 / (row + 3);
        // Only the uppermost bough moves down for the splinters. Row 0 takes two thirds of the
        // wind and row 3 one third.
        const SpritePose pose{.position = draw.CellCorner() + Vector2(8 + sway, row == 0 ? splinters : 0) + bough.foot,
                              .source = bough.source,
                              .rotation = sway * 0.03f,
                              .origin = {bough.source.Width / 2, bough.source.Height},
                              .effects = bough.effects};
        DrawWithEmbers(draw, pose, sheet, paint, GlowMaskID::TreeAshBranches);
    }
}

void ShedMushroomLight(const TileDrawInfo& draw) {
    const float flicker = draw._rand.Next(28, 42) * 0.005f + (270 - Main::mouseTextColor) / 1000.0f;
    const int paint = draw.tileCache.color();
    // Paint replaces the whole light, flicker included; otherwise the flicker goes fully into blue
    // and by half into green.
    const Vector3 light = paint != PaintID::None ? WorldGen::paintColor(paint).ToVector3()
                                                 : Vector3(0.1f, flicker * 0.5f + 0.2f, flicker + 0.7f);
    Lighting::AddLight(draw.x, draw.y, light.X, light.Y, light.Z);
}

void DrawFoliage(const TileDrawInfo& draw, WorldGen::GetTreeFoliageDataMethod lookUp) {
    const Tile tile = draw.tileCache;
    const int frameX = tile.frameX();
    const bool isTop = frameX == kTopFrameX;
    const bool isBroken = frameX == kBrokenFrameX;
    if (tile.frameY() < 198 || (!isTop && !isBroken && frameX != kLeftBranchFrameX && frameX != kRightBranchFrameX)) {
        return;
    }

    // A left branch has its trunk one cell to the right, a right branch one to the left.
    const int toTrunk = isTop || isBroken ? 0 : frameX == kLeftBranchFrameX ? 1 : -1;
    Foliage foliage{.treeFrame = WorldGen::GetTreeFrame(tile), .floorY = draw.y};
    if (!lookUp(draw.x, draw.y, toTrunk, foliage.treeFrame, foliage.treeStyle, foliage.floorY, foliage.width,
                foliage.height)) {
        return;
    }
    // The height is counted in cells down to the floor that the lookup found, so the layout
    // changes as the tree grows.
    const TreeBoughs boughs(draw.x, foliage.floorY - draw.y, foliage.treeStyle, foliage.treeFrame);
    // Drawn first, so that the crown lies over them. A broken trunk gets its boughs even where the
    // crown is withheld below.
    if (isTop || isBroken) {
        DrawBoughs(draw, foliage, boughs);
    }
    const bool hasCrown = isTop || (isBroken && boughs.HideBreak());
    if (isBroken && !hasCrown) {
        return;
    }
    EmitTreeLeaves(draw, draw.x + toTrunk, foliage.floorY);
    if (foliage.treeStyle == kGlowingMushroomTop) {
        ShedMushroomLight(draw);
    }

    const SpritePose pose =
        hasCrown ? TopPose(draw, {foliage.treeFrame * (foliage.width + 2), 0, foliage.width, foliage.height})
                 : BranchPose(draw, foliage.treeFrame, frameX == kLeftBranchFrameX);
    EffectPass* paint = nullptr;
    Texture2D* sheet = (hasCrown ? GetTreeTopTexture : GetTreeBranchTexture)(foliage.treeStyle, 0, tile.color(), paint);
    DrawWithEmbers(draw, pose, sheet, paint, hasCrown ? GlowMaskID::TreeAshTop : GlowMaskID::TreeAshBranches);
}

void DrawPalmCrown(const TileDrawInfo& draw) {
    const Tile tile = draw.tileCache;
    const int biome = GetPalmTreeBiome(draw.x, draw.y);
    // The three crowns sit at 88, 110 and 132, which become columns 0, 1 and 2.
    if (tile.frameX() < 88 || tile.frameX() > 132 || biome < 0) {
        return;
    }

    const int column = (tile.frameX() - 88) / 22;
    const bool inOasis = biome >= 4;
    // Biomes from 4 on have a sheet of their own, with rows counted from zero again: biome 5 at
    // column 1 begins at (116, 98).
    const Rectangle source =
        inOasis ? Rectangle(column * 116, (biome - 4) * 98, 114, 98) : Rectangle(column * 82, biome * 82, 80, 80);
    // For a palm this field serves as a sideways offset in pixels, which the crown adds to its
    // place.
    const int lean = tile.frameY();
    EffectPass* paint = nullptr;
    Texture2D* sheet = GetTreeTopTexture(inOasis ? kOasisPalmTop : kBeachPalmTop, biome, tile.color(), paint);
    const SpritePose crown = TopPose(draw, source, inOasis ? Vector2(lean + 1, 2) : Vector2(lean, 0));
    // The long leaves turn with the crown, whose heart lies that far above its foot.
    constexpr Rectangle kFronds{0, 0, 148, 88};
    constexpr Vector2 kHeart(74, 36);
    SpritePose fronds =
        crown.Showing({column * (kFronds.Width + 2), biome % 4 * (kFronds.Height + 2), kFronds.Width, kFronds.Height});
    // Puts the foot of the crown at the matching point of this picture, at (74, 72) or, in an
    // oasis, (74, 82), so that both turn about one pivot.
    fronds.origin = kHeart + Vector2(0, inOasis ? 46 : 36);
    DrawLeaves(draw, fronds, GetTreeBranchTexture(inOasis ? kOasisPalmTop : kBeachPalmTop, biome, tile.color(), paint),
               paint);
    DrawLeaves(draw, crown, sheet, paint);
}

} // namespace

void DrawTrees(TileDrawInfo& draw) {
    for (const Point point : TileDrawing::SpecialPoints(TileDrawing::TileCounterType::Tree)) {
        // Has to come first: the tile and type read below belong to the cell selected here.
        draw.MoveTo(point.X, point.Y);
        if (!draw.tileCache.active()) {
            continue;
        }
        // Caught for each tree, so that one failure costs only that tree and the rest are still
        // drawn.
        try {
            if (draw.typeCache == TileID::PalmTree) {
                DrawPalmCrown(draw);
            } else if (const auto lookUp = FoliageLookupOf(draw.typeCache)) {
                DrawFoliage(draw, lookUp);
            }
        } catch (const std::exception& failure) {
            TimeLogger::DrawException(failure);
        }
    }
}

} // namespace sod
