#pragma once

namespace sod::Main {

/// "Save and quit" for the current user, who is in a world: closes their pages, saves the settings, sets `gameMenu`
/// and starts `WorldGen::SaveAndQuit`.
void LeaveWorld();

} // namespace sod::Main
