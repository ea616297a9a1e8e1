#pragma once

#include "game/dyes/ShaderData.h"

namespace sod {

class GameTime;
class Player;

/// The shader data of a full-screen filter or overlay, which owns it and drives its fade.
class ScreenShaderData : public TintedShaderData<ScreenShaderData> {
public:
    using ShaderData::Apply;
    using TintedShaderData::TintedShaderData;

    /// A pass of the game's screen shader.
    explicit ScreenShaderData(std::string passName);

    ScreenShaderData& UseGlobalOpacity(float opacity) { return With(_globalOpacity, opacity); }
    ScreenShaderData& UseIntensity(float intensity) { return With(_uIntensity, intensity); }
    ScreenShaderData& UseProgress(float progress) { return With(_uProgress, progress); }
    ScreenShaderData& UseDirection(Vector2 direction) { return With(_uDirection, direction); }
    ScreenShaderData& UseTargetPosition(Vector2 position) { return With(_uTargetPosition, position); }
    ScreenShaderData& UseImageOffset(Vector2 offset) { return With(_uImageOffset, offset); }
    /// Image 0 to 2 goes to the device's texture slot 1 to 3.
    ScreenShaderData& UseImage(Texture2D* image, int index = 0);
    ScreenShaderData& UseImage(std::string_view path, int index = 0);
    /// Multiplies the size that the pass is told the image has.
    ScreenShaderData& UseImageScale(Vector2 scale, int index = 0) { return With(_imageScales[index], scale); }

    float Intensity() const { return _uIntensity; }
    /// Its own opacity times its owner's fade.
    float CombinedOpacity() const { return _uOpacity * _globalOpacity; }

    void Apply() override;
    virtual void Update(const GameTime&) {}
    virtual ScreenShaderData* GetSecondaryShader(const Player*) { return this; }

private:
    static constexpr int ImageCount = 3;

    float _globalOpacity = 1;
    float _uIntensity = 1;
    Vector2 _uTargetPosition = Vector2::One;
    Vector2 _uDirection = Vector2::UnitY;
    float _uProgress = 0;
    Vector2 _uImageOffset;
    Array<Asset<Texture2D>, ImageCount> _uAssetImages{};
    Array<Texture2D*, ImageCount> _uCustomImages{};
    Array<Vector2, ImageCount> _imageScales{Vector2::One, Vector2::One, Vector2::One};
};

} // namespace sod
