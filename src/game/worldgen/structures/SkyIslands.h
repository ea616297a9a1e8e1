// What floats in the sky. Every builder takes the cell in the middle of an island's top.
#pragma once

namespace sod::WorldGen {

/// A cloud that carries earth, with small clouds above it.
void CloudIsland(int x, int y);
void DesertCloudIsland(int x, int y);
void SnowCloudIsland(int x, int y);
/// A cloud that carries water.
void CloudLake(int x, int y);
/// A lump of earth without a cloud.
void FloatingIsland(int x, int y);
/// Builds a furnished house with its chest. An `islandStyle` above 0 is the style of a fountain to put beside it.
void IslandHouse(int x, int y, int islandStyle);

} // namespace sod::WorldGen
