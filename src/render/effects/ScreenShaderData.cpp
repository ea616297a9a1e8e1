/*
 * Keeps the settings of a screen effect until Apply sends them to the shader together with up to
 * three images, then leaves the rest to ShaderData::Apply.
 */
#include "render/effects/ScreenShaderData.h"

#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

ScreenShaderData::ScreenShaderData(std::string passName)
    : TintedShaderData(&Main::ScreenShaderRef, std::move(passName)) {}

ScreenShaderData& ScreenShaderData::UseImage(Texture2D* image, int index) {
    // Apply prefers a loaded asset to a custom image, so an asset left here would hide the new
    // image.
    _uAssetImages[index] = {};
    return With(_uCustomImages[index], image);
}

ScreenShaderData& ScreenShaderData::UseImage(std::string_view path, int index) {
    // Until the asset has loaded, the slot gets null rather than the image it had before.
    _uCustomImages[index] = nullptr;
    return With(_uAssetImages[index], RequestImage(path));
}

void ScreenShaderData::Apply() {
    SetTint(CombinedOpacity());
    Set("uScreenResolution", Vector2(Main::screenWidth(), Main::screenHeight()));
    Set("uScreenPosition", Main::screenPosition());
    Set("uTargetPosition", _uTargetPosition);
    Set("uImageOffset", _uImageOffset);
    Set("uIntensity", _uIntensity);
    Set("uProgress", _uProgress);
    Set("uDirection", _uDirection);
    Set("uZoom", 1.0f);
    for (int index = 0; index < ImageCount; index++) {
        const Asset<Texture2D>& asset = _uAssetImages[index];
        SetImage(index + 1, asset.IsLoaded() ? asset.Value() : _uCustomImages[index], _imageScales[index]);
    }
    ShaderData::Apply();
}

} // namespace sod
