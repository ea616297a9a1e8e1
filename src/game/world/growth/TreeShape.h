// The cells that trees are made of, told apart by their frames.
#pragma once

#include "content/ids/TileID.h"
#include "game/world/tiles/Tile.h"

namespace sod::TreeShape {

/// The distance between two pictures on a tree's sheet.
inline constexpr int kPitch = 22;

/// One kind of cell: a column of three variants on the sheet.
struct Piece {
    int frameX = 0;
    int frameY = 0;

    void Show(Tile tile, int variant) const { tile.SetFrameXY(frameX, frameY + variant * kPitch); }
    bool IsShownBy(Tile tile) const {
        return tile.frameX() == frameX && tile.frameY() >= frameY && tile.frameY() <= frameY + 2 * kPitch;
    }
};

/// The forms that a cell takes by the sides on which the tree goes on.
struct Forks {
    Piece neither;
    Piece left;
    Piece right;
    Piece both;

    constexpr Piece For(bool hasLeft, bool hasRight) const {
        return hasLeft ? (hasRight ? both : left) : (hasRight ? right : neither);
    }
};

inline constexpr Piece kPlainTrunk{0, 0};
inline constexpr Array<Piece, 4> kKnottedTrunks{{{0, 66}, {22, 0}, {44, 66}, {22, 66}}};
inline constexpr Forks kTrunk{kPlainTrunk, {88, 0}, {66, 66}, {110, 66}};
inline constexpr Forks kFoot{kPlainTrunk, {66, 132}, {0, 132}, {88, 132}};
/// What the highest cell becomes when the top is cut off.
inline constexpr Forks kCutTrunk{{110, 0}, {132, 0}, {132, 66}, {132, 132}};
inline constexpr Forks kCutFoot{{110, 0}, {154, 0}, {154, 66}, {154, 132}};
inline constexpr Piece kBareLeftBranch{66, 0};
inline constexpr Piece kLeafyLeftBranch{44, 198};
inline constexpr Piece kBareRightBranch{88, 66};
inline constexpr Piece kLeafyRightBranch{66, 198};
inline constexpr Piece kLeftRoot{44, 132};
inline constexpr Piece kRightRoot{22, 132};
inline constexpr Piece kLeafyTop{22, 198};
inline constexpr Piece kBareTop{0, 198};

// A palm's cells differ by the column alone; the frame's row holds how far the trunk bends.
inline constexpr int kPalmBaseX = 66;
inline constexpr int kPalmCrownX = 88;
inline constexpr int kPalmCutTopX = 154;
inline constexpr int kPalmStumpX = 220;

inline bool IsBranchOrTop(Tile tile) {
    return kBareLeftBranch.IsShownBy(tile) || kBareRightBranch.IsShownBy(tile) || tile.frameY() >= kBareTop.frameY;
}

inline bool IsPalmFoot(Tile tile) {
    return tile.frameX() == kPalmBaseX || tile.frameX() == kPalmStumpX;
}

inline bool IsPalmGround(Tile tile) {
    return tile.active() &&
           Array{TileID::Sand, TileID::Ebonsand, TileID::Pearlsand, TileID::Crimsand}.Contains(tile.type());
}

} // namespace sod::TreeShape
