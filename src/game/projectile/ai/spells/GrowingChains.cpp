// Thorns that grow out of the ground of their own: each segment turns solid, puts out the next one and fades.

#include "content/ids/DustID.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/NetMessage.h"

namespace sod::ProjectileAI {
namespace {

// The order matters: pace() uses these values as indexes into kPaces.
enum class Kind { Vilethorn, Nettle, Crystal };

// How fast a segment changes per step: solidify is handed to FadeIn, and fade is added to alpha
// once the segment has put out its successor.
struct Pace {
    int solidify;
    int fade;
};

// Names the two ai slots of a segment. Both are passed on when the next one is made, which starts
// with isFading at 0 and an index one higher. It holds a reference, so copies act on the same
// thorn.
struct Segment {
    Projectile& thorn;

    float& isFading() const { return thorn.ai[0]; }
    float& index() const { return thorn.ai[1]; }

    Kind kind() const {
        switch (thorn.type) {
        case ProjectileID::NettleBurstRight:
        case ProjectileID::NettleBurstLeft:
        case ProjectileID::NettleBurstEnd:
            return Kind::Nettle;
        case ProjectileID::CrystalVileShardHead:
        case ProjectileID::CrystalVileShardShaft:
            return Kind::Crystal;
        default:
            return Kind::Vilethorn;
        }
    }

    Pace pace() const {
        constexpr Pace kPaces[] = {{50, 5}, {75, 3}, {100, 4}};
        return kPaces[static_cast<int>(kind())];
    }
};

/// What follows this segment, or nothing at the tip.
int NextType(Segment segment) {
    switch (segment.thorn.type) {
    case ProjectileID::VilethornBase:
        // Grow raises the root's index from 0 to 1 before asking, so bases run from 1 to 6 and the
        // tip is number 7.
        return segment.index() < 6 ? ProjectileID::VilethornBase : ProjectileID::VilethornTip;
    case ProjectileID::NettleBurstRight:
        return ProjectileID::NettleBurstLeft;
    case ProjectileID::NettleBurstLeft:
        // The leaves alternate, and only a left one can end the chain. Starting with a right leaf,
        // the left ones have even indexes and the end is number 11; starting with a left leaf, it
        // is number 12.
        return segment.index() >= 10 ? ProjectileID::NettleBurstEnd : ProjectileID::NettleBurstRight;
    case ProjectileID::CrystalVileShardShaft:
        // The limit is rolled anew for each shaft. At index 7 the head follows half the time; at
        // index 8 it is certain, so the head is number 8 or 9.
        return segment.index() >= 7 + Main::rand().Next(2) ? ProjectileID::CrystalVileShardHead
                                                           : ProjectileID::CrystalVileShardShaft;
    default:
        return ProjectileID::None;
    }
}

void PutOutNext(Segment segment) {
    const Projectile& thorn = segment.thorn;
    const int type = NextType(segment);
    if (type == ProjectileID::None) {
        return;
    }

    // The crystal's head hits a quarter harder than the shaft before it, in both damage and
    // knockback: 20 becomes 25.
    const float strength = type == ProjectileID::CrystalVileShardHead ? 1.25f : 1.0f;
    const int slot = Projectile::NewProjectile(thorn.GetProjectileSource_FromThis(), thorn.Center() + thorn.velocity,
                                               thorn.velocity, type, ToInt(ToFloat(thorn.damage) * strength),
                                               thorn.knockBack * strength, thorn.owner, 0, segment.index() + 1);
    // Thorns and nettles get the parent's exact damage written back after creation, so it stays
    // the same along the chain. This comes before the sync message, which should go out with the
    // final value.
    if (segment.kind() != Kind::Crystal) {
        Main::projectile[slot].damage = thorn.damage;
    }
    NetMessage::SendData(MessageID::SyncProjectile, -1, -1, {}, slot);
}

void Grow(Segment segment) {
    Projectile& thorn = segment.thorn;
    // A nettle may start with either leaf.
    if (segment.kind() == Kind::Nettle && segment.index() == 0 && thorn.alpha == kInvisible && OneIn(2)) {
        // Stepping to the next id turns a right leaf into a left one, so those two ids must stay
        // adjacent. The test for kInvisible confines the roll to the time before FadeIn has made
        // the root visible.
        thorn.type++;
        thorn.netUpdate = true;
    }

    FadeIn(thorn, segment.pace().solidify);
    if (thorn.alpha > 0) {
        return;
    }
    // Setting this as soon as the segment is solid sends later steps to Fade, so each segment puts
    // out at most one successor.
    segment.isFading() = 1;
    if (segment.index() == 0) {
        // The root moves one velocity forward before PutOutNext reads its centre, so the second
        // segment lands one length beyond the new place.
        segment.index() = 1;
        thorn.position += thorn.velocity;
    }
    // The owner's machine alone makes the next segment; otherwise every machine would add its own
    // copy.
    if (IsOwnedHere(thorn)) {
        PutOutNext(segment);
    }
}

void Crumble(Segment segment) {
    const Projectile& thorn = segment.thorn;
    const Vector2 speed = thorn.velocity * 0.025f;
    switch (segment.kind()) {
    case Kind::Vilethorn:
        Emit(3, thorn, {.type = DustID::CorruptGibs, .speed = speed, .alpha = 170, .scale = 1.2f});
        Emit(thorn, {.type = DustID::Corruption, .alpha = 170, .scale = 1.1f});
        break;
    case Kind::Nettle:
        Emit(8, thorn,
             {.type = DustID::Wood, .speed = speed, .alpha = 200, .scale = 1.3f, .pace = 0.5f, .noGravity = true});
        break;
    case Kind::Crystal:
        for (int i = 0; i < 8; i++) {
            // The upper bound is left out of the roll, hence the + 1 that lets the purple shard
            // come up.
            Emit(thorn, {.type = Main::rand().Next(DustID::BlueCrystalShard, DustID::PurpleCrystalShard + 1),
                         .speed = speed,
                         .alpha = 200,
                         .scale = 1.3f,
                         .pace = 0.5f,
                         .noGravity = true});
        }
        break;
    }
}

void Fade(Segment segment) {
    Projectile& thorn = segment.thorn;
    // Counting up from 0, each fade pace must land in this window of five. Vilethorns hit 165,
    // crystals go from 164 to 168, and nettles hit both 165 and 168 and so crumble twice. A pace
    // above 5 could jump over it.
    if (thorn.alpha >= 165 && thorn.alpha < 170) {
        Crumble(segment);
    }
    thorn.alpha += segment.pace().fade;
    if (thorn.alpha >= kInvisible) {
        thorn.Kill();
    }
}

} // namespace

void AI_004(Projectile& projectile) {
    const Segment segment{projectile};
    // Later segments are created with an index of 2 or more, so the sound comes from the root
    // alone, once per chain.
    if (!Main::NetHostOnly() && segment.index() == 0 && FirstTime(projectile.localAI[0])) {
        SoundEngine::PlaySound(segment.kind() == Kind::Crystal ? SoundID::Item101 : SoundID::Item8,
                               projectile.Center());
    }
    PointAlongFlight(projectile);
    if (segment.isFading() == 0) {
        Grow(segment);
    } else {
        Fade(segment);
    }
}

} // namespace sod::ProjectileAI
