#pragma once

#include "base/math/Vector2.h"

#include <optional>

namespace sod {

class Player;

/// The effects that the minecart kinds point at.
namespace DelegateMethods::Minecart {

// Set by the minecart code before it asks for sparks.
inline float rotation = 0;
inline Vector2 rotationOrigin;

// One spark from the front or the back wheel.
void Sparks(Vector2 dustPosition);
void SparksMech(Vector2 dustPosition);
void SparksMeow(Vector2 dustPosition);
void SparksFart(Vector2 dustPosition);
void SparksHavenFart(Vector2 dustPosition);

// Each is given the cart's hitbox.
void JumpingSound(Player& player, Vector2 position, int width, int height);
void LandingSound(Player& player, Vector2 position, int width, int height);
void BumperSound(Player& player, Vector2 position, int width, int height);
void JumpingSoundFart(Player& player, Vector2 position, int width, int height);
void LandingSoundFart(Player& player, Vector2 position, int width, int height);
void BumperSoundFart(Player& player, Vector2 position, int width, int height);
/// With `useDelay`, at most one cloud in 20 ticks.
void SpawnFartCloud(Player& player, Vector2 position, int width, int height, bool useDelay = true);

} // namespace DelegateMethods::Minecart

/// Where a mount puts its rider's hand or mouth. Each returns true: the position is decided.
namespace DelegateMethods::Mount {

bool NoHandPosition(const Player& player, std::optional<Vector2>& position);
bool WolfMouthPosition(const Player& player, std::optional<Vector2>& position);

} // namespace DelegateMethods::Mount

} // namespace sod
