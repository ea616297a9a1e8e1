#pragma once

namespace sod {

class Player;
class Projectile;

/// A wolf holds things in its mouth.
bool IsOnWolf(const Player& player);

namespace Main {

/// The hand of the projectile's owner, where the body's animation has it.
Vector2 GetPlayerArmPosition(const Projectile& projectile);

} // namespace Main

} // namespace sod
