// What the passes leave of the ground when they dig around it.
#pragma once

namespace sod::WorldGen {

/// Removes the few blocks here and there that hang in the air with nothing to hold them, and what stands on them.
void RemoveCrumbs();
/// Grows jungle grass over the mud that was laid bare beside it, and covers the few blocks of turf left in snow.
void MendTurf();

} // namespace sod::WorldGen
