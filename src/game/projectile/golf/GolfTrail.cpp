/*
 * Picks the colour of a golf ball's trail by looking up its projectile type in a fixed table of
 * dyed balls.
 */
#include "game/entities/Projectile.h"

#include "content/ids/ProjectileID.h"

namespace sod {

Color Projectile::GetGolfTrailColor(const Projectile& proj) {
    // Each row pairs a type with red, green, blue and alpha. Another dyed ball needs only a row
    // here; the loop goes by the table's own size, and the first match wins.
    static constexpr struct {
        int ball;
        Color color;
    } kTrails[] = {
        {ProjectileID::GolfBallDyedBlack, {50, 50, 50, 80}},
        {ProjectileID::GolfBallDyedBlue, {30, 50, 255, 40}},
        {ProjectileID::GolfBallDyedBrown, {150, 90, 60, 90}},
        {ProjectileID::GolfBallDyedCyan, {30, 255, 170, 30}},
        {ProjectileID::GolfBallDyedGreen, {30, 255, 30, 40}},
        {ProjectileID::GolfBallDyedLimeGreen, {190, 255, 30, 50}},
        {ProjectileID::GolfBallDyedOrange, {255, 130, 30, 50}},
        {ProjectileID::GolfBallDyedPink, {255, 50, 110, 50}},
        {ProjectileID::GolfBallDyedPurple, {130, 10, 200, 40}},
        {ProjectileID::GolfBallDyedRed, {255, 30, 50, 50}},
        {ProjectileID::GolfBallDyedSkyBlue, {100, 180, 255, 30}},
        {ProjectileID::GolfBallDyedTeal, {50, 240, 160, 30}},
        {ProjectileID::GolfBallDyedViolet, {220, 80, 220, 70}},
        {ProjectileID::GolfBallDyedYellow, {255, 180, 50, 30}},
    };
    for (const auto& trail : kTrails) {
        if (trail.ball == proj.type) {
            return trail.color;
        }
    }
    // A pale blue for types without a row. The type is not checked, so a projectile that is no
    // golf ball gets it too.
    return {160, 160, 255, 50};
}

} // namespace sod
