// How much one guest may make everybody read.
#pragma once

namespace sod::Netplay {

/// Whether a guest's next line still goes to the others. Nobody who types it by hand will find the limit.
bool MaySayMore(int client);

} // namespace sod::Netplay
