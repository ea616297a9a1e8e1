#pragma once

namespace sod {

namespace WorldGen {

void GenerateWorld(int seed);
void clearWorld();

} // namespace WorldGen

} // namespace sod
