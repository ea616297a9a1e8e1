// From nothing to the title screen. Main thread only.
#pragma once

namespace sod {

namespace Main {

/// The cheap global state and the settings; on a dedicated server, everything.
void Initialize();
/// What the splash screen needs.
void LoadContent();
/// The heavy part, which the end of the splash runs.
void Initialize_AlmostEverything();
void PostContentLoadInitialize();

// What `Initialize` and `Initialize_AlmostEverything` do without graphics or a runner, in their order.
void Initialize_Entities();
void Initialize_Registries();
void Initialize_Databases();
void Initialize_TypeTables();
void Initialize_Recipes();

void CacheSupportedDisplaySizes();
void ResetGameCounter();

} // namespace Main
} // namespace sod
