// The end of a creature whose life has run out.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCSets.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/localization/TextNumbers.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Bosses.h"
#include "game/entities/views/Events.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/combat/DeathSteps.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/WorldEvents.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

constexpr Color kObituaryColor{255, 25, 25};

/// Puts a creature into the dying phase of its behaviour, unless it is there already. Returns whether it did.
bool BeginDying(NPC& npc, float& state, float dyingState, bool NPC::* shield = &NPC::dontTakeDamage) {
    if (state == dyingState) {
        return false;
    }
    state = dyingState;
    npc.*shield = true;
    npc.life = npc.lifeMax;
    npc.netUpdate = true;
    return true;
}

void FreeEye(const NPC& socket) {
    const Vector2 centre = socket.Center();
    NPC::NewNPC(socket.GetSpawnSourceForNPCFromNPCAI(), ToInt(centre.X), ToInt(centre.Y), NPCID::MoonLordFreeEye, 0, 0,
                0, 0, MoonPartView{socket}.coreSlot());
}

/// Whether the creature goes on for now, to die in a scene of its own.
bool MakesLastStand(NPC& npc) {
    switch (npc.type) {
    case NPCID::MoonLordHead:
    case NPCID::MoonLordHand:
        if (BeginDying(npc, MoonPartView{npc}.state(), -2) && Main::LogicHost()) {
            FreeEye(npc);
        }
        return true;
    case NPCID::MoonLordCore:
        return BeginDying(npc, MoonPartView{npc}.state(), 2);
    case NPCID::LunarTowerVortex:
    case NPCID::LunarTowerStardust:
    case NPCID::LunarTowerNebula:
    case NPCID::LunarTowerSolar:
        if (!BeginDying(npc, PillarView{npc}.isCrumbling(), 1)) {
            return false;
        }
        PillarView{npc}.ticks() = 0;
        return true;
    case NPCID::SiegeDerudadCrystal:
        if (!BeginDying(npc, SiegeCrystalView{npc}.scene(), 1, &NPC::dontTakeDamageFromHostiles)) {
            return false;
        }
        SiegeCrystalView{npc}.timer() = 0;
        return true;
    default:
        return false;
    }
}

void StingerExplosion(const NPC& hornet) {
    UnifiedRandom& random = Main::rand();
    const int damage = ToInt(hornet.scale * (hornet.type == NPCID::MossHornet ? 30 : 10));
    for (int left = random.Next(4, 9); left > 0; left--) {
        const Vector2 heading = Vector2{random.NextFloat() - 0.5f, random.NextFloat() - 0.5f}.SafeNormalize({0, 1});
        const int slot = Projectile::NewProjectile(hornet.GetSpawnSource_ForProjectile(), hornet.Center(), heading * 8,
                                                   ProjectileID::Stinger, damage, 0, Main::myPlayer());
        Main::projectile[slot].timeLeft = 300;
    }
}

void SpawnAvenger(int x, int y, int type) {
    NPCMessages::SyncNow(NPC::NewNPC(NPC::GetSpawnSourceForNaturalSpawn(), x, y, type));
}

void RaiseDarkCaster(Vector2 near) {
    for (int attempt = 0; attempt < 1000; attempt++) {
        const int x = ToInt(near.X / kTileSize) + Main::rand().Next(-50, 51);
        int y = ToInt(near.Y / kTileSize) + Main::rand().Next(-50, 51) - 1;
        while (y + 1 < Main::UnderworldLayer() && !WorldGen::SolidTile(x, y + 1)) {
            y++;
        }
        if (!WorldGen::SolidTile(x, y)) {
            SpawnAvenger(x * kTileSize + 8, y * kTileSize, NPCID::DarkCaster);
            return;
        }
    }
}

/// In the harder world some deaths bring more trouble.
void TakeRevenge(const NPC& npc) {
    if (IsAnyOf(npc.type, {NPCID::Hornet, NPCID::MossHornet}) ||
        IsBetween(npc.type, NPCID::HornetFatty, NPCID::HornetStingy)) {
        StingerExplosion(npc);
    } else if (npc.type == NPCID::EaterofWorldsHead) {
        SpawnAvenger(ToInt(npc.Bottom().X), ToInt(npc.Bottom().Y), NPCID::BigEater);
    } else if (npc.type == NPCID::SkeletronHand) {
        for (int count = 0; count < 3; count++) {
            RaiseDarkCaster(npc.Center());
        }
    }
}

void MournResident(const NPC& npc) {
    if (Main::LogicClient()) {
        NPCLuck(npc);
    }

    // Children and pets are said to have left, and get no grave.
    const bool leaves = IsAnyOf(npc.type, {NPCID::Angler, NPCID::Princess}) || NPCID::Sets::IsTownPet[npc.type];
    const NetworkText deathText =
        NetworkText::FromKey(leaves ? MiscText::HasGoneAway : MiscText::HasBeenKilled, npc.GetFullNetName());
    const auto isForgiving = [](const Player& player) { return player.difficulty != PlayerDifficultyID::Hardcore; };
    if (!leaves && Main::FindActivePlayer(isForgiving) < 0) {
        DropTombstoneTownNPC(npc, deathText);
    }
    Main::Announce(deathText, kObituaryColor);
}

/// The clothier's curse returns when the wearer of his doll kills him at night.
void RenewCurse() {
    const int killer = Main::FindActivePlayer([](const Player& player) { return !player.dead && player.killClothier; });
    if (killer >= 0 && !Main::IsItDay() && !NPC::AnyNPCs(NPCID::SkeletronHead)) {
        NPC::SpawnSkeletron(killer);
    }
}

void LoseResident(const NPC& npc) {
    if (npc.type != NPCID::OldMan && npc.type != NPCID::SkeletonMerchant) {
        MournResident(npc);
    }
    if (!Main::LogicHost()) {
        return;
    }
    if (npc.type == NPCID::Clothier) {
        RenewCurse();
    }
    if (npc.homeless && WorldGen::prioritizedTownNPCType == npc.type) {
        WorldGen::prioritizedTownNPCType = 0;
    }
}

/// The last segment of the great worm to die is the boss.
void DropEoWLoot(NPC& segment) {
    segment.boss |=
        Main::CountActiveNPCs([&](const NPC& other) {
            return &other != &segment && IsBetween(other.type, NPCID::EaterofWorldsHead, NPCID::EaterofWorldsTail);
        }) == 0;
    segment.NPCLoot();
}

/// The mechanical worm's head may be deep in the ground, so its loot falls from the segment nearest to its target.
void DropDestroyerLoot(NPC& head) {
    const Vector2 target = head.TargetPlayer().Center();
    Vector2 nearest = head.position;
    float least = 1e8f;
    for (const NPC& segment : ActiveNPCs()) {
        const float distance = Abs(segment.Center().X - target.X) + Abs(segment.Center().Y - target.Y);
        if (IsBetween(segment.type, NPCID::TheDestroyer, NPCID::TheDestroyerTail) && distance < least) {
            least = distance;
            nearest = segment.position;
        }
    }
    const ScopedValue moved(head.position, nearest);
    head.NPCLoot();
}

void DropLoot(NPC& npc) {
    if (IsBetween(npc.type, NPCID::EaterofWorldsHead, NPCID::EaterofWorldsTail)) {
        DropEoWLoot(npc);
    } else if (npc.type == NPCID::TheDestroyer) {
        DropDestroyerLoot(npc);
    } else {
        npc.NPCLoot();
    }
}

} // namespace

void NPC::checkDead() {
    if (!active || (realLife >= 0 && realLife != whoAmI) || life > 0) {
        return;
    }
    if (type == NPCID::LadyBug || type == NPCID::GoldLadyBug) {
        LadyBugKilled(Center(), type == NPCID::GoldLadyBug);
    }
    if (MakesLastStand(*this)) {
        return;
    }

    const bool vengeful = Main::getGoodWorld && Main::LogicHost();
    if (vengeful) {
        TakeRevenge(*this);
    }
    noSpawnCycle = true;
    if (townNPC) {
        LoseResident(*this);
    }
    SoundEngine::PlaySound(type == NPCID::Pirate && IsShimmerVariant() ? &SoundID::NPCDeath6 : DeathSound, position);
    DropLoot(*this);
    active = false;

    if (vengeful && type == NPCID::RockGolem) {
        Projectile::NewProjectile(GetSpawnSource_ForProjectile(), Center(), {}, ProjectileID::Boulder, 70, 10,
                                  Main::myPlayer());
    }
    AdvanceEvents(*this);
}

void DropTombstoneTownNPC(const NPC& npc, const NetworkText& deathText) {
    if (!Main::LogicHost()) {
        return;
    }
    UnifiedRandom& random = Main::rand();
    const float side = random.Next(2) == 0 ? -0.1f : 0.1f;
    float drift = random.Next(-35, 36) * 0.1f;
    while (Abs(drift) < 2) {
        drift += random.Next(-30, 31) * 0.1f;
    }

    int grave = random.NextFromList({ProjectileID::Tombstone, ProjectileID::GraveMarker, ProjectileID::CrossGraveMarker,
                                     ProjectileID::Headstone, ProjectileID::Gravestone, ProjectileID::Obelisk});
    if (npc.type == NPCID::TaxCollector || npc.type == NPCID::Merchant) {
        grave = ProjectileID::RichGravestone1 + random.Next(5);
    }
    const Vector2 velocity{drift + side * random.Next(10, 30), random.Next(-40, -20) * 0.1f};
    const int slot = Projectile::NewProjectile(npc.GetSpawnSource_ForProjectile(), npc.Center(), velocity, grave, 0, 0,
                                               Main::myPlayer());
    Main::projectile[slot].miscText = deathText.ToString();
}

} // namespace sod
