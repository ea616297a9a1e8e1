/*
 * Finds the shader data for a dye's id or name and hands the draw on to it. For an id below 1 or
 * above the count, drawing falls back to the plain pass, and a hair colour to that of undyed hair.
 * An unknown name throws instead.
 */
#include "game/dyes/GameShaders.h"

#include "game/entities/Player.h"
#include "game/state/Drawing.h"

namespace sod {
namespace {

void ApplyPlainPass() {
    Deref(Main::pixelShader()).CurrentTechnique.Passes[0]->Apply();
}

} // namespace

void ArmorShaderDataSet::Apply(int shaderId, const Entity* entity, const std::optional<DrawData>& drawData) {
    if (ArmorShaderData* dye = Find(shaderId)) {
        dye->Apply(entity, drawData);
    } else {
        ApplyPlainPass();
    }
}

void ArmorShaderDataSet::ApplySecondary(int shaderId, const Entity* entity, const std::optional<DrawData>& drawData) {
    if (ArmorShaderData* dye = Find(shaderId)) {
        // The dye picks the shader by the entity: a team dye gives the one for the wearer's team.
        Deref(dye->GetSecondaryShader(entity)).Apply(entity, drawData);
    } else {
        ApplyPlainPass();
    }
}

ArmorShaderData* ArmorShaderDataSet::GetSecondaryShader(int shaderId, const Player* player) const {
    ArmorShaderData* dye = Find(shaderId);
    return dye ? dye->GetSecondaryShader(player) : nullptr;
}

void HairShaderDataSet::Apply(int shaderId, const Player* player, const std::optional<DrawData>& drawData) {
    if (HairShaderData* dye = Find(ToShort(shaderId))) {
        dye->Apply(player, drawData);
    } else {
        ApplyPlainPass();
    }
}

// A plain-colour dye has its whole effect here, since its `Apply` returns at once.
Color HairShaderDataSet::GetColor(int shaderId, const Player& player, Color lightColor) const {
    HairShaderData* dye = Find(shaderId);
    return dye ? dye->GetColor(player, lightColor) : HairShaderData::UndyedColor(player, lightColor);
}

MiscShaderData& MiscShaderDataSet::operator[](std::string_view name) const {
    const auto found = _entries.find(name);
    // Unlike the map's own `operator[]`, `find` adds no empty entry for a missing name.
    if (found == _entries.end()) {
        throw KeyNotFoundException(fmt::format("There is no special shader named {}", name));
    }
    return *found->second;
}

} // namespace sod
