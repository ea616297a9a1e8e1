#pragma once

namespace sod::WorldGen {

/// Awards the achievements for having housed every resident and every town slime.
void CheckAchievement_RealEstateAndTownSlimes();

} // namespace sod::WorldGen
