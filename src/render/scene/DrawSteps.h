#pragma once

// What the steps of a frame share: the way they begin a batch, and the guard that lets the frame outlive a failure.

#include "game/state/Drawing.h"
#include "game/state/FrameState.h"

namespace sod {

/// Begins a deferred, alpha-blended batch seen through `transform`.
void BeginBatch(SpriteBatch& batch, const Matrix& transform);

/// Begins a batch on the world's transform.
void BeginWorldBatch(SpriteBatch& batch = Deref(Main::spriteBatch));

/// Ends the main batch and begins it again on the world's transform, so that what follows lies above what came before.
void RestartWorldBatch();

/// Runs a step. A failure is logged, and the main batches are left open or closed as they were before it.
void DrawGuarded(const std::function<void()>& step);

/// Guards the step only while `Main::ignoreErrors` is set.
inline void DrawIgnoringErrors(const std::function<void()>& step) {
    if (Main::ignoreErrors) {
        DrawGuarded(step);
    } else {
        step();
    }
}

/// Whether the window has the focus. Animations that drawing drives stand still without it.
bool IsWindowActive();

} // namespace sod
