// Balloons that drift on the wind with a slime below them, until they bump into something and pop.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Terrain.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"

namespace sod {
namespace {

/// Marks a slime that hangs below a balloon, and so lies still.
constexpr float kCarried = -999;

struct WindyBalloon : WindyBalloonView<NPC> {
    float& passengerSlot() const { return npc.ai[3]; }
    float& isFilled() const { return npc.localAI[0]; }
};

int RollSlime() {
    return OneIn(180) ? NPCID::Pinky : OneIn(10) ? NPCID::PurpleSlime : OneIn(3) ? NPCID::GreenSlime : NPCID::BlueSlime;
}

void TakePassenger(WindyBalloon balloon) {
    NPC& npc = balloon.npc;
    npc.TargetClosest();
    balloon.isFilled() = 1;
    balloon.color() = ToFloat(RandomBetween(1, 7));
    NPC* slime = Summon(npc, npc.position, NPCID::BlueSlime);
    if (slime == nullptr) {
        balloon.passengerSlot() = -1;
        balloon.size() = 1;
        return;
    }
    if (const int kind = RollSlime(); kind != NPCID::BlueSlime) {
        slime->SetDefaults(kind);
    }
    slime->ai[0] = kCarried;
    slime->netUpdate = true;
    balloon.passengerSlot() = ToFloat(slime->whoAmI);
    balloon.size() = slime->scale;
    npc.netUpdate = true;
}

void Pop(NPC& npc) {
    npc.position.X -= npc.oldVelocity.X + 8 * npc.direction;
    npc.TargetClosest(false);
    npc.direction = -npc.direction;
    npc.velocity.X = 2 * npc.direction;
    npc.life = -1;
    npc.HitEffect();
    npc.active = false;
    NPCMessages::ShareVanishing(npc);
    SoundEngine::PlaySound(npc.DeathSound, npc.position);
}

/// Returns whether it has popped.
bool Bump(NPC& npc, NPC* passenger) {
    const bool isWet = npc.wet || (passenger != nullptr && passenger->wet);
    if (isWet || npc.collideX || (npc.collideY && npc.oldVelocity.Y < 0)) {
        if (passenger != nullptr) {
            passenger->position.X -= npc.oldVelocity.X + 8 * npc.direction;
        }
        Pop(npc);
        return true;
    }
    if (npc.collideY) {
        npc.velocity.Y = npc.oldVelocity.Y > 0 ? 1 : -1;
        npc.TargetClosest(false);
    }
    return false;
}

/// Levels with a target whom it sees, and otherwise follows the ground ahead, the higher the higher its target is.
void KeepHeight(NPC& npc) {
    const NPCAimedTarget target = npc.GetTargetData();
    const Vector2 offset = target.Center() - npc.Bottom();
    const bool isAbove = !target.Invalid() && offset.Y < 0 && SignOf(offset.X) == npc.direction;
    const int lift = isAbove ? ToInt(-offset.Y / kTileSize) : 0;
    if (!target.Invalid() && offset.Length() < 400 && SeesTarget(npc)) {
        const Player& player = npc.TargetPlayer();
        const float gap = player.position.Y + player.height / 4 - (npc.Center().Y + npc.height / 4);
        if (const int side = SignOf(gap); npc.velocity.Y * side < 2) {
            npc.velocity.Y += 0.035f * side;
            npc.velocity.Y += npc.velocity.Y * side < 0 ? 0.035f * side : 0;
        }
        return;
    }
    const int x = ToInt(npc.Center().X / kTileSize) + npc.direction;
    const int y = ToInt((npc.position.Y + npc.height) / kTileSize);
    const std::optional<int> depth = DepthToSurface(x, y, 8 + lift);
    npc.velocity.Y += !depth ? 0.05f : *depth < 5 + lift ? -0.3f : -0.1f;
    npc.velocity.Y = Clamp(npc.velocity.Y, -4, 2);
}

void RiseEmpty(NPC& npc) {
    npc.velocity.Y = Clamp(npc.velocity.Y - 0.2f, -8, 8);
    npc.velocity.X = Clamp(npc.velocity.X + 0.3f * Main::windSpeedTarget, -4, 4);
    if (npc.collideX || npc.collideY) {
        Pop(npc);
    }
}

} // namespace

void AI_113_WindyBalloon(NPC& npc) {
    const WindyBalloon balloon{npc};
    if (Main::LogicHost() && balloon.isFilled() == 0) {
        TakePassenger(balloon);
    }
    constexpr float kLargest = 3;
    balloon.size() = Clamp(balloon.size(), 0, kLargest);
    const Vector2 center = npc.Center();
    npc.width = npc.height = ToInt(20 * balloon.size());
    npc.SetCenter(center);
    npc.scale = balloon.size();
    npc.rotation = npc.velocity.X * 0.05f;

    NPC* passenger = npc.AI_113_WindyBalloon_GetSlaveNPC();
    if (passenger == nullptr) {
        RiseEmpty(npc);
        return;
    }
    if (Bump(npc, passenger)) {
        return;
    }
    const float topSpeed = 2 + 2 * Abs(Main::windSpeedTarget);
    SteerAhead(npc, {.topSpeed = topSpeed, .acceleration = 0.01f, .catchUp = 0.1f, .turn = 0.05f});
    KeepHeight(npc);
    passenger->SetCenter(npc.Bottom() + Vector2(0, 56 * balloon.size() - 8));
    passenger->velocity = npc.velocity;
}

void AI_125_ClumsySlimeBalloon(NPC& npc) {
    float& isAloft = npc.localAI[0];
    if (Main::LogicHost() && isAloft == 0) {
        npc.TargetClosest();
        isAloft = 1;
        npc.netUpdate = true;
    }
    npc.spriteDirection = npc.direction;
    npc.rotation = npc.velocity.X * 0.05f;
    if (Bump(npc, nullptr)) {
        return;
    }
    const float topSpeed = 3 + 2 * Abs(Main::windSpeedTarget);
    SteerAhead(npc, {.topSpeed = topSpeed, .acceleration = 0.04f, .catchUp = 0.15f, .turn = 0.1f});
    KeepHeight(npc);
}

NPC* NPC::AI_113_WindyBalloon_GetSlaveNPC() {
    const int slot = ToInt(ai[3]);
    if (slot < 0 || slot >= Main::maxNPCs) {
        return nullptr;
    }
    NPC& slime = Main::npc[slot];
    if (slime.active && slime.type == NPCID::BlueSlime && slime.ai[0] == kCarried) {
        return &slime;
    }
    ai[3] = -1;
    netUpdate = true;
    return nullptr;
}

} // namespace sod
