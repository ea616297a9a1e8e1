/*
 * Works out the values that depend on the wearer, then calls the base class's `Apply`. That order
 * matters, because the base writes the stored colour and target position into the effect and ends
 * by binding the pass. Values set after it would miss the draw.
 */
#include "game/dyes/SpecialDyes.h"

#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

/// 0 for whoever is in no team.
int TeamOf(const Entity* entity) {
    // The cast gives null for a null entity as well as for one that is not a player, so both count
    // as having no team.
    const auto* player = dynamic_cast<const Player*>(entity);
    return player && player->team > 0 && player->team < Main::teamColor.Length() ? player->team : 0;
}

/// Dolls stand in the interface as well as in the world, so their place on the screen is all there is.
bool IsInWorld(const Entity* entity) {
    if (const auto* player = dynamic_cast<const Player*>(entity)) {
        return !player->isDisplayDollOrInanimate && !player->isHatRackDoll;
    }
    return dynamic_cast<const Projectile*>(entity) != nullptr;
}

float BrightnessAt(Vector2 point) {
    const Vector3 light = Lighting::GetSubLight(point);
    return light.X + light.Y + light.Z;
}

} // namespace

TeamArmorShaderData::TeamArmorShaderData(Ref<Effect*>* shader, const std::string& passName)
    : ArmorShaderData(shader, passName) {
    // The first instance fills the list and later ones leave it alone, so its shader and pass
    // serve them all. The index is the team: entry 0 has the "Default" pass and no tint.
    // `Main::teamColor` must be filled by then.
    if (dustShaderData.Count() != 0) {
        return;
    }
    dustShaderData.Add(std::make_unique<ArmorShaderData>(shader, "Default"));
    for (int team = 1; team < Main::teamColor.Length(); team++) {
        dustShaderData.Add(std::make_unique<ArmorShaderData>(shader, passName));
        dustShaderData[team]->UseColor(Main::teamColor[team]);
    }
}

void TeamArmorShaderData::Apply(const Entity* entity, const std::optional<DrawData>& drawData) {
    if (const int team = TeamOf(entity)) {
        // Set anew on each draw, so one instance can serve wearers of different teams.
        UseColor(Main::teamColor[team]);
        ArmorShaderData::Apply(entity, drawData);
    } else {
        dustShaderData[0]->Apply(entity, drawData);
    }
}

ArmorShaderData* TeamArmorShaderData::GetSecondaryShader(const Entity* entity) {
    // `TeamOf` gives 0 for a team outside the table, which keeps the index in range. The list
    // still owns the result.
    return dustShaderData[TeamOf(entity)].get();
}

Vector3 ReflectiveArmorShaderData::LightSource(const Entity& entity, float rotation) {
    // The light is sampled in the middle of each side of a box that is inset by a tenth of the
    // entity's size.
    const Vector2 corner = entity.position + entity.Size() * 0.1f;
    const Vector2 size = entity.Size() * 0.8f;
    const float top = BrightnessAt(corner + Vector2(size.X / 2, 0));
    const float left = BrightnessAt(corner + Vector2(0, size.Y / 2));
    const float right = BrightnessAt(corner + Vector2(size.X, size.Y / 2));
    const float bottom = BrightnessAt(corner + Vector2(size.X / 2, size.Y));

    Vector2 slope(right - left, bottom - top);
    // Limiting the length to 1 keeps `1 - slope.LengthSquared()` below from going negative;
    // mirroring and turning do not change the length.
    if (slope.Length() > 1) {
        slope = Vector2::Normalize(slope);
    }
    if (entity.direction == -1) {
        slope.X = -slope.X;
    }
    slope = slope.RotatedBy(ToDouble(-rotation));
    // Even light gives a slope of 0 and so (0, -0.3, 1): from slightly above and mostly from the
    // front. Normalizing makes that about (0, -0.29, 0.96), and the last step lowers Z to about
    // 0.57.
    Vector3 source(slope.X * 2, (slope.Y - 0.15f) * 2, 1 - slope.LengthSquared());
    source = Vector3::Normalize(source);
    source.Z *= 0.6f;
    return source;
}

void ReflectiveArmorShaderData::Apply(const Entity* entity, const std::optional<DrawData>& drawData) {
    Set("uLightSource", entity ? LightSource(*entity, drawData ? drawData->rotation : 0) : Vector3::Zero);
    ArmorShaderData::Apply(entity, drawData);
}

void TwilightDyeShaderData::Apply(const Entity* entity, const std::optional<DrawData>& drawData) {
    if (drawData) {
        // A null entity counts as not in the world. Without a draw the last target position stays.
        UseTargetPosition(IsInWorld(entity) ? Main::screenPosition() + drawData->position : drawData->position);
    }
    ArmorShaderData::Apply(entity, drawData);
}

void TwilightHairDyeShaderData::Apply(const Player* player, const std::optional<DrawData>& drawData) {
    if (drawData) {
        UseTargetPosition(Main::screenPosition() + drawData->position);
    }
    HairShaderData::Apply(player, drawData);
}

} // namespace sod
