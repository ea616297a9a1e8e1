/*
 * Decides how a block meets its eight neighbours by rewriting a value for each: the block's own
 * type stands for a join and kNone for a gap. ReadNeighbourhood fills the values from the world
 * and settles shapes, masonry, stalactites and beams. ApplyMergeRules works on those values by
 * material, and StopMergingByInvisibility makes gaps where coated and uncoated blocks meet. Some
 * rules frame a neighbour first and then read the merge flags shared through WorldGen, while
 * waitingBlocks limits how deep that goes.
 */
#include "game/world/framing/Neighbourhood.h"

#include "content/ids/TileSets.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldGenScratch.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/InvisibleBlocks.h"

namespace sod::Framing {
namespace {

/// Some arrangements of soils ask one another in a circle; no honest chain is this long.
constexpr int kMaxWaitingBlocks = 8;

// A side is cut if either of the two faces that meet there is sloped: the block above by its
// bottom, this one by its top. JoinAcrossShapes asks for values of 0 or more, so it leaves the
// gaps made here alone.
void ForgetCutSides(Neighbourhood& block) {
    const Tile centre = block.centre;
    if (block.cell[Up].bottomSlope() || centre.topSlope()) {
        block.value[Up] = kNone;
    }
    if (block.cell[Down].topSlope() || centre.bottomSlope()) {
        block.value[Down] = kNone;
    }
    if (block.cell[Left].rightSlope() || centre.leftSlope()) {
        block.value[Left] = kNone;
    }
    if (block.cell[Right].leftSlope() || centre.rightSlope()) {
        block.value[Right] = kNone;
    }
}

// Bricks in the excluded set keep their own type, so that a later rule can still deal with them:
// snow leaves out ice here and has a case for it in MergeByMaterial.
void JoinBricksExcept(Neighbourhood& block, const TileSet& excluded) {
    for (int side = 0; side < kNeighbourCount; ++side) {
        if (block.IsIn(side, Main::tileBrick) && !block.IsIn(side, excluded)) {
            block.value[side] = block.own;
        }
    }
}

void JoinMasonry(Neighbourhood& block) {
    switch (block.own) {
    case TileID::SnowBlock:
        return JoinBricksExcept(block, TileID::Sets::Ices);
    case TileID::IceBlock:
    case TileID::CorruptIce:
    case TileID::HallowedIce:
    case TileID::FleshIce:
        return JoinBricksExcept(block, TileID::Sets::Snow);
    case TileID::BreakableIce:
        return JoinBricksExcept(block, TileID::Sets::IcesSnow);
    default:
        break;
    }
    if (Main::tileBrick[block.own]) {
        switch (block.own) {
        case TileID::JungleGrass:
        case TileID::MushroomGrass:
        case TileID::CorruptJungleGrass:
        case TileID::CrimsonJungleGrass:
            return JoinBricksExcept(block, TileID::Sets::Mud);
        case TileID::AshGrass:
            return JoinBricksExcept(block, TileID::Sets::Ash);
        default:
            return block.Join(Main::tileBrick);
        }
    }
    if (Main::tilePile[block.own]) {
        block.Join(Main::tilePile);
    }
}

void JoinStalactites(Neighbourhood& block) {
    bool below = block.value[Down] == TileID::Stalactite;
    bool above = block.value[Up] == TileID::Stalactite;
    if (!below && !above) {
        return;
    }
    const int own = block.own;
    if (Main::tileMoss[own] ||
        Array{TileID::Stone, TileID::Ebonstone, TileID::Pearlstone, TileID::Crimstone}.Contains(own)) {
        // Rock joins only the root of a formation, not its tip.
        below = below && Array{0, 72}.Contains(block.cell[Down].frameY());
        above = above && Array{54, 90}.Contains(block.cell[Up].frameY());
    } else if (Array{TileID::SnowBlock, TileID::IceBlock, TileID::CorruptIce, TileID::HallowedIce, TileID::FleshIce}
                   .Contains(own)) {
        // Snow and ice join only a formation below them. Hive joins both ways whatever the frame,
        // and other blocks are left as they were.
        above = false;
    } else if (own != TileID::Hive) {
        return;
    }
    if (below) {
        block.value[Down] = own;
    }
    if (above) {
        block.value[Up] = own;
    }
}

void JoinBeam(Neighbourhood& block) {
    for (const Side side : {Up, Down}) {
        if (block.IsIn(side, Main::tileSolid) && !block.IsIn(side, TileID::Sets::Platforms)) {
            block.value[side] = block.own;
        }
    }
}

/// A sloped or halved block rests on whatever is beside its whole face.
void JoinAcrossShapes(Neighbourhood& block) {
    const Tile centre = block.centre;
    const auto joinIf = [&](Side side, bool condition) {
        if (condition && block.value[side] >= 0 && !block.IsIn(side, TileID::Sets::Platforms)) {
            block.value[side] = block.own;
        }
    };
    // A block sloped at the top has a whole bottom, so it joins what is below whatever the type.
    // The same holds when the slope of the lower block is on its underside.
    joinIf(Down, centre.topSlope() || block.cell[Down].bottomSlope());
    joinIf(Up, centre.bottomSlope() || block.cell[Up].topSlope());
    joinIf(Up, block.cell[Up].halfBrick());

    for (const Side side : {Left, Right}) {
        // Two half blocks side by side are level and join. Beside a block that is not halved, a
        // half block of another type becomes a gap, and one of the same type keeps its value. The
        // cell's real type is compared, so a join made earlier through masonry is undone too.
        if (block.cell[side].halfBrick() && block.value[side] >= 0) {
            if (centre.halfBrick()) {
                block.value[side] = block.own;
            } else if (block.cell[side].type() != block.own) {
                block.value[side] = kNone;
            }
        }
        if (centre.halfBrick() && !block.Joins(side)) {
            block.value[side] = kNone;
        }
    }
    // This and the next test come last because they overrule the joins above: a half block does
    // not reach the cell over it, and a half block below does not reach this one.
    if (centre.halfBrick()) {
        block.value[Up] = kNone;
    }
    if (block.cell[Down].halfBrick()) {
        block.value[Down] = kNone;
    }
}

/// Frames the neighbour on one side, and joins it if the picture it chose blends towards this block.
void JoinIfItBlendsBack(Neighbourhood& block, int side) {
    // Framing the neighbour can lead it to ask this block in turn. At a depth of 8 the side is
    // left as it is, which ends the circle.
    if (block.waitingBlocks >= kMaxWaitingBlocks) {
        return;
    }
    FrameForMergeTest(block.x + kSideOffsets[side].X, block.y + kSideOffsets[side].Y, block.waitingBlocks + 1);
    // The flags are shared and overwritten by further framing, so they are read right after the
    // call. They are listed by side, each facing back: the block above must blend down.
    const Array blendsBack{WorldGen::mergeDown, WorldGen::mergeUp, WorldGen::mergeRight, WorldGen::mergeLeft};
    if (blendsBack[side]) {
        block.value[side] = block.own;
    }
}

/// Corners cannot blend, so those that match join without being asked.
template <class Matches>
void FrameTestWhere(Neighbourhood& block, Matches matches) {
    for (int side = 0; side < kNeighbourCount; ++side) {
        if (!matches(side)) {
            continue;
        }
        if (side < kSideCount) {
            JoinIfItBlendsBack(block, side);
        } else {
            block.value[side] = block.own;
        }
    }
}

// The other half of Blend in many pairs of materials: one block blends, and the other, which
// tests, joins it if that blend was chosen. Ice blends into snow, and snow tests ice.
void FrameTest(Neighbourhood& block, int type) {
    FrameTestWhere(block, [&](int side) { return block.value[side] == type; });
}

void FrameTest(Neighbourhood& block, const TileSet& types) {
    FrameTestWhere(block, [&](int side) { return block.IsIn(side, types); });
}

void MergeDirt(Neighbourhood& block) {
    FrameTestWhere(block, [&](int side) {
        return block.IsIn(side, Main::tileMergeDirt) || (side < kSideCount && block.value[side] == TileID::SnowBlock);
    });
    block.Join(TileID::Sets::Conversion::MergesWithDirtInASpecialWay);
    block.Replace(TileID::Sets::Dirt, TileID::Dirt);
    block.Blend(TileID::Sets::Mud);
    block.Replace(TileID::LivingWood, TileID::Dirt);
    block.Join(TileID::Sets::ForcedDirtMerging);
}

void MergeRope(Neighbourhood& block) {
    // The charmed rope stands up by itself, so it is tied to nothing above or beside it.
    const bool hangs = block.own != TileID::MysticSnakeRope;
    // A block that is solid only at its top does not hold a rope from overhead.
    const bool ceiling = block.IsIn(Up, Main::tileSolid) && !block.IsIn(Up, Main::tileSolidTop);
    if (hangs && (ceiling || WorldGen::IsRope(block.x, block.y - 1))) {
        block.value[Up] = block.own;
    }
    if (block.IsIn(Down, Main::tileSolid) || WorldGen::IsRope(block.x, block.y + 1)) {
        block.value[Down] = block.own;
    }
    // A rope that is held from above hangs straight; only one that is loose at the top is tied to
    // solid blocks at its sides.
    if (!hangs || block.Joins(Up)) {
        return;
    }
    for (const Side side : {Left, Right}) {
        if (block.IsIn(side, Main::tileSolid)) {
            block.value[side] = block.own;
        }
    }
}

/// The layers of one kind of desert, each of which blends into the softer ones.
struct DesertLayers {
    int sand;
    int hardened;
    int sandstone;
};

// The rules pair types within one row, so sand of one desert is not matched with the hardened sand
// of another.
constexpr DesertLayers kDeserts[] = {
    {TileID::Sand, TileID::HardenedSand, TileID::Sandstone},
    {TileID::Ebonsand, TileID::CorruptHardenedSand, TileID::CorruptSandstone},
    {TileID::Pearlsand, TileID::HallowHardenedSand, TileID::HallowSandstone},
    {TileID::Crimsand, TileID::CrimsonHardenedSand, TileID::CrimsonSandstone},
};

void MergeSand(Neighbourhood& block) {
    // Sand tests the harder layers, which in turn blend into it in MergeDesertRock. For a type
    // that is no sand the loop does nothing.
    for (const DesertLayers& desert : kDeserts) {
        if (block.own == desert.sand) {
            FrameTest(block, desert.hardened);
            FrameTest(block, desert.sandstone);
        }
    }
}

void MergeDesertRock(Neighbourhood& block) {
    // The harder layer blends and the softer one tests: sandstone blends into hardened sand, while
    // hardened sand tests sandstone and joins it if the picture chosen there turns its way.
    for (const DesertLayers& desert : kDeserts) {
        if (block.own == desert.hardened) {
            block.Blend(desert.sand);
            FrameTest(block, desert.sandstone);
        } else if (block.own == desert.sandstone) {
            block.Blend(desert.hardened);
            block.Blend(desert.sand);
        }
    }
    if (block.own == TileID::Sandstone) {
        FrameTest(block, TileID::DesertFossil);
    }
}

void MergeMud(Neighbourhood& block) {
    // Stone tests mud under the same condition in BlendIntoDirt, so the two agree on the depth at
    // which they blend.
    if (block.y > Main::rockLayer) {
        block.Blend(TileID::Stone);
    }
    block.Join(TileID::Sets::GrassSpecial);
    FrameTest(block, TileID::Sets::JungleSpecial);
    if (block.y < Main::rockLayer) {
        FrameTest(block, TileID::Sets::Dirt);
    } else {
        block.Replace(TileID::Sets::Dirt, block.own, kSideCount);
    }
}

void JoinGroundBelow(Neighbourhood& block, int ground) {
    if (block.value[Down] == ground) {
        block.value[Down] = block.own;
    }
}

void MergeCobweb(Neighbourhood& block) {
    for (int side = 0; side < kNeighbourCount; ++side) {
        if (block.value[side] >= 0 && !block.IsIn(side, Main::tileNoAttach)) {
            block.value[side] = block.own;
        }
    }
}

/// The rules of the materials that do not blend into dirt.
void MergeByMaterial(Neighbourhood& block) {
    // Reached only by types outside tileMergeDirt. Many cases have a partner, so a change to one
    // calls for a look at the other: leaves test living wood, and living wood blends into leaves.
    switch (block.own) {
    case TileID::Hive:
    case TileID::LihzahrdBrick:
        return block.Blend(TileID::Sets::Mud);
    case TileID::SnowCloud:
        block.Blend(TileID::Cloud);
        return block.Join(TileID::RainCloud);
    case TileID::Cloud:
        return FrameTest(block, TileID::Sets::MergesWithClouds);
    case TileID::RainCloud:
        block.Blend(TileID::Cloud);
        return block.Join(TileID::SnowCloud);
    case TileID::Chlorophyte:
        // Must come before the blend, so that jungle grass is taken for mud there.
        block.Replace(TileID::JungleGrass, TileID::Mud, kSideCount);
        return block.Blend(TileID::Sets::Mud);
    case TileID::Ash:
        block.Blend(TileID::Stone);
        block.Join(TileID::AshGrass);
        return FrameTest(block, TileID::Sets::HellSpecial);
    case TileID::Hellstone:
    case TileID::ObsidianBrick:
    case TileID::HellstoneBrick:
        return block.Blend(TileID::Sets::Ash);
    case TileID::Mud:
        return MergeMud(block);
    case TileID::JungleGrass:
        return block.Replace(TileID::Chlorophyte, TileID::Mud, kSideCount);
    case TileID::Dirt:
        block.Join(Main::tileMoss);
        return block.Join(TileID::Sets::tileMossBrick);
    case TileID::CorruptThorns:
        return JoinGroundBelow(block, TileID::CorruptGrass);
    case TileID::Cobweb:
        return MergeCobweb(block);
    case TileID::JungleThorns:
    case TileID::DezazudiThorns:
        return JoinGroundBelow(block, TileID::JungleGrass);
    case TileID::CrimsonThorns:
        return JoinGroundBelow(block, TileID::CrimsonGrass);
    case TileID::SnowBlock:
        return FrameTest(block, TileID::Sets::IcesSlush);
    case TileID::IceBlock:
    case TileID::CorruptIce:
    case TileID::HallowedIce:
    case TileID::FleshIce:
    case TileID::Slush:
        return block.Blend(TileID::SnowBlock);
    case TileID::BreakableIce:
        return block.Blend(TileID::Sets::IcesSnow);
    case TileID::LivingWood:
        block.Blend(TileID::LeafBlock);
        return block.Join(TileID::Sets::Dirt);
    case TileID::LeafBlock:
        return FrameTest(block, TileID::LivingWood);
    case TileID::LivingMahogany:
        block.Blend(TileID::LivingMahoganyLeaves);
        return block.Join(TileID::Sets::Mud);
    case TileID::LivingMahoganyLeaves:
        return FrameTest(block, TileID::LivingMahogany);
    case TileID::Sandstone:
    case TileID::HardenedSand:
    case TileID::CorruptHardenedSand:
    case TileID::CrimsonHardenedSand:
    case TileID::CorruptSandstone:
    case TileID::CrimsonSandstone:
    case TileID::HallowHardenedSand:
    case TileID::HallowSandstone:
        return MergeDesertRock(block);
    case TileID::DesertFossil:
        block.Blend(TileID::Sandstone);
        return FrameTest(block, TileID::FossilOre);
    case TileID::FossilOre:
        return block.Blend(TileID::DesertFossil);
    default:
        return;
    }
}

void BlendIntoDirt(Neighbourhood& block) {
    block.Blend(TileID::Sets::Dirt);
    if (block.own != TileID::Stone) {
        return;
    }
    if (block.y > Main::rockLayer) {
        FrameTest(block, TileID::Sets::Mud);
    }
    FrameTest(block, TileID::Sets::Ash);
}

void JoinMoss(Neighbourhood& block) {
    const int own = block.own;
    // Moss is asked first, so a mossy stone joins dirt and does not go on to the rule for stone.
    if (Main::tileMoss[own] || TileID::Sets::tileMossBrick[own]) {
        block.Join(TileID::Sets::Dirt);
    } else if (own == TileID::Stone || Main::tileStone[own]) {
        block.Join(Main::tileMoss);
    } else if (own == TileID::GrayBrick) {
        block.Join(TileID::Sets::tileMossBrick);
    }
}

void JoinOres(Neighbourhood& block) {
    const int own = block.own;
    // Each relation is written for both of its ends, so that grass and ore, or mud and ore, agree
    // whichever is being framed. The two tests are separate, and one block may pass both.
    if (TileID::Sets::Conversion::Grass[own]) {
        block.Join(TileID::Sets::Ore);
    } else if (TileID::Sets::Ore[own]) {
        block.Join(TileID::Sets::Conversion::Grass);
    }
    if (TileID::Sets::Mud[own]) {
        block.Join(TileID::Sets::OreMergesWithMud);
    } else if (TileID::Sets::OreMergesWithMud[own]) {
        block.Join(TileID::Sets::Mud);
    }
}

} // namespace

Neighbourhood ReadNeighbourhood(int x, int y, int own) {
    Neighbourhood block{.x = x, .y = y, .centre = Main::tile(x, y), .own = own};
    // Collects the header bits of all nine cells, so that one test tells whether there is a slope
    // or a half block among them.
    int headerBits = block.centre.sTileHeader();
    for (int side = 0; side < kNeighbourCount; ++side) {
        const Tile cell = Main::tile(x + kSideOffsets[side].X, y + kSideOffsets[side].Y);
        block.cell[side] = cell;
        headerBits |= cell.sTileHeader();
        block.value[side] = !cell.active() ? kNone : Main::tileStone[cell.type()] ? TileID::Stone : cell.type();
    }
    const bool hasShapes = (headerBits & (Tile::kHalfBrickBit | Tile::kSlopeMask)) != 0;
    if (!hasShapes && block.IsBuried()) {
        return block;
    }
    if (hasShapes) {
        // Cut sides go before the joins, as those match types and would otherwise turn a cut
        // neighbour into a joined one.
        ForgetCutSides(block);
    }
    block.Replace(TileID::Sets::Dirt, TileID::Dirt);
    JoinMasonry(block);
    JoinStalactites(block);
    if (own == TileID::WoodenBeam) {
        JoinBeam(block);
    }
    if (hasShapes) {
        // Comes after the other joins because it also undoes some of them.
        JoinAcrossShapes(block);
    }
    return block;
}

void ApplyMergeRules(Neighbourhood& block) {
    const int own = block.own;
    const auto isOwnOrNone = [own](int type) { return type == own || type == kNone; };
    // If each neighbour is the same type or a gap, the rules have no other material to work on.
    // Ropes are let through because MergeRope also asks IsRope about the cells themselves.
    if (!Main::tileRope[own] && std::ranges::all_of(block.value, isOwnOrNone)) {
        return;
    }
    if (!Main::tileRope[own] && TileID::Sets::BlockMergesWithMergeAllBlock[own]) {
        block.Join(Main::tileBlendAll);
    }
    if (Main::tileBlendAll[own]) {
        block.Join(TileID::Sets::BlockMergesWithMergeAllBlock);
    }
    if (TileID::Sets::ForcedDirtMerging[own]) {
        block.Join(TileID::Sets::Dirt);
    }

    if (TileID::Sets::Dirt[own]) {
        MergeDirt(block);
    } else if (Main::tileRope[own]) {
        MergeRope(block);
    } else {
        MergeSand(block);
    }

    if (Main::tileMergeDirt[own]) {
        BlendIntoDirt(block);
    } else {
        MergeByMaterial(block);
    }
    JoinMoss(block);
    JoinOres(block);
}

void StopMergingByInvisibility(Neighbourhood& block) {
    const bool invisible = block.centre.invisibleBlock();
    for (int side = 0; side < kNeighbourCount; ++side) {
        // A join between two coated blocks stays, as does one between two bare ones; only a mix is
        // cut. The viewer's sight is asked last, once a mix has been found.
        if (block.value[side] >= 0 && block.cell[side].invisibleBlock() != invisible &&
            !Main::ShouldShowInvisibleWalls()) {
            block.value[side] = kNone;
        }
    }
}

} // namespace sod::Framing
