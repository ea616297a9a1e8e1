/*
 * Chooses the picture on a block's sheet from the way its neighbours meet it, and reads a picture
 * back into the sides it shows. ChooseBlockFrame drives the choice: it rewrites the Neighbourhood
 * in steps, for grass, merging types and blending, looks at slopes, and ends in PlainFrame when
 * nothing more special fits. Later steps see the earlier rewrites, so their order is part of the
 * result. The frame tables serve both directions, as kSidesOfFrame is derived from them at compile
 * time.
 */
#include "game/world/framing/Neighbourhood.h"

#include "content/ids/TileSets.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenScratch.h"
#include "game/world/framing/Framing.h"
#include "game/world/tiles/Soil.h"

namespace sod::Framing {
namespace {

constexpr int kUp = kAbove;
constexpr int kLeft = kLeftOf;
constexpr int kRight = kRightOf;
constexpr int kDown = kBelow;
// With up 1, left 2, right 4 and down 8 this is 15. It is also the length of kPlainFrames, whose
// masks 0 to 14 leave out the block that joins on all sides.
constexpr int kAllSides = kUp | kLeft | kRight | kDown;

/// By the mask of the sides that join.
constexpr Array<FrameStrip, kAllSides> kPlainFrames = {
    Row(162, 54),    // alone
    Row(108, 54),    // up
    Column(216, 0),  // left
    Row(18, 72, 36), // up, left
    Column(162, 0),  // right
    Row(0, 72, 36),  // up, right
    Row(108, 72),    // left, right
    Row(18, 36),     // all but down
    Row(108, 0),     // down
    Column(90, 0),   // up, down
    Row(18, 54, 36), // left, down
    Column(72, 0),   // all but right
    Row(0, 54, 36),  // right, down
    Column(0, 0),    // all but left
    Row(18, 0),      // all but up
};

// A '.' in the pattern stands for a side that neither joins nor blends.
struct BlendedFrame {
    /// Up, left, right and down: 'J' joins and 'B' blends.
    std::string_view sides;
    FrameStrip frame;
    // The sides marked 'B' once more, as a mask for the merge flags of WorldGen. The two must
    // agree: "JJBB" goes with kDown | kRight.
    int blendedEdges = 0;
};

/// The arrangements for which a sheet has a picture with blended edges. The others frame as if those sides were empty.
constexpr BlendedFrame kBlendedFrames[] = {
    {"JJJB", Row(144, 90), kDown},
    {"JJ.B", Column(90, 90), kDown},
    {"JJBJ", Column(144, 126), kRight},
    {"JJB.", Row(54, 216), kRight},
    {"JJBB", Column(54, 108, 36), kDown | kRight},
    {"J.JB", Column(72, 90), kDown},
    {"J..B", Column(126, 90), kDown},
    {"J.BJ", Row(234, 36), kRight},
    {"JBJJ", Column(162, 126), kLeft},
    {"JBJ.", Row(0, 216), kLeft},
    {"JBJB", Column(36, 108, 36), kDown | kLeft},
    {"JB.J", Row(234, 54), kLeft},
    {"JBBJ", Column(180, 126), kLeft | kRight},
    {"JBBB", Column(198, 144), kDown | kLeft | kRight},
    {".JJB", Row(234, 0), kDown},
    {".JBJ", Row(54, 198), kRight},
    {".JB.", Row(54, 252), kRight},
    {"...B", Column(108, 90), kDown},
    {"..B.", Row(54, 234), kRight},
    {".BJJ", Row(0, 198), kLeft},
    {".BJ.", Row(0, 252), kLeft},
    {".B..", Row(0, 234), kLeft},
    {".BB.", Row(162, 198), kLeft | kRight},
    {"BJJJ", Row(144, 108), kUp},
    {"BJJ.", Row(234, 18), kUp},
    {"BJJB", Row(144, 180), kDown | kUp},
    {"BJ.J", Column(90, 144), kUp},
    {"BJBJ", Column(54, 90, 36), kRight | kUp},
    {"BJBB", Column(216, 144), kDown | kRight | kUp},
    {"B.JJ", Column(72, 144), kUp},
    {"B..J", Column(126, 144), kUp},
    {"B...", Column(108, 144), kUp},
    {"B..B", Column(108, 216), kDown | kUp},
    {"BBJJ", Column(36, 90, 36), kLeft | kUp},
    {"BBJB", Column(216, 90), kDown | kLeft | kUp},
    {"BBBJ", Column(198, 90), kLeft | kRight | kUp},
    {"BBBB", Row(108, 198), kDown | kLeft | kRight | kUp},
};

// Turns the list into a lookup by pattern number. The loop takes entries by reference because the
// stored pointers must lead into kBlendedFrames and not to a copy that ends with the loop.
constexpr auto kBlendedFrameByPattern = [] {
    Array<const BlendedFrame*, kPatternCount> byPattern;
    for (const BlendedFrame& entry : kBlendedFrames) {
        byPattern[Pattern(entry.sides)] = &entry;
    }
    return byPattern;
}();

/// Those of a block that joins on all sides, and blends at one corner.
struct CornerFrame {
    Side corner;
    FrameStrip frame;
};
// The first match wins, so a block that blends at both DownRight and UpLeft shows the DownRight
// picture.
constexpr CornerFrame kCornerFrames[] = {{DownRight, Column(0, 90, 36)},
                                         {DownLeft, Column(18, 90, 36)},
                                         {UpRight, Column(0, 108, 36)},
                                         {UpLeft, Column(18, 108, 36)}};

/// The pictures of a block that joins on all sides; the first lacks no corner.
constexpr FrameStrip kInnerFrames[] = {Row(18, 18), Row(108, 18), Row(108, 36), Column(198, 0), Column(180, 0)};

constexpr int kSheetColumns = 18;
constexpr int kSheetRows = 15;

/// By the column and the row of the sheet: the sides that join, and above them those that end.
constexpr auto kSidesOfFrame = [] {
    // Zeroed first, so a sheet cell that no strip covers reports no side as joined or open.
    Array<Array<std::uint8_t, kSheetRows>, kSheetColumns> sides{};
    const auto note = [&](const FrameStrip& strip, int joined, int open) {
        // The low four bits hold the joined sides and the high four the open ones. Joined up and
        // left is 3, open right and down is 12, and together they give 3 + 12 * 16 = 195.
        const int mask = joined | open << 4;
        for (int variant = 0; variant < 3; ++variant) {
            const Point frame = strip.Variant(variant);
            sides[frame.X / kFramePitch][frame.Y / kFramePitch] = static_cast<std::uint8_t>(mask);
        }
    };
    for (int mask = 0; mask < kAllSides; ++mask) {
        note(kPlainFrames[mask], mask, kAllSides & ~mask);
    }
    for (const FrameStrip& strip : kInnerFrames) {
        note(strip, kAllSides, 0);
    }
    for (const CornerFrame& entry : kCornerFrames) {
        note(entry.frame, kAllSides, 0);
    }
    for (const BlendedFrame& entry : kBlendedFrames) {
        // The position in the string gives the bit, so its order must match kUp, kLeft, kRight and
        // kDown.
        const auto sidesThatAre = [&entry](char kind) {
            int mask = 0;
            for (int side = 0; side < 4; ++side) {
                mask |= entry.sides[static_cast<std::size_t>(side)] == kind ? 1 << side : 0;
            }
            return mask;
        };
        // Blending sides go into neither half: ".JB." gives joined 2 and open 9, stored as 146.
        note(entry.frame, sidesThatAre('J'), sidesThatAre('.'));
    }
    return sides;
}();

bool IsGrassLike(int type) {
    return WorldGen::BareGround(type) != type || TileID::Sets::NeedsGrassFraming[type];
}

// The soil listed for a type flagged for grass framing takes precedence over its bare ground.
int SoilOf(int grass) {
    return TileID::Sets::NeedsGrassFraming[grass] ? TileID::Sets::NeedsGrassFramingDirt[grass]
                                                  : WorldGen::BareGround(grass);
}

void ForgetNonSolid(Neighbourhood& block) {
    for (int side = 0; side < kNeighbourCount; ++side) {
        // Values below zero are skipped before the lookup in tileSolid, and neighbours that
        // already join are kept even when they are not solid.
        if (block.value[side] >= 0 && !block.Joins(side) && !block.IsIn(side, Main::tileSolid)) {
            block.value[side] = kNone;
        }
    }
}

/// Without a picture of its own for the arrangement, the grass goes on to blend into its soil.
std::optional<FrameStrip> FrameOnSoil(Neighbourhood& block) {
    ForgetNonSolid(block);
    const int soil = SoilOf(block.own);
    // Grass and corrupt grass each count the other as their own soil, so a border between them is
    // framed like a border with the ground.
    if (block.own == TileID::Grass || block.own == TileID::GolfGrass) {
        block.Replace(TileID::CorruptGrass, soil);
    } else if (block.own == TileID::CorruptGrass) {
        block.Replace(TileID::Grass, soil);
    }
    StopMergingByInvisibility(block);
    const auto frame = GrassFrame(block, soil);
    if (!frame) {
        // Prepares the block for the caller, which goes on with these sides marked as kBlend.
        block.Blend(soil);
    }
    return frame;
}

FrameStrip BlendFrame(Neighbourhood& block) {
    StopMergingByInvisibility(block);
    // The sides are listed in the order of the pattern strings; another order would look up the
    // wrong pictures.
    const int pattern = PatternOf(block, {Up, Left, Right, Down}, kBlend);
    if (const BlendedFrame* entry = kBlendedFrameByPattern[pattern]) {
        // The merge flags are shared state and are written only when a blended picture is found.
        // On the other paths they keep the values they had before the call.
        WorldGen::mergeUp = (entry->blendedEdges & kUp) != 0;
        WorldGen::mergeLeft = (entry->blendedEdges & kLeft) != 0;
        WorldGen::mergeRight = (entry->blendedEdges & kRight) != 0;
        WorldGen::mergeDown = (entry->blendedEdges & kDown) != 0;
        return entry->frame;
    }
    // Corners matter only once all four sides join, since the corner pictures show no open edge.
    if (pattern == Pattern("JJJJ")) {
        for (const CornerFrame& entry : kCornerFrames) {
            if (block.value[entry.corner] == kBlend) {
                return entry.frame;
            }
        }
    }
    return PlainFrame(block);
}

// Picks the picture of a sloped block from its two full sides and the corner between them. Column
// and row start from the slope's direction, and each missing join shifts them to another group. A
// slope resting on the left and below that joins both but not DownLeft gets column 1 + 2 = 3 and
// row 0.
FrameStrip SlopeFrame(const Neighbourhood& block) {
    constexpr int kFirstSlopeFrameX = 324;
    const bool restsOnLeft = block.centre.rightSlope();
    const bool restsBelow = block.centre.topSlope();
    const Side corner = restsBelow ? (restsOnLeft ? DownLeft : DownRight) : (restsOnLeft ? UpLeft : UpRight);
    const bool verticalJoins = block.Joins(restsBelow ? Down : Up);
    int column = restsOnLeft ? 1 : 0;
    int row = restsBelow ? 0 : 1;
    // The corner is not consulted unless both sides join. With neither joined, a slope resting on
    // the right and above gets column 0 + 2 = 2 and row 1 + 2 = 3.
    if (!block.Joins(restsOnLeft ? Left : Right)) {
        row += 2;
        column += verticalJoins ? 4 : 2;
    } else if (!verticalJoins) {
        column += 4;
    } else if (!block.Joins(corner)) {
        column += 2;
    }
    return Single(kFirstSlopeFrameX + column * kFramePitch, row * kFramePitch);
}

/// A full block with slopes on three or four sides is part of a diagonal band, and follows the way most of them run.
FrameStrip DiagonalBandFrame(const Neighbourhood& block) {
    const auto slopeIs = [&](Side side, int slope) { return block.cell[side].slope() == slope ? 1 : 0; };
    const auto isWhole = [&](Side corner) { return block.Joins(corner) && block.cell[corner].slope() == 0; };
    // Each side adds at most one to either count. Slopes 1 above, 1 right, 3 below and 2 left give
    // 2 against 2, a tie with a picture of its own.
    const int falling = slopeIs(Up, 1) + slopeIs(Right, 1) + slopeIs(Down, 4) + slopeIs(Left, 4);
    const int rising = slopeIs(Up, 2) + slopeIs(Right, 3) + slopeIs(Down, 3) + slopeIs(Left, 2);
    if (falling == rising) {
        return Single(360, 72);
    }
    if (falling > rising) {
        // The DownRight corner is tested first, so UpLeft matters only when DownRight is whole.
        return !isWhole(DownRight) ? Single(450, 18) : isWhole(UpLeft) ? Single(324, 72) : Single(432, 0);
    }
    return !isWhole(DownLeft) ? Single(432, 18) : isWhole(UpRight) ? Single(342, 72) : Single(450, 0);
}

std::optional<FrameStrip> FrameBetweenSlopes(const Neighbourhood& block) {
    const bool up = block.Joins(Up) && block.cell[Up].topSlope();
    const bool left = block.Joins(Left) && block.cell[Left].leftSlope();
    const bool right = block.Joins(Right) && block.cell[Right].rightSlope();
    const bool down = block.Joins(Down) && block.cell[Down].bottomSlope();
    // The flags add up as 0 or 1 each. Below three, only two adjacent slopes with the other two
    // sides joined have a picture; a single slope or an opposite pair returns nothing.
    if (up + left + right + down > 2) {
        return DiagonalBandFrame(block);
    }
    if (up && left && block.Joins(Down) && block.Joins(Right)) {
        return Single(324, 36);
    }
    if (up && right && block.Joins(Down) && block.Joins(Left)) {
        return Single(342, 36);
    }
    if (down && right && block.Joins(Up) && block.Joins(Left)) {
        return Single(342, 54);
    }
    if (down && left && block.Joins(Up) && block.Joins(Right)) {
        return Single(324, 54);
    }
    return std::nullopt;
}

} // namespace

namespace {

int SidesOfFrame(Tile block) {
    const int column = block.frameX() / kFramePitch;
    const int row = block.frameY() / kFramePitch;
    // Where other sheets blend two sides, those of grass show an open corner.
    if ((column == 2 || column == 3) && row >= 5 && row <= 10 && IsGrassLike(block.type())) {
        // The open half stays empty, so such a frame counts as joined on all sides.
        return kAllSides;
    }
    // Frames beyond the table, such as the slope pictures further right, yield 0: neither joined
    // nor open sides are known for them.
    return column >= 0 && column < kSheetColumns && row >= 0 && row < kSheetRows ? kSidesOfFrame[column][row] : 0;
}

} // namespace

int SeamlessSides(Tile block) {
    return SidesOfFrame(block) & kAllSides;
}

// Grass always reports no open sides, whatever its frame.
int OpenSides(Tile block) {
    return IsGrassLike(block.type()) ? 0 : SidesOfFrame(block) >> 4;
}

Point FrameJoinedOn(int sides, int variant) {
    // Mask 15 would lie past the end of kPlainFrames, so it takes the inner picture with all
    // corners. The sides must stay within 0 to 15.
    return (sides == kAllSides ? kInnerFrames[0] : kPlainFrames[sides]).Variant(variant);
}

FrameStrip PlainFrame(const Neighbourhood& block) {
    const int sides = (block.Joins(Up) ? kUp : 0) | (block.Joins(Left) ? kLeft : 0) |
                      (block.Joins(Right) ? kRight : 0) | (block.Joins(Down) ? kDown : 0);
    if (sides != kAllSides) {
        return kPlainFrames[sides];
    }
    // A picture exists only for two missing corners along one edge, tested top, bottom, right,
    // left. A block lacking all four gets the top one, and a block lacking a single corner looks
    // complete.
    if (!block.Joins(UpLeft) && !block.Joins(UpRight)) {
        return kInnerFrames[1];
    }
    if (!block.Joins(DownLeft) && !block.Joins(DownRight)) {
        return kInnerFrames[2];
    }
    if (!block.Joins(UpRight) && !block.Joins(DownRight)) {
        return kInnerFrames[3];
    }
    if (!block.Joins(UpLeft) && !block.Joins(DownLeft)) {
        return kInnerFrames[4];
    }
    return kInnerFrames[0];
}

// Expects the neighbourhood of one block and changes it while choosing, so it should not be reused
// afterwards as a record of the real neighbours.
FrameStrip ChooseBlockFrame(Neighbourhood& block) {
    const int own = block.own;
    const bool isGrass = IsGrassLike(own);
    if (isGrass) {
        if (const auto frame = FrameOnSoil(block)) {
            return *frame;
        }
    }
    if (!block.IsBuried()) {
        block.Join(Main::tileMerge[own]);
    }

    std::optional<FrameStrip> frame;
    if (Main::tileMergeDirt[own] || TileID::Sets::ChecksForMerge[own]) {
        frame = BlendFrame(block);
    }
    if (TileID::Sets::HasSlopeFrames[own]) {
        if (block.centre.slope() != 0) {
            // On a sloped block the blended result wins over the slope picture.
            return frame ? *frame : SlopeFrame(block);
        }
        if (!block.centre.halfBrick()) {
            // On a full block it is the other way round: a picture between slopes replaces the
            // blended one, though merge flags set by BlendFrame remain.
            if (const auto between = FrameBetweenSlopes(block)) {
                return *between;
            }
        }
    }
    if (frame) {
        return *frame;
    }

    // Soil sides still marked as blending must count as joined for grass, or PlainFrame would draw
    // them as open edges.
    if (isGrass) {
        block.Join(kBlend);
    } else {
        StopMergingByInvisibility(block);
    }
    return PlainFrame(block);
}

} // namespace sod::Framing
