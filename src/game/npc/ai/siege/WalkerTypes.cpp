// How each type of the siege's foot soldiers moves and fights, and what only it does.
#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/NPCSets.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Vanishing.h"
#include "game/npc/ai/events/Blast.h"
#include "game/npc/ai/siege/Besiegers.h"
#include "game/npc/ai/siege/Walkers.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/TileSize.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

using Style = std::optional<WalkerStyle>;

/// The tiers of a family are next to each other.
template <class T, int N>
T ByTier(const NPC& npc, int first, const Array<T, N>& values) {
    // The offset from the lowest tier is the index, so T3 of the goblins reads entry 2. The index
    // is not checked: `first` must be the lowest type, and the list must reach to the highest that
    // is passed in.
    return values[npc.type - first];
}

void Sound(const NPC& npc, const LegacySoundStyle& style) {
    SoundEngine::PlayTrackedSound(style, npc.Center());
}

bool HasArrived(Walker walker) {
    return walker.arrival() >= kArrivalTicks;
}

/// Those who come out of a portal gather speed as they take shape, and do not throw before that.
void HoldBackArrivals(Walker walker, WalkerStyle& style) {
    if (!HasArrived(walker)) {
        // Grows from 0.01 on the first tick towards 0.06; halfway through the arrival it is 0.035.
        style.acceleration = walker.arrival() / kArrivalTicks * 0.05f + 0.01f;
        // Throwing stays switched on, but hardly any target is within one unit.
        style.throwRange = 1;
    }
}

Style Goblin(Walker walker) {
    const NPC& npc = walker.npc;
    constexpr int kFirst = NPCID::SiegeGoblinT1;
    return WalkerStyle{.topSpeed = ByTier<float, 3>(npc, kFirst, {1, 1.2f, 1.4f}),
                       .acceleration = ByTier<float, 3>(npc, kFirst, {0.07f, 0.08f, 0.09f}),
                       .strikes = true,
                       .cry = &SoundID::Siege_GoblinScream,
                       .cryOdds = 1000};
}

Style Bomber(Walker walker) {
    constexpr float kRelease = 18;
    constexpr int kFirst = NPCID::SiegeGoblinBomberT1;
    const NPC& npc = walker.npc;
    // An exact match, so the sound comes on the very tick on which the bomb is released.
    if (walker.throwing() == kRelease) {
        Sound(npc, SoundID::Siege_GoblinBomberThrow);
    }
    const float damage = ByTier<float, 3>(npc, kFirst, {20, 30, 40});
    return WalkerStyle{.topSpeed = ByTier<float, 3>(npc, kFirst, {0.88f, 0.88f, 1.12f}),
                       .throws = true,
                       .throwRange = 280,
                       .throwTicks = 42,
                       .releaseTick = kRelease,
                       .projectile = ProjectileID::SiegeGoblinBomb,
                       .damage = npc.GetAttackDamage_ForProjectiles(damage, damage - 5),
                       .shotSpeed = 6,
                       .spread = ByTier<float, 3>(npc, kFirst, {0.6f, 0.6f, 0.4f}),
                       .aimLift = 0.4f,
                       .muzzle = {0, -14},
                       .retargets = walker.throwing() > kRelease,
                       .cry = &SoundID::Siege_GoblinBomberScream,
                       .cryOdds = 800,
                       .walks = false};
}

Style Javelinist(Walker walker) {
    constexpr float kRelease = 82;
    constexpr int kFirst = NPCID::SiegeJavelinstT1;
    const NPC& npc = walker.npc;
    // True for the single tick of the release. Both the sound and the chance of a taunt hang on
    // it; on other ticks the style carries no cry at all.
    const bool hasThrown = walker.throwing() == kRelease;
    if (hasThrown) {
        Sound(npc, SoundID::Siege_JavelinThrowersAttack);
    }
    const bool isBest = npc.type == NPCID::SiegeJavelinstT3;
    return WalkerStyle{.topSpeed = ByTier<float, 3>(npc, kFirst, {0.88f, 0.94f, 1}),
                       .throws = true,
                       .throwRange = ByTier<float, 3>(npc, kFirst, {500, 550, 600}),
                       .throwTicks = 90,
                       .releaseTick = kRelease,
                       .projectile = isBest ? ProjectileID::SiegeJavelinHostileT3 : ProjectileID::SiegeJavelinHostile,
                       .damage = npc.GetAttackDamage_ForProjectiles(ByTier<float, 3>(npc, kFirst, {15, 30, 45}),
                                                                    ByTier<float, 3>(npc, kFirst, {10, 20, 30})),
                       .shotSpeed = ByTier<float, 3>(npc, kFirst, {11.5f, 12.2f, 13}),
                       .spread = ByTier<float, 3>(npc, kFirst, {0.6f, 0.5f, 0.4f}),
                       .aimLift = 0,
                       .muzzle = {0, -14},
                       .retargets = walker.throwing() > kRelease,
                       .cry = hasThrown ? &SoundID::Siege_JavelinThrowersTaunt : nullptr,
                       .cryOdds = hasThrown ? 7 : 0,
                       .walks = false};
}

void RiseFromGrave(Walker walker) {
    NPC& npc = walker.npc;
    float& ticks = walker.arrival();
    // Set on each tick of the rise. Skeleton takes it back once the rise is over.
    npc.dontTakeDamage = true;
    npc.velocity.X = 0;
    // It stands still on purpose here, and that must not count as being stuck.
    walker.stuckTicks() = 0;
    if (ticks == 0) {
        npc.alpha = 255;
    }
    ++ticks;
    if (ticks >= 110) {
        // Ten steps of 26 take it from 255 to 0, from tick 110 to 119, so it is fully visible just
        // before it starts to walk.
        npc.alpha = Max(npc.alpha - 26, 0);
    }

    const int count = ToInt(ticks);
    const float force = npc.Size().Length() * 0.025f;
    if (count < 100) {
        // Whole tens only: at tick 57 this is 5 * 1.3, rounded up to 7 attempts, of which one in
        // five gives a flame. In the first nine ticks there are none.
        const int attempts = ToInt(std::ceil(count / 10 * 1.3f));
        for (int flame = 0; flame < attempts; ++flame) {
            if (!OneIn(5)) {
                continue;
            }
            const Vector2 corner = npc.position + Vector2(-npc.width / 2, 8);
            Dust& dust =
                Dust::NewDustDirect(corner, 2 * npc.width, npc.height, DustID::Shadowflame, 0, 0, 100, {}, 1.1f);
            dust.fadeIn = 0.1f;
            const float haste = 1.05f * force * Main::rand().NextFloat();
            const float drift = Main::rand().NextFloatDirection() * 0.1f;
            // 1 above the middle of the body and 0 from three quarters of its width outwards, so
            // the flames form a peak.
            const float height = Max(1 - Abs(dust.position.X - npc.Center().X) / (0.75f * npc.width), 0);
            dust.velocity = Vector2(drift, -Abs(dust.velocity.Y) * height) * haste;
        }
        return;
    }
    // Integer division again: ten attempts up to tick 119, and twelve on the last tick.
    for (int chip = 0; chip < count / 20 * 2; ++chip) {
        if (OneIn(5)) {
            Dust& dust = BodyDust(npc, DustID::Marble);
            dust.fadeIn = 0.3f;
            dust.velocity = Vector2(Main::rand().NextFloatDirection(), -Abs(dust.velocity.Y)) * (1.25f * force);
        }
    }
    // Ticks 104, 108, 112, 116 and 120, so five bones in all.
    if (count > 100 && count % 4 == 0) {
        const int type = OneIn(2) ? GoreID::SiegeSkeleton2 : GoreID::SiegeSkeleton3;
        Gore::NewGoreDirect(npc.Left(), {0, -3}, type, 0.85f).velocity.X *= 0.8f;
    }
}

Style Skeleton(Walker walker) {
    constexpr float kRiseTicks = 120;
    GlowPurple(walker.npc);
    const bool isRising = walker.arrival() < kRiseTicks;
    if (isRising) {
        RiseFromGrave(walker);
    } else {
        walker.npc.dontTakeDamage = false;
    }
    // A style is returned while it rises too, but one that neither walks nor minds its target.
    return WalkerStyle{.walks = !isRising, .minds = !isRising};
}

/// Withers the armour of this machine's player.
void WitherPlayer(const NPC& npc) {
    constexpr float kReach = 400;
    // So short that it must be renewed every tick; a player who steps out of reach loses it almost
    // at once.
    constexpr int kTicks = 3;
    // Each client looks after its own players, so the debuff is given where the player is
    // controlled.
    if (!Main::LogicClient()) {
        return;
    }
    ForEachOwnPlayer([&](Player& player) {
        if (IsAlive(player) && !player.creativeGodMode && player.Center().Distance(npc.Center()) < kReach) {
            player.AddBuff(BuffID::WitheredArmor, kTicks);
        }
    });
}

void Heal(NPC& npc, float& ticks) {
    // The count is kept on every machine, while life changes on the host only and is sent from
    // there.
    ticks = Max(ticks - 1, 0);
    if (ticks > 0) {
        return;
    }
    ticks = 60;
    // A twentieth of its full life, but no more than it lacks: with 490 of 500 left it gains 10
    // and not 25.
    const int amount = Min(npc.lifeMax / 20, npc.lifeMax - npc.life);
    if (Main::LogicHost() && amount > 0) {
        npc.life += amount;
        npc.HealEffect(amount);
        npc.netUpdate = true;
    }
}

void SpreadAura(Walker walker) {
    NPC& npc = walker.npc;
    npc.HitSound = &SoundID::Siege_WitherBeastCrystalImpact;
    if (OneIn(10)) {
        Dust& plus = BodyDust(npc, DustID::HealingPlus, {0, -3}, 0, Color::Transparent, 0.6f);
        plus.noGravity = true;
        plus.fadeIn = 1.5f;
        plus.position.Y += 4;
        plus.velocity.X /= 2;
    }
    CarriedSound{npc, npc.localAI[1]}.Keep(SoundID::Siege_WitherBeastAuraPulse);
    float& auraTicks = npc.localAI[0];
    // Flames begin after the aura has stood for 60 ticks, and then on about one tick in ten.
    if (++auraTicks > 60 && OneIn(10)) {
        const Vector2 way = Utils::ToRotationVector2(Main::rand().NextFloat() * MathHelper::TwoPi);
        // Between 120 and 400 units away, so the flames show how far the withering of WitherPlayer
        // reaches.
        const Vector2 spot = npc.Center() + way * (400 * (0.3f + 0.7f * Main::rand().NextFloat()));
        if (!WorldGen::SolidTile(spot.ToTileCoordinates())) {
            Dust& flame = Dust::NewDustDirect(spot, 0, 0, DustID::Shadowflame, 0, 0, 0, {255, 255, 255, 127}, 1.5f);
            flame.velocity = way * 3;
            flame.fadeIn = 1.5f;
        }
    }
    WitherPlayer(npc);
    // This beast throws nothing, so the slot of the throw serves as its healing clock.
    Heal(npc, walker.throwing());
}

/// Once its strike has run down it stands in its aura for good.
Style WitherBeast(Walker walker) {
    NPC& npc = walker.npc;
    if (walker.strike() == 0) {
        // Before its strike it has no aura, so the sound slot is emptied before SpreadAura first
        // uses it.
        CarriedSound{npc, npc.localAI[1]}.Forget();
    } else if (walker.strike() == 1) {
        // Puts back the tick that the strike is about to lose, so it stands at 1 again next time
        // and the aura never ends.
        ++walker.strike();
        SpreadAura(walker);
    }
    return WalkerStyle{.topSpeed = 1.4f,
                       .acceleration = 0.16f,
                       .friction = 0.7f,
                       .strikes = true,
                       .strikeRange = 600,
                       .strikeTicks = 110};
}

/// A breath is a shot at 40 ticks, and one at each multiple of `interval` below that.
float BreathTick(Walker walker, int interval) {
    const int ticks = ToInt(walker.throwing());
    // With an interval of 9 the extra shots belong to 36, 27 and 18; with 6 they belong to 36, 30,
    // 24, 18 and 12. From 10 downwards there are none. On any other tick the answer is 40, the
    // tick of the main shot.
    return ticks > 10 && ticks <= 40 && ticks % interval == 0 ? ticks - 1 : 40;
}

void BreathSounds(Walker walker) {
    // The throw count may rest at one of the values below while no attack is under way, and then
    // nothing should sound.
    if (walker.strike() <= 0) {
        return;
    }
    if (walker.throwing() == 40) {
        Sound(walker.npc, SoundID::Siege_DrakinShot);
    } else if (walker.throwing() == 60) {
        Sound(walker.npc, SoundID::Siege_DrakinBreathIn);
    }
}

Style Drakin(Walker walker) {
    const NPC& npc = walker.npc;
    // The lower tier breathes fewer shots, spreads them wider and does less damage.
    const bool isYoung = npc.type == NPCID::SiegeDrakinT2;
    BreathSounds(walker);
    return WalkerStyle{.topSpeed = 0.77f,
                       .throws = true,
                       .throwRange = 600,
                       .throwTicks = 60,
                       .releaseTick = BreathTick(walker, isYoung ? 9 : 6),
                       .projectile = ProjectileID::SiegeDrakinShot,
                       .damage = isYoung ? npc.GetAttackDamage_ForProjectiles(35, 25)
                                         : npc.GetAttackDamage_ForProjectiles(60, 45),
                       .shotSpeed = 13,
                       .spread = isYoung ? 2.5f : 1.5f,
                       .aimLift = 0.15f,
                       .muzzle = {22 * npc.direction, 0},
                       .muzzlePush = 0,
                       .retargets = walker.throwing() > 40,
                       .walks = false};
}

// A kobold does not throw, so the throw slot holds its mood. The strike count has two uses as
// well: it times the fuse while walking, and the ticks of the blast while exploding.
struct Kobold {
    enum class Mood { Walking, Charging, Exploding };

    Walker walker;

    NPC& npc() const { return walker.npc; }
    Mood mood() const { return static_cast<Mood>(ToInt(walker.throwing())); }
    void Enter(Mood next) const { walker.throwing() = static_cast<float>(next); }
    CarriedSound fuse() const { return {npc(), KoboldView{npc()}.fuse()}; }
    CarriedSound scream() const { return {npc(), KoboldView{npc()}.scream()}; }
    float& burntTicks() const { return npc().localAI[2]; }
};

void Explode(Kobold kobold) {
    NPC& npc = kobold.npc();
    kobold.fuse().Stop();
    kobold.scream().Stop();
    BecomeBlast(npc);
    BurstPowder(npc, false);
    // KoboldRunner sets the count to 0 before the blast, so the third call makes it vanish. Until
    // then it stays in the world as the blast.
    if (++kobold.walker.strike() >= 3) {
        Sound(npc, SoundID::Siege_KoboldExplosion);
        Vanish(npc);
    }
}

void LightFuse(Kobold kobold) {
    const NPC& npc = kobold.npc();
    // The fuse burns only during the first strike; once it is charging, KoboldRunner keeps the
    // loops going itself.
    if (kobold.mood() != Kobold::Mood::Walking || kobold.walker.strike() <= 0 || npc.life <= 0) {
        return;
    }
    float& ticks = kobold.burntTicks();
    if (ticks == 0) {
        Sound(npc, SoundID::Siege_KoboldIgnite);
    }
    // An exact match, so the loops are started once, in the last part of the 40 ticks that the
    // strike takes.
    if (++ticks == 30) {
        kobold.fuse().Keep(SoundID::Siege_KoboldIgniteLoop);
        kobold.scream().Keep(SoundID::Siege_KoboldScreamChargeLoop);
    }
}

void ShedFuseSparks(const NPC& npc) {
    const Vector2 fuse = npc.Center() + Vector2(12 * npc.spriteDirection, 0);
    if (OneIn(6)) {
        Dust& spark = Dust::NewDustDirect(fuse, 0, 0, DustID::YellowSpark, 0, 0, 100);
        spark.fadeIn = spark.scale + 1 + Main::rand().NextFloat() * 0.5f;
        spark.velocity = spark.velocity * 0.3f + Vector2(npc.velocity.X - 1.2f * npc.spriteDirection, -3.5f);
    }
    if (OneIn(12)) {
        Dust& flame = Dust::NewDustDirect(fuse, 0, 0, DustID::Torch, 0, 0, 100, {}, 1.1f);
        flame.velocity = npc.velocity - Vector2(0, 1 + Main::rand().NextFloat());
        flame.fadeIn = 0.5f;
        flame.customData = npc;
    }
}

/// Burns its fuse at the sight of its target, and then runs up to it.
Style KoboldRunner(Walker walker) {
    const Kobold kobold{walker};
    // On its first tick the slots hold no sound of its own, so they are emptied before anything is
    // kept or stopped through them.
    if (walker.arrival() == 0) {
        kobold.fuse().Forget();
        kobold.scream().Forget();
    }
    if (kobold.mood() == Kobold::Mood::Exploding) {
        Explode(kobold);
        // No style means that this tick is done: a blast must not walk on.
        return std::nullopt;
    }
    LightFuse(kobold);
    // While it charges, a strike can begin only within 64 units, so a running strike means that it
    // has reached its target. This check has to stand before the one that enters Charging, or the
    // strike that is just ending would set it off on the spot.
    if (walker.strike() > 0 && kobold.mood() == Kobold::Mood::Charging) {
        walker.strike() = 0;
        kobold.Enter(Kobold::Mood::Exploding);
        walker.npc.netUpdate = true;
        return std::nullopt;
    }
    // The last tick of the fuse.
    if (walker.strike() == 1) {
        kobold.Enter(Kobold::Mood::Charging);
    }

    // The first strike only lights the fuse, and so it begins from far off, at 700 units.
    WalkerStyle style{.topSpeed = 0.88f, .strikes = true, .strikeRange = 700, .strikeTicks = 40};
    if (walker.strike() == 0 && kobold.mood() == Kobold::Mood::Charging) {
        kobold.fuse().Keep(SoundID::Siege_KoboldIgniteLoop);
        kobold.scream().Keep(SoundID::Siege_KoboldScreamChargeLoop);
        ShedFuseSparks(walker.npc);
        style.strikeRange = 64;
        style.topSpeed = 4;
        style.acceleration = 0.3f;
    }
    return style;
}

// The choice of attack is kept in the throw slot, since the ogre's shots are part of its strikes.
// The strike count is positive during a blow and negative while it rests.
struct Ogre {
    enum class Attack { Smash, Spit, Pound };

    Walker walker;

    Attack attack() const { return static_cast<Attack>(ToInt(walker.throwing())); }
    float& poundRest() const { return walker.npc.localAI[0]; }

    void Choose(Attack next) const {
        // The network update is asked for only when the choice really changes, because ChooseBlow
        // runs every tick.
        if (next != attack()) {
            walker.throwing() = static_cast<float>(next);
            walker.npc.netUpdate = true;
        }
    }
};

void ChooseBlow(Ogre ogre, float distance) {
    using Attack = Ogre::Attack;
    if (ogre.poundRest() > 0) {
        --ogre.poundRest();
    }
    if (ogre.walker.strike() > 0) {
        if (ogre.attack() == Attack::Pound) {
            // Set anew on each tick of the pound, so the 300 ticks of rest are counted from its
            // end.
            ogre.poundRest() = 300;
        }
        // A blow that has begun is carried through; changing the attack now would change its
        // timing halfway.
        return;
    }
    if (!HasArrived(ogre.walker)) {
        return;
    }
    // Chosen from 430 units although the pound starts at 250, so it first walks closer. While the
    // pound rests, the distance decides between the spit beyond 160 and the smash up to 130, and
    // in between the last choice stands, so it does not flicker.
    if (distance <= 430 && ogre.poundRest() <= 0) {
        ogre.Choose(Attack::Pound);
    } else if (distance > 160) {
        ogre.Choose(Attack::Spit);
    } else if (distance <= 130) {
        if (ogre.attack() == Attack::Spit) {
            // Drops what is left of the spit's long rest, so that it can hit a target next to it
            // at once.
            ogre.walker.strike() = 0;
        }
        ogre.Choose(Attack::Smash);
    }
}

Style OgreWalk(Walker walker, const NPCAimedTarget& target) {
    NPC& npc = walker.npc;
    const Ogre ogre{walker};
    ChooseBlow(ogre, npc.Center().Distance(target.Center()));

    WalkerStyle style{
        .lookAhead = -32, .strikes = true, .strikeFriction = 0.7f, .cry = &SoundID::Siege_OgreRoar, .cryOdds = 700};
    const LegacySoundStyle* blow = &SoundID::Siege_OgreAttack;
    float blowTick = 40;
    switch (ogre.attack()) {
    case Ogre::Attack::Smash:
        style.strikeRange = 130;
        style.strikeTicks = 44;
        style.strikeRest = 60;
        break;
    case Ogre::Attack::Spit:
        style.strikeRange = 1000;
        style.strikeTicks = 90;
        style.strikeRest = 240;
        style.shootsInStrike = true;
        style.projectile = ProjectileID::SiegeOgreSpit;
        style.damage = npc.GetAttackDamage_ForProjectiles(40, 30);
        style.muzzle = {30 * npc.direction, -70};
        style.retargets = false;
        blow = &SoundID::Siege_OgreSpit;
        blowTick = 80;
        break;
    case Ogre::Attack::Pound:
        style.strikeRange = 250;
        style.strikeTicks = 90;
        style.strikeRest = 60;
        style.shootsInStrike = true;
        style.leapsInStrike = true;
        // The strike counts down from 90, so the leap comes first at 56, then the landing at 41,
        // the sound at 40 and the shock wave at 36.
        style.leapTick = 56;
        style.landingTick = 41;
        style.leapSpeed = 13;
        style.releaseTick = 36;
        style.projectile = ProjectileID::SiegeOgreSmash;
        style.damage = npc.GetAttackDamage_ForProjectiles(60, 40);
        // Close to its feet and a little behind its middle.
        style.muzzle = {-20 * npc.direction, npc.height / 2 - 1};
        style.retargets = false;
        blow = &SoundID::Siege_OgreGroundPound;
        break;
    }
    if (walker.strike() == blowTick) {
        Sound(npc, *blow);
    }
    // Limits the rest to that of the attack now chosen: -240 left over from a spit becomes -60
    // once it turns to the pound.
    walker.strike() = Max(walker.strike(), -style.strikeRest);
    return style;
}

Dust& BloodSpray(const NPC& npc, float drag) {
    const float scale = 1 + 0.5f * Main::rand().NextFloat();
    Dust& drop = BodyDust(npc, DustID::Blood, {}, 0, {}, scale);
    drop.fadeIn = 1.5f + 0.5f * Main::rand().NextFloat();
    drop.velocity += npc.velocity * drag;
    return drop;
}

void SurfaceInBlood(NPC& npc) {
    // Full transparency marks the tick on which it surfaces. The fade below starts in the same
    // call, so the leap and the burst of blood happen once.
    if (npc.alpha == 255) {
        npc.spriteDirection = npc.direction;
        npc.velocity.Y = -6;
        npc.netUpdate = true;
        for (int drop = 0; drop < 35; ++drop) {
            BloodSpray(npc, 0.5f);
        }
    }
    // 17 steps until it is fully visible.
    npc.alpha = Max(npc.alpha - 15, 0);
    if (npc.alpha != 0) {
        BloodSpray(npc, 0.3f);
        BloodSpray(npc, 0.3f);
    }
    if (OneIn(3)) {
        BodyDust(npc, DustID::Blood, {}, 50, {}, 1.3f).velocity = {};
    }
}

/// Leaps up to a target that stands on a ledge overhead.
void LeapAtTarget(NPC& npc, const NPCAimedTarget& target) {
    // The highest ledge in tiles, and the speed that goes with it. The first match is taken, so
    // the heights must ascend; above 26 tiles it does not leap.
    constexpr std::pair<int, float> kLeaps[] = {{10, 11}, {14, 13}, {18, 14}, {26, 15.9f}};
    const Rectangle box = target.Hitbox;
    // The target's feet must be above its head, and no more than three of its widths to the side.
    const bool isOverhead = box.Bottom() < npc.position.Y && Abs(box.Center().X - npc.Center().X) < 3 * npc.width;
    if (!IsOnGround(npc) || !isOverhead || !Collision::CanHit(npc, target)) {
        return;
    }
    // Measured from one tile above its own feet. With tiles of 16, feet at 1048 and the target's
    // at 840 give 192, which is 12 tiles and a speed of 13.
    const int height = ToInt((npc.position.Y + npc.height - 16 - box.Bottom()) / kTileSize);
    for (const auto& [highest, speed] : kLeaps) {
        if (height <= highest) {
            npc.velocity.Y = -speed;
            return;
        }
    }
}

Style GoblinShark(Walker walker, const NPCAimedTarget& target) {
    NPC& npc = walker.npc;
    SurfaceInBlood(npc);
    // Night and day are two ways of life: by night it seeks and shoots, by day it only walks and
    // leaves.
    const bool hunts = !Main::dayTime;
    WalkerStyle style{.topSpeed = 8,
                      .acceleration = 0.21f,
                      .friction = 0.9f,
                      .throws = hunts,
                      .throwRange = 600,
                      .throwTicks = 60,
                      .throwRest = 150,
                      .recoil = 20,
                      .facesThrow = true,
                      .releaseTick = BreathTick(walker, 5),
                      .projectile = ProjectileID::BloodShot,
                      .damage = npc.GetAttackDamage_ForProjectiles(40, 30),
                      .shotSpeed = 13,
                      .spread = 2.5f,
                      .aimLift = 0.15f,
                      .muzzle = {-4 * npc.direction, -20},
                      .muzzlePush = 0,
                      .retargets = walker.throwing() > 40,
                      .seeks = hunts,
                      .phases = false,
                      .walks = !hunts,
                      .leavesByDay = !hunts,
                      .swims = npc.wet};
    BreathSounds(walker);
    // In water it swims, so it needs no leap to get higher.
    if (hunts && !npc.wet) {
        LeapAtTarget(npc, target);
    }
    return style;
}

// More than a lookup: the functions called here also play sounds, move counters and change the
// NPC, so it should run once per tick for each walker.
Style StyleOf(Walker walker, const NPCAimedTarget& target) {
    switch (walker.npc.type) {
    case NPCID::SiegeGoblinT1:
    case NPCID::SiegeGoblinT2:
    case NPCID::SiegeGoblinT3:
        return Goblin(walker);
    case NPCID::SiegeGoblinBomberT1:
    case NPCID::SiegeGoblinBomberT2:
    case NPCID::SiegeGoblinBomberT3:
        return Bomber(walker);
    case NPCID::SiegeJavelinstT1:
    case NPCID::SiegeJavelinstT2:
    case NPCID::SiegeJavelinstT3:
        return Javelinist(walker);
    case NPCID::SiegeSkeletonT1:
    case NPCID::SiegeSkeletonT3:
        return Skeleton(walker);
    case NPCID::SiegeWitherBeastT2:
    case NPCID::SiegeWitherBeastT3:
        return WitherBeast(walker);
    case NPCID::SiegeDrakinT2:
    case NPCID::SiegeDrakinT3:
        return Drakin(walker);
    case NPCID::SiegeKoboldWalkerT2:
    case NPCID::SiegeKoboldWalkerT3:
        return KoboldRunner(walker);
    case NPCID::SiegeOgreT2:
    case NPCID::SiegeOgreT3:
        return OgreWalk(walker, target);
    case NPCID::GoblinShark:
        return GoblinShark(walker, target);
    default:
        return WalkerStyle{};
    }
}

bool GathersSpeed(const NPC& npc) {
    // Ogres show the portal effect but keep their full acceleration; ChooseBlow holds back their
    // attacks until they have arrived.
    return NPCID::Sets::FighterUsesSiegePortalAppearEffect[npc.type] &&
           !IsAnyOf(npc.type, {NPCID::SiegeOgreT2, NPCID::SiegeOgreT3});
}

} // namespace

// Gets the style of the type and then applies what all types share. An empty result is passed on
// as it is, and tells the caller that the NPC has already acted for this tick.
std::optional<WalkerStyle> PrepareWalker(Walker walker, const NPCAimedTarget& target) {
    const NPC& npc = walker.npc;
    Style style = StyleOf(walker, target);
    if (!style) {
        return std::nullopt;
    }
    if (NPCID::Sets::BelongsToInvasionOldOnesArmy[npc.type]) {
        // For the invasion's own types the event decides whether they chase players, whatever
        // their style says. Other types keep their own setting.
        style->seeks = SiegeEvent::EnemiesShouldChasePlayers;
    }
    // Added to the type's own value, so the ogre's -32 still counts: a body 80 wide would look 14
    // ahead.
    style->lookAhead += npc.width / 2 + 6;
    if (GathersSpeed(npc)) {
        // Has to come after the style is complete, because it overwrites the acceleration and the
        // throwing range.
        HoldBackArrivals(walker, *style);
    }
    return style;
}

} // namespace sod
