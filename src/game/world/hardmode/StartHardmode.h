#pragma once

namespace sod::WorldGen {

/// Turns hard mode on and starts the worker that converts the world. Saves wait until it has finished.
void StartHardmode();

} // namespace sod::WorldGen
