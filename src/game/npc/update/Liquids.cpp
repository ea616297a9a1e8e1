// Creatures entering and leaving water, lava, honey and shimmer.
#include "base/utils/AnyOf.h"
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCSets.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/buffs/BuffSteps.h"
#include "game/npc/update/TickSteps.h"
#include "game/state/GameRandom.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LiquidQueries.h"

namespace sod {
namespace {

/// Ticks after a splash in which there is no other.
constexpr int kSplashCooldown = 10;

bool IsMissedInTown(const NPC& npc) {
    return npc.townNPC && !NPCID::Sets::TownCritter[npc.type] &&
           !IsAnyOf(npc.type, {NPCID::OldMan, NPCID::TravellingMerchant, NPCID::Angler, NPCID::SkeletonMerchant});
}

void BurnInLava(NPC& npc) {
    npc.immune[255] = 30;
    // The upside-down world's enemies live among lava, so it only sets them alight.
    if (Main::remixWorld && !npc.friendly) {
        npc.AddBuff(BuffID::OnFire, 180);
        return;
    }
    npc.AddBuff(BuffID::OnFire, 420);
    NPCMessages::StrikeAndShare(npc, 50);
    if (!npc.active && IsMissedInTown(npc)) {
        PlatformAwardNotifierUtility::NoteTriggerForAllLocalUsers(eTrigger::KilledGuideInLava);
    }
}

bool Collision_LavaCollision(NPC& npc) {
    if (npc.type == NPCID::TaxCollector || !Collision::LavaCollision(npc.position, npc.width, npc.height)) {
        return false;
    }
    npc.lavaWet = true;
    if (Main::LogicHost() && !npc.lavaImmune && !npc.dontTakeDamage && npc.immune[255] == 0) {
        BurnInLava(npc);
    }
    return true;
}

Dust& Spray(const NPC& npc, int dustType, float lift) {
    const Vector2 corner{npc.position.X - 6, npc.position.Y + npc.height / 2 - 8};
    Dust& drop = Dust::NewDustDirect(corner, npc.width + 12, 24, dustType);
    drop.velocity.Y -= lift;
    drop.velocity.X *= 2.5f;
    drop.noGravity = true;
    return drop;
}

bool SplashesSilently(const NPC& npc) {
    return npc.noGravity || IsAnyOf(npc.aiStyle, {NPCAIStyleID::Slime, NPCAIStyleID::ShellRoller}) ||
           IsAnyOf(npc.type, {NPCID::BlueSlime, NPCID::MotherSlime, NPCID::LavaSlime, NPCID::IceSlime, NPCID::Mouse});
}

bool IsAtHomeInWater(const NPC& npc) {
    return npc.aiStyle == NPCAIStyleID::WaterBird ||
           IsAnyOf(npc.type, {NPCID::Frog, NPCID::Duck, NPCID::DuckWhite, NPCID::GoldFrog, NPCID::SleepingAngler,
                              NPCID::BartenderUnconscious});
}

/// Lava and honey.
void SplashThickly(const NPC& npc, int dustType, float lift) {
    for (int count = 0; count < 10; count++) {
        Dust& drop = Spray(npc, dustType, lift);
        drop.scale = 1.3f;
        drop.alpha = 100;
    }
    if (!SplashesSilently(npc)) {
        SoundEngine::PlaySound(SoundID::Splash, npc.position, 1);
    }
}

/// Water and shimmer.
void SplashThinly(const NPC& npc, bool entering) {
    static constexpr Array<Color, 4> kShimmerColors{Color(255, 255, 210), Color(190, 245, 255), Color(255, 150, 255),
                                                    Color(190, 175, 255)};
    if (IsAnyOf(npc.type, {NPCID::Turtle, NPCID::TurtleJungle, NPCID::SeaTurtle})) {
        return;
    }
    for (int count = 0; count < 30; count++) {
        Dust& drop = Spray(npc, npc.shimmerWet ? DustID::ShimmerSplash : Dust::dustWater(), 4);
        if (npc.shimmerWet) {
            drop.scale = 0.8f;
            drop.color = kShimmerColors[Min(Main::rand().Next(6), 3)];
        } else {
            drop.scale *= 0.8f;
            drop.alpha = 100;
        }
    }
    if (npc.type == NPCID::Dolphin || !(SplashesSilently(npc) || IsAtHomeInWater(npc))) {
        const int shimmerStyle = entering ? 4 : 5;
        SoundEngine::PlaySound(SoundID::Splash, npc.position, npc.shimmerWet ? shimmerStyle : 0);
    }
}

void Splash(NPC& npc, bool lava, bool entering) {
    if (npc.wetCount != 0) {
        return;
    }
    npc.wetCount = kSplashCooldown;
    if (lava) {
        SplashThickly(npc, DustID::Lava, 1.5f);
    } else if (npc.honeyWet && !npc.shimmerWet) {
        SplashThickly(npc, DustID::Honey, 1);
    } else {
        SplashThinly(npc, entering);
    }
}

bool StaysDry(const NPC& npc) {
    return IsAnyOf(npc.aiStyle, {NPCAIStyleID::BlazingWheel, NPCAIStyleID::Snail}) || IsRisingFromShimmer(npc) ||
           IsAnyOf(npc.type,
                   {NPCID::BlazingWheel, NPCID::SleepingAngler, NPCID::SandElemental, NPCID::BartenderUnconscious});
}

/// Whether the creature is in any liquid. Notes honey and shimmer on it.
bool Soak(NPC& npc) {
    if (StaysDry(npc)) {
        npc.wetCount = 0;
        return false;
    }
    const bool inLiquid = Collision::WetCollision(npc.position, npc.width, npc.height);
    npc.honeyWet |= Collision::honey;
    if (Collision::shimmer) {
        npc.shimmerWet = true;
        npc.AddBuff(BuffID::Shimmer, 100);
    }
    return inLiquid;
}

void Surface(NPC& npc) {
    npc.wet = false;
    npc.velocity.X *= 0.5f;
    if (npc.type == NPCID::GoblinShark && npc.GetTargetData().Center().Y < npc.Center().Y) {
        npc.velocity.Y -= 8;
    }
    Splash(npc, npc.lavaWet, false);
}

void Collision_WaterCollision(NPC& npc, bool lava) {
    const bool inLiquid = Soak(npc);
    // A strider never breaks the surface.
    if (npc.aiStyle == NPCAIStyleID::WaterStrider) {
        npc.wetCount = kSplashCooldown;
    }

    if (inLiquid) {
        if (npc.onFire && !npc.lavaWet && Main::LogicHost()) {
            Extinguish(npc);
        }
        if (!npc.wet) {
            Splash(npc, lava, true);
        }
        npc.wet = true;
    } else if (npc.wet) {
        Surface(npc);
    }
}

} // namespace

void UpdateLiquidContact(NPC& npc) {
    Collision_WaterCollision(npc, Collision_LavaCollision(npc));
    if (!npc.wet) {
        npc.lavaWet = false;
        npc.shimmerWet = false;
        npc.honeyWet = false;
    }
    if (npc.wetCount != 0) {
        npc.wetCount--;
    }
}

} // namespace sod
