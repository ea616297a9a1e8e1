#pragma once

namespace sod {

namespace VirtualControlsStyles {

inline std::string LastUsedProfile;
void LoadConfiguration();
void SaveConfiguration();

} // namespace VirtualControlsStyles

} // namespace sod
