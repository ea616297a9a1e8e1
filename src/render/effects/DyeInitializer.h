#pragma once

namespace sod {

namespace DyeInitializer {

void Load();

} // namespace DyeInitializer

} // namespace sod
