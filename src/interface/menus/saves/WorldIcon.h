#pragma once

namespace sod {

struct Panel_Layout;
class WorldFileData;

/// The image that shows a world's evil and whether it is in hard mode, but no special mode.
std::string PlainWorldIconName(bool hardMode, bool corruption);
/// Fills the panel with that image.
void DrawWorldIcon(const std::string& name, const Panel_Layout& box);
/// Fills the panel with it. The icon of a world with every mode scrambles itself, a step with each call.
void DrawWorldIcon(WorldFileData& world, const Panel_Layout& box);

} // namespace sod
