// The ring in which the dryad protects her friends and withers her foes. It grows, and flares out at its end.

#include "base/utils/Interpolation.h"
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::ProjectileAI {
namespace {

// Keeps a ring alive for as long as its dryad is casting, and hands out buffs within the ring's
// radius. The age drives everything: size, opacity and radius come from it, as does the moment
// when the ward starts to act. Players are handled on machines that have one, while creatures are
// handled on the host that runs the world's logic. The ring dies at the end of its life or as soon
// as the cast stops.
constexpr int kBuffTicks = 120;
// A creature's buff is renewed once this little is left. It must stay above the 10 ticks between
// checks, or the buff could lapse in between.
constexpr int kRefreshTicks = 20;

struct Ward {
    static constexpr float kGrown = 100;
    static constexpr float kActs = 30;
    static constexpr float kFlares = 500;
    static constexpr float kLife = 570;
    Projectile& ring;

    float& age() const { return ring.ai[0]; }
    float dryad() const { return ring.ai[1]; }
    bool HasCrystals() const { return ring.ai[2] == 1; }

    // Starts at 0 and gets to 0.7, not 1, because the ring dies at age 570.
    float Flare() const { return (age() - kFlares) / 100; }
    float Radius() const {
        // The radius is 450 at age 200 and 600 at age 300. While flaring it goes on from 600,
        // without a jump, to 1020 at the end of the ring's life.
        return age() >= kFlares ? MathHelper::Lerp(600, 1200, Flare()) : Utils::Remap(age(), kGrown, 300, 300, 600);
    }
};

bool IsCast(Ward ward) {
    constexpr float kCastingWard = 14;
    const NPC* dryad = CreatureInSlot(ward.dryad());
    // The slot may be empty or hold another creature by now, so type and state are checked as well
    // as life.
    return dryad != nullptr && dryad->active && dryad->type == NPCID::Dryad && dryad->ai[0] == kCastingWard;
}

void ShedLeaf(Ward ward, float distance, float scale) {
    constexpr int kCycle = 120;
    // The share of crystals swells and ebbs over 120 ticks: at age 30 each leaf is a crystal, at
    // age 90 none is.
    const float wave = std::sin(MathHelper::TwoPi * ToFloat(ToInt(ward.age()) % kCycle) / kCycle);
    const bool isCrystal = ward.HasCrystals() && Main::rand().NextFloat() < 0.5f + 0.5f * wave;
    const Vector2 out = Main::rand().NextVector2Unit();
    const Vector2 place = ward.ring.Center() + out * distance;
    Dust& leaf = Emit(place, {.type = isCrystal ? DustID::PurpleCrystalShard : DustID::DryadLeaf,
                              .alpha = 100,
                              .pace = 0,
                              .push = out * -(3 + 5 * Main::rand().NextFloat()),
                              .place = place,
                              .size = scale,
                              .noGravity = true});
    if (OneIn(8)) {
        leaf.velocity *= 3;
        leaf.scale += 0.5f;
    }
}

bool IsDue(int buffIndex, const auto& buffTimes) {
    return buffIndex == -1 || buffTimes[buffIndex] <= kRefreshTicks;
}

void Act(Ward ward, NPC& npc) {
    // A town resident whose buff is not yet due falls through to the checks for foes, where being
    // friendly stops it.
    if (npc.townNPC && IsDue(npc.FindBuffIndex(BuffID::DryadsWard), npc.buffTime)) {
        npc.AddBuff(BuffID::DryadsWard, kBuffTicks);
        return;
    }
    // The limit on life leaves out tiny creatures with 5 life or less.
    if (npc.friendly || npc.lifeMax <= 5 || npc.dontTakeDamage ||
        !IsDue(npc.FindBuffIndex(BuffID::DryadsWardDebuff), npc.buffTime)) {
        return;
    }
    // A foe needs a clear line from the centre to be cursed at first. Once the bane shows on it,
    // the curse is renewed even behind a wall.
    if (npc.dryadBane || Collision::CanHit(ward.ring.Center(), 1, 1, npc.position, npc.width, npc.height)) {
        npc.AddBuff(BuffID::DryadsWardDebuff, kBuffTicks);
    }
}

void ProtectPlayer(Ward ward) {
    ForEachOwnPlayer([&](Player& player) {
        // Unlike creatures, a player gets the buff again only when it is gone, not when it runs
        // low.
        if (player.active && !player.dead && ward.ring.Distance(player.Center()) <= ward.Radius() &&
            player.FindBuffIndex(BuffID::DryadsWard) == -1) {
            player.AddBuff(BuffID::DryadsWard, kBuffTicks);
        }
    });
}

} // namespace

void AI_111_DryadsWard(Projectile& projectile) {
    const Ward ward{projectile};
    // Checked before the age moves on, so an interrupted cast ends the ring without a flare.
    if (!IsCast(ward)) {
        projectile.Kill();
        return;
    }
    const bool isFlaring = ++ward.age() >= Ward::kFlares;
    // Scale reaches 1 at age 100. Opacity follows it, and during the flare falls from 1 to about
    // 0.3.
    const float growth = Min(ward.age() / Ward::kGrown, 1);
    projectile.rotation += MathHelper::Pi / 300 * (isFlaring ? 2.0f : 1.0f);
    projectile.scale = growth;
    projectile.SetOpacity(isFlaring ? 1 - ward.Flare() : growth);
    if (OneIn(4)) {
        ShedLeaf(ward, ward.Radius(), 1);
    }
    if (OneIn(2)) {
        ShedLeaf(ward, 30, 1.5f);
    }

    if (ward.age() >= Ward::kActs && !Main::NetHostOnly()) {
        ProtectPlayer(ward);
    }
    // Going through the creatures on one tick in ten is enough, because their buffs last 120
    // ticks.
    if (ward.age() >= Ward::kActs && ToInt(ward.age()) % 10 == 0 && Main::LogicHost()) {
        for (NPC& npc : ActiveNPCs()) {
            if (npc.type != NPCID::TargetDummy && projectile.Distance(npc.Center()) <= ward.Radius()) {
                Act(ward, npc);
            }
        }
    }
    if (ward.age() >= Ward::kLife) {
        projectile.Kill();
    }
}

} // namespace sod::ProjectileAI
