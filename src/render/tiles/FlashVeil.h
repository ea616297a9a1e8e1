#pragma once

namespace sod::Main {

/// Covers ground that others make flash, by building, digging, turning or switching it, with what it looks like on
/// average. Belongs to the layer of the solid tiles, which is due for a new look some twelve times a second.
void DrawFlashVeil(bool isDue);

} // namespace sod::Main
