// The flight of a ball: a circle that bounces off the faces of tiles. It knows nothing of golf.
#pragma once

#include "game/world/tiles/Tile.h"

namespace sod {

class Entity;

namespace Physics {

struct PhysicsProperties {
    /// In pixels per tick squared.
    float Gravity = 0;
    /// The share of its speed that a ball keeps in a tick.
    float Drag = 1;
};

enum class BallState { Resting, Moving, OutOfBounds };

enum class BallPassThroughType { None, Water, Honey, Lava, Tile };

struct BallCollisionEvent {
    /// From the touched face to the ball's centre.
    Vector2 Normal;
    Vector2 ImpactPoint;
    sod::Tile Tile;
    sod::Entity& Entity;
    /// The share of a tick that one step of the flight covers.
    float TimeScale;
};

struct BallPassThroughEvent {
    sod::Tile Tile;
    sod::Entity& Entity;
    BallPassThroughType Type;
    float TimeScale;
};

/// Hears of each contact, and may change what the ball does. Velocities are those of one step.
class IBallContactListener {
public:
    virtual ~IBallContactListener() = default;
    virtual void OnCollision(Vector2& velocity, const BallCollisionEvent& collision) = 0;
    virtual void OnPassThrough(Vector2& velocity, float& angularVelocity, const BallPassThroughEvent& collision) = 0;
};

namespace BallCollision {

/// Moves the ball by one tick. One that would leave the world is left as it is.
BallState Step(const PhysicsProperties& properties, Entity& entity, float& entityAngularVelocity,
               IBallContactListener& listener);

} // namespace BallCollision
} // namespace Physics
} // namespace sod
