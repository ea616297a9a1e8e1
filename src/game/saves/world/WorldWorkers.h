// Steps shared by the workers that enter, leave and rename a world.
#pragma once

namespace sod {

class LocalUser;

namespace WorldWorkers {

/// Runs a step on the main thread with a user made current, and waits for it.
void OnMainThreadAs(LocalUser& user, const std::function<void()>& step);
/// Stops gameplay and map updates, for a load.
void HoldTheGame();
/// One attempt; true if it succeeded.
bool LoadActiveWorld();

} // namespace WorldWorkers

} // namespace sod
