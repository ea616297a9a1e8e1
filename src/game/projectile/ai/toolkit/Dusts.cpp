/*
 * Turns an area and a look into live dusts. The Emit for a single dust creates it and then applies
 * the look's later changes; the counted Emit, EmitBehind and ShedHolyDust all go through it, so a
 * change there reaches them too. It returns a reference so that a caller can adjust the dust
 * further.
 */
#include "game/projectile/ai/toolkit/Dusts.h"

#include "content/ids/DustID.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {

Dust& Emit(const DustArea& area, const DustLook& look) {
    Dust& dust = Dust::NewDustDirect(area.corner, area.width, area.height, look.type, look.speed.X, look.speed.Y,
                                     look.alpha, look.color, look.scale);
    dust.velocity = dust.velocity * look.pace + look.push;
    dust.position = look.place.value_or(dust.position);
    dust.scale = look.size.value_or(dust.scale);
    dust.fadeIn = look.fadeIn;
    // Can only switch the flag on: one that the new dust already carries survives a look that
    // leaves it false.
    dust.noGravity |= look.noGravity;
    dust.noLight |= look.noLight;
    return dust;
}

void Emit(int count, const DustArea& area, const DustLook& look) {
    for (int i = 0; i < count; i++) {
        Emit(area, look);
    }
}

void EmitBehind(const Entity& source, int count, const DustArea& area, const DustLook& look) {
    for (int i = 0; i < count; i++) {
        // The first dust isn't moved. At a velocity of 6, the third lies 4 pixels behind it.
        Emit(area, look).position -= source.velocity / 3 * ToFloat(i);
    }
}

void ShedHolyDust(const Entity& weapon, const HolyDust& dust) {
    if (OneIn(dust.glintOneIn)) {
        Emit(weapon, {.type = DustID::GoldMagic,
                      .speed = weapon.velocity * 0.2f,
                      .alpha = 200,
                      .scale = 1.2f,
                      .pace = 0.2f,
                      .push = weapon.velocity * 0.06f,
                      .noGravity = dust.noGravity});
    }
    if (OneIn(dust.moteOneIn)) {
        Emit(weapon, {.type = DustID::TintableDustLighted,
                      .alpha = 254,
                      .scale = 0.3f,
                      .pace = 0.5f,
                      .push = weapon.velocity * 0.25f,
                      .noGravity = dust.noGravity});
    }
}

} // namespace sod::ProjectileAI
