// What the steps of framing a block hand to one another.
#pragma once

#include "content/ids/TileID.h"
#include "game/state/TileSize.h"
#include "game/world/tiles/Tile.h"

namespace sod::Framing {

using TileSet = Array<bool, TileID::Room>;

/// The four sides come first, each beside its opposite.
enum Side { Up, Down, Left, Right, UpLeft, UpRight, DownLeft, DownRight };
inline constexpr int kSideCount = 4;
inline constexpr int kNeighbourCount = 8;
inline constexpr Point kSideOffsets[] = {{0, -1}, {0, 1}, {-1, 0}, {1, 0}, {-1, -1}, {1, -1}, {-1, 1}, {1, 1}};

// What a neighbour counts as, when it is not a tile type.
inline constexpr int kNone = -1;
inline constexpr int kBlend = -2; ///< Its edge is drawn into the block.

/// A block and its eight neighbours, each reduced to the type it counts as. Those of the block's own type join it.
struct Neighbourhood {
    int x = 0;
    int y = 0;
    Tile centre;
    /// The type that the block frames as.
    int own = 0;
    /// How many blocks are waiting for this one's frame in order to choose their own.
    int waitingBlocks = 0;
    Tile cell[kNeighbourCount];
    int value[kNeighbourCount] = {};

    bool Joins(int side) const { return value[side] == own; }
    /// Most blocks are surrounded by their own kind, and no rule of material has anything to say about those.
    bool IsBuried() const {
        return std::ranges::all_of(value, [this](int type) { return type == own; });
    }
    bool IsIn(int side, const TileSet& set) const { return value[side] >= 0 && set[value[side]]; }

    /// Neighbours of one type, or of any type in a set, count as `to` from now on.
    void Replace(int from, int to, int count = kNeighbourCount) {
        for (int side = 0; side < count; ++side) {
            if (value[side] == from) {
                value[side] = to;
            }
        }
    }
    void Replace(const TileSet& from, int to, int count = kNeighbourCount) {
        for (int side = 0; side < count; ++side) {
            if (IsIn(side, from)) {
                value[side] = to;
            }
        }
    }
    void Join(int type) { Replace(type, own); }
    void Join(const TileSet& types) { Replace(types, own); }
    void Blend(int type) { Replace(type, kBlend); }
    void Blend(const TileSet& types) { Replace(types, kBlend); }
};

/// The three variants of one picture, which lie evenly spaced on the sheet.
struct FrameStrip {
    int x = 0;
    int y = 0;
    int stepX = 0;
    int stepY = 0;

    constexpr Point Variant(int variant) const { return {x + stepX * variant, y + stepY * variant}; }
};

constexpr FrameStrip Row(int x, int y, int step = kFramePitch) {
    return {x, y, step, 0};
}

constexpr FrameStrip Column(int x, int y, int step = kFramePitch) {
    return {x, y, 0, step};
}

/// A picture without variants.
constexpr FrameStrip Single(int x, int y) {
    return {x, y, 0, 0};
}

/// Numbers an arrangement of four neighbours written like "J.BJ": 'J' joins, '.' is absent, and any other letter is the
/// third kind that the table knows.
constexpr int Pattern(std::string_view letters) {
    int pattern = 0;
    for (const char letter : letters) {
        pattern = pattern * 3 + (letter == '.' ? 0 : letter == 'J' ? 1 : 2);
    }
    return pattern;
}

inline constexpr int kPatternCount = 81;

/// The pattern of four of the neighbours, those that count as `third` being the third kind.
inline int PatternOf(const Neighbourhood& block, std::initializer_list<Side> sides, int third) {
    int pattern = 0;
    for (const Side side : sides) {
        pattern = pattern * 3 + (block.Joins(side) ? 1 : block.value[side] == third ? 2 : 0);
    }
    return pattern;
}

/// The variant, 0 to 3, of a large-pattern block or wall whose pattern repeats every three by four cells.
inline int WidePatternVariant(int x, int y) {
    static constexpr int kVariants[4][3] = {{1, 3, 1}, {0, 2, 0}, {1, 1, 3}, {0, 0, 2}};
    return kVariants[y % 4][x % 3];
}

/// The variant of one whose pattern repeats every two by two cells.
inline int SquarePatternVariant(int x, int y) {
    return x % 2 + y % 2 * 2;
}

/// Reads the neighbours of the block at (x, y) and applies the rules of shape: slopes, half blocks and masonry.
Neighbourhood ReadNeighbourhood(int x, int y, int own);
/// Applies the rules of material: what blends into what. It may reframe neighbours to learn how they face the block.
void ApplyMergeRules(Neighbourhood& block);
/// Parts invisible from visible blocks, unless invisible ones are being shown.
void StopMergingByInvisibility(Neighbourhood& block);
/// Frames a neighbour on behalf of a block that needs its merge flags.
void FrameForMergeTest(int x, int y, int waitingBlocks);

/// The block's picture. Raises the merge flags of the sides on which it shows a blended edge.
FrameStrip ChooseBlockFrame(Neighbourhood& block);
/// The picture for the neighbours that join, whatever the others are.
FrameStrip PlainFrame(const Neighbourhood& block);
/// The picture of a grass or moss on its soil, if its sheet has one for this arrangement.
std::optional<FrameStrip> GrassFrame(const Neighbourhood& block, int soil);

/// Checks a tile whose frame holds its style: an object, a plant or a decoration. What lost its support breaks.
void CheckFrameImportantTile(int i, int j, Tile tile, int type);
/// Frames or breaks a one-cell decoration that clings to a neighbour; false when the type is not one.
bool FrameDecoration(int i, int j, Tile tile, int type);
void FramePlatform(int i, int j, Tile tile);

} // namespace sod::Framing
