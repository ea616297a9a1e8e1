#pragma once

namespace sod {

struct Panel_Layout;
class WorldFileData;

/// The image that shows a world's evil, its special mode and whether it is in hard mode.
std::string WorldIconName(const WorldFileData& world);
/// Fills the panel with it. The icon of a world with every mode scrambles itself, a step with each call.
void DrawWorldIcon(WorldFileData& world, const Panel_Layout& box);

} // namespace sod
