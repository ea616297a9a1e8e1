#include "game/particles/WaterWake.h"

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "game/entities/Dust.h"
#include "game/entities/Entity.h"
#include "game/state/GameRandom.h"

namespace sod {

void ShedWaterWake(const Entity& swimmer, int motes) {
    const Vector2 bow = swimmer.velocity.SafeNormalize({}) * Vector2(swimmer.width * 0.5f, swimmer.height) * 0.75f;
    for (int mote = 0; mote < motes; ++mote) {
        const double angle = (mote - (motes / 2 - 1)) * std::numbers::pi / motes;
        const float pushAngle = ToFloat(Main::rand().NextDouble() * std::numbers::pi - std::numbers::pi / 2);
        const Vector2 push = Utils::ToRotationVector2(pushAngle) * Main::rand().Next(3, 8);
        Dust& foam = Dust::NewDustDirect(swimmer.Center() + bow.RotatedBy(angle) + push, 0, 0, DustID::WaterMagic,
                                         push.X * 2, push.Y * 2, 100, {}, 1.4f);
        foam.noGravity = true;
        foam.noLight = true;
        foam.velocity = foam.velocity / 4 - swimmer.velocity;
    }
}

} // namespace sod
