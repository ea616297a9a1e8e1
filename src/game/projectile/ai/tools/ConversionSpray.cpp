// Sprays of solution, which turn whatever they pass over into another biome.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/hardmode/Conversion.h"

namespace sod::ProjectileAI {
namespace {

// Ties a projectile type to the conversion number handed to WorldGen::Convert and the dust it
// leaves.
struct Solution {
    int type;
    int conversion;
    int dust;
};

/// The first also stands for any other type.
constexpr Solution kSolutions[] = {
    {ProjectileID::PureSpray, 0, DustID::PureSpray},       {ProjectileID::HallowSpray, 2, DustID::HallowSpray},
    {ProjectileID::CorruptSpray, 1, DustID::CorruptSpray}, {ProjectileID::MushroomSpray, 3, DustID::MushroomSpray},
    {ProjectileID::CrimsonSpray, 4, DustID::CrimsonSpray}, {ProjectileID::SandSpray, 5, DustID::SandSpray},
    {ProjectileID::SnowSpray, 6, DustID::SnowSpray},       {ProjectileID::DirtSpray, 7, DustID::DirtSpray},
};

// The result refers into the static table, so callers may keep the reference. A type missing from
// the table gets the first row and is not an error.
const Solution& SolutionOf(int type) {
    const auto* found = std::ranges::find(kSolutions, type, &Solution::type);
    return found != std::end(kSolutions) ? *found : kSolutions[0];
}

} // namespace

void AI_031(Projectile& projectile) {
    const Solution& solution = SolutionOf(projectile.type);
    float& age = projectile.ai[0];
    const bool wide = projectile.ai[1] == 1;
    // The world is edited on the owner's machine alone, while the dust below is made wherever this
    // runs.
    if (IsOwnedHere(projectile)) {
        const auto [x, y] = projectile.Center().ToTileCoordinates();
        WorldGen::Convert(x, y, solution.conversion, wide ? 3 : 2);
    }
    // Taking the minimum each tick caps the life without restarting it, so the countdown goes on
    // below 133.
    projectile.timeLeft = Min(projectile.timeLeft, 133);

    const float unseen = wide ? 3.0f : 7.0f;
    // The test sees the age before it is raised. A narrow spray first puffs when that is 8, at
    // size (9 - 1 - 7) * 0.2 = 0.2, and reaches 1 four ticks later.
    if (age++ > unseen) {
        // The first puffs grow to full size.
        const float size = Min((age - 1 - unseen) * 0.2f, 1.0f) * (wide ? 1.2f : 1.0f);
        // A wide spray also spreads its dust: at the full size of 1.2 the area grows by 14.
        Dust& puff = Emit(
            DustArea(projectile).Grown(wide ? ToInt(size * 12) : 0),
            {.type = solution.dust, .speed = projectile.velocity * 0.2f, .alpha = 100, .pace = 2, .noGravity = true});
        puff.scale *= 1.75f * size;
    }
    projectile.rotation += projectile.direction * 0.3f;
}

} // namespace sod::ProjectileAI
