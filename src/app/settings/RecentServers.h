// The ten servers that were joined last, kept in dedServers.dat.
#pragma once

namespace sod::Main {

/// A damaged file gives an empty list.
void OpenRecent();
/// A failure leaves the old file.
void SaveRecent();
void ForgetRecentServers();

} // namespace sod::Main
