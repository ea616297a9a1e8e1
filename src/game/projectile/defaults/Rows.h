// What the files of families/ need to write their rows.
#pragma once

#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/defaults/Catalogue.h"

namespace sod::ProjectileDefaults {

namespace Style = ProjectileStyle;

void AddAmmunition(Catalogue& table);
void AddThrown(Catalogue& table);
void AddExplosives(Catalogue& table);
void AddMelee(Catalogue& table);
void AddMagic(Catalogue& table);
void AddCompanions(Catalogue& table);
void AddTools(Catalogue& table);
void AddWorld(Catalogue& table);
void AddHostile(Catalogue& table);

} // namespace sod::ProjectileDefaults
