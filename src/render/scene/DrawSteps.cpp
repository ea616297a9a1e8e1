/*
 * Begins the batches of a frame with shared settings, and lets the frame go on when a step throws.
 */
#include "render/scene/DrawSteps.h"

#include "framework/graphics/DrawRecovery.h"
#include "framework/runner/Game.h"
#include "game/state/TimeLogger.h"
#include "game/state/View.h"

namespace sod {

void BeginBatch(SpriteBatch& batch, const Matrix& transform) {
    batch.Begin(SpriteSortMode::Deferred, BlendState::AlphaBlend, Main::DefaultSamplerState(), DepthStencilState::None,
                Main::Rasterizer, nullptr, transform);
}

void BeginWorldBatch(SpriteBatch& batch) {
    BeginBatch(batch, Main::Transform());
}

void RestartWorldBatch() {
    Main::spriteBatch->End();
    BeginWorldBatch();
}

// Notes which batches are open before the step. After a failure those are begun again, so that the
// caller can end them as usual. They come back on the world's transform, whichever they had
// before. What does not derive from std::exception passes through.
void DrawGuarded(const std::function<void()>& step) {
    const Array<SpriteBatch*, 3> batches{Main::spriteBatch.get(), Main::spriteBatch2.get(), Main::tileBatch.get()};
    Array<bool, 3> wasBegun{};
    for (int i = 0; i < batches.Length(); i++) {
        wasBegun[i] = batches[i]->IsBegun();
    }

    try {
        step();
    } catch (const std::exception& failure) {
        TimeLogger::DrawException(failure);
        RecoverFromFailedDraw();
        for (int i = 0; i < batches.Length(); i++) {
            if (wasBegun[i]) {
                BeginWorldBatch(*batches[i]);
            }
        }
    }
}

bool IsWindowActive() {
    return Main::instance == nullptr || Main::instance->IsActive;
}

} // namespace sod
