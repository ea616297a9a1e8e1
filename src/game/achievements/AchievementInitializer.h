#pragma once

namespace sod {

namespace AchievementInitializer {

/// Fills the current user's achievements and reads how far they have come. A server without a player has none.
void Load();

} // namespace AchievementInitializer

} // namespace sod
