/*
 * Builders for the sky islands, each given a cell; the house also takes a style.
 */
#pragma once

namespace sod::WorldGen {

void CloudIsland(int x, int y);
void DesertCloudIsland(int x, int y);
void SnowCloudIsland(int x, int y);
void CloudLake(int x, int y);
void IslandHouse(int x, int y, int style);

} // namespace sod::WorldGen
