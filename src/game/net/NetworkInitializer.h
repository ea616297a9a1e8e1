#pragma once

namespace sod {

namespace NetworkInitializer {

void Load();

} // namespace NetworkInitializer

} // namespace sod
