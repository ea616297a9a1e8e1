// What lands hard: cannonballs, boulders, hives and an unlucky bunny.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/views/Objects.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/state/NetMessage.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

// Ends heavy projectiles in a blast, a crumble or a swarm. DieOnImpact chooses by type, and its
// true ends the search in Projectile::Kill. BurstIntoFlames holds the look that cannonballs and
// the bunny share, and Crumble the dust that boulders and the hive share. Sound and dust run
// wherever the projectile dies, but what enters the world is made on one machine: the owner's for
// the beenade's bees and the life crystal, and one that is not a net client for the hive's bees.
void BurstIntoFlames(const Projectile& shot) {
    PlayBlast(shot);
    EmitSmoke(shot, 20, 1.5f, 1.4f);
    EmitFire(shot, 10, {2.5f, 1.5f, 5, 3});
    PuffClouds(shot.position, 0.4f);
}

void BurstCannonball(Projectile& ball, int side) {
    BurstIntoFlames(ball);
    Blast(ball, side);
}

void PlayKilled(const Projectile& creature) {
    SoundEngine::PlaySound(SoundID::NPCKilled, creature.position);
}

void ReleaseBees(const Projectile& beenade) {
    PlayBlast(beenade);
    EmitSmoke(beenade, 20, 1.5f);
    PuffClouds(beenade.position, 0.3f, 0.3f);
    // From here on projectiles are created, so other machines stop and do not add a second swarm.
    if (!IsOwnedHere(beenade)) {
        return;
    }
    Player& owner = OwnerOf(beenade);
    // The upper bound is exclusive, so 15 to 24 bees come out. Type and damage are asked of the
    // owner again for each bee, which lets one swarm be mixed.
    const int count = Main::rand().Next(15, 25);
    for (int i = 0; i < count; i++) {
        const int type = owner.beeType();
        Projectile::NewProjectile(beenade.GetProjectileSource_FromThis(), beenade.position, Jitter(35, 0.02f), type,
                                  owner.beeDamage(beenade.damage), owner.beeKB(0), beenade.owner);
    }
}

// Reads its mode from age: at -3 the bunny goes without sound, gore or blast, and at -2 its blast
// turns hostile. Other values leave the hostile flag as it was.
void BlowUpBunny(Projectile& bunny) {
    constexpr float kHurtsEveryone = -2;
    constexpr float kVanishes = -3;
    if (ExplosiveView{bunny}.age() == kVanishes) {
        return;
    }
    PlayKilled(bunny);
    for (const int part : {GoreID::BunnyHead, GoreID::BunnyBack}) {
        // Taking off half the velocity throws the parts back against the flight: a bunny moving at
        // (4, 0) adds (-2, 0) to each part's random motion.
        Gore::NewGore(bunny.position, Jitter(20, 0.2f) - bunny.velocity / 2, part);
    }
    BurstIntoFlames(bunny);
    // A bunny without damage still bursts to the eye but skips Blast. The flag is set before that
    // call so that it counts for this blast, and a bunny that was hostile already stays so.
    if (bunny.damage > 0) {
        bunny.hostile |= ExplosiveView{bunny}.age() == kHurtsEveryone;
        Blast(bunny, 128);
    }
}

void Crumble(const Projectile& boulder, int count, int dustType, float largeScale = 1.4f) {
    for (int i = 0; i < count; i++) {
        // A coin toss for each mote makes about half of them larger, so the rubble looks uneven.
        Emit(boulder, {.type = dustType}).scale *= OneIn(2) ? largeScale : 1.0f;
    }
}

void CrumbleLoudly(const Projectile& boulder, int count, int dustType, float largeScale = 1.4f) {
    PlayDig(boulder);
    Crumble(boulder, count, dustType, largeScale);
}

void DropLifeCrystal(const Projectile& boulder) {
    const Rectangle box = boulder.Hitbox();
    const int slot =
        Item::NewItem(EntitySource_Loot(boulder), box.X, box.Y, box.Width, box.Height, ItemID::LifeCrystal);
    // On a net client the item was made locally, so its slot has to be reported before others can
    // learn of it.
    if (Main::NetClientOnly()) {
        NetMessage::SendItem(slot, NetMessage::GrabDelay::None);
    }
}

void BreakHive(const Projectile& hive) {
    PlayKilled(hive);
    Crumble(hive, 30, DustID::t_Honey);
    // A wet hive still sounds and spills honey but frees no bees.
    if (Main::NetClientOnly() || hive.wet) {
        return;
    }
    // Each roll that succeeds adds 1, so 2 to 5 bees are wanted, and 5 takes all three. The loop
    // then runs on the pool's answer, not on this wish, and an answer of 0 frees none.
    const int wanted = 2 + OneIn(3) + OneIn(3) + OneIn(3);
    const Point middle = hive.Center().ToPoint();
    for (int bees = NPC::GetAvailableAmountOfNPCsToSpawnUpToSlot(wanted); bees > 0; bees--) {
        const int type = OneIn(2) ? NPCID::Bee : NPCID::BeeSmall;
        NPC& bee = Main::npc[NPC::NewNPC(hive.GetNPCSource_FromThis(), middle.X, middle.Y, type, 1)];
        bee.velocity = Jitter(200, 0.002f);
        bee.CanBeReplacedByOtherNPCs = true;
        bee.netUpdate = true;
    }
}

} // namespace

bool DieOnImpact(Projectile& heavy) {
    switch (heavy.type) {
    case CannonballFriendly:
        BurstCannonball(heavy, 128);
        return true;
    case CannonballHostile:
        BurstCannonball(heavy, 96);
        return true;
    case Beenade:
        ReleaseBees(heavy);
        return true;
    case ExplosiveBunny:
        BlowUpBunny(heavy);
        return true;
    case BeeHive:
        BreakHive(heavy);
        return true;
    case Boulder:
        CrumbleLoudly(heavy, 30, DustID::Stone);
        return true;
    case RollingCactus:
        CrumbleLoudly(heavy, 30, DustID::JunglePlants);
        return true;
    case BouncyBoulder:
        CrumbleLoudly(heavy, 30, DustID::PinkSlime);
        return true;
    case MoonBoulder:
        CrumbleLoudly(heavy, 30, DustID::MoonBoulder);
        return true;
    case MiniBoulder:
        CrumbleLoudly(heavy, 10, DustID::Stone, 1.1f);
        return true;
    case LifeCrystalBoulder:
        CrumbleLoudly(heavy, 30, DustID::LifeCrystal);
        if (IsOwnedHere(heavy)) {
            DropLifeCrystal(heavy);
        }
        return true;
    case RollingCactusSpike:
        for (int i = 0; i < 4; i++) {
            Emit(heavy, {.type = DustID::JunglePlants, .noGravity = true}).scale *= OneIn(2) ? 0.8f : 1.0f;
        }
        return true;
    default:
        return false;
    }
}

} // namespace sod
