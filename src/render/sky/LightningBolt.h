#pragma once

namespace sod::Main {

/// The bolt of the current stroke of lightning, if there is one, from the clouds down to the given row of the screen.
void DrawLightningBolt(int horizon);

} // namespace sod::Main
