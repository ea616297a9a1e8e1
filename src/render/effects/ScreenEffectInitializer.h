#pragma once

namespace sod::Initializers::ScreenEffectInitializer {

/// Registers every filter, overlay and sky for the current user.
void Load();

} // namespace sod::Initializers::ScreenEffectInitializer
