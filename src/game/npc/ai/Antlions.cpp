// Antlions: buried in the sand with only the head showing, they spit it at whoever passes above.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/DustID.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"

namespace sod {
namespace {

constexpr float kPause = 200;
/// How far from straight up it can spit, and how far it turns its head.
constexpr float kAimReach = 1.2f;
constexpr float kHeadTurn = 0.8f;

void Spit(NPC& npc, Vector2 velocity) {
    const int slot = Projectile::NewProjectile(npc.GetSpawnSource_ForProjectile(), npc.Center(), velocity,
                                               ProjectileID::SandBallFalling, 10, 0, Main::myPlayer());
    Projectile& sand = Main::projectile[slot];
    sand.ai[0] = 2;
    sand.timeLeft = 300;
    sand.friendly = false;
    NetMessage::SendData(MessageID::SyncProjectile, -1, -1, {}, slot);
    npc.netUpdate = true;
}

bool IsBuried(const NPC& npc) {
    const int row = ToInt((npc.position.Y + npc.height) / kTileSize);
    return IsSolidCell(ToInt(npc.position.X / kTileSize), row) || IsSolidCell(ToInt(npc.Center().X / kTileSize), row) ||
           IsSolidCell(ToInt((npc.position.X + npc.width) / kTileSize), row);
}

void ThrowUpSand(const NPC& npc) {
    const Vector2 corner = npc.position + npc.netOffset + Vector2(-4, npc.height - 8);
    Dust& sand = Dust::NewDustDirect(corner, npc.width + 8, 24, DustID::Sand, 0, npc.velocity.Y * 0.5f);
    sand.velocity *= {0.4f, -1};
    if (OneIn(2)) {
        sand.noGravity = true;
        sand.scale += 0.2f;
    }
}

/// It rises out of the ground and drops back onto it, which keeps its head at the surface.
void Burrow(NPC& npc) {
    npc.noGravity = npc.noTileCollide = IsBuried(npc);
    if (npc.noGravity) {
        npc.velocity.Y = -0.2f;
    } else if (OneIn(2)) {
        ThrowUpSand(npc);
    }
}

} // namespace

void AI_019_Antlion(NPC& npc) {
    float& cooldown = npc.ai[0];
    npc.TargetClosest();
    const Player& target = npc.TargetPlayer();
    const Vector2 aim = WithLength(Vector2(target.Center().X, target.position.Y) - npc.Center(), 12);
    bool canSpit = false;
    if (npc.directionY < 0) {
        const float angle = aim.ToRotation() + 1.57f;
        canSpit = Abs(angle) <= kAimReach;
        npc.rotation = Clamp(angle, -kHeadTurn, kHeadTurn);
        if (npc.velocity.X != 0) {
            Brake(npc.velocity.X, 0.9f);
            npc.netUpdate |= npc.velocity.X == 0;
        }
    }

    if (cooldown > 0) {
        if (cooldown == kPause) {
            SoundEngine::PlaySound(SoundID::Item5, npc.position);
        }
        --cooldown;
    }
    if (Main::LogicHost() && canSpit && cooldown == 0 && SeesTarget(npc)) {
        cooldown = kPause;
        Spit(npc, aim);
    }
    Burrow(npc);
}

} // namespace sod
