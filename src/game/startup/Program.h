#pragma once

namespace sod::Program {

/// Marks everything as loaded, which the splash screen waits for.
void StartForceLoad();

} // namespace sod::Program
