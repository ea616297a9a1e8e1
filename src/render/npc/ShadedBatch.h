#pragma once

#include "framework/graphics/Effect.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/Drawing.h"
#include "game/state/View.h"

namespace sod {

/// Begins the batch anew, so that each sprite takes the shader that is bound when it is drawn.
inline void BeginShading(SpriteBatch& batch) {
    batch.End();
    batch.Begin(SpriteSortMode::Immediate, BlendState::AlphaBlend, SamplerState::PointClamp, DepthStencilState::Default,
                RasterizerState::CullNone, nullptr, Main::Transform(), true);
}

/// The following sprites are plain again.
inline void StopShading() {
    Deref(Main::pixelShader()).CurrentTechnique.Passes[0]->Apply();
}

/// Goes on with the batch as the creatures' layer began it.
inline void EndShading(SpriteBatch& batch) {
    StopShading();
    batch.End();
    batch.Begin(SpriteSortMode::Deferred, BlendState::AlphaBlend, Main::DefaultSamplerState(), DepthStencilState::None,
                Main::Rasterizer, nullptr, Main::Transform(), true);
}

} // namespace sod
