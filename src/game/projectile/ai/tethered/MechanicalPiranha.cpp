// A metal fish on a chain. It bites into the first creature it meets, rides along and goes on to the next.

#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Siblings.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"

namespace sod::ProjectileAI {
namespace {

// Two slots steer the fish: a victim() above 0 means that it bites, and otherwise isReeledIn()
// tells flying out (0) from coming home (1). The setters ask for a network update only on a
// change, and `|=` keeps a request that is already there.
struct Piranha {
    static constexpr float kNone = 0;
    static constexpr float kLetGo = -1;
    Projectile& fish;

    float& isReeledIn() const { return fish.ai[0]; }
    /// The slot after the bitten creature's. A hit sets it.
    float& victim() const { return fish.ai[1]; }
    bool IsBiting() const { return victim() > 0; }

    void SetVictim(float next) const {
        fish.netUpdate |= victim() != next;
        victim() = next;
    }
    void SetReeledIn(float next) const {
        fish.netUpdate |= isReeledIn() != next;
        isReeledIn() = next;
    }
};

void HoldOn(Piranha piranha, const NPC& victim) {
    constexpr float kSpeed = 16;
    Projectile& fish = piranha.fish;
    const Vector2 way = victim.Center() - fish.Center();
    const float distance = way.Length();
    fish.velocity = distance >= kSpeed ? way * (kSpeed / distance) : way;
    // Faces the way before the next test may zero the velocity, which would leave no direction to
    // face. Closer than a third of kSpeed, the sprite keeps its angle.
    if (distance > kSpeed / 3) {
        FaceFlightMirrored(fish);
    }
    if (distance > kSpeed / 3 && distance < kSpeed) {
        fish.velocity = Vector2::Zero;
    }

    // Comes on top of the fish's own velocity, so it keeps its place on a moving creature even
    // when that velocity is zero.
    fish.position += victim.velocity;
    ForEachSibling(fish, [&](const Projectile& other) {
        if (fish.Distance(other.Center()) < 8) {
            fish.velocity.X += fish.position.X < other.position.X ? -4.0f : 4.0f;
            fish.velocity.Y += fish.position.Y < other.position.Y ? -4.0f : 4.0f;
        }
    });
    // Set already during the bite: if the creature dies and GoForNext finds no other, the fish
    // comes home from the next step on. A new victim clears it again.
    if (IsOwnedHere(fish)) {
        piranha.SetReeledIn(1);
    }
}

void GoForNext(Piranha piranha) {
    Projectile& fish = piranha.fish;
    piranha.SetVictim(Piranha::kNone);
    const int next = FindPrey(fish, {.range = 3000, .measure = Measure::Manhattan});
    if (next >= 0) {
        fish.velocity = WithLength(Main::npc[next].Center() - fish.Center(), 16);
        fish.netUpdate = true;
        piranha.isReeledIn() = 0;
        piranha.victim() = ToFloat(next + 1);
    }
}

void Bite(Piranha piranha) {
    Projectile& fish = piranha.fish;
    fish.tileCollide = false;
    const NPC* victim = CreatureInSlot(piranha.victim() - 1);
    if (victim != nullptr && victim->active && victim->life >= 1) {
        HoldOn(piranha, *victim);
    } else if (IsOwnedHere(fish)) {
        // Other machines change nothing here and leave the choice to the owner's.
        GoForNext(piranha);
    }
}

void ReelIn(Projectile& fish, Vector2 toOwner, Vector2 ownerVelocity) {
    fish.tileCollide = false;
    FaceFlightMirrored(fish);
    if (IsOwnedHere(fish) && toOwner.Length() < 70) {
        fish.Kill();
    }
    fish.velocity = WithLength(toOwner, 20);
    // Moves along with the owner, so that running away doesn't lengthen the way home.
    fish.position += ownerVelocity;
}

} // namespace

void AI_039(Projectile& projectile) {
    const Piranha piranha{projectile};
    Player& owner = OwnerOf(projectile);
    const Vector2 toOwner = owner.Center() - projectile.Center();
    FadeIn(projectile, 50);
    if (!projectile.active || !owner.active || owner.dead || toOwner.Length() > 2000) {
        projectile.Kill();
        return;
    }

    // From an alpha of 255 this takes six steps, so a throw let go at once still flies until it is
    // fully visible.
    if (projectile.alpha == 0) {
        owner.SetDummyItemTime(5);
        owner.ChangeDir(toOwner.X < 0 ? 1 : -1);
        if (!owner.channel) {
            piranha.isReeledIn() = 1;
            // Ends a bite as well, for -1 isn't above 0, and the branches below then go straight
            // to ReelIn.
            piranha.victim() = Piranha::kLetGo;
        }
    }
    if (toOwner.Length() > 1500 && piranha.IsBiting()) {
        piranha.victim() = Piranha::kNone;
        piranha.isReeledIn() = 1;
    }

    if (piranha.IsBiting()) {
        Bite(piranha);
    } else if (piranha.isReeledIn() == 0) {
        if (IsOwnedHere(projectile) && toOwner.Length() > 700) {
            piranha.SetReeledIn(1);
        }
        FaceFlightMirrored(projectile);
    } else if (piranha.isReeledIn() == 1) {
        ReelIn(projectile, toOwner, owner.velocity);
    }
    Animate(projectile, 4, 4);
}

} // namespace sod::ProjectileAI
