// The filter that tones down blood and gore. Whoever spawns a particle decides what to show in its place.
#pragma once

namespace sod::ChildSafety {

/// The current user's switch: true shows everything.
bool& Disabled();
bool DangerousGore(int id);
bool DangerousDust(int id);

} // namespace sod::ChildSafety
