// Deaths that change the world's looks, a pillar's shield, or a player or its mount.
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Gore.h"
#include "game/entities/NPCPool.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Shots.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/state/NetMessage.h"
#include "game/world/WorldEvents.h"
#include "game/world/growth/TreeTopsInfo.h"
#include "game/world/growth/WorldStyles.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

// Plays out deaths that leave a mark on a pillar's shield, the world's looks, a player or a mount.
// DieChangingState picks the routine by type and returns true, or returns false so that
// Projectile::Kill goes on looking. Sound, dust and gore run wherever the projectile dies, while
// shield and world changes stop on a net client and are sent out by the machine that made them.
// The slime's debuff and the mount abilities follow rules of their own.
int* ShieldOf(const NPC& pillar) {
    switch (pillar.type) {
    case NPCID::LunarTowerSolar:
        return &NPC::ShieldStrengthTowerSolar;
    case NPCID::LunarTowerVortex:
        return &NPC::ShieldStrengthTowerVortex;
    case NPCID::LunarTowerNebula:
        return &NPC::ShieldStrengthTowerNebula;
    case NPCID::LunarTowerStardust:
        return &NPC::ShieldStrengthTowerStardust;
    default:
        return nullptr;
    }
}

void WearDownShield(const Projectile& bolt) {
    const int slot = ToInt(PillarBoltView{bolt}.pillarSlot());
    // The slot comes from the bolt's own data, so it is checked against the pool before it serves
    // as an index.
    if (Main::NetClientOnly() || slot < 0 || slot >= Main::maxNPCs) {
        return;
    }
    NPC& pillar = Main::npc[slot];
    if (int* const shield = ShieldOf(pillar)) {
        // The pulse depends on the strength before this hit, so a shield already at 0 does not
        // pulse. The clamp below then takes one point and keeps the range: 1 becomes 0, and 0
        // stays 0.
        if (*shield > 0) {
            PillarView{pillar}.pulseTicks() = 1;
        }
        *shield = std::clamp(*shield - 1, 0, NPC::ShieldStrengthTowerMax());
    }
    pillar.netUpdate = true;
    NetMessage::SendData(MessageID::UpdateTowerShieldStrengths);
}

void BreakGlobe(const Projectile& globe) {
    Play(globe, SoundID::Item107);
    Emit(15, globe, {.type = DustID::Glass, .speed = {0.0f, -2.0f}, .scale = 1.5f});
    // The new look is rolled at random, so a net client must not roll one itself, or it would
    // differ from the rest. The broadcast at the end hands out the one result.
    if (Main::NetClientOnly()) {
        return;
    }
    if (globe.type == MoonGlobe) {
        WorldGen::RandomizeMoonState(Main::rand(), true);
    } else if (globe.type == WorldGlobe) {
        WorldGen::RandomizeBackgroundBasedOnPlayer(Main::rand(), OwnerOf(globe));
    } else {
        WorldGen::TreeTops.RandomizeTreeStyleBasedOnWorldPosition(Main::rand(), globe.Center());
    }
    Main::BroadcastWorldData();
}

void SplatterSlime(const Projectile& spit) {
    for (int i = 0; i < 120; i++) {
        const bool isSlime = OneIn(2);
        Dust& drop = Emit(spit, {.type = isSlime ? DustID::TintableDust : DustID::ToxicBubble,
                                 .alpha = 100,
                                 .color = isSlime ? Color(80, 170, 40, 120) : Color(),
                                 .pace = 4.5f,
                                 .size = 0.8f + Main::rand().NextFloat() * 0.6f,
                                 .fadeIn = 0.5f,
                                 .noLight = true});
        // Turns a falling drop upwards at half speed and mirrors its sideways motion too: (2, 4)
        // becomes (-1, -2).
        if (drop.velocity.Y > 0) {
            drop.velocity *= -0.5f;
        }
    }
    const auto Throw = [&](int gore, float spread, float rise) {
        Gore::NewGoreDirect(spit.Center(),
                            {Main::rand().NextFloatDirection() * spread, Main::rand().NextFloat() * rise}, gore);
    };
    for (int i = 0; i < 30; i++) {
        // i / 10 gives 0, 1 and 2, so ten pieces fly out for each of three gore ids in a row;
        // those ids must stay consecutive.
        Throw(GoreID::OgreSpit1 + i / 10, 5, -5);
    }
    for (int i = 0; i < 20; i++) {
        Throw(GoreID::OgreSpit3, 0.5f, -2);
    }
}

/// Every machine judges its own player.
void SlowLocalPlayer(const Projectile& spit) {
    constexpr int kDuration = 900;
    ForEachOwnPlayer([&](Player& player) {
        if (!Main::NetHostOnly() && player.active && !player.dead && !player.creativeGodMode &&
            player.Distance(spit.Center()) < 300) {
            player.AddBuff(BuffID::OgreSpit, kDuration, false);
        }
    });
}

} // namespace

bool DieChangingState(Projectile& projectile) {
    switch (projectile.type) {
    case TowerDamageBolt:
        WearDownShield(projectile);
        return true;
    case TreeGlobe:
    case WorldGlobe:
    case MoonGlobe:
        BreakGlobe(projectile);
        return true;
    case SiegeOgreSpit:
        SplatterSlime(projectile);
        SlowLocalPlayer(projectile);
        return true;
    case DrillMountCrosshair:
        // The owner's machine is left out. The others replay the ability at the crosshair's
        // position, provided it is active on their copy of the mount.
        if (Player& owner = OwnerOf(projectile); !IsOwnedHere(projectile) && owner.mount.AbilityActive()) {
            owner.mount.UseAbility(owner, projectile.position, false);
        }
        return true;
    case ZorirarLaserCrosshair:
        OwnerOf(projectile).mount.StopAbilityCharge();
        return true;
    default:
        return false;
    }
}

} // namespace sod
