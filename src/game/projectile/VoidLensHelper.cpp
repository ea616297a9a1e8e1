/*
 * Picks the animation frame of a void vault's lens and gives the lens its light and swirling dust.
 * The frame is fixed on construction from position and the shared tile clock, so an animated lens
 * needs a fresh helper as time passes. Updating changes only the world's light and dust, not the
 * helper.
 */
#include "game/projectile/VoidLensHelper.h"

#include "content/ids/DustID.h"
#include "content/ids/TileID.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileProperties.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr int kFrames = 8;
constexpr int kTicksPerFrame = 5;

/// Starts on the far side and swirls back round the lens.
void ShedDust(const VoidLensHelper& lens) {
    using namespace ProjectileAI;
    // Halving X makes the swirl an ellipse, half as wide as it is high.
    const Vector2 way = Utils::RotatedByRandom(Vector2::UnitY, ToDouble(MathHelper::TwoPi)) * Vector2(0.5f, 1);
    const bool isNear = !OneIn(2);
    const int type = Main::rand().NextFromList({DustID::GemAmethyst, DustID::GemSapphire});
    // The upper bound is exclusive: near motes get 5 to 9, far ones 10 to 20.
    const float distance = ToFloat(isNear ? Main::rand().Next(5, 10) : Main::rand().Next(10, 21));
    const double turn = ToDouble(isNear ? -MathHelper::PiOver2 : MathHelper::PiOver2);
    const Vector2 velocity = way.RotatedBy(turn) * (isNear ? 3.0f : 2.0f);
    // The mote is placed ten steps of velocity away and pushed back by the same velocity, so
    // unslowed it would reach its chosen distance after ten steps.
    Dust& mote = Emit(lens.position - way * 30, {.type = type,
                                                 .pace = 0,
                                                 .push = -velocity,
                                                 .place = lens.position - WithLength(way, distance) + velocity * 10,
                                                 .size = 0.5f + Main::rand().NextFloat(),
                                                 .fadeIn = 0.5f,
                                                 .noGravity = true});
    mote.noLightEmittence = true;
    mote.customData = lens.position;
}

} // namespace

VoidLensHelper::VoidLensHelper(Vector2 worldPosition, float lensOpacity)
    : position(worldPosition - Vector2(0, 2)), opacity(lensOpacity) {
    // Lenses side by side move out of step.
    const int clock = ToInt(position.X + ToFloat(Main::tileFrameCounter[TileID::VoidVault]) + position.Y);
    // A clock of 87 leaves 7 of the 40 ticks in a cycle, which is frame 1.
    frameNumber = clock % (kFrames * kTicksPerFrame) / kTicksPerFrame;
}

void VoidLensHelper::Update() {
    Lighting::AddLight(position, {0.4f, 0.2f, 0.9f});
    if (OneIn(3)) {
        ShedDust(*this);
    }
}

} // namespace sod
