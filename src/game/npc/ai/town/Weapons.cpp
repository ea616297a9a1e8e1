// What residents throw, shoot and conjure up.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/town/Resident.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"

namespace sod::Town {
namespace {

using enum TownActivity;
using namespace ProjectileID;

// Runs the ranged attacks of residents from tables that hold one row per weapon. Attack is called
// tick by tick: it restarts the counter on the first tick, picks a row through ChooseWeapon, and
// lets Fire go off when the counter matches one of the row's fire ticks. Fire aims with Aim and
// creates projectiles through Launch, on the host alone. When the time is up, the row also
// supplies the rest that follows. Swinging leaves this path early and goes to Swing.
struct Weapon {
    int type;
    int projectile;
    int damage;
    float knockBack;
    float speed;
    // The largest random change to the speed on each axis: 0.5 shifts both X and Y by up to half a
    // pixel per tick.
    float spread = 0;
    /// How far above the target it is aimed, in pixels; for what flies in an arc, at the end of its range.
    float aimAbove = 0;
    // Rest after the attack, in ticks.
    int cooldown = 0;
    // Passed on to EndAttack beside the cooldown.
    int variation = 1;
    /// The ticks of the attack on which it goes off.
    Array<int, 6> fireTicks{1};
};

// Rows are filled by position, and what is left out takes the default. The merchant's knife does
// 12 damage at speed 9, is aimed 16 pixels high, rests 60 and goes off on tick 10; the nurse names
// no fire ticks and so uses tick 1.
constexpr Weapon kWeapons[] = {
    // Thrown.
    {NPCID::Merchant, ThrowingKnife, 12, 1.5f, 9, 0, 16, 60, 60, {10}},
    {NPCID::Nurse, NurseSyringeHurt, 8, 2, 8, 0, 10, 15, 10},
    {NPCID::Demolitionist, Grenade, 20, 7, 6, 0, 16, 180, 120, {10}},
    {NPCID::GoblinTinkerer, SpikyBall, 15, 1, 5, 0, 16, 60, 60, {10}},
    {NPCID::Mechanic, MechanicWrench, 11, 3.5f, 10, 0, 0, 30, 30},
    {NPCID::SantaClaus, SantaBombs, 22, 2, 7, 0, 10, 10, 1},
    {NPCID::PartyGirl, PartyGirlGrenade, 30, 6, 6, 0, 16, 60, 120, {10}},
    {NPCID::Angler, FrostDaggerfish, 10, 3, 12, 0, 16, 0, 1, {10}},
    {NPCID::SkeletonMerchant, Bone, 14, 3, 14, 0, 16, 0, 1, {10}},
    {NPCID::SiegeBartender, Ale, 24, 9, 6, 0, 16, 120, 60, {10}},
    {NPCID::Golfer, DirtGolfBall, 15, 9, 8, 0, 16, 20, 10, {5}},
    {NPCID::BestiaryGirl, ZoologistStrikeGreen, 15, 7, 24, 0, 0, 15, 10},
    // Shot.
    {NPCID::ArmsDealer, Bullet, 24, 3, 13, 0.5f, 0, 14, 4},
    {NPCID::Guide, WoodenArrowFriendly, 8, 2.75f, 10, 0.7f, 4, 30, 20},
    {NPCID::Steampunker, BulletHighVelocity, 11, 2, 13, 0.3f, 0, 10, 1, {1, 8, 16}},
    {NPCID::Painter, PainterPaintball, 8, 1.75f, 10, 0.5f, 0, 10, 1, {1, 12, 24}},
    {NPCID::WitchDoctor, PoisonDartBlowgun, 20, 3, 14, 0.4f, 6, 10, 1},
    {NPCID::Pirate, Bullet, 24, 2, 14, 0.7f, 0, 10, 1, {1, 16, 24, 32, 40, 48}},
    {NPCID::TravellingMerchant, Bullet, 24, 2, 13, 0.2f, 0, 12, 5},
    // Conjured up.
    {NPCID::Clothier, ClothiersCurse, 16, 2, 10, 1, 0, 20, 15, {30}},
    {NPCID::Wizard, BallofFire, 18, 3, 6, 0, 20, 15, 5, {15}},
    {NPCID::Truffle, TruffleSpore, 40, 3, 0, 0, 0, 10, 1, {15, 30, 45, 60}},
    {NPCID::Princess, PrincessWeapon, 15, 3, 0, 0, 0, 0, 0, {15, 25, 35, 45, 55}},
    {NPCID::Dryad, DryadsWardCircle, 0, 3, 0, 0, 0, 10, 1, {24}},
};

/// What hard mode gives some of them instead.
constexpr Weapon kBetterWeapons[] = {
    {NPCID::ArmsDealer, Bullet, 15, 3, 13, 0.5f, 0, 14, 4, {1, 10, 20, 30}},
    {NPCID::Guide, FireArrow, 14, 2.75f, 10, 0.7f, 4, 15, 10},
    {NPCID::Steampunker, BulletHighVelocity, 15, 2, 13, 0.3f, 0, 10, 1, {1, 8, 16}},
    {NPCID::Painter, PainterPaintball, 10, 1.75f, 10, 0.5f, 0, 10, 1, {1, 12, 24}},
    {NPCID::TravellingMerchant, PulseBolt, 30, 2, 13, 0.2f, 0, 12, 5},
    {NPCID::Princess, PrincessWeapon, 20, 3, 0, 0, 0, 0, 0, {15, 25, 35, 45, 55}},
};

// Picked by index, not by type. All three go off on tick 1 alone, so drawing anew on each tick
// still gives one shot per attack.
constexpr Array<Weapon, 3> kCyborgsWeapons{{
    {NPCID::Cyborg, RocketI, 20, 4, 13, 0.1f, 0, 20, 10},
    {NPCID::Cyborg, GrenadeI, 25, 6, 10, 0.2f, 0, 10, 1},
    {NPCID::Cyborg, ProximityMineI, 30, 7, 12, 0.2f, 0, 30, 10},
}};

constexpr Weapon kPiratesCannon{NPCID::Pirate, CannonballFriendly, 50, 10, 24, 0.1f, 0, 10, 1};
constexpr Weapon kFoxClaws{NPCID::BestiaryGirl, ZoologistStrikeRed, 22, 7, 24, 0, 0, 15, 10};

// Special cases come before the tables. The result is null for a type that has no row.
const Weapon* ChooseWeapon(const Resident& resident) {
    const NPC& npc = resident.npc;
    if (npc.type == NPCID::Cyborg) {
        return &kCyborgsWeapons[Random(kCyborgsWeapons.Length())];
    }
    if (npc.type == NPCID::BestiaryGirl && NPC::ShouldBestiaryGirlBeLycantrope()) {
        return &kFoxClaws;
    }
    // The counter is 0 only before Attack first raises it, so the cannon can fire just the opening
    // shot, at a target closer than the set distance. Later ticks use the pirate's bullets.
    if (npc.type == NPCID::Pirate && resident.counter() == 0) {
        const NPC* target = FindAim(resident);
        if (target != nullptr && npc.Distance(target->Center()) < ToFloat(NPCID::Sets::PrettySafe[npc.type])) {
            return &kPiratesCannon;
        }
    }
    // Hard mode replaces just the rows it lists; everyone else keeps the normal weapon.
    const Weapon* better = Main::hardMode ? FindRow(kBetterWeapons, npc.type) : nullptr;
    return better != nullptr ? better : FindRow(kWeapons, npc.type);
}

Vector2 Aim(const Resident& resident, const Weapon& weapon, const NPC* target) {
    const NPC& npc = resident.npc;
    const bool isThrown = resident.Is(Throwing);
    // Without a target a thrower lobs at 45 degrees upwards and others fire level, towards the
    // side they face.
    const Vector2 straight(npc.spriteDirection, isThrown ? -1 : 0);
    if (target == nullptr) {
        return straight;
    }
    float above = weapon.aimAbove;
    if (!resident.Is(Shooting)) {
        // Throwers and casters aim less high at close range: with 16 pixels and a target at half
        // the range, it is 8. Shooters use the full height at any distance.
        above *= Clamp(npc.Distance(target->Center()) / NPCID::Sets::DangerDetectRange[npc.type], 0, 1);
    }
    const Vector2 aim = (target->Center() - Vector2(0, above) - npc.Center()).SafeNormalize(straight);
    // A shot never leaves backwards; a target on the other side is ignored and the straight aim is
    // used.
    return SignOf(aim.X) == npc.spriteDirection ? aim : straight;
}

Vector2 RandomVector(float reach) {
    return Main::rand().NextVector2Square(-reach, reach);
}

/// A point that a draw gives, drawn again a few times while it lies in a block.
template <class Draw>
Vector2 DrawOpenPoint(int attempts, Draw draw) {
    Vector2 point = draw();
    // The first draw counts as an attempt, so 10 means at most ten points. If all lie in blocks,
    // the last is used anyway.
    for (int attempt = 1; attempt < attempts && WorldGen::SolidTile(point.ToTileCoordinates()); attempt++) {
        point = draw();
    }
    return point;
}

float LookOfShot(const NPC& npc) {
    return IsAnyOf(npc.type, {NPCID::Mechanic, NPCID::Wizard, NPCID::Truffle, NPCID::Princess, NPCID::Dryad})
               ? ToFloat(npc.townNpcVariationIndex)
               : 0;
}

/// What some projectiles want to know of whoever sent them.
float MarkOfShot(const NPC& npc) {
    switch (npc.type) {
    case NPCID::Mechanic:
    case NPCID::Dryad:
        return ToFloat(npc.whoAmI);
    case NPCID::SantaClaus:
        return ToFloat(Random(5));
    case NPCID::Painter:
        // Dividing by a float keeps the fraction: a draw of 7 gives about 1.17, not 1.
        return Random(12) / 6.0f;
    default:
        return 0;
    }
}

// The damage from the table is scaled before use, and the flags are set on the record that the new
// slot points to.
void Launch(const NPC& npc, const Weapon& weapon, Vector2 origin, Vector2 velocity) {
    const int slot = Projectile::NewProjectile(npc.GetSpawnSource_ForProjectile(), origin, velocity, weapon.projectile,
                                               ScaleDamage(npc, weapon.damage), weapon.knockBack, Main::myPlayer(), 0,
                                               MarkOfShot(npc), LookOfShot(npc));
    Projectile& projectile = Main::projectile[slot];
    projectile.npcProj = true;
    projectile.noDropItem = true;
    if (npc.type == NPCID::Golfer) {
        projectile.timeLeft = 480;
    }
}

void Fire(const Resident& resident, const Weapon& weapon) {
    const NPC& npc = resident.npc;
    const NPC* target = FindAim(resident);
    const Vector2 hand = npc.Center() + Vector2(16 * npc.spriteDirection, -2);
    // The spread is added after the aim is scaled, so it bends slow shots more than fast ones.
    const Vector2 velocity = Aim(resident, weapon, target) * weapon.speed + RandomVector(weapon.spread);
    switch (npc.type) {
    case NPCID::Wizard:
        // Of seven equal chances four give one ball, two give two and one gives three, and each
        // ball gets its own scatter of up to 3.4 per axis.
        for (int left = Main::rand().NextFromList({1, 1, 1, 1, 2, 2, 3}); left > 0; left--) {
            Launch(npc, weapon, hand, velocity + RandomVector(3.4f));
        }
        break;
    case NPCID::Truffle:
        if (target != nullptr) {
            // The box is five times the target's size and starts two sizes before it, so it
            // reaches two sizes beyond on all sides. Without a target nothing is launched.
            const Vector2 corner = target->position - target->Size() * 2;
            const auto around = [&] { return corner + target->Size() * Main::rand().NextVector2Square(0, 1) * 5; };
            Launch(npc, weapon, DrawOpenPoint(10, around), Vector2::Zero);
        }
        break;
    case NPCID::Princess:
        if (target != nullptr) {
            const auto within = [&] { return Main::rand().NextVector2FromRectangle(target->Hitbox()); };
            Launch(npc, weapon, DrawOpenPoint(5, within), Vector2::Zero);
        }
        break;
    default:
        Launch(npc, weapon, hand, velocity);
    }
}

/// Between the shots of a burst the weapon follows its target.
void FollowTarget(const Resident& resident) {
    if (const NPC* target = FindAim(resident)) {
        const float slant = (target->Center() - resident.npc.Center()).SafeNormalize({}).Y;
        // The slant is the Y part of a unit vector, so 0.5 is 30 degrees. For a steeper target the
        // last slant is kept.
        if (Abs(slant) <= 0.5f) {
            resident.partner() = slant;
        }
    }
}

} // namespace

void Attack(Resident& resident) {
    NPC& npc = resident.npc;
    // The full attack time is still left only on the first tick, which makes this the place to
    // clear what an earlier activity left in the counter.
    if (resident.ticksLeft() == ToFloat(NPCID::Sets::AttackTime[npc.type])) {
        npc.frameCounter = 0;
        resident.counter() = 0;
    }
    if (resident.Is(Swinging)) {
        Swing(resident);
        return;
    }

    if (resident.Is(Casting)) {
        Lighting::AddLight(npc.Center(), npc.GetMagicAuraColor().ToVector3());
    }
    // This must come before the counter is raised, because the pirate's choice looks for 0.
    const Weapon* weapon = ChooseWeapon(resident);
    const bool isOver = Linger(resident);
    resident.counter() += 1;
    const int tick = ToInt(resident.counter());
    // Unused fire ticks are filled with 0, so tick 0 must not match.
    if (weapon != nullptr && tick > 0 && std::ranges::count(weapon->fireTicks, tick) > 0 && Main::LogicHost()) {
        // The last shot of a burst needs no following: with ticks 1, 8 and 16 it happens on 1 and
        // 8.
        if (resident.Is(Shooting) && tick < std::ranges::max(weapon->fireTicks)) {
            FollowTarget(resident);
        }
        Fire(resident, *weapon);
    }
    // Ending comes after firing, so a shot due on the final tick still goes off.
    if (isOver) {
        EndAttack(resident, weapon != nullptr ? weapon->cooldown : 0, weapon != nullptr ? weapon->variation : 0);
    }
}

} // namespace sod::Town
