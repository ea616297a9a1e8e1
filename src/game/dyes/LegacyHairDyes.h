// Hair dyes that are a plain colour, worked out from how the player fares.
#pragma once

#include "game/dyes/SpriteShaderData.h"

namespace sod {

class LegacyHairShaderData final : public HairShaderData {
public:
    /// Gets the player's own hair colour. Clearing the flag keeps the result as it is in any light.
    using ColorProcessingMethod = Color (*)(const Player& player, Color newColor, bool& lighting);

    LegacyHairShaderData() : HairShaderData(nullptr, "") { _shaderDisabled = true; }

    LegacyHairShaderData& UseLegacyMethod(ColorProcessingMethod method) {
        _colorProcessor = method;
        return *this;
    }
    Color GetColor(const Player& player, Color lightColor) override;

private:
    ColorProcessingMethod _colorProcessor = nullptr;
};

namespace LegacyHairDyes {

Color Life(const Player& player, Color newColor, bool& lighting);
Color Mana(const Player& player, Color newColor, bool& lighting);
Color Depth(const Player& player, Color newColor, bool& lighting);
Color Money(const Player& player, Color newColor, bool& lighting);
Color TimeOfDay(const Player& player, Color newColor, bool& lighting);
Color Team(const Player& player, Color newColor, bool& lighting);
/// Moves one step a call from the stored colour towards the biome's.
Color Biome(const Player& player, Color newColor, bool& lighting);
Color Party(const Player& player, Color newColor, bool& lighting);
Color Rainbow(const Player& player, Color newColor, bool& lighting);
Color Speed(const Player& player, Color newColor, bool& lighting);
Color Martian(const Player& player, Color newColor, bool& lighting);

} // namespace LegacyHairDyes
} // namespace sod
