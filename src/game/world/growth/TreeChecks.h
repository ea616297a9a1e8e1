#pragma once

namespace sod::WorldGen {

struct CheckTreeSettings {
    /// Takes the type of the tile below, or -1 when there is none.
    using GroundValidTest = bool (*)(int groundTileType);

    GroundValidTest IsGroundValid = nullptr;
};

// Each breaks a tree's cell that has lost its support, or fits its frame to what is left around it.
void CheckTree(int i, int j);
void CheckTreeWithSettings(int x, int y, CheckTreeSettings settings);
void CheckPalmTree(int i, int j);

/// Fells the tree on (i, j) if it could not stand on `newFloorType`; true when there was a tree, felled or not.
bool TryKillingTreesAboveIfTheyWouldBecomeInvalid(int i, int j, int newFloorType);
/// Whether any of the nine cells around (x, y) is not a solid block.
bool TileIsExposedToAir(int x, int y);
/// Whether sand at (i, j) would have nothing solid under it.
bool BlockBelowMakesSandConvertIntoHardenedSand(int i, int j);
/// Whether the type is a trunk; palms are not counted.
bool IsTreeType(int tree);

} // namespace sod::WorldGen
