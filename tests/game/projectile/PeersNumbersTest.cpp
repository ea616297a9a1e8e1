// Behaviours whose numbers come from another machine, which may send any.
#include "content/ids/ProjectileID.h"
#include "support/ShootingRange.h"

namespace sod {
namespace {

using namespace ProjectileID;

class PeersNumbersTest : public ShootingRange {};

/// Each of these sizes, counts or reaches by a number of its behaviour. One that believes it would not come back.
TEST_F(PeersNumbersTest, NoneKeepsTheGameFromItsNextTick) {
    constexpr int kTypes[] = {Meowmere,        Bubble,        ChargedBlasterOrb, ClingerStaff,      BlowupSmoke,
                              MysticSnakeCoil, SaucerMissile, Sharknado,         DaybreakExplosion, TrueNightsEdge};
    Fill(2, -10, 1, 20);
    for (const int type : kTypes) {
        for (const float number : {1e9f, -1e9f, 3e38f, -3e38f}) {
            for (int index = 0; index < Projectile::maxAI; index++) {
                SCOPED_TRACE(fmt::format("type {}, ai[{}] = {}", type, index, number));
                Projectile& shot = Fire(type, At(8, 8), {12, 0});
                shot.ai[index] = number;
                Tick(3);
                EXPECT_LT(shot.width, 2000);
                EXPECT_LT(shot.height, 2000);
                EXPECT_LT(Abs(shot.scale), 10);
                shot.active = false;
            }
        }
    }
}

} // namespace
} // namespace sod
