#pragma once

namespace sod {

namespace AchievementInitializer {

void Load();

} // namespace AchievementInitializer

} // namespace sod
