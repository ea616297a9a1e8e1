#pragma once

#include "base/math/Point.h"

namespace sod::Wiring {

/// Operates the switch, lever, plate or timer at (i, j). False if there is none.
bool HitSwitch(int i, int j);

/// Whether that is set off by whoever steps or rides on it.
bool IsSteppedOn(int i, int j);
/// A guest says that they have stepped on that. The signal waits while the guest's signals must, and the guest does
/// not.
void StepOn(int player, Point plate);
/// Once a tick.
void RunSteps();
/// Whoever comes next into that player's slot does not pay for their steps.
void LeaveStepsToWorld(int player);
void ClearSteps();

} // namespace sod::Wiring
