// Hooks into the game's life cycle. All are raised on the main thread.
#pragma once

#include "base/core/GameEvent.h"
#include "base/math/Vector2.h"

namespace sod {

class GameTime;

} // namespace sod

namespace sod::Main {

/// Once, before the first update's work.
inline GameEvent<> OnEnginePreload;
/// Once, at the first frame of the menus.
inline GameEvent<> OnEngineLoad;
/// With the screen's new size.
inline GameEvent<Vector2> OnResolutionChanged;

/// Every update after the splash screen, paused or not; never on a dedicated server.
inline GameEvent<> OnTickForThirdPartySoftwareOnly;
/// Every update of a world that is not paused.
inline GameEvent<> OnTickForInternalCodeOnly;

/// Before each frame's content, once the splash screen is over.
inline GameEvent<const GameTime&> OnPreDraw;
/// After each frame's content.
inline GameEvent<const GameTime&> OnPostDraw;
inline GameEvent<> OnRenderTargetsReleased;

// These two accept handlers but are never raised.
inline GameEvent<Vector2, float> OnPostFullscreenMapDraw;
inline GameEvent<int, int> OnRenderTargetsInitialized;

/// Raise their event on the first call of a run, and do nothing on later ones.
void RaiseEnginePreloadOnce();
void RaiseEngineLoadOnce();

} // namespace sod::Main
