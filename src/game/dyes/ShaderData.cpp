/*
 * Copies the values of shader data into its effect's parameters and the device's texture slots.
 * The setters bind no pass, so a caller writes its values first and applies the pass last.
 */
#include "game/dyes/ShaderData.h"

#include "content/assets/AssetRepository.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/Texture2D.h"
#include "framework/services/NetMode.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

constexpr Array<std::string_view, 4> kImageSizes{"uImageSize0", "uImageSize1", "uImageSize2", "uImageSize3"};

Vector2 SizeOf(const Texture2D& texture) {
    return {texture.Width, texture.Height};
}

} // namespace

EffectPass& ShaderData::Pass() {
    // The effect must be in its box by the first call; the pass found then is kept for good.
    if (!_effectPass) {
        const EffectPassCollection& passes = Deref(Shader()).CurrentTechnique.Passes;
        EffectPass* named = passes[_passName];
        _effectPass = named ? named : passes[0];
    }
    return *_effectPass;
}

Asset<Texture2D> ShaderData::RequestImage(std::string_view path) {
    // A dedicated server gets an empty asset, and `Main::Assets` is not touched.
    if (Main::dedServ) {
        return {};
    }
    return Deref(Main::Assets).Request<Texture2D>(path, AssetRequestMode::ImmediateLoad);
}

void ShaderData::SetImage(int slot, Texture2D* texture, Vector2 sizeScale) {
    // Without a texture, the slot and its size keep what was last put there. The slot must be 0 to
    // 3, to match the names above.
    if (texture) {
        Deref(GraphicsDevice::Instance).Textures[slot] = texture;
        Set(kImageSizes[slot], SizeOf(*texture) * sizeScale);
    }
}

void ShaderData::SetTint(float opacity) {
    Set("uColor", _uColor);
    Set("uSecondaryColor", _uSecondaryColor);
    Set("uTime", Main::GlobalTimeWrappedHourly);
    Set("uOpacity", opacity);
}

void ShaderData::SetSource(const std::optional<DrawData>& drawData) {
    const Rectangle source = drawData ? drawData->sourceRect : Rectangle(0, 0, 4, 4);
    Set("uSourceRect", Vector4(ToFloat(source.X), ToFloat(source.Y), ToFloat(source.Width), ToFloat(source.Height)));
    // Without a draw, "uImageSize0" keeps its earlier value.
    if (drawData) {
        Set("uImageSize0", SizeOf(Deref(drawData->texture)));
    }
}

void ShaderData::SetWorldPosition(const std::optional<DrawData>& drawData) {
    if (drawData) {
        // The draw's position is relative to the screen, so the screen's own place is added to get
        // one in the world.
        Set("uWorldPosition", Main::screenPosition() + drawData->position);
    }
}

} // namespace sod
