// The crown that trees wear in each area of the world.
#pragma once

#include "game/state/StyleArea.h"

namespace sod {

class BinaryReader;
class BinaryWriter;
class UnifiedRandom;

class TreeTopsInfo {
public:
    int GetTreeStyle(int areaId) const { return _variations[areaId]; }

    void Save(BinaryWriter& writer) const;
    void Load(BinaryReader& reader, int loadVersion);
    void SyncSend(BinaryWriter& writer) const;
    void SyncReceive(BinaryReader& reader);

    /// Derives the styles from the world's tree bands and backdrops.
    void CopyExistingWorldInfo();
    void CopyExistingWorldInfoForWorldGeneration() { CopyExistingWorldInfo(); }

    /// Changes the style of the area whose ground lies under a point, if any does.
    void RandomizeTreeStyleBasedOnWorldPosition(UnifiedRandom& rand, Vector2 worldPosition);
    /// Gives an area a different style.
    void RandomizeTreeStyle(UnifiedRandom& rand, int areaId);

private:
    Array<int, StyleArea::Count> _variations{};
};

namespace WorldGen {

inline TreeTopsInfo TreeTops;

} // namespace WorldGen

} // namespace sod
