// Two devices of the martians: the bubble around an officer, and the turret that an engineer beams in.
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Dust.h"
#include "game/entities/views/Events.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Vanishing.h"
#include "game/state/TileSize.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr float kBeamTicks = 120;
constexpr float kReady = 60;

struct Turret : MartianTurretView<NPC> {
    float& beamTicks() const { return npc.ai[1]; }
};

void Glow(Vector2 at, float strength) {
    Lighting::AddLight(ToInt(at.X / kTileSize), ToInt(at.Y / kTileSize), 0.1f * strength, 0.5f * strength,
                       0.7f * strength);
}

/// Two opposite sparks on each of four rings that turn together.
void SpinSparks(const NPC& npc, float progress) {
    // Each pair is a ring's height from the centre and its share of a radius of 30. The ring of
    // 0.6 thus reaches 18 to either side.
    constexpr std::pair<float, float> kRings[] = {{-15, 0.15f}, {-5, 0.3f}, {5, 0.6f}, {20, 0.45f}};
    // The sparks turn one and a half times per second, and the lower Y scale flattens the circles
    // into ellipses, as if seen from the side.
    Vector2 way = Vector2(0, -30).RotatedBy(ToDouble(progress * 1.5f * MathHelper::TwoPi)) * Vector2(1, 0.4f);
    for (const auto& [height, width] : kRings) {
        for (int side = 0; side < 2; ++side) {
            Dust& spark = Dust::NewDustDirect(npc.Center(), 0, 0, DustID::Electric, 0, 0, 100, {}, 0.5f);
            spark.noGravity = true;
            spark.velocity = {};
            spark.position = npc.Center() + way * width + Vector2(0, height);
            // Turned round twice per ring, so the next ring starts from the same direction.
            way = -way;
        }
    }
}

/// Takes shape over two seconds, during which nothing can hurt it.
void BeamIn(Turret turret) {
    NPC& npc = turret.npc;
    const float ticks = ++turret.beamTicks();
    // Fully hidden for the first second, then fades in evenly: tick 90 gives 127 and tick 120
    // gives 0, which is solid.
    npc.alpha = ticks <= 60 ? 255 : ToInt((1 - (ticks - 60) / 60) * 255);
    npc.frameCounter = 0;
    npc.frame.Y = 0;
    npc.dontTakeDamage = true;
    SpinSparks(npc, ticks / 60);
    Glow(npc.Center() - Vector2(0, 10), ticks / 60);
}

void Fire(const NPC& npc) {
    const Vector2 muzzle = npc.Center() - Vector2(0, 10);
    const Vector2 aim = npc.TargetPlayer().Center() + RandomOffset(100) - muzzle;
    const int wide = RandomBetween(70, 130);
    const int high = RandomBetween(70, 130);
    // The two factors of roughly 0.7 to 1.3 bend the line of fire. Normalising afterwards keeps
    // them from changing the speed, which is 14 for every shot.
    const Vector2 direction = (aim * Vector2(wide, high) * 0.01f).SafeNormalize({0, -1});
    const bool isMartian = IsBetween(npc.type, NPCID::BrainScrambler, NPCID::MartianSaucer);
    const int damage = npc.GetAttackDamage_ForProjectiles(35, isMartian ? 28 : 35);
    Shoot(npc, muzzle, direction * 14, {.type = ProjectileID::MartianTurretBolt, .damage = damage});
}

} // namespace

void AI_072_ForceBubble(NPC& npc) {
    if (npc.type != NPCID::ForceBubble) {
        return;
    }
    const NPC& officer = NPCInSlot(npc.ai[0]);
    // A slot can be taken over by another creature after the officer is gone, so the type is
    // checked as well as the life.
    if (!officer.active || officer.type != NPCID::MartianOfficer) {
        Vanish(npc);
        return;
    }
    npc.velocity = {};
    npc.SetCenter(officer.Center());
    npc.gfxOffY = officer.gfxOffY;
    Glow(npc.Center(), 1);
}

void AI_073_MartianTurret(NPC& npc) {
    const Turret turret{npc};
    npc.TargetClosest(false);
    npc.spriteDirection = npc.direction;
    Brake(npc.velocity.X, 0.93f);
    // The other creatures that use this routine skip the beaming and may shoot at once.
    if (npc.type == NPCID::MartianTurret) {
        if (turret.beamTicks() < kBeamTicks) {
            BeamIn(turret);
            return;
        }
        // The extra step to 121 makes this happen once, so the finished turret is announced a
        // single time and not in every tick.
        if (turret.beamTicks() == kBeamTicks) {
            ++turret.beamTicks();
            npc.netUpdate = true;
        }
        Glow(npc.Center() - Vector2(0, 10), 1);
        npc.dontTakeDamage = false;
    }

    // Counts up to 60 and waits there. A shot sets it to -120, which makes 180 ticks until the
    // next.
    turret.shotTicks() = Min(turret.shotTicks() + 1, kReady);
    // Comes before the shot, so a hit in the very tick it is ready holds it back for another 90
    // ticks.
    if (npc.justHit) {
        turret.shotTicks() = -30;
        npc.netUpdate = true;
    }
    // Other machines stay at 60 here until the host's update brings them the new count.
    if (turret.shotTicks() == kReady && Main::LogicHost()) {
        turret.shotTicks() = -120;
        npc.netUpdate = true;
        Fire(npc);
    }
}

} // namespace sod
