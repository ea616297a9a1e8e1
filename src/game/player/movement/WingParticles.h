#pragma once

// What the more showy wings shed while `Player::WingFrame` animates them.

namespace sod {
class Player;
}

namespace sod::Motion {

void JetpackFlames(Player& player);
void BoosterRays(const Player& player);
void SpellTrails(const Player& player);
void ThreeToneTrail(const Player& player);
void SootFall(const Player& player);
void StarboardSparkles(Player& player);
void SolarEmbers(const Player& player);

} // namespace sod::Motion
