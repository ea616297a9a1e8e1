#include "game/particles/Confetti.h"

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/state/GameRandom.h"

namespace sod {
namespace {

Vector2 Scatter(float unit) {
    return Vector2{Main::rand().Next(-50, 51), Main::rand().Next(-50, 51)} * unit;
}

} // namespace

void ThrowConfettiDust(Vector2 corner, int width, int height, Vector2 velocity) {
    const int type = DustID::Confetti + Main::rand().Next(kConfettiDustCount);
    Dust& dust = Dust::NewDustDirect(corner, width, height, type, velocity.X, velocity.Y, 0, {}, 1.2f);
    dust.velocity *= Vector2::One + Scatter(0.01f);
    dust.velocity += Scatter(0.05f);
    dust.scale *= 1 + Main::rand().Next(-30, 31) * 0.01f;
}

void ThrowConfettiGore(Vector2 position, Vector2 velocity) {
    Gore& gore = Gore::NewGoreDirect(position, velocity, GoreID::ConfettiRed + Main::rand().Next(kConfettiGoreCount));
    gore.velocity *= Vector2::One + Scatter(0.01f);
    gore.scale *= 1 + Main::rand().Next(-20, 21) * 0.01f;
    gore.velocity += Scatter(0.05f);
}

} // namespace sod
