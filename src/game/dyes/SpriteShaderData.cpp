/*
 * Writes the values for a sprite's dye into the effect, then binds the pass. An effect can be
 * shared, so each `Apply` writes its stored values again instead of relying on the last draw.
 */
#include "game/dyes/SpriteShaderData.h"

#include "game/entities/Player.h"

namespace sod {

void ArmorShaderData::Apply(const Entity* entity, const std::optional<DrawData>& drawData) {
    SetTint(_uOpacity);
    Set("uSaturation", _uSaturation);
    Set("uTargetPosition", _uTargetPosition);
    SetSource(drawData);
    if (drawData) {
        // A flipped sprite turns the other way, so a rotation of 0.5 is written as -0.5.
        const float direction = HasFlag(drawData->effect, SpriteEffects::FlipHorizontally) ? -1.0f : 1.0f;
        Set("uRotation", drawData->rotation * direction);
        Set("uDirection", direction);
    } else {
        Set("uRotation", 0.0f);
    }
    SetImage(1, _uImage);
    // Comes after the draw's flip, so that the entity's own direction wins.
    if (entity) {
        Set("uDirection", ToFloat(entity->direction));
    }
    Apply();
}

EffectPass* ArmorShaderData::GetDustEffect() {
    if (!dustEffect) {
        // The pass points back to this object, which must stay in place for as long as the pass is
        // used.
        dustEffect = std::make_unique<EffectPass>(Pass(), static_cast<IPassDye*>(this));
    }
    return dustEffect.get();
}

void ArmorShaderData::ApplyWithoutEntity() {
    // Reaches the overrides too, so they must cope with a null entity and no draw.
    Apply(nullptr, std::nullopt);
}

void HairShaderData::Apply(const Player* player, const std::optional<DrawData>& drawData) {
    // Must come first: a plain-colour dye has no effect to write to.
    if (_shaderDisabled) {
        return;
    }
    SetTint(_uOpacity);
    Set("uSaturation", _uSaturation);
    Set("uTargetPosition", _uTargetPosition);
    SetSource(drawData);
    SetWorldPosition(drawData);
    SetImage(1, _uImage);
    if (player) {
        Set("uDirection", ToFloat(player->direction));
    }
    Apply();
}

Color HairShaderData::UndyedColor(const Player& player, Color lightColor) {
    return Color(lightColor.ToVector4() * player.hairColor.ToVector4());
}

void MiscShaderData::Apply(const std::optional<DrawData>& drawData) {
    SetTint(_uOpacity);
    Set("uSaturation", _uSaturation);
    Set("uShaderSpecificData", _shaderSpecificData);
    SetSource(drawData);
    SetWorldPosition(drawData);
    // Follows `SetSource`, so this image's size, if there is one, replaces the drawn texture's in
    // "uImageSize0".
    SetImage(0, _uImage0);
    SetImage(1, _uImage1);
    SetImage(2, _uImage2);
    ShaderData::Apply();
}

} // namespace sod
