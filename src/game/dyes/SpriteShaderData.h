// The shader data that act on single sprites: armour dyes, hair dyes and the named special shaders.
#pragma once

#include "game/dyes/ShaderData.h"

namespace sod {

class Player;

/// A dye on equipment, projectiles, creatures and dust.
class ArmorShaderData : public TintedShaderData<ArmorShaderData>, private IPassDye {
public:
    using ShaderData::Apply;
    using TintedShaderData::TintedShaderData;

    ArmorShaderData& UseSaturation(float saturation) { return With(_uSaturation, saturation); }
    ArmorShaderData& UseImage(std::string_view path) { return With(_uImage, RequestImage(path)); }
    ArmorShaderData& UseTargetPosition(Vector2 position) { return With(_uTargetPosition, position); }

    /// The entity may be null.
    void Apply(const Entity* entity, const std::optional<DrawData>& drawData) override;
    /// The dye for what the entity gives off, such as dust.
    virtual ArmorShaderData* GetSecondaryShader(const Entity*) { return this; }
    /// A pass of its own that always draws with this dye, so that differently dyed dust can share a deferred batch.
    EffectPass* GetDustEffect();

private:
    void ApplyWithoutEntity() override;

    float _uSaturation = 1;
    Asset<Texture2D> _uImage;
    Vector2 _uTargetPosition = Vector2::One;
    std::unique_ptr<EffectPass> dustEffect;
};

class HairShaderData : public TintedShaderData<HairShaderData> {
public:
    using ShaderData::Apply;
    using TintedShaderData::TintedShaderData;

    HairShaderData& UseSaturation(float saturation) { return With(_uSaturation, saturation); }
    HairShaderData& UseImage(std::string_view path) { return With(_uImage, RequestImage(path)); }
    HairShaderData& UseTargetPosition(Vector2 position) { return With(_uTargetPosition, position); }

    /// The dye has no pass and works through `GetColor` alone.
    bool ShaderDisabled() const { return _shaderDisabled; }
    /// The player may be null.
    virtual void Apply(const Player* player, const std::optional<DrawData>& drawData);
    virtual Color GetColor(const Player& player, Color lightColor) { return UndyedColor(player, lightColor); }
    /// The player's own hair colour in that light.
    static Color UndyedColor(const Player& player, Color lightColor);

protected:
    bool _shaderDisabled = false;

private:
    float _uSaturation = 1;
    Asset<Texture2D> _uImage;
    Vector2 _uTargetPosition = Vector2::One;
};

/// A special shader for trails, swings, fades and the water.
class MiscShaderData : public TintedShaderData<MiscShaderData> {
public:
    using ShaderData::Apply;
    using TintedShaderData::TintedShaderData;

    MiscShaderData& UseSaturation(float saturation) { return With(_uSaturation, saturation); }
    MiscShaderData& UseShaderSpecificData(Vector4 data) { return With(_shaderSpecificData, data); }
    MiscShaderData& UseImage0(const Asset<Texture2D>& image) { return With(_uImage0, image); }
    MiscShaderData& UseImage1(const Asset<Texture2D>& image) { return With(_uImage1, image); }
    MiscShaderData& UseImage2(const Asset<Texture2D>& image) { return With(_uImage2, image); }
    MiscShaderData& UseImage0(std::string_view path) { return UseImage0(RequestImage(path)); }
    MiscShaderData& UseImage1(std::string_view path) { return UseImage1(RequestImage(path)); }
    MiscShaderData& UseImage2(std::string_view path) { return UseImage2(RequestImage(path)); }

    void Apply(const Entity*, const std::optional<DrawData>& drawData) override { Apply(drawData); }
    /// Pass `std::nullopt` when there is no draw: `Apply()` binds the pass without writing any value.
    virtual void Apply(const std::optional<DrawData>& drawData);
    virtual MiscShaderData* GetSecondaryShader(const Entity*) { return this; }

private:
    float _uSaturation = 1;
    Asset<Texture2D> _uImage0;
    Asset<Texture2D> _uImage1;
    Asset<Texture2D> _uImage2;
    Vector4 _shaderSpecificData;
};

} // namespace sod
