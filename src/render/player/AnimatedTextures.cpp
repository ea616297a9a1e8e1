/*
 * Keeps one shader pass for the titanium storm and refreshes its settings with the current clock
 * whenever the pass is asked for.
 */
#include "render/player/AnimatedTextures.h"

#include "content/ids/TextureIDs.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"

namespace sod {

PlayerTitaniumStormBuffTextureContent::PlayerTitaniumStormBuffTextureContent()
    : _shaderData(&Main::PixelShaderRef, "TitaniumStorm") {
    _shaderData.UseImage0("Images/Extra_" + std::to_string(ExtrasID::HallowBossGradient));
}

EffectPass* PlayerTitaniumStormBuffTextureContent::GetRenderEffect() {
    UpdateSettingsForRendering(0.6f, 0, Main::GlobalTimeWrappedHourly, 0.3f);
    // Built on the first request and reused afterwards. The pass is given a raw pointer to this
    // object as its dye, so this object has to outlive the pass.
    if (!renderEffect) {
        renderEffect = std::make_unique<EffectPass>(_shaderData.Pass(), static_cast<IPassDye*>(this));
    }
    return renderEffect.get();
}

void PlayerTitaniumStormBuffTextureContent::UpdateSettingsForRendering(float gradientContributionFromOriginalTexture,
                                                                       float gradientScrollingSpeed,
                                                                       float flatGradientOffset,
                                                                       float gradientColorDominance) {
    // The three colour slots carry plain numbers here, and not in parameter order: scrolling speed
    // first, then the original texture's contribution, then dominance.
    _shaderData.UseColor(gradientScrollingSpeed, gradientContributionFromOriginalTexture, gradientColorDominance);
    _shaderData.UseOpacity(flatGradientOffset);
}

} // namespace sod
