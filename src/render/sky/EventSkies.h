// The skies that events bring. `SkyCatalog` gives each its name.
#pragma once

#include "render/sky/SkyManager.h"

namespace sod::EventSkies {

using SkyPointer = std::unique_ptr<CustomSky>;

// Around the celestial pillars, and the monoliths that recall them.
SkyPointer CreateNebula();
SkyPointer CreateSolar();
SkyPointer CreateStardust();
SkyPointer CreateVortex();
/// The dark around the last boss, or a player who carries it along.
SkyPointer CreateMoonLord(bool forPlayer);

SkyPointer CreateLanterns();
SkyPointer CreateParty();
SkyPointer CreateSlimeRain();
SkyPointer CreateMartians();

SkyPointer CreateSandstorm();
SkyPointer CreateBlizzard();

} // namespace sod::EventSkies
