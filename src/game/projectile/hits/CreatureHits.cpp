// Finding the creatures that a projectile hits, and the order of one hit's stages.
#include "base/utils/AnyOf.h"
#include "content/ids/BuffID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "content/ids/ProjectileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/CreaturesNear.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Weapons.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/DrawnPosition.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/npc/combat/NPCKillAttempt.h"
#include "game/player/LocalOwner.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/DamagePass.h"
#include "game/projectile/hits/HitTests.h"
#include "game/projectile/hits/OnHitExtras.h"
#include "game/state/WorldModes.h"
#include "game/state/messages/Creatures.h"

namespace sod {
namespace {

using namespace ProjectileID;
using ProjectileAI::OwnerOf;
namespace Style = ProjectileStyle;

/// The crawltipede's only soft spot is easier to hit than it looks.
constexpr int kTailMargin = 8;

// An owner index counts as a player only below Main::maxPlayers. IsOwnersFoe and ShocksOwner ask
// this before they turn to the owner.
bool HasPlayerOwner(const Projectile& projectile) {
    return projectile.owner < Main::maxPlayers;
}

/// The whole dragon hits a creature once for each cooldown.
DictionaryIntArray& CooldownsOf(Projectile& projectile) {
    // The head, StardustDragon1, is missing from the list because it already uses its own array.
    const bool isSegment = IsAnyOf(projectile.type, {StardustDragon2, StardustDragon3, StardustDragon4});
    Projectile* head = isSegment ? FindStardustDragonHeadOfOwner(projectile) : nullptr;
    // The result is a reference, so a cooldown written by one segment is seen by all that share
    // the head. A segment whose head cannot be found falls back on its own array.
    return (head != nullptr ? *head : projectile).localNPCImmunity;
}

bool HasShapeOfItsOwn(const Projectile& projectile) {
    return Sets::IsAComplexCollision[projectile.type] ||
           IsAnyOf(projectile.aiStyle, {Style::Flail, Style::Spear, Style::LightningAura, Style::SwordSwing});
}

/// Where the creature is shown, which is what the player aims at.
Rectangle TargetBox(const NPC& npc) {
    // netOffset is the gap between where the creature is and where it is drawn. It is added before
    // rounding to whole pixels.
    const Point corner = (npc.position + npc.netOffset).ToPoint();
    Rectangle box(corner.X, corner.Y, npc.width, npc.height);
    if (npc.type == NPCID::SolarCrawltipedeTail) {
        // Inflate moves every side out, so the tail's box grows by 16 pixels in width and in
        // height. HitCreatures widens its search by the same margin, or a tail just outside the
        // box would never be looked at.
        box.Inflate(kTailMargin, kTailMargin);
    }
    return box;
}

bool IsOwnersFoe(const Projectile& projectile, const NPC& npc) {
    // With no player there are no owner flags to read and no owner to refuse the hit, so the
    // creature's own side decides.
    if (!HasPlayerOwner(projectile)) {
        return !npc.friendly || projectile.type == RottenEgg;
    }
    const Player& owner = OwnerOf(projectile);
    // The Guide and the Clothier are friendly, and become targets only while the owner's matching
    // flag is set.
    const bool isDoomed =
        (npc.type == NPCID::Guide && owner.killGuide) || (npc.type == NPCID::Clothier && owner.killClothier);
    // The owner can still refuse a hit that the first half allows, even for a RottenEgg.
    return (!npc.friendly || projectile.type == RottenEgg || isDoomed) &&
           owner.CanNPCBeHitByPlayerOrPlayerProjectile(npc, &projectile);
}

bool IsOnOtherSide(const Projectile& projectile, const NPC& npc) {
    // A projectile may be friendly and hostile at once. Failing this test therefore does not
    // settle the matter, and the hostile rule below gets its turn.
    if (projectile.friendly && IsOwnersFoe(projectile, npc)) {
        return true;
    }
    return projectile.hostile && npc.friendly && !npc.dontTakeDamageFromHostiles &&
           !NPCID::Sets::ZappingJellyfish[npc.type];
}

bool IsExempt(const Projectile& projectile, const NPC& npc) {
    // A fairy can be hit in phases 0 and 1 and is out of bounds from then on.
    const bool isLeavingFairy = npc.aiStyle == NPCAIStyleID::Fairy && FairyView{npc}.phase() > 1;
    return npc.dontTakeDamage || isLeavingFairy || (projectile.type == SandBallFalling && npc.type == NPCID::Antlion) ||
           (projectile.type == VilePowder && IsAnyOf(npc.type, {NPCID::CorruptBunny, NPCID::CorruptGoldfish})) ||
           (projectile.trap && npc.trapImmune) || (projectile.npcProj && npc.immortal);
}

/// Touching a charged jellyfish with something held in the hand shocks the owner, as a swing does.
bool ShocksOwner(const Projectile& projectile, const NPC& npc) {
    // Charged means being in the set and taking no damage at the moment. IsExempt turns away just
    // such a creature, so Touch has to ask about the shock first.
    if (!NPCID::Sets::ZappingJellyfish[npc.type] || !npc.dontTakeDamage || !HasPlayerOwner(projectile)) {
        return false;
    }
    return Sets::IsAWhip[projectile.type] || Sets::AllowsContactDamageFromJellyfish[projectile.type] ||
           IsAnyOf(projectile.aiStyle, {Style::Spear, Style::HeldWeapon, Style::SpinningStaff, Style::ShortswordStab});
}

bool IsOutOfReach(const Projectile& projectile, const NPC& npc) {
    // The reach test is only for projectiles that ask for it, and is waived for creatures that
    // pass through tiles.
    return projectile.ownerHitCheck && !npc.noTileCollide && !projectile.CanHitWithMeleeWeapon(npc);
}

bool CountsAsSwing(const CreatureHit& hit) {
    return hit.projectile.usesOwnerMeleeHitCD && hit.byPlayer && HasPlayerOwner(hit.projectile);
}

// True means that the creature must be left alone for now. The order matters: the creature's own
// immunity to this owner outranks the projectile's cooldowns.
bool IsCoolingDown(const CreatureHit& hit) {
    const Projectile& projectile = hit.projectile;
    // What can hit only once has no need to wait its turn.
    if (projectile.maxPenetrate != 1 && hit.npc.immune[projectile.owner] != 0) {
        return true;
    }
    // A local slot at zero lets the hit through at once, even if the projectile also uses the
    // cooldown kept by type.
    if (projectile.usesLocalNPCImmunity && hit.cooldowns[hit.slot] == 0) {
        return false;
    }
    if (projectile.usesIDStaticNPCImmunity) {
        return !Projectile::IsNPCIndexImmuneToProjectileType(projectile.type, hit.slot);
    }
    // Reached without the cooldown by type. A projectile with local cooldowns has a running slot
    // here and must wait, while one with neither kind is free to hit.
    return projectile.usesLocalNPCImmunity;
}

bool Reflects(const NPC& npc, const Projectile& projectile) {
    // In such a world the creatures of this set send back the two star shots and nothing else,
    // whatever their reflectsProjectiles flag says.
    const bool reflectsOnlyStars = Main::getGoodWorld && NPCID::Sets::ReflectStarShotsInAskAnyMarten[npc.type];
    const bool wants =
        reflectsOnlyStars ? IsAnyOf(projectile.type, {SuperStar, StarCannonStar}) : npc.reflectsProjectiles;
    return wants && projectile.CanBeReflected() && npc.CanReflectProjectile(projectile);
}

void SpendParryBonus(CreatureHit& hit) {
    // The bonus is good for one hit. Damage of 40 becomes 200, then flag and buff go together so
    // that the next hit finds neither.
    if (hit.projectile.melee && hit.owner.parryDamageBuff && !Sets::DontApplyParryDamageBuff[hit.projectile.type]) {
        hit.damage *= 5;
        hit.owner.parryDamageBuff = false;
        hit.owner.ClearBuff(BuffID::ParryDamageBuff);
    }
}

void Afflict(const CreatureHit& hit) {
    // Runs before Strike, so the life tested below is what the creature had before this hit.
    hit.projectile.StatusNPC(hit.slot);
    // Critters have five life, and set off no equipment.
    if (hit.byPlayer && hit.npc.life > 5) {
        TryDoingOnHitEffects(hit.projectile, hit.npc);
    }
    // For these types the flags are renewed at once, so the strike that follows works with the
    // buffs just given.
    if (Sets::ImmediatelyUpdatesNPCBuffFlags[hit.projectile.type]) {
        hit.npc.UpdateNPC_BuffSetFlags(false);
    }
}

void Strike(CreatureHit& hit) {
    NPC& npc = hit.npc;
    // Hits by traps and by creatures' projectiles leave here, without armour penetration, credit
    // for the kill or a share in the damage meter.
    if (!hit.byPlayer) {
        hit.dealt = ToInt(npc.StrikeNPCNoInteraction(hit.damage, hit.knockBack, hit.direction, hit.crit));
        return;
    }
    if (!hit.projectile.hostile) {
        // The bonus is added to hit.damage itself, so ShowAndShare later sends the raised number.
        hit.damage += npc.checkArmorPenetration(hit.armorPenetration, hit.armorPenetrationShare);
    }
    // Has to be made before the blow and asked after it, because death is judged across the two.
    const NPCKillAttempt attempt(npc);
    hit.dealt = ToInt(npc.StrikeNPC(hit.damage, hit.knockBack, hit.direction, hit.crit));
    if (attempt.DidNPCDie()) {
        hit.owner.OnKillNPC(attempt, &hit.projectile);
    }
    if (hit.owner.accDreamCatcher) {
        hit.owner.addDPS(hit.dealt);
    }
}

void GlanceOffShimmerSlime(const CreatureHit& hit) {
    Projectile& projectile = hit.projectile;
    // This runs after Strike, so a slime that has just died no longer reflects.
    if (hit.npc.type == NPCID::ShimmerSlime && hit.npc.active && projectile.timeLeft > 10 &&
        projectile.CanBeReflected()) {
        hit.npc.ReflectProjectile(projectile);
        // The hit that is about to be counted is given back.
        if (projectile.penetrate > 0) {
            // With one hit left, penetrate goes to 2 here and SpendOneHit takes it back to 1, so
            // the projectile flies on. Values below 1 are not counted there and need nothing back.
            projectile.penetrate++;
        }
    }
}

void ShowAndShare(const CreatureHit& hit) {
    Projectile& projectile = hit.projectile;
    if (hit.byPlayer) {
        ScatterImbueConfetti(projectile, hit.npc);
        if (projectile.type == FireWhip) {
            WhipView{projectile}.hasHit() = 1;
        }
    }
    if (Main::netMode != Main::kSinglePlayer) {
        // Sent after Strike, so the damage already holds the parry bonus and the armour
        // penetration.
        Send(NetMessage::Strike{.creature = hit.slot,
                                .damage = hit.damage,
                                .knockBack = hit.knockBack,
                                .direction = hit.direction,
                                .critical = hit.crit});
    }
    if (projectile.type == ScytheWhipProj) {
        EmitBlackLightningParticles(hit.npc);
    } else if (IsAnyOf(projectile.type, {VenomSpider, JumperSpider, DangerousSpider})) {
        WalkingMinionView{projectile}.biteCooldown() = 20;
    }
}

/// Returns whether that was its last.
bool SpendOneHit(Projectile& projectile) {
    // A penetrate below 1 means that hits are not counted. Ravens and bouncing shields are never
    // used up either.
    if (projectile.penetrate < 1 || IsAnyOf(projectile.type, {Raven, BouncingShield})) {
        return false;
    }
    if (projectile.type == PulseBolt) {
        // Each counted hit costs a fifth of the strength: 100, then 80, then 64.
        projectile.damage = ToInt(projectile.damage * 0.8f);
    }
    if (--projectile.penetrate > 0) {
        return false;
    }
    if (projectile.stopsDealingDamageAfterPenetrateHits) {
        // The projectile lives on but is spent. Zero damage fails the test in Projectile::Damage,
        // and -1 keeps later calls from counting.
        projectile.penetrate = -1;
        projectile.damage = 0;
    }
    return true;
}

// Runs one hit from the roll to the cooldowns. The result tells the caller how far to go on: Ends
// stops the whole pass, SkipsOtherCreatures still leaves rival players to be tried.
Scan Land(CreatureHit& hit, float multiplier) {
    if (!RollDamage(hit, multiplier)) {
        return Scan::Ends;
    }
    ReactBeforeStrike(hit);
    if (hit.byPlayer) {
        SpendParryBonus(hit);
    }
    // Debuffs and direction have to be settled before Strike, which reads the direction from the
    // hit.
    Afflict(hit);
    ChooseStrikeDirection(hit);
    Strike(hit);

    Scan scan = Scan::GoesOn;
    // An immortal creature gives no reward and reflects nothing, but the hit is still shown,
    // shared and counted.
    if (!hit.npc.immortal) {
        GlanceOffShimmerSlime(hit);
        scan = hit.byPlayer ? RewardStrike(hit) : scan;
    }
    ShowAndShare(hit);
    // When this fails the rest is skipped: no hit is spent, nothing reacts and the owner gets no
    // swing cooldown.
    if (!RecordImmunity(hit)) {
        return Scan::SkipsOtherCreatures;
    }
    if (SpendOneHit(hit.projectile)) {
        // Replaces whatever RewardStrike answered, so a projectile on its last hit can still go on
        // to rival players.
        scan = Scan::SkipsOtherCreatures;
    }
    ReactAfterHit(hit);
    if (CountsAsSwing(hit)) {
        hit.owner.SetMeleeHitCooldown(hit.slot, hit.owner.itemAnimation);
    }
    return scan;
}

Scan Touch(Projectile& projectile, int slot, float multiplier) {
    NPC& npc = Main::npc[slot];
    // Lives until Touch returns, so the checks and the strike below happen within its scope. They
    // then agree with TargetBox, which also uses the drawn position.
    const AtDrawnPosition shown(npc);
    if (ShocksOwner(projectile, npc) && !IsOutOfReach(projectile, npc)) {
        OwnerOf(projectile).TakeDamageFromJellyfish(slot);
    }
    if (IsExempt(projectile, npc) || !IsOnOtherSide(projectile, npc)) {
        return Scan::GoesOn;
    }

    // Decided by the kind of projectile and not by its owner index. Most of the extras in Land
    // hang on it.
    const bool isPlayers = !projectile.npcProj && !projectile.trap;
    CreatureHit hit{projectile, OwnerOf(projectile), npc, slot, CooldownsOf(projectile), isPlayers};
    if (IsCoolingDown(hit) || IsOutOfReach(projectile, npc)) {
        return Scan::GoesOn;
    }
    // Only after the cooldown and reach checks, so a touch that does not count leaves the laser
    // unchanged. It comes before the damage is rolled.
    if (projectile.type == ZapinatorLaser) {
        ScrambleZapinatorLaser(projectile);
    }
    if (Reflects(npc, projectile)) {
        npc.ReflectProjectile(projectile);
        // A reflected projectile does no damage here and is not tried on rival players in this
        // pass.
        return Scan::Ends;
    }
    return Land(hit, multiplier);
}

} // namespace

Scan HitCreatures(Projectile& projectile, Rectangle box, float multiplier) {
    const bool hasShape = HasShapeOfItsOwn(projectile);
    // A shape of its own may reach far beyond the box.
    const Vector2 margin(hasShape ? std::numeric_limits<float>::infinity() : kTailMargin);
    CreaturesNear near(box.TopLeft() - margin, box.BottomRight() + margin);
    // From gives the next slot worth testing, and passing slot + 1 keeps a creature from being
    // tried twice.
    for (int slot = near.From(0); slot < Main::maxNPCs; slot = near.From(slot + 1)) {
        const NPC& npc = Main::npc[slot];
        if (!npc.active) {
            continue;
        }
        const Rectangle target = TargetBox(npc);
        // Without a shape of its own, the projectile must meet both the whole target and its
        // sticking box.
        const bool touches = hasShape ? projectile.Colliding(box, target)
                                      : box.Intersects(target) && box.Intersects(StickingBox(projectile, target));
        if (!touches) {
            continue;
        }
        // The first touch that does not answer GoesOn stops the scan, so creatures in lower slots
        // come first when hits are few.
        if (const Scan scan = Touch(projectile, slot, multiplier); scan != Scan::GoesOn) {
            return scan;
        }
    }
    return Scan::GoesOn;
}

} // namespace sod
