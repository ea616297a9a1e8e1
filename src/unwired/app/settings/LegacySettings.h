// The binary settings file and the key names of early releases.
#pragma once

namespace sod::Main {

/// Reads config.dat, if there is one, as far as it can be read.
void OpenLegacySettings();
void ResetKeyBindings();

} // namespace sod::Main
