// Three animated pictures. Their users ask for a prepared target, never get one, and draw through a shader instead.
#pragma once

#include "game/dyes/SpriteShaderData.h"
#include "render/effects/ARenderTargetContentByRequest.h"

namespace sod {

class PlayerRainbowWingsTextureContent : public ARenderTargetContentByRequest {
    void HandleUseReqest(GraphicsDevice&, SpriteBatch&) override {}
};

class PlayerQueenSlimeMountTextureContent : public ARenderTargetContentByRequest {
    void HandleUseReqest(GraphicsDevice&, SpriteBatch&) override {}
};

class PlayerTitaniumStormBuffTextureContent : public ARenderTargetContentByRequest, private IPassDye {
public:
    PlayerTitaniumStormBuffTextureContent();

    /// The pass that the storm's shards are batched with; its gradient follows the clock.
    EffectPass* GetRenderEffect();
    void UpdateSettingsForRendering(float gradientContributionFromOriginalTexture, float gradientScrollingSpeed,
                                    float flatGradientOffset, float gradientColorDominance);

private:
    void HandleUseReqest(GraphicsDevice&, SpriteBatch&) override {}
    void ApplyWithoutEntity() override { _shaderData.Apply(std::nullopt); }

    MiscShaderData _shaderData;
    std::unique_ptr<EffectPass> renderEffect;
};

namespace TextureAssets::RenderTargets {

inline std::shared_ptr<PlayerRainbowWingsTextureContent> PlayerRainbowWings;
inline std::shared_ptr<PlayerTitaniumStormBuffTextureContent> PlayerTitaniumStormBuff;
inline std::shared_ptr<PlayerQueenSlimeMountTextureContent> QueenSlimeMount;

} // namespace TextureAssets::RenderTargets

} // namespace sod
