// A gate stands under a column of lamps, and sends a signal of its own when their state changes its answer.
#pragma once

namespace sod::Wiring {

/// Has the gate under a lamp work out its state again.
void PokeLogicGate(int lampX, int lampY);
/// A signal's effect on a lamp. Its gate is looked at when the signal has ended.
void HitLogicLamp(int i, int j);
/// Fires the gates whose lamps have changed, wave after wave. Each fires once at most, so a feedback loop ends.
void LogicGatePass();
void ClearGates();

} // namespace sod::Wiring
