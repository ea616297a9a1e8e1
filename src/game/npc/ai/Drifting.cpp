/*
 * Rolls the random parts of a Drifter's flight: its size, once, and a wish kept in npc.ai that
 * leads to the player until hasArrived is set. A wall turns both wish and velocity round.
 */
#include "game/npc/ai/Drifting.h"

#include "game/npc/ai/Steering.h"

namespace sod::inline behaviour {
namespace {

constexpr float kArrivalDistance = 700;

IntRange SeekingPace(float distance) {
    return distance > 1000 ? IntRange(150, 200) : distance > 850 ? IntRange(100, 150) : IntRange(50, 150);
}

} // namespace

void Drifter::ChooseSize() const {
    if (size() == 0) {
        size() = RandomBetween(75, 110) * 0.01f;
    }
}

void Drifter::ChooseWish(IntRange wanderingPace) const {
    const float distance = Abs(ToTarget(npc).X);
    const bool isSeeking = distance > kArrivalDistance && hasArrived() == 0;
    const float pace = Main::rand().Next(isSeeking ? SeekingPace(distance) : wanderingPace) * 0.01f;
    Vector2 heading;
    if (isSeeking) {
        heading.X = ToFloat(RandomBetween(100, 250) * npc.direction);
        heading.Y = ToFloat(RandomBetween(-50, 50));
        // Unless it is already at least 100 pixels above the player, the wish gets an extra lift.
        if (npc.position.Y > npc.TargetPlayer().position.Y - 100) {
            heading.Y -= ToFloat(RandomBetween(100, 250));
        }
    } else {
        hasArrived() = 1;
        heading = RandomOffset(100);
    }
    SetWish(WithLength(heading, pace));
    npc.netUpdate = true;
}

void Drifter::TurnAtWalls() const {
    if (npc.collideX) {
        // The wish must turn with the velocity, or easing would press it back into the wall: at -2
        // the wish turns positive and the velocity becomes 0.4.
        npc.ai[0] = Abs(npc.ai[0]) * (npc.velocity.X < 0 ? 1 : -1);
        npc.velocity.X *= -0.2f;
    }
}

} // namespace sod::inline behaviour
