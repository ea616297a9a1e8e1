// What the game draws with. Loading the content creates all of it.
#pragma once

#include "base/collections/Ref.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/TileBatch.h"
#include "game/state/RenderState.h"

namespace sod::Main {

inline std::unique_ptr<SpriteBatch> spriteBatch;
inline std::unique_ptr<SpriteBatch> spriteBatch2;
inline std::unique_ptr<TileBatch> tileBatch;

/// Hands everything that the three batches have ended to the engine, so that it lies under whatever follows.
void FlushBatches();

inline RasterizerState* Rasterizer = RasterizerState::CullCounterClockwise;

inline SamplerState* SamplerStateForCursor = SamplerState::LinearClamp;

inline SamplerState* DefaultSamplerState() {
    return drawToScreen ? SamplerState::LinearClamp : SamplerState::PointClamp;
}

// Shader data keep the boxes, so an effect can be replaced after they were made.
inline Ref<Effect*> PixelShaderRef;
inline Ref<Effect*> VertexPixelShaderRef;
inline Ref<Effect*> ScreenShaderRef;
inline Ref<Effect*> TileShaderRef;

inline Effect* pixelShader() {
    return PixelShaderRef.Value;
}

inline Effect* vertexPixelShader() {
    return VertexPixelShaderRef.Value;
}

inline Effect* screenShader() {
    return ScreenShaderRef.Value;
}

inline Effect* tileShader() {
    return TileShaderRef.Value;
}

} // namespace sod::Main
