#pragma once

#include "framework/graphics/SpriteBatch.h"
#include "game/state/Drawing.h"
#include "game/state/View.h"

namespace sod {

/// Begins the shared batch anew with smoothed pictures, which it then keeps for the rest of the layer.
inline void RestartBatchSmoothly() {
    Main::spriteBatch->End();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, BlendState::AlphaBlend, SamplerState::LinearClamp,
                             DepthStencilState::None, Main::Rasterizer, nullptr, Main::Transform(), true);
}

} // namespace sod
