/*
 * Works out which crown a tree shows, and which tree a cell belongs to, from the ground the tree
 * stands on. The four foliage methods share one signature: each walks down from the leaves with
 * FindGround, then turns the ground or the tree's own tile type into a sheet number, a frame size
 * and, for hallowed trees, a shifted frame. Common trees also depend on world state that is only
 * read here: the area styles, the forest borders, the hallow's backdrop and the surface depth.
 * GetTreeBottom goes the other way about, starting from any cell of a tree and finding its trunk
 * column before descending.
 */
#include "game/world/growth/TreeFoliage.h"

#include "content/ids/TileSets.h"
#include "game/state/Backgrounds.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/TreeShape.h"
#include "game/world/growth/TreeTopsInfo.h"
#include "game/world/growth/Trees.h"

namespace sod::WorldGen {
namespace {

/// The sheets of tree tops.
enum CrownStyle {
    Forest = 0,
    Corrupt = 1,
    Jungle = 2,
    Hallow = 3,
    Snow = 4,
    Crimson = 5,
    // Forest styles 1 to 5 follow Crimson directly, at 6 to 10; ForestCrown relies on that run
    // being unbroken.
    LastForest = 10,
    WideJungle = 11,
    Fir = 12,
    CaveJungle = 13,
    Mushroom = 14,
    SnowFar = 16,
    SnowNear = 17,
    RareFir = 18,
    WideHallow = 19,
    ManyColouredHallow = 20,
    // Gem crowns count up from here in the order of their tile types, so the run has to end before
    // Sakura.
    FirstGem = 22,
    Sakura = 29,
    Willow = 30,
    Ash = 31,
};

constexpr int kVariants = 3;

/// Looks down a column for the ground that `isGround` accepts, leaving the last row examined in `floorY`.
template <class Test>
bool FindGround(int x, int top, int& floorY, Test isGround, bool needsLoaded = true) {
    constexpr int kTallestTree = 100;
    // Only the type is tested, not whether the cell is active. At most 100 rows are examined, from
    // top to top + 99, and floorY is left on the last of them even when the search fails.
    for (int y = top; y < top + kTallestTree; ++y) {
        floorY = y;
        if (needsLoaded && !Main::tile(x, y).IsLoaded()) {
            return false;
        }
        if (isGround(Main::tile(x, y).type())) {
            return true;
        }
    }
    return false;
}

int ForestCrown(int x) {
    int area = StyleArea::Forest1;
    // treeX holds the right-hand border of each forest area but the last, which takes every column
    // beyond the third border.
    while (area < StyleArea::Forest4 && x > Main::treeX[area]) {
        ++area;
    }
    // Files and servers can name styles that there are not.
    const int crown = Crimson + TreeTops.GetTreeStyle(area);
    // Style 1 becomes crown 6 and style 5 becomes 10. Style 0 gives 5 and style 6 gives 11, both
    // outside the forest run, so they fall back to the plain forest sheet.
    return crown > Crimson && crown <= LastForest ? crown : Forest;
}

int SnowCrown(int x) {
    const int style = TreeTops.GetTreeStyle(StyleArea::Snow);
    if (style == 0) {
        return x % 10 == 0 ? RareFir : Fir;
    }
    if (!Array{2, 3, 4, 5, 7, 36, 42}.Contains(style)) {
        return Snow;
    }
    const int middle = Main::maxTilesX / 2;
    // Odd styles put the near sheet on the left half of the world and even ones on the right. In a
    // world 4200 wide, column 1000 gets SnowNear under style 3 but SnowFar under style 4.
    return (style % 2 == 1 ? x <= middle : x >= middle) ? SnowNear : SnowFar;
}

int JungleCrown(int floorY) {
    if (floorY > Main::worldSurface) {
        return CaveJungle;
    }
    return TreeTops.GetTreeStyle(StyleArea::Jungle) == 1 ? WideJungle : Jungle;
}

/// For leaves in column `i` of a tree that stands in column `x`.
int CrownOnGround(int i, int x, int floorY, int groundType) {
    switch (groundType) {
    case TileID::CorruptGrass:
    case TileID::CorruptJungleGrass:
        return Corrupt;
    case TileID::CrimsonGrass:
    case TileID::CrimsonJungleGrass:
        return Crimson;
    case TileID::MushroomGrass:
        return Mushroom;
    case TileID::JungleGrass:
        return JungleCrown(floorY);
    case TileID::HallowedGrass:
    case TileID::GolfGrassHallowed:
        return GetHollowTreeFoliageStyle();
    case TileID::SnowBlock:
        // Snow goes by the column of the leaves, because SnowCrown picks single columns, while
        // forests go by the trunk's column so that branches match their trunk at an area border.
        return SnowCrown(i);
    default:
        return ForestCrown(x);
    }
}

} // namespace

int GetHollowTreeFoliageStyle() {
    return hallowBG == 2 || hallowBG == 3 ? ManyColouredHallow : hallowBG == 4 ? WideHallow : Hallow;
}

bool HallowHasManyColours() {
    return GetHollowTreeFoliageStyle() == ManyColouredHallow;
}

int HallowTreeFrameOffset(int x) {
    // Each colour takes three frames. Column 10 gives 10 % 6 = 4, so offset 12, with six colours,
    // and 10 % 3 = 1, so offset 3, with three. The remainder of a negative column is negative, and
    // Max turns it into 0.
    return Max(x % (HallowHasManyColours() ? 6 : 3), 0) * kVariants;
}

bool GetCommonTreeFoliageData(int i, int j, int xoffset, int& treeFrame, int& treeStyle, int& floorY,
                              int& topTextureFrameWidth, int& topTextureFrameHeight) {
    topTextureFrameWidth = topTextureFrameHeight = 80;
    const int x = i + xoffset;
    // Ash grass passes the general ground test but has its own crown method, so it is excluded
    // here and the search goes on below it.
    if (!FindGround(x, j, floorY, [](int type) { return type != TileID::AshGrass && IsTileTypeFitForTree(type); })) {
        return false;
    }
    const int ground = Main::tile(x, floorY).type();
    treeStyle = CrownOnGround(i, x, floorY, ground);
    if (ground == TileID::JungleGrass) {
        topTextureFrameWidth = treeStyle == Jungle ? 114 : 116;
        topTextureFrameHeight = 96;
    } else if (GetTreeType(ground) == TreeTypes::Hallowed) {
        // Added to the variant that the caller has already put in treeFrame, so variant 1 with
        // offset 12 shows frame 13.
        treeFrame += HallowTreeFrameOffset(i);
        topTextureFrameWidth = treeStyle == WideHallow ? 120 : 80;
        topTextureFrameHeight = 140;
    }
    return true;
}

bool GetGemTreeFoliageData(int i, int j, int xoffset, int&, int& treeStyle, int& floorY, int& topTextureFrameWidth,
                           int& topTextureFrameHeight) {
    topTextureFrameWidth = 116;
    topTextureFrameHeight = 96;
    const int type = Main::tile(i, j).type();
    GrowTreeSettings profile;
    // The order matters: the lookup fills in the profile whose ground test FindGround then uses.
    // The last test turns away the ornamental and ash trees, which have profiles too but no gem
    // sheet.
    if (!GrowTreeSettings::Profiles::TryGetFromTreeId(type, profile) ||
        !FindGround(i + xoffset, j, floorY, profile.GroundTest) || type > TileID::TreeAmber) {
        return false;
    }
    treeStyle = FirstGem + type - TileID::TreeTopaz;
    return true;
}

bool GetVanityTreeFoliageData(int i, int j, int xoffset, int&, int& treeStyle, int& floorY, int& topTextureFrameWidth,
                              int& topTextureFrameHeight) {
    topTextureFrameWidth = 118;
    topTextureFrameHeight = 96;
    const int type = Main::tile(i, j).type();
    if (!FindGround(i + xoffset, j, floorY, VanityTreeGroundTest) ||
        (type != TileID::VanityTreeSakura && type != TileID::VanityTreeYellowWillow)) {
        return false;
    }
    treeStyle = type == TileID::VanityTreeSakura ? Sakura : Willow;
    return true;
}

bool GetAshTreeFoliageData(int i, int j, int xoffset, int&, int& treeStyle, int& floorY, int& topTextureFrameWidth,
                           int& topTextureFrameHeight) {
    topTextureFrameWidth = 116;
    topTextureFrameHeight = 96;
    // Unlike the other crowns, this search passes over cells that are not loaded instead of giving
    // up at them.
    if (!FindGround(i + xoffset, j, floorY, AshTreeGroundTest, false)) {
        return false;
    }
    treeStyle = Ash;
    return true;
}

int GetTreeFrame(Tile t) {
    return t.frameY() == 220 ? 1 : t.frameY() == 242 ? 2 : 0;
}

TreeTypes GetTreeType(int tileType) {
    switch (tileType) {
    case TileID::Grass:
    case TileID::GolfGrass:
        return TreeTypes::Forest;
    case TileID::CorruptGrass:
        return TreeTypes::Corrupt;
    case TileID::MushroomGrass:
        return TreeTypes::Mushroom;
    case TileID::CrimsonGrass:
        return TreeTypes::Crimson;
    case TileID::JungleGrass:
        return TreeTypes::Jungle;
    case TileID::SnowBlock:
        return TreeTypes::Snow;
    case TileID::HallowedGrass:
    case TileID::GolfGrassHallowed:
        return TreeTypes::Hallowed;
    case TileID::Sand:
        return TreeTypes::Palm;
    case TileID::Crimsand:
        return TreeTypes::PalmCrimson;
    case TileID::Ebonsand:
        return TreeTypes::PalmCorrupt;
    case TileID::Pearlsand:
        return TreeTypes::PalmHallowed;
    case TileID::AshGrass:
        return TreeTypes::Ash;
    default:
        // Corrupt and crimson jungle grass end up here although CrownOnGround has crowns for them;
        // ShakeTree ignores trees of this kind.
        return TreeTypes::None;
    }
}

void GetTreeBottom(int i, int j, int& x, int& y) {
    using namespace TreeShape;
    const Tile start = Main::tile(i, j);
    const bool isPalm = start.type() == TileID::PalmTree;
    const auto isAny = [&](std::initializer_list<Piece> pieces) {
        // Palm frames are laid out differently, so a palm cell is never read as a branch or root
        // and its own column is used.
        return !isPalm && std::ranges::any_of(pieces, [&](Piece piece) { return piece.IsShownBy(start); });
    };
    // A left branch or root hangs beside the trunk, which is one column to its right, and a right
    // one mirrors that.
    x = i + (isAny({kBareLeftBranch, kLeafyLeftBranch, kLeftRoot})      ? 1
             : isAny({kBareRightBranch, kLeafyRightBranch, kRightRoot}) ? -1
                                                                        : 0);
    // Inactive cells do not stop the descent; only an active cell that is not trunk does. If there
    // is none, y ends at maxTilesY - 50.
    for (y = j; y < Main::maxTilesY - 50; ++y) {
        const Tile tile = Main::tile(x, y);
        const bool isTrunk = isPalm ? tile.type() == TileID::PalmTree
                                    : TileID::Sets::IsATreeTrunk[tile.type()] || tile.type() == TileID::MushroomTrees;
        if (tile.active() && !isTrunk) {
            return;
        }
    }
}

bool IsThisAMushroomTree(int i, int j) {
    Point foot;
    GetTreeBottom(i, j, foot.X, foot.Y);
    return GetTreeType(Main::tile(foot.X, foot.Y).type()) == TreeTypes::Mushroom;
}

bool IsTileALeafyTreeTop(int i, int j) {
    const Tile tile = Main::tile(i, j);
    return tile.active() && TileID::Sets::GetsCheckedForLeaves[tile.type()] &&
           ((tile.type() == TileID::PalmTree && tile.frameX() >= TreeShape::kPalmCrownX) ||
            TreeShape::kLeafyTop.IsShownBy(tile));
}

} // namespace sod::WorldGen
