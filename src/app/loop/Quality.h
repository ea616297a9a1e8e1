// Trades effects for speed on a device that cannot keep up.
#pragma once

namespace sod::Main {

/// Once a second, moves `gfxQuality` according to the number of frames that were drawn.
void AdaptQuality();
/// Sets the budgets of dust, gore, liquid and light from the current user's quality.
void ApplyQualityBudgets();
/// A dedicated server's line of updates per second, when asked for.
void ReportServerFrameRate();

} // namespace sod::Main
