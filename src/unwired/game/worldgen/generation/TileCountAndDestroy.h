#pragma once

namespace sod::WorldGen {

void tileCountAndDestroy();

} // namespace sod::WorldGen
