/*
 * Keeps companions alive, finds out what they can see or chase, and works out how they jump, steer
 * and land. The functions hold no state of their own: they read the projectile, its owner and the
 * world, and only LiveByBuff and SteerTowards change anything. LiveByBuff has to be called on
 * every update, because it extends the life by just two.
 */
#include "game/projectile/ai/companions/Companions.h"

#include "game/entities/PlayerPool.h"
#include "game/player/buffs/CompanionBuffs.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::ProjectileAI {

void LiveByBuff(Projectile& companion) {
    Player& owner = OwnerOf(companion);
    bool Player::* const flag = CompanionFlagOf(companion.type);
    // Types with a flag live by it, and death clears it; the others need the buff itself. When
    // neither holds, timeLeft is left to run out.
    if (flag != nullptr) {
        owner.*flag &= !owner.dead;
    }
    const int buff = BuffOfPet(companion.type);
    if (flag != nullptr ? owner.*flag : buff != 0 && !owner.dead && owner.FindBuffIndex(buff) != -1) {
        companion.timeLeft = 2;
    }
}

bool SeesWhole(const Projectile& minion, const NPC& npc) {
    return Collision::CanHitLine(minion.position, minion.width, minion.height, npc.position, npc.width, npc.height);
}

NPC* PreyInSlot(const Projectile& minion, float slot) {
    NPC* prey = CreatureInSlot(slot);
    return prey != nullptr && prey->CanBeChasedBy(&minion) ? prey : nullptr;
}

float SpeedToClear(int column, int row) {
    const auto isSolid = [&](int rowsUp) { return WorldGen::SolidTile(column, row - rowsUp); };
    // Row 2 decides between a low hop and a high jump. Above it the highest block found wins:
    // solid at 2 and 5 gives -11.1 even if 4 is free.
    if (!isSolid(2)) {
        return isSolid(1) ? -7.1f : -5.1f;
    }
    return isSolid(5) ? -11.1f : isSolid(4) ? -10.1f : -9.1f;
}

void SteerTowards(Projectile& companion, Vector2 wanted, float step, Vector2 turn) {
    const auto steer = [step](float& speed, float goal, float turn) {
        if (speed < goal) {
            speed += step;
            // The extra looks at the speed after the step: from -2 towards 3, with step 0.5 and
            // turn 0.25, it becomes -1.25. A step may overshoot the goal by a little, and the next
            // call steers back.
            speed += speed < 0 ? turn : 0;
        } else if (speed > goal) {
            speed -= step;
            speed -= speed > 0 ? turn : 0;
        }
    };
    steer(companion.velocity.X, wanted.X, turn.X);
    steer(companion.velocity.Y, wanted.Y, turn.Y);
}

bool CanLandBeside(const Projectile& companion, const Player& owner) {
    return owner.velocity.Y == 0 && companion.Bottom().Y <= owner.Bottom().Y &&
           !Collision::SolidCollision(companion.position, companion.width, companion.height);
}

} // namespace sod::ProjectileAI
