#pragma once

namespace sod {

namespace WingStatsInitializer {

void Load();

} // namespace WingStatsInitializer

} // namespace sod
