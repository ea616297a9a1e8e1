#pragma once

namespace sod::Main {

void ClearCachedTileDraws();

} // namespace sod::Main
