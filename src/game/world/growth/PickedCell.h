#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

/// A cell that the world update has picked, as it was then, and the growth that is the same at every depth.
struct PickedCell {
    PickedCell(int i, int j)
        : x(i), y(j), tile(Main::tile(i, j)), type(tile.type()), active(tile.active()), nactive(tile.nactive()) {}

    bool IsIce() const;
    bool IsMoss() const;

    /// The jungle boss's thorns do not outlive it.
    void WitherBossThorns() const;
    void UpdateEmpty(bool checkNPCSpawns) const;
    void GrowGrassAndThorns(bool underground) const;
    void GrowGrass(bool underground) const;
    void GrowIcicle() const;
    void SpreadMoss() const;
    /// Makes a short jungle plant tall.
    void RaiseJunglePlant() const;
    void SpreadInfectedWalls(int wall, int wallDist) const;
    /// The vines of the jungle, of mushrooms and of ash.
    void GrowCaveVine(int typeNow) const;

    int x;
    int y;
    Tile tile;
    int type;
    bool active;
    bool nactive;
};

} // namespace sod::WorldGen
