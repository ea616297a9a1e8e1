// The wiring as a whole. It runs on the main thread, and only where the world's logic does.
#pragma once

namespace sod::Wiring {

/// The player on whose behalf the signal runs, or 255. What cannons and launchers fire is theirs.
inline int CurrentUser = 255;
/// Set before a trip: teleporters then move only creatures. Cleared when the signal has died down.
inline bool blockPlayerTeleportationForOneIteration = false;

void Initialize();
/// Forgets all that is under way, running timers included.
void ClearAll();
/// -1 for nobody. In single player it is always the local player.
void SetCurrentUser(int plr);

} // namespace sod::Wiring
