// Enemies on foot, whose walk mostly follows the distance that they cover.
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Fighters.h"
#include "game/npc/frames/Animator.h"
#include "game/npc/frames/Walks.h"

namespace sod::Frames {
namespace {

// Fields left out keep the defaults of Walk, such as a step of 6 and the sheet's end as the last
// frame. At speed 1.5 this walk's counter gains 1.5 * 2 + 1 = 4 a tick.
constexpr Walk kArmoredWalk{.first = 2, .perPixel = 2};
constexpr Walk kYetiWalk{.falling = 1, .standing = 2, .first = 2};
constexpr Walk kKrampusWalk{.rising = 1, .falling = 1, .first = 2, .step = 8};
// The walk ends at 8 because Paladin aims with 9 to 11, and with `perTick` at 0 it goes by speed
// alone.
constexpr Walk kPaladinWalk{.rising = 1, .falling = 1, .first = 2, .last = 8, .perTick = 0};
constexpr Walk kGoldfishWalk{.step = 10, .perPixel = 2};

void ZombieWalk(Animator sheet) {
    // Frame 1 comes up twice, so three frames make a walk of four steps. Frame 2 also serves for
    // jumps and turns.
    Shamble(sheet, 2, {{8, 0}, {16, 1}, {24, 2}, {32, 1}});
}

void ArmedZombie(Animator sheet) {
    const float strikeTicks = FighterView{sheet.npc}.strikeTicks();
    if (strikeTicks > 0) {
        sheet.Show(strikeTicks < 5 ? 3 : strikeTicks < 10 ? 4 : strikeTicks < 15 ? 5 : 6);
    } else {
        ZombieWalk(sheet);
    }
}

void Ladybug(Animator sheet) {
    sheet.FaceDirectionOnGround();
    if (sheet.inAir() || sheet.isTurning()) {
        sheet.StepPast(1);
        sheet.Confine(3, 5);
    } else if (sheet.isStanding()) {
        sheet.Hold(0);
    } else {
        sheet.Cycle({{8, 0}, {16, 1}, {24, 2}}, sheet.speed());
    }
}

void WallCrawler(Animator sheet) {
    const float pace = sheet.npc.type == NPCID::DesertScorpionWall ? 0.4f : 0.5f;
    // Both axes are added up, so climbing moves the legs as much as going sideways: 1 across and 2
    // up give a pace of 0.5 * 3 = 1.5.
    sheet.Cycle({{6, 0}, {12, 1}, {18, 2}, {24, 3}}, pace * (sheet.speed() + Abs(sheet.npc.velocity.Y)));
}

void Recluse(Animator sheet) {
    if (sheet.inAir()) {
        // The counter runs through the frames of the landing on its way back to 0.
        sheet.counter() = -12;
        sheet.Show(sheet.isRising() ? 5 : 6);
        return;
    }
    sheet.FaceDirection();
    // The bands below 0 are the landing that the jump's -12 leads into: frame 6, still the one of
    // the fall, and then 7. Frames 1 to 3 are the walk.
    sheet.Cycle({{-6, 6}, {0, 7}, {6, 1}, {12, 2}, {18, 3}}, sheet.speed() * 1.1f);
}

void GroundSpider(Animator sheet) {
    if (sheet.inAir()) {
        sheet.Hold(sheet.isRising() ? 4 : 0);
        return;
    }
    sheet.FaceDirection();
    sheet.Count(sheet.speed() * 1.1f);
    // A fast spider can pass several frames in one tick, and the remainder is carried over: at
    // speed 12 the counter gains 13.2, which from 0 makes two steps and leaves 1.2.
    for (; sheet.counter() >= 6; sheet.counter() -= 6) {
        sheet.Skip(1);
        sheet.Wrap(3);
    }
}

void Paladin(Animator sheet) {
    const float aimTicksLeft = ShooterView{sheet.npc}.timer();
    const bool isAiming = ShooterView{sheet.npc}.aim() > 0;
    if (sheet.inAir() || !isAiming) {
        Stride(sheet, kPaladinWalk);
        return;
    }
    sheet.FaceDirection();
    // A timer of 15 gives frame 10. These poses are for the ground, as in the air Stride takes
    // over even during an aim.
    sheet.Show(aimTicksLeft < 10 ? 11 : aimTicksLeft < 20 ? 10 : 9);
}

void Nutcracker(Animator sheet) {
    sheet.FaceDirectionOnGround();
    if (sheet.inAir() || sheet.isStanding()) {
        sheet.Hold(sheet.inAir() ? 8 : 0);
        return;
    }
    sheet.StepPast(6, sheet.speed() + 1);
    sheet.Wrap(7, 1);
}

void Hellhound(Animator sheet) {
    sheet.FaceDirectionOnGround();
    if (sheet.inAir()) {
        // The jump borrows frames 2 and 3 from the run, which spans 2 to 9, so after landing the
        // run goes on from there.
        sheet.Hold(sheet.isRising() ? 2 : 3);
    } else if (sheet.StepPast(4, sheet.speed() * 0.4f)) {
        sheet.Confine(2, 9);
    }
}

void WalkingGoldfish(Animator sheet) {
    NPC& npc = sheet.npc;
    if (!sheet.inAir()) {
        npc.rotation = 0;
    } else if (npc.velocity.Y > 4) {
        // Only a fall faster than 4 tips the fish, at 5 by 0.05 radians a tick. The tilt adds up
        // until the ground sets it back to 0.
        npc.rotation -= 0.01f * npc.velocity.Y;
    }
    Stride(sheet, kGoldfishWalk);
}

/// A horse turns its body only once it has slowed below `turnsBelow`, and not in mid-leap.
void FaceAsHorse(Animator sheet, float turnsBelow) {
    // Water is the exception: a wet horse may turn without ground under it.
    if (sheet.inAir() && !sheet.npc.wet) {
        return;
    }
    // Above the limit the picture follows the movement, so a horse that brakes to go back keeps
    // looking the way it still slides.
    if (sheet.speed() > turnsBelow) {
        sheet.FaceVelocity();
    } else {
        sheet.FaceDirection();
    }
}

void Horseman(Animator sheet) {
    FaceAsHorse(sheet, 1);
    if (sheet.inAir()) {
        sheet.Hold(0);
    } else if (sheet.StepAt(8, sheet.speed())) {
        sheet.Wrap(10, 1);
    }
}

void Unicorn(Animator sheet) {
    FaceAsHorse(sheet, 2);
    const bool gallops = sheet.speed() >= 3;
    if (sheet.inAir() || sheet.isStanding()) {
        sheet.Hold(sheet.inAir() ? 15 : 0);
    } else if (sheet.StepAt(gallops ? 10 : 6, sheet.speed())) {
        // The gait is chosen anew each tick. Crossing speed 3 leaves the frame outside the new
        // gait's range, and Confine brings it in at the next step.
        sheet.Confine(gallops ? 9 : 1, gallops ? 14 : 8);
    }
}

void IceGolem(Animator sheet) {
    constexpr int kLastWalkFrame = 9;
    // The counter is negative from a long fall until the end of the landing.
    constexpr double kFalling = -18;
    sheet.FaceDirectionOnGround();
    if (sheet.counter() >= 0) {
        sheet.StepAt(6, sheet.speed() * 1.1f);
        sheet.Wrap(kLastWalkFrame);
        // Rising faster than 2 or falling faster than 5 is needed to leave the walk, so a small
        // drop at speed 3 does not set off the landing.
        if (sheet.npc.velocity.Y < -2 || sheet.npc.velocity.Y > 5) {
            sheet.counter() = kFalling;
        }
    } else if (sheet.inAir()) {
        sheet.counter() = kFalling;
        sheet.Show(sheet.isRising() ? 14 : 13);
    } else {
        sheet.Count();
        // A walk frame here means that neither frame of the fall has replaced it, and then the
        // landing is not shown either.
        if (sheet.frame() > kLastWalkFrame) {
            sheet.ShowBand(sheet.counter(), {{-12, 11}, {-6, 12}, {0, 11}});
        }
        // The landing takes 12 counts, from -18 to -6, and the jump to 0 hands the golem back to
        // the walk.
        if (sheet.counter() >= -6) {
            sheet.counter() = 0;
        }
    }
}

void Clown(Animator sheet) {
    if (!sheet.isTurning()) {
        sheet.FaceDirectionOnGround();
    }
    sheet.Count(sheet.speed());
    if (sheet.counter() >= 7) {
        sheet.counter() -= 7;
        sheet.Skip(1);
    }
    sheet.Wrap(sheet.lastFrame());
}

/// A sheet with five frames for aiming and then a walk.
struct Archery {
    int airborne;
    int firstAim;
    int firstWalk;
    /// The walk is quicker to the right by this much.
    float bias;
    double step;
};

constexpr Archery kSkeletonArchery{.airborne = 0, .firstAim = 1, .firstWalk = 6, .bias = 1, .step = 6};
constexpr Archery kGoblinArchery{.airborne = 6, .firstAim = 0, .firstWalk = 7, .bias = 1.3f, .step = 6};
constexpr Archery kElfArchery{.airborne = 5, .firstAim = 0, .firstWalk = 7, .bias = 1.3f, .step = 4};

void Archer(Animator sheet, const Archery& frames) {
    const int aim = ToInt(ShooterView{sheet.npc}.aim());
    sheet.FaceDirectionOnGround();
    if (sheet.inAir()) {
        sheet.Hold(frames.airborne);
    } else if (aim > 0) {
        // `aim` counts from 1, so 3 gives frame 1 + 3 - 1 = 3 for the skeleton record and 0 + 3 -
        // 1 = 2 for the goblin one.
        sheet.Hold(frames.firstAim + aim - 1);
    } else {
        // With a bias of 1.3, walking at 1 gives a pace of 3.3 to the right and 0.7 to the left.
        // The bias must stay below 2, or the pace to the left would no longer be positive.
        sheet.Stride(frames.firstWalk, sheet.lastFrame(), frames.step,
                     2 * sheet.speed() + frames.bias * sheet.npc.velocity.X);
    }
}

void Caster(Animator sheet) {
    const bool isCasting = CasterView{sheet.npc}.castTicks() > 0;
    sheet.FaceDirectionOnGround();
    sheet.Show(sheet.inAir() ? 2 : isCasting ? 1 : 0);
}

void Wolf(Animator sheet) {
    constexpr int kFirstRunFrame = 3;
    // The bestiary icon is lifted to the first running frame, so it runs at once instead of
    // working up through the frames before it.
    const int shown = sheet.npc.IsABestiaryIconDummy ? Max(sheet.frame(), kFirstRunFrame) : sheet.frame();
    if (sheet.inAir()) {
        sheet.Show(sheet.isRising() ? 10 : 11);
    } else if (sheet.isStanding()) {
        sheet.Hold(0);
    } else if (sheet.isTurning() && sheet.speed() < 4) {
        sheet.FaceDirection();
        // A frame of the run or the leap goes back to 0 first, so the turn plays from its start.
        // Wrapping from 2 to 2 then lets it rest on its last frame.
        if (shown >= kFirstRunFrame) {
            sheet.Hold(0);
        }
        sheet.StepPast(5);
        sheet.Wrap(2, 2);
    } else {
        sheet.FaceVelocity();
        sheet.Show(shown);
        sheet.Count(sheet.speed() * 0.4f);
        // Frames 10 and 11 belong to the leap, so having one of them on the ground means a
        // landing, shown by 12. As 12 lies past 9, the next step wraps into the run at 3.
        if (shown == 10 || shown == 11) {
            sheet.Hold(12);
        } else if (sheet.counter() > 8) {
            sheet.counter() -= 8;
            sheet.Skip(1);
            sheet.Wrap(9, kFirstRunFrame);
        }
    }
}

void SwampThing(Animator sheet) {
    sheet.FaceDirectionOnGround();
    if (sheet.inAir()) {
        sheet.Hold(6);
    } else if (sheet.isStanding()) {
        // Standing is animated too, with frames 0 to 5; 6 is the jump and 7 to 12 are the walk.
        sheet.StepPast(7, 2);
        sheet.Wrap(5);
    } else if (sheet.StepPast(9, sheet.speed() + 1)) {
        sheet.Confine(7, 12);
    }
}

/// The first three frames show it dropping on all fours.
void LihzahrdCrawler(Animator sheet) {
    sheet.FaceDirectionOnGround();
    // The drop plays even in the air or at rest. Later wraps go back to 3, so the walk does not
    // run into it again.
    if (sheet.frame() < 3) {
        sheet.StepPast(6);
    } else if (!sheet.inAir() && sheet.StepPast(12, sheet.speed())) {
        sheet.Wrap(7, 3);
    }
}

void SantaTank(Animator sheet) {
    const bool isFiring = SantaTankView{sheet.npc}.isFiring() == 1;
    if (isFiring) {
        sheet.FaceDirection();
        sheet.StepPast(2);
        sheet.Confine(6, 8);
    } else if (sheet.isStanding()) {
        sheet.counter() = 0;
    } else {
        sheet.FaceDirection();
        sheet.StepPast(4, 1 + 0.5f * sheet.speed());
        sheet.Confine(1, 5);
    }
}

void Everscream(Animator sheet) {
    // The floor of 1 keeps it moving while it stands. Speed matters only above 4/3, and a speed of
    // 4 gives a pace of 3.
    sheet.StepPast(5, Max(1, 0.75f * sheet.speed()));
    sheet.Wrap(9);
}

void Sludge(Animator sheet) {
    sheet.FaceDirection();
    if (sheet.inAir()) {
        sheet.Show(2);
        return;
    }
    sheet.StepAt(8);
    sheet.Wrap(1);
}

/// A snowman stretches as it falls and gathers itself as it rises.
void Bounce(Animator sheet, int first) {
    // Falling adds 1 to the counter and rising takes 1 off. The clamp below keeps a long fall from
    // piling up counts that the next rise would have to work off before the frame could change.
    sheet.Count(SignOf(sheet.npc.velocity.Y));
    sheet.ShowBand(sheet.counter(), {{6, first}, {12, first + 1}, {18, first + 2}});
    sheet.counter() = Clamp(sheet.counter(), 0, 17);
}

void Stabber(Animator sheet) {
    if (!sheet.isMotionless()) {
        Bounce(sheet, 2);
        return;
    }
    float& stabTimer = SnowmanView{sheet.npc}.stabTimer();
    // The timer is advanced here, along with the frame, and starts over at 11. During a bounce it
    // is left as it is.
    sheet.ShowBand(ToDouble(++stabTimer), {{6, 0}, {12, 1}});
    if (stabTimer >= 11) {
        stabTimer = 0;
    }
}

void SnowballThrower(Animator sheet) {
    const float throwTicks = SnowmanView{sheet.npc}.ticks();
    if (sheet.isMotionless()) {
        sheet.ShowBand(ToDouble(throwTicks), {{4, 0}, {8, 1}, {12, 2}, {16, 3}});
    } else {
        Bounce(sheet, 4);
    }
}

void Derpling(Animator sheet) {
    if (sheet.isRising()) {
        sheet.Show(2);
    } else if (sheet.inAir()) {
        sheet.Hold(2);
    } else if (++sheet.counter() < 10) {
        sheet.Show(1);
    } else {
        // Parked well past the landing's limit of 10, the counter keeps frame 0 up for as long as
        // the creature stays on the ground.
        sheet.counter() = 30;
        sheet.Show(0);
    }
}

void Herpling(Animator sheet) {
    const float fall = sheet.npc.velocity.Y;
    if (sheet.npc.IsABestiaryIconDummy) {
        sheet.StepPast(5);
        sheet.Wrap(4);
    } else {
        sheet.Show(fall == 0 ? 0 : fall < -1.5f ? 1 : fall > 1.5f ? 3 : 2);
    }
}

void HoppingScarecrow(Animator sheet) {
    const float fall = sheet.npc.velocity.Y;
    sheet.FaceDirectionOnGround();
    // Near the top of a hop the slow rise shares frame 0 with standing, and a slow fall has its
    // own: -4 gives 5, -1 gives 0, 1 gives 3 and 5 gives 1.
    sheet.Show(fall < -3 ? 5 : fall <= 0 ? 0 : fall < 2 ? 3 : 1);
    sheet.Tilt();
}

void Scuttler(Animator sheet) {
    sheet.FaceDirectionOnGround();
    if (sheet.StepAt(6)) {
        sheet.Wrap(sheet.lastFrame());
    }
}

// Functions that take just an Animator are named directly. Those that need a record or a first
// frame as well, such as Stride and Bounce, are wrapped in a lambda that supplies it.
constexpr RuleTable kRules = MakeRules({
    {ZombieWalk, {NPCID::Zombie,         NPCID::DoctorBones,       NPCID::TheGroom,       NPCID::BaldZombie,
                  NPCID::ZombieEskimo,   NPCID::PincushionZombie,  NPCID::SlimedZombie,   NPCID::SwampZombie,
                  NPCID::TwiggyZombie,   NPCID::FemaleZombie,      NPCID::ZombieRaincoat, NPCID::Eyezor,
                  NPCID::ZombieMushroom, NPCID::ZombieMushroomHat, NPCID::ZombieDoctor,   NPCID::ZombieSkyvaunt,
                  NPCID::ZombiePixie,    NPCID::ZombieXmas,        NPCID::ZombieSweater,  NPCID::GingerbreadMan,
                  NPCID::TheBride,       NPCID::TorchZombie}},
    {ArmedZombie,
     {NPCID::ArmedZombie, NPCID::ArmedZombieEskimo, NPCID::ArmedZombiePincussion, NPCID::ArmedZombieSlimed,
      NPCID::ArmedZombieSwamp, NPCID::ArmedZombieTwiggy, NPCID::ArmedZombiePellam, NPCID::ArmedTorchZombie}},
    {[](Animator sheet) { Shamble(sheet, 4, {{8, 0}, {16, 1}, {24, 2}, {32, 3}}); }, {NPCID::AnomuraFungus}},
    {[](Animator sheet) { Stride(sheet, kArmoredWalk); },
     {NPCID::RustyArmoredBonesAxe, NPCID::RustyArmoredBonesFlail, NPCID::RustyArmoredBonesSword,
      NPCID::RustyArmoredBonesSwordNoArmor, NPCID::BlueArmoredBones, NPCID::BlueArmoredBonesMace,
      NPCID::BlueArmoredBonesNoPants, NPCID::BlueArmoredBonesSword, NPCID::HellArmoredBones,
      NPCID::HellArmoredBonesSpikeShield, NPCID::HellArmoredBonesMace, NPCID::HellArmoredBonesSword}},
    {[](Animator sheet) { Stride(sheet, kYetiWalk); }, {NPCID::Yeti}},
    {[](Animator sheet) { Stride(sheet, kKrampusWalk); }, {NPCID::Krampus}},
    {[](Animator sheet) { Archer(sheet, kSkeletonArchery); },
     {NPCID::SkeletonArcher, NPCID::IcyMerman, NPCID::PirateDeadeye, NPCID::PirateCrossbower, NPCID::PirateCaptain,
      NPCID::SkeletonCommando}},
    {[](Animator sheet) { Archer(sheet, kGoblinArchery); },
     {NPCID::GoblinArcher, NPCID::SkeletonSniper, NPCID::TacticalSkeleton}},
    {[](Animator sheet) { Archer(sheet, kElfArchery); }, {NPCID::ElfArcher}},
    {[](Animator sheet) { Bounce(sheet, 1); }, {NPCID::SnowmanGangsta}},
    {Ladybug, {NPCID::MushiLadybug}},
    {WallCrawler,
     {NPCID::WallCreeperWall, NPCID::JungleCreeperWall, NPCID::BlackRecluseWall, NPCID::BloodCrawlerWall,
      NPCID::DesertScorpionWall}},
    {Recluse, {NPCID::BlackRecluse}},
    {GroundSpider, {NPCID::WallCreeper, NPCID::JungleCreeper, NPCID::BloodCrawler, NPCID::DesertScorpionWalk}},
    {Paladin, {NPCID::Paladin}},
    {Nutcracker, {NPCID::Nutcracker}},
    {Hellhound, {NPCID::Hellhound}},
    {WalkingGoldfish, {NPCID::GoldfishWalker, NPCID::GoldGoldfishWalker}},
    {Horseman, {NPCID::HeadlessHorseman}},
    {Unicorn, {NPCID::Unicorn}},
    {IceGolem, {NPCID::IceGolem}},
    {Clown, {NPCID::Clown}},
    {Caster,
     {NPCID::GoblinSorcerer, NPCID::DarkCaster, NPCID::Tim, NPCID::RuneWizard, NPCID::RaggedCaster,
      NPCID::RaggedCasterOpenCoat, NPCID::Necromancer, NPCID::NecromancerArmored, NPCID::DiabolistRed,
      NPCID::DiabolistWhite}},
    {Wolf, {NPCID::Wolf}},
    {SwampThing, {NPCID::SwampThing}},
    {LihzahrdCrawler, {NPCID::LihzahrdCrawler}},
    {SantaTank, {NPCID::SantaNK1}},
    {Everscream, {NPCID::Everscream}},
    {Sludge, {NPCID::ToxicSludge}},
    {Stabber, {NPCID::MisterStabby}},
    {SnowballThrower, {NPCID::SnowBalla}},
    {Derpling, {NPCID::Derpling}},
    {Herpling, {NPCID::Herpling}},
    {HoppingScarecrow, {NPCID::Scarecrow1, NPCID::Scarecrow2, NPCID::Scarecrow3, NPCID::Scarecrow4, NPCID::Scarecrow5}},
    {Scuttler, {NPCID::Crab, NPCID::CochinealBeetle, NPCID::CyanBeetle, NPCID::LacBeetle}},
});

} // namespace

const RuleTable& WalkerRules() {
    return kRules;
}

} // namespace sod::Frames
