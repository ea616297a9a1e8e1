#pragma once

namespace sod {

namespace WorldGen {

void UpdateWorld();
int GetWorldUpdateRate();
void dropMeteor();

} // namespace WorldGen

} // namespace sod
