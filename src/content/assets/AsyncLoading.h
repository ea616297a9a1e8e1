#pragma once

namespace sod::Main {

/// Advances the assets that are loading in the background.
void ProcessAsyncLoad();

} // namespace sod::Main
