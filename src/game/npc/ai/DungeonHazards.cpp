// Spike balls, which swing around a fixed point, and blazing wheels, which roll along floors, walls and ceilings.
#include "game/npc/ai/Behaviours.h"

#include "framework/services/NetMode.h"
#include "game/npc/ai/Crawling.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/state/Pulses.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr float kLooping = -1;
constexpr float kWheelSpeed = 6;

struct SpikeBall {
    NPC& npc;

    /// 0 before it is placed, then the ticks of its way to the loop, then -1.
    float& phase() const { return npc.ai[0]; }
    void SetPivot(Vector2 pivot) const {
        npc.ai[1] = pivot.X;
        npc.ai[2] = pivot.Y;
    }
    float& size() const { return npc.ai[3]; }

    float TopSpeed() const { return 6 * size(); }
    float Acceleration() const { return 0.2f * size(); }
    float ApproachTicks() const { return ToFloat(ToInt(TopSpeed() / Acceleration() * 0.5f)); }
};

void Place(SpikeBall ball) {
    NPC& npc = ball.npc;
    if (!Main::LogicHost()) {
        ball.SetPivot(npc.Center());
        return;
    }
    npc.TargetClosest();
    npc.direction = npc.direction == 0 ? 1 : -npc.direction;
    npc.directionY = npc.directionY == 0 ? 1 : -npc.directionY;
    npc.position.Y += npc.height / 2 + 8;
    ball.SetPivot(npc.Center());
    ball.size() = 1 + Main::rand().Next(15) * 0.1f;
    npc.velocity.Y = ball.TopSpeed() * npc.directionY;
    ball.phase() = 1;
    npc.netUpdate = true;
}

/// Along each axis the speed swings between the two extremes, a quarter of a loop apart.
void Swing(float& speed, int& side, float topSpeed, float acceleration) {
    if (speed * side >= topSpeed) {
        speed = topSpeed * side;
        side = -side;
    }
    speed += acceleration * side;
}

} // namespace

void AI_020_SpikeBall(NPC& npc) {
    const SpikeBall ball{npc};
    if (ball.phase() == 0) {
        Place(ball);
    } else if (ball.phase() < 0) {
        Swing(npc.velocity.Y, npc.directionY, ball.TopSpeed(), ball.Acceleration());
        Swing(npc.velocity.X, npc.direction, ball.TopSpeed(), ball.Acceleration());
    } else if (ball.phase() < ball.ApproachTicks()) {
        npc.velocity.Y = ball.TopSpeed() * npc.directionY;
        ++ball.phase();
    } else {
        npc.velocity = {ball.TopSpeed() * npc.direction, 0};
        npc.directionY = -npc.directionY;
        ball.phase() = kLooping;
    }
}

void AI_021_BlazingWheel(NPC& npc) {
    const Crawler wheel{npc};
    if (wheel.contact() == 0) {
        wheel.SetOff();
    }
    const float spin = npc.directionY * npc.direction * 0.13f;
    npc.rotation += wheel.isOnWall() != 0 ? -spin : spin;
    wheel.Follow();
    npc.velocity = Vector2(npc.direction, npc.directionY) * kWheelSpeed;
    Lighting::AddLight(npc.Center(), 0.9f, 0.3f + (270 - Main::mouseTextColor) / 400.0f, 0.2f);
}

} // namespace sod
