// Harpoons, fists and blades on a chain: they shoot out and are reeled in.

#include "content/ids/ProjectileSets.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/WorldModes.h"

namespace sod::ProjectileAI {
namespace {

// Sends a head away from its owner and brings it back, with ai[0] as the switch between the two
// halves and ai[1] counting the steps out. AI_013 measures the distance once, ends a head that is
// lost or whose owner is dead, and then runs FlyOut or ReelIn. A switch made during FlyOut takes
// effect on the next step.
struct ChainedHead {
    Projectile& head;

    /// Also set by whatever it hits.
    float& isReeledIn() const { return head.ai[0]; }
    float& stepsOut() const { return head.ai[1]; }
};

constexpr float kLongestReach = 700;

constexpr auto kReaches =
    ProjectileID::Sets::Factory.CreateFloatSet(kLongestReach, {{ProjectileID::GolemFist, 500},
                                                               {ProjectileID::BoxingGlove, 200},
                                                               {ProjectileID::ChainKnife, 150},
                                                               {ProjectileID::ChainGuillotine, 525}});

// ChainKnife reaches 150, or 300 in a remix world.
float ReachOf(const Projectile& head) {
    return kReaches[head.type] * (head.type == ProjectileID::ChainKnife && Main::remixWorld ? 2.0f : 1.0f);
}

bool IsFist(const Projectile& head) {
    return head.type == ProjectileID::GolemFist || head.type == ProjectileID::BoxingGlove;
}

void FlyOut(ChainedHead chained, float distance) {
    Projectile& head = chained.head;
    if (distance > ReachOf(head)) {
        chained.isReeledIn() = 1;
    }
    PointAlongFlight(head);
    // The head shows from its sixth step, and AI_013 turns the owner towards it only while its
    // alpha is 0.
    if (++chained.stepsOut() > 5) {
        head.alpha = 0;
    }
    if (head.type != ProjectileID::Harpoon) {
        chained.stepsOut() = Min(chained.stepsOut(), 8.0f);
    } else if (chained.stepsOut() >= 10) {
        // Holds the count at 15, so the harpoon keeps falling from its tenth step on without the
        // count growing.
        chained.stepsOut() = 15;
        head.velocity.Y += 0.3f;
    }
    if (IsFist(head)) {
        head.spriteDirection = head.velocity.X < 0 ? -1 : 1;
    }
}

void ReelIn(Projectile& head, Vector2 toOwner) {
    // Lets the head come back through walls, which could otherwise hold it until the distance
    // limit ends it.
    head.tileCollide = false;
    head.rotation = toOwner.ToRotation() - kUprightSprite;
    // More than the 20 or 30 covered in a step, so the head is caught before it can fly past its
    // owner.
    if (toOwner.Length() < 50) {
        head.Kill();
    }
    head.velocity = WithLength(toOwner, head.type == ProjectileID::GolemFist ? 30 : 20);
    if (IsFist(head)) {
        // The reverse of FlyOut's test, because the fist now moves backwards and should keep
        // facing the way it was thrown.
        head.spriteDirection = head.velocity.X < 0 ? 1 : -1;
    }
}

} // namespace

void AI_013(Projectile& projectile) {
    const ChainedHead chained{projectile};
    Player& owner = OwnerOf(projectile);
    const Vector2 toOwner = owner.Center() - projectile.Center();
    if (owner.dead || toOwner.Length() > 2000) {
        projectile.Kill();
        return;
    }

    const bool isGuillotine = projectile.type == ProjectileID::ChainGuillotine;
    if (!isGuillotine) {
        owner.SetDummyItemTime(5);
    }
    if (projectile.alpha == 0) {
        owner.ChangeDir(toOwner.X < 0 ? 1 : -1);
    }
    if (isGuillotine) {
        // ChainGuillotine gets one more update when reeled in than on its way out.
        projectile.extraUpdates = chained.isReeledIn() == 0 ? 1 : 2;
    }
    if (chained.isReeledIn() == 0) {
        FlyOut(chained, toOwner.Length());
    } else if (chained.isReeledIn() == 1) {
        ReelIn(projectile, toOwner);
    }
}

} // namespace sod::ProjectileAI
