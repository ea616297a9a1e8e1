// The styles of lighting that a user can choose.
#pragma once

namespace sod {

/// Color selects the colour engine, the others the legacy engine. The numbers are stored in the settings file.
enum class LightMode { White, Retro, Trippy, Color };

} // namespace sod
