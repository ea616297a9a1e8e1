// The hit stage of a pass: who may be hit, and on which machine.
#include "base/utils/AnyOf.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Objects.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/particles/PoofOfSmoke.h"
#include "game/player/actions/Melee.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/Boomerang.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/DamagePass.h"
#include "game/projectile/hits/HitTests.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TypeProperties.h"
#include "game/state/WorldModes.h"
#include "game/world/WorldEvents.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileID;
namespace Style = ProjectileStyle;

// Looked up only in the default case of IsTypeHarmlessNow, so a type that is given a case there is
// no longer ruled by this table.
constexpr auto kNeverHits = Sets::Factory.CreateBoolSet(
    {BlueFairy,          PinkFairy,          GreenFairy,      ShadowOrb,     CrystalLeaf,
     SpiderEgg,          VazArUdivoraPet,    TwinsPet,        FairyQueenPet, DurezozuPet,
     StardustCellMinion, SuspiciousTentacle, LaserMachinegun, Xenopopper,    ChargedBlasterCannon,
     CrimsonHeart,       MedusaHead,         PortalGun,       PortalGunBolt, PortalGunGate,
     LastPrism,          CompanionCube,      DirtiestBlock,   WireKite,      StormTigerGem,
     ZavuzezCounter,     Football,           GasTrap});

bool IsStyleHarmlessNow(const Projectile& projectile) {
    const float phase = CommonView{projectile}.phase();
    switch (projectile.aiStyle) {
    case Style::Spray:
    case Style::BeachBall:
    case Style::ExplosiveTrap:
        return true;
    case Style::LightningAura:
        // The aura hits only in phase 0.
        return phase != 0;
    case Style::Javelin:
        return phase == 1;
    case Style::Flail:
        // A flail in phase 0 begins to hit at its thirteenth spin step. In its other phases it
        // hits at once.
        return phase == 0 && FlailView{projectile}.spinSteps() <= 12;
    case Style::Nail:
        return phase != 0 && phase != 2;
    case Style::FallingBlock:
        return FallingBlockView{projectile}.heldMark() == -1;
    default:
        return false;
    }
}

bool IsTypeHarmlessNow(const Projectile& projectile) {
    const float phase = CommonView{projectile}.phase();
    const float age = CommonView{projectile}.age();
    switch (projectile.type) {
    case ZorirarLaserFriendly:
        return age != 0;
    case InfluxWaver:
        // Phase 0 always hits. Later phases need a whole division that is not zero and at least 5
        // slash ticks. With penetrate 3, phase 3 gives 2 / 3 = 0 and is harmless, while phase 4
        // gives 3 / 3 = 1 and hits from the fifth tick.
        return phase != 0 &&
               !(Div(ToInt(phase - 1), projectile.penetrate) != 0 && InfluxWaveView{projectile}.slashTicks() >= 5);
    case PhantasmArrow:
        return HomingBoltView{projectile}.isStriking() == 0;
    case StardustSoldierLaser:
        // Harmless up to and including age 30, so the first hit can come at 31.
        return age <= 30;
    case FlamesTrap:
        return age < 5;
    case BoulderStaffOfEarth:
        // A boulder that has nearly come to rest hurts nothing.
        return projectile.velocity.Length() < 1.5f;
    case WhiteTigerPounce:
        return phase < 1;
    case ExplosiveBunny:
        return phase == -3;
    case FairyQueenSunDance:
    case FairyQueenLance:
        return age <= 60;
    case ToxicCloud:
    case ToxicCloud2:
    case ToxicCloud3:
        return ToxicCloudView{projectile}.hits() >= 1;
    case Flames:
        // The other way round from the cases above: flames hit while young and turn harmless at
        // age 54.
        return age >= 54;
    default:
        return kNeverHits[projectile.type];
    }
}

/// The minions that fight with their bodies, some of them only while they attack.
bool IsCompanionFighting(const Projectile& companion) {
    const float phase = CommonView{companion}.phase();
    switch (companion.type) {
    case Spazmamini:
    case StardustGuardian:
        return phase == 2;
    case DeadlySphere:
        return phase >= 6 && phase <= 8;
    case BatOfLight:
    case EmpressBlade:
        return phase != 0;
    case BabyBird:
        // The bird fights in every frame but its last.
        return companion.frame != Main::projFrames[BabyBird] - 1;
    case StormTigerTier1:
    case StormTigerTier2:
    case StormTigerTier3:
        return phase != 4;
    default:
        // A pet type named nowhere in this switch is no fighter, so its body deals no damage.
        return Sets::StardustDragon[companion.type] ||
               IsAnyOf(companion.type,
                       {BabySlime, Raven, Tempest, VenomSpider, JumperSpider, DangerousSpider, OneEyedPirate,
                        SoulscourgePirate, PirateCaptain, VampireFrog, Smolstar, FlinxMinion, ZavuzezMinion});
    }
}

void BlastAndCut(Projectile& projectile, Rectangle box) {
    // Projectiles of creatures neither blast players here nor cut tiles.
    if (projectile.npcProj) {
        return;
    }
    if (IsOwnedHere(projectile)) {
        BombsHurtPlayers(projectile, box, projectile.owner);
        // Minions roam by themselves, so they leave the grass alone.
        if (!projectile.minion) {
            projectile.CutTiles();
        }
    } else if (Main::getGoodWorld && Main::NetClientOnly()) {
        // In such a world a client also lets the bombs of others hurt its own player, and each
        // client answers only for that one.
        BombsHurtPlayers(projectile, box, Main::myPlayer());
    }
}

void FreeYellowSlime(NPC& slime) {
    slime.Transform(NPCID::TownSlimeYellow);
    const Vector2 puff = slime.Center() - Vector2(20, 20);
    Utils::PoofOfSmoke(puff);
    // The exchange sets the flag and hands back its old value, so isFirst is true only for the
    // slime that unlocks the rest.
    const bool isFirst = !std::exchange(NPC::unlockedSlimeYellowSpawn, true);
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::PoofOfSmoke, -1, -1, {}, ToInt(puff.X), puff.Y);
        // The flag is part of the world's data, which needs sending only when the flag has
        // changed.
        if (isFirst) {
            Main::BroadcastWorldData();
        }
    }
}

void PowderCreatures(int powder, Rectangle box) {
    for (NPC& npc : ActiveNPCs()) {
        if (!npc.Hitbox().Intersects(box)) {
            continue;
        }
        // Both evil powders take this branch, and the argument tells them apart: true for
        // ViciousPowder, false for VilePowder.
        if (powder != PurificationPowder) {
            npc.AttemptToConvertNPCToEvil(powder == ViciousPowder);
        } else if (npc.type == NPCID::BoundTownSlimeYellow) {
            FreeYellowSlime(npc);
        } else if (npc.type == NPCID::DemonTaxCollector) {
            npc.Transform(NPCID::TaxCollector);
        }
    }
}

/// False for companions, for held weapons that only shoot, and in the phases in which a type is harmless.
bool DealsDamageNow(const Projectile& projectile) {
    // The two harmless tests apply to everything. Only types marked in projPet must also prove
    // that they are fighting.
    return !IsStyleHarmlessNow(projectile) && !IsTypeHarmlessNow(projectile) &&
           (!Main::projPet[projectile.type] || IsCompanionFighting(projectile));
}

} // namespace

int SideOf(const Entity& victim, const Entity& source) {
    // -1 when the victim is to the left of the source. Equal centres count as the right.
    return victim.Center().X < source.Center().X ? -1 : 1;
}

void TurnBoomerangBack(Projectile& boomerang) {
    // The velocity is turned only on the first contact. A second one on the way back would send
    // the boomerang off again, which is why the mark is set after this test.
    if (!ProjectileAI::Boomerang{boomerang}.isReturning()) {
        boomerang.velocity = -boomerang.velocity;
        boomerang.netUpdate = true;
    }
    BoomerangView{boomerang}.isReturning() = 1;
}

void TriggerOnContact(Projectile& projectile, const Entity& victim) {
    if (IsAnyOf(projectile.aiStyle, {Style::Explosive, Style::Bottle})) {
        // Min only ever shortens the life, so a bomb with 2 left keeps 2 and does not go back up
        // to 3.
        projectile.timeLeft = Min(projectile.timeLeft, 3);
        projectile.direction = SideOf(victim, projectile);
    } else if (projectile.type == HellfireArrow) {
        projectile.timeLeft = Min(projectile.timeLeft, 1);
    }
}

bool ReelInAfterHit(Projectile& projectile) {
    if (!IsAnyOf(projectile.aiStyle, {Style::Hook, Style::Harpoon, Style::Flairon})) {
        return false;
    }
    if (projectile.aiStyle == Style::Hook) {
        // With no damage left, the hook fails the damage test in Projectile::Damage and hurts
        // nothing on its way back.
        projectile.damage = 0;
    }
    CommonView{projectile}.phase() = 1;
    projectile.netUpdate = true;
    return true;
}

void ScatterImbueConfetti(const Projectile& projectile, const Entity& victim) {
    if ((projectile.melee || Sets::IsAWhip[projectile.type]) && HasConfettiImbue(OwnerOf(projectile))) {
        // The confetti is for show and carries neither damage nor knockback. It drifts with the
        // victim's velocity.
        Projectile::NewProjectile(projectile.GetProjectileSource_FromThis(), victim.Center(), victim.velocity,
                                  ConfettiMelee, 0, 0, projectile.owner);
    }
}

void Projectile::Damage() {
    if (!DealsDamageNow(*this)) {
        return;
    }
    const Rectangle box = Damage_GetHitbox(*this);
    if (friendly) {
        BlastAndCut(*this, box);
    }

    // Only the owner's machine judges hits on creatures and rival players, so a hit is not counted
    // once for each machine.
    if (IsOwnedHere(*this) && damage >= 1) {
        const float multiplier = DamageMultiplier(*this);
        // Only Ends leaves the pass. SkipsOtherCreatures falls through to the rivals below.
        if (HitCreatures(*this, box, multiplier) == Scan::Ends) {
            return;
        }
        // The damage is tested again because the creatures may have used the projectile up and set
        // it to zero.
        if (Main::LocalPlayer().hostile && damage >= 1) {
            HitRivalPlayers(*this, box, multiplier);
        }
    }

    // Powder works by touch and not by damage, so this stands outside the damage tests and runs
    // where the world is kept.
    if (Main::LogicHost() && IsAnyOf(type, {PurificationPowder, VilePowder, ViciousPowder})) {
        PowderCreatures(type, box);
    }
    // Each client judges hostile projectiles against its own player, whoever owns them. The index
    // test keeps out a machine that has no player.
    if (Main::LogicClient() && hostile && damage >= 1 && Main::myPlayer() < Main::maxPlayers) {
        HitLocalPlayers(*this, box);
    }
}

} // namespace sod
