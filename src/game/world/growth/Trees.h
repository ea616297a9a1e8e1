#pragma once

// Growing trees. Each routine takes the sapling's or the ground's cell, and changes nothing when there is no room.
namespace sod::WorldGen {

/// What one kind of ornamental tree grows from, on and to.
struct GrowTreeSettings {
    using IsTileFitForTreeGroundTest = bool (*)(int tileType);
    using IsWallTypeFitForTreeBack = bool (*)(int wallType);
    struct Profiles;

    int TreeTileType = 0;
    int TreeHeightMin = 0;
    int TreeHeightMax = 0;
    /// The free rows needed above the top.
    int TreeTopPaddingNeeded = 0;
    IsTileFitForTreeGroundTest GroundTest = nullptr;
    IsWallTypeFitForTreeBack WallTest = nullptr;
    int SaplingTileType = 0;
};

struct GrowTreeSettings::Profiles {
    static const GrowTreeSettings GemTree_Ruby;
    static const GrowTreeSettings GemTree_Diamond;
    static const GrowTreeSettings GemTree_Topaz;
    static const GrowTreeSettings GemTree_Amethyst;
    static const GrowTreeSettings GemTree_Sappphire;
    static const GrowTreeSettings GemTree_Emerald;
    static const GrowTreeSettings GemTree_Amber;
    static const GrowTreeSettings VanityTree_Sakura;
    static const GrowTreeSettings VanityTree_Willow;
    static const GrowTreeSettings Tree_Ash;

    // Both leave an empty profile when there is no match.
    static bool TryGetFromItemId(int itemType, GrowTreeSettings& profile);
    static bool TryGetFromTreeId(int tileType, GrowTreeSettings& profile);
};

bool GrowTree(int i, int y);
bool GrowTreeWithSettings(int x, int y, const GrowTreeSettings& settings);
/// Grows the common or ornamental tree whose trunk has that type.
bool TryGrowingTreeByType(int treeTileType, int x, int y);
/// Grows whatever the sapling at (x, y) stands for, with a shower of leaves if a player is watching.
bool AttemptToGrowTreeFromSapling(int x, int y, bool underground);
bool GrowPalmTree(int i, int y);
/// A giant forest tree.
bool GrowEpicTree(int i, int y);
/// A tree on the jungle grass of a cave.
void GrowUndergroundTree(int i, int y);
/// A giant glowing mushroom.
bool GrowShroom(int i, int y);

/// Whether a rectangle, ends included, is free. A sapling as `ignoreID` tolerates saplings and small plants; small
/// mushrooms and open doors tolerate only themselves; any other type tolerates everything.
bool EmptyTileCheck(int startX, int endX, int startY, int endY, int ignoreID = -1);
bool IsTileTypeFitForTree(int type);
bool DefaultTreeWallTest(int wallType);
bool GemTreeWallTest(int wallType);
bool GemTreeGroundTest(int tileType);
bool VanityTreeGroundTest(int tileType);
bool AshTreeGroundTest(int tileType);
/// Whether a palm in this column stands in the desert rather than on a beach.
bool IsPalmOasisTree(int x);

} // namespace sod::WorldGen
