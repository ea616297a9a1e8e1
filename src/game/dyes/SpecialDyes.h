// The dyes that look at who wears them.
#pragma once

#include "game/dyes/SpriteShaderData.h"

namespace sod {

/// Tints the wearer in the colour of their team; without a team the dye does nothing.
class TeamArmorShaderData final : public ArmorShaderData {
public:
    using ArmorShaderData::Apply;

    TeamArmorShaderData(Ref<Effect*>* shader, const std::string& passName);

    void Apply(const Entity* entity, const std::optional<DrawData>& drawData) override;
    ArmorShaderData* GetSecondaryShader(const Entity* entity) override;

private:
    /// By team, for what a player gives off. All instances share those of the first.
    static inline List<std::unique_ptr<ArmorShaderData>> dustShaderData;
};

/// Mirrors the light around the wearer.
class ReflectiveArmorShaderData final : public ArmorShaderData {
public:
    using ArmorShaderData::Apply;
    using ArmorShaderData::ArmorShaderData;

    void Apply(const Entity* entity, const std::optional<DrawData>& drawData) override;
    /// The direction that the light comes from, as the sprite sees it.
    static Vector3 LightSource(const Entity& entity, float rotation);
};

/// Shows a pattern that lies still in the world while the wearer moves across it.
class TwilightDyeShaderData final : public ArmorShaderData {
public:
    using ArmorShaderData::Apply;
    using ArmorShaderData::ArmorShaderData;

    void Apply(const Entity* entity, const std::optional<DrawData>& drawData) override;
};

class TwilightHairDyeShaderData final : public HairShaderData {
public:
    using HairShaderData::Apply;
    using HairShaderData::HairShaderData;

    void Apply(const Player* player, const std::optional<DrawData>& drawData) override;
};

} // namespace sod
