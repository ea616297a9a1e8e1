// Town residents, their pets, and the enemies whose sheets are laid out like theirs.
#include "base/utils/AnyOf.h"
#include "content/ids/EmoteID.h"
#include "content/ids/NPCSets.h"
#include "game/chat/EmoteBubble.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Resident.h"
#include "game/entities/views/TownActivity.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/frames/Animator.h"
#include "game/npc/frames/TownPoses.h"

namespace sod::Frames {
namespace {

constexpr int kStanding = TownSheet::kStanding;

/// These have no frame for a jump.
constexpr auto kJumpStiffly =
    TypeSet({NPCID::Skeleton, NPCID::AngryBones, NPCID::UndeadMiner, NPCID::ArmoredSkeleton, NPCID::ChaosElemental,
             NPCID::PossessedArmor, NPCID::Vampire, NPCID::UndeadViking, NPCID::ArmoredViking, NPCID::HeadacheSkeleton,
             NPCID::MisassembledSkeleton, NPCID::AngryBonesBig, NPCID::AngryBonesBigMuscle, NPCID::AngryBonesBigHelmet,
             NPCID::Splinterling, NPCID::BloodZombie});

/// A pet settles into a pose, repeats a part of it for as long as it is held, and then gets out of it.
struct PetPose {
    int type;
    TownActivity activity;
    int first;
    // While the pose is held, the frames from here to repeatTo go round; those before are played
    // once on the way in.
    int repeatFrom;
    int repeatTo;
    /// Negative for the last frame of the sheet.
    int last;
    /// It begins to get up with this many ticks left.
    float releaseAt = 30;
    double ticksPerFrame = 5;
};

// It has no type of its own, since FindPetPose applies it to all town slimes.
constexpr PetPose kSlimePose{NPCID::None, TownActivity::FirstPetPose, 8, 8, 13, 13, 30, 12};
constexpr PetPose kPetPoses[] = {
    {NPCID::TownCat, TownActivity::FirstPetPose, 10, 13, 13, 16},
    {NPCID::TownCat, TownActivity::SecondPetPose, 17, 19, 19, 21},
    {NPCID::TownCat, TownActivity::ThirdPetPose, 17, 22, 27, 27},
    {NPCID::TownDog, TownActivity::FirstPetPose, 23, 24, 26, 27},
    {NPCID::TownDog, TownActivity::SecondPetPose, 17, 18, 21, 22},
    {NPCID::TownBunny, TownActivity::FirstPetPose, 7, 8, 8, 9},
    {NPCID::TownBunny, TownActivity::SecondPetPose, 10, 13, 13, 16},
    {NPCID::TownBunny, TownActivity::ThirdPetPose, 17, 19, 20, -1, 40},
};

bool IsSlime(const NPC& npc) {
    return NPCID::Sets::IsTownSlime[npc.type];
}

// Slimes are matched as a group and other pets by type and activity together. A slime in any other
// activity falls through to the table, which lists none, and gets null.
const PetPose* FindPetPose(const NPC& npc) {
    if (IsSlime(npc) && ActivityOf(npc) == kSlimePose.activity) {
        return &kSlimePose;
    }
    for (const PetPose& pose : kPetPoses) {
        if (pose.type == npc.type && pose.activity == ActivityOf(npc)) {
            return &pose;
        }
    }
    return nullptr;
}

// Works in two stages, split by the ticks left. The dog's first pose plays 23 to 26 and goes back
// to 24 for as long as it is held; then it runs on through 27 and ends standing.
void PoseAsPet(TownSheet sheet, const PetPose& pose) {
    const bool held = sheet.ticksLeft() > pose.releaseAt;
    const int last = pose.last < 0 ? sheet.lastFrame() : pose.last;
    if (held) {
        sheet.Confine(pose.first, last);
    }
    // The step is zero on the standing frame, so a pet that has already got up stays up for the
    // rest of the activity. The wraps below matter only when a step was due.
    if (!sheet.StepAt(pose.ticksPerFrame, sheet.frame() > kStanding ? 1 : 0)) {
        return;
    }

    // The cat's frames for getting up lie before those of this pose's repeated part.
    if (pose.type == NPCID::TownCat && pose.activity == TownActivity::ThirdPetPose) {
        constexpr int kGettingUp = 20;
        // The way in is 17, 18, 19. The next step would show the first frame of getting up, so it
        // jumps to 22, where the repeated part begins.
        if (held && sheet.frame() == kGettingUp) {
            sheet.Show(pose.repeatFrom);
        } else if (!held && sheet.frame() == pose.repeatFrom) {
            sheet.Show(kStanding);
        } else if (!held) {
            // When let go in the repeated part, the cat first plays on to 27 and only then goes
            // back to 20. This must come before the general wrap below, which would send it
            // straight to standing.
            sheet.Wrap(last, kGettingUp);
        }
    }
    if (held) {
        sheet.Wrap(pose.repeatTo, pose.repeatFrom);
    } else {
        sheet.Wrap(last, kStanding);
    }
}

void Jump(TownSheet sheet) {
    NPC& npc = sheet.npc;
    if (npc.type == NPCID::Fritz) {
        sheet.Hold(sheet.isRising() ? 1 : 2);
    } else if (!IsSlime(npc)) {
        sheet.Hold(npc.type == NPCID::TownDog ? 8 : kJumpStiffly[npc.type] ? kStanding : 1);
    } else {
        // TownWalker returns right after a jump, before it mirrors the slimes, so it has to be
        // done here too.
        npc.spriteDirection = -npc.direction;
        // Rising uses frames 2 and 3, falling 3 to 6. Frame 3 belongs to both, so a slime already
        // on it goes on without a restart at the top of its jump.
        const int first = sheet.isRising() ? 2 : 3;
        const int last = sheet.isRising() ? 3 : 6;
        if (sheet.frame() < first || sheet.frame() > last) {
            sheet.Show(first);
            // StepAt counts this same tick, so starting one below zero gives the first frame its
            // full four ticks.
            sheet.counter() = -1;
        }
        sheet.StepAt(4);
        // Going past the last frame leads back to that same frame, so the slime holds it until it
        // lands or begins to fall.
        sheet.Wrap(last, last);
    }
}

void Stand(TownSheet sheet) {
    if (sheet.npc.type != NPCID::TownDog) {
        sheet.Hold(IsAnyOf(sheet.npc.type, {NPCID::PossessedArmor, NPCID::BloodZombie}) ? 1 : kStanding);
        return;
    }
    // The dog wags its tail.
    sheet.Wrap(7);
    sheet.StepPast(4);
    sheet.Wrap(7);
}

void Walk(TownSheet sheet) {
    const NPC& npc = sheet.npc;
    // Residents' sheets have extra frames for their activities after the walk, and these must be
    // left out. With a last frame of 25 and nine extra ones, the walk would end on 16.
    const int last = sheet.lastFrame() - (npc.isLikeATownNPC() ? NPCID::Sets::ExtraFramesCount[npc.type] : 0);
    // The 1 keeps the legs moving even at a crawl. A speed of 1.5 gives a pace of 4.
    const float pace = 2 * sheet.speed() + 1;
    switch (npc.type) {
    case NPCID::BloodZombie:
        sheet.Stride(2, last, 8, pace / 2);
        break;
    case NPCID::Fritz:
        sheet.Stride(2, last, 9, pace);
        break;
    case NPCID::DemonTaxCollector:
    case NPCID::MaggotZombie:
        sheet.Stride(2, last, 12, pace);
        break;
    case NPCID::TownDog:
        // Starts at 9 because the dog's lower frames are taken: up to 7 for the wagging tail and 8
        // for the jump.
        sheet.Stride(9, last, 12, pace);
        break;
    case NPCID::TownBunny:
        sheet.Stride(1, last, 12, pace);
        break;
    default:
        sheet.Stride(IsSlime(npc) ? 1 : 2, last, IsSlime(npc) ? 12 : 6, pace);
        break;
    }
}

/// Counts a tick of an attack that uses `frames` frames, starting over when it comes from any other.
void CountAttack(TownSheet sheet, int frames) {
    sheet.Count();
    const int index = sheet.frame() - sheet.attack();
    // Standing counts as part of the attack, because Throw, Swing and Cast show that frame
    // themselves for some of the time. Without this exception a throw would restart on each tick
    // of its opening wait and never begin.
    if (sheet.frame() != kStanding && (index < 0 || index >= frames)) {
        sheet.Hold(kStanding);
    }
}

void Throw(TownSheet sheet) {
    CountAttack(sheet, 4);
    const bool isQuick = sheet.npc.type == NPCID::BestiaryGirl;
    // Most throwers wait 10 ticks and then show four frames of 6 ticks, ending at 34. A count of
    // 23 gives 2.17, the third frame. The quick one has no wait and is done after 8 ticks.
    const double progress = isQuick ? sheet.counter() / 2 : (sheet.counter() - 10) / 6;
    // The lower bound is tested before the number is cut to a whole one, as -0.5 would otherwise
    // become 0 and show the first frame too soon.
    sheet.Show(progress >= 0 && progress < 4 ? sheet.attack() + ToInt(progress) : kStanding);
}

void Swing(TownSheet sheet) {
    CountAttack(sheet, 4);
    const float left = sheet.ticksLeft() / NPCID::Sets::AttackTime[sheet.npc.type];
    // Uses the share of the attack still left, so the swing fits an attack of any length. Each
    // comparison that holds adds one frame: with 0.6 left it is the second, with 0.4 the third,
    // with 0.3 the last.
    sheet.Show(left > 0 ? sheet.attack() + (left <= 0.65f) + (left <= 0.5f) + (left <= 0.35f) : kStanding);
}

void Cast(TownSheet sheet, bool hasVision) {
    CountAttack(sheet, 2);
    const double tick = sheet.counter();
    sheet.Show(sheet.attack() + (Mod(tick, 12.0) < 6 ? 0 : 1));
    if (!hasVision) {
        return;
    }

    // The count goes up by one a tick, so each of these exact values is met once and makes a
    // single bubble.
    if (tick == 60) {
        EmoteBubble::NewBubble(EmoteID::EmoteConfused, WorldUIAnchor(sheet.npc), 60);
    } else if (tick == 150) {
        EmoteBubble::NewBubble(EmoteID::EmotionAlert, WorldUIAnchor(sheet.npc), 90);
    } else if (tick >= 240) {
        // Replaces the casting frame set above. CountAttack accepts the standing frame, so the
        // count runs on and the bubbles don't come again.
        sheet.Show(kStanding);
    }
}

void Reach(TownSheet sheet) {
    sheet.CountGesture();
    sheet.Show(sheet.armRaised());
    // The arm goes up at the start, and comes down again at the end.
    for (const double ticks : {sheet.counter(), ToDouble(sheet.ticksLeft())}) {
        sheet.ShowBand(ticks, {{10, kStanding}, {16, sheet.armHalfRaised()}});
    }
}

/// Tells whether the activity has a pose of its own.
bool Pose(TownSheet sheet) {
    NPC& npc = sheet.npc;
    using enum TownActivity;
    switch (const TownActivity activity = ActivityOf(npc)) {
    case Presenting:
        sheet.CountGesture();
        sheet.Show(sheet.ticksLeft() < 6 || sheet.counter() < 6 ? sheet.armHalfRaised() : sheet.armRaised());
        break;
    case FirstPetPose:
    case SecondPetPose:
    case ThirdPetPose:
        // With no pose listed for this pet and activity, the frame stays as it was, and the
        // activity still counts as handled.
        if (const PetPose* pose = FindPetPose(npc)) {
            PoseAsPet(sheet, *pose);
        }
        break;
    case Blinking:
        Blink(sheet);
        break;
    case Dozing:
        Doze(sheet);
        break;
    case Sitting:
        sheet.Hold(npc.type == NPCID::TownCat ? 19 : sheet.seated());
        break;
    case ThrowingConfetti:
        ThrowConfetti(sheet);
        break;
    case Chatting:
    case LookingUp:
        // Pets have no talking pose here, so they stand or walk as usual.
        if (NPCID::Sets::IsTownPet[npc.type]) {
            return false;
        }
        ChatToPlayer(sheet);
        break;
    case Reaching:
        Reach(sheet);
        break;
    case Drinking:
        sheet.CountGesture();
        sheet.Show(sheet.lastFrame() - 1);
        break;
    case Throwing:
    case Healing:
        Throw(sheet);
        break;
    case Swinging:
        Swing(sheet);
        break;
    case Shimmering:
        sheet.Show(1);
        break;
    case Shooting: {
        // While shooting, partner() holds the aim, from which one of the attack's five frames is
        // picked.
        const float aim = ResidentView{npc}.partner();
        CountAttack(sheet, 5);
        sheet.Show(sheet.attack() + npc.GetShootingFrame(aim));
        break;
    }
    case Casting:
    case CastingVision:
        Cast(sheet, activity == CastingVision);
        break;
    case EyesShut:
        sheet.Hold(sheet.eyesShut());
        break;
    case LeadingTalk:
    case AnsweringTalk:
        // A resident that can't talk at the moment falls back to standing or walking; the games
        // below follow the same rule.
        if (!npc.CanTalk()) {
            return false;
        }
        Converse(sheet, activity == LeadingTalk);
        break;
    case LeadingGame:
    case AnsweringGame:
        if (!npc.CanTalk()) {
            return false;
        }
        PlayRockPaperScissors(sheet, activity == LeadingGame);
        break;
    default:
        return false;
    }
    return true;
}

// The order decides what wins: being in the air beats any activity, and an activity beats standing
// or walking.
void TownWalker(Animator animator) {
    const TownSheet sheet{animator};
    if (sheet.inAir()) {
        Jump(sheet);
        return;
    }

    sheet.FaceDirection();
    // The slimes' sheets face the other way.
    if (IsSlime(sheet.npc)) {
        // Has to follow FaceDirection, which sets the side that is turned round here.
        sheet.npc.spriteDirection = -sheet.npc.spriteDirection;
    }
    if (Pose(sheet)) {
        return;
    }
    if (sheet.isStanding()) {
        Stand(sheet);
    } else {
        Walk(sheet);
    }
}

// Both rows lead to TownWalker, which tells the species apart by type as it goes. One with other
// jumping, standing or walking frames needs a case in those functions as well as its place here.
constexpr RuleTable kRules = MakeRules({
    // Residents and pets.
    {TownWalker,
     {NPCID::Merchant,
      NPCID::Nurse,
      NPCID::ArmsDealer,
      NPCID::Dryad,
      NPCID::Guide,
      NPCID::OldMan,
      NPCID::Demolitionist,
      NPCID::Clothier,
      NPCID::GoblinTinkerer,
      NPCID::Wizard,
      NPCID::Mechanic,
      NPCID::SantaClaus,
      NPCID::Truffle,
      NPCID::Steampunker,
      NPCID::DyeTrader,
      NPCID::PartyGirl,
      NPCID::Cyborg,
      NPCID::Painter,
      NPCID::WitchDoctor,
      NPCID::Pirate,
      NPCID::Stylist,
      NPCID::TravellingMerchant,
      NPCID::Angler,
      NPCID::TaxCollector,
      NPCID::SkeletonMerchant,
      NPCID::SiegeBartender,
      NPCID::Golfer,
      NPCID::BestiaryGirl,
      NPCID::TownCat,
      NPCID::TownDog,
      NPCID::TownBunny,
      NPCID::Princess,
      NPCID::TownSlimeBlue,
      NPCID::TownSlimeGreen,
      NPCID::TownSlimeOld,
      NPCID::TownSlimePurple,
      NPCID::TownSlimeRainbow,
      NPCID::TownSlimeRed,
      NPCID::TownSlimeYellow,
      NPCID::TownSlimeCopper}},
    // Enemies.
    {TownWalker,
     {NPCID::Skeleton,
      NPCID::GoblinPeon,
      NPCID::GoblinThief,
      NPCID::GoblinWarrior,
      NPCID::AngryBones,
      NPCID::UndeadMiner,
      NPCID::GoblinScout,
      NPCID::ArmoredSkeleton,
      NPCID::Mummy,
      NPCID::DarkMummy,
      NPCID::LightMummy,
      NPCID::Werewolf,
      NPCID::ChaosElemental,
      NPCID::PossessedArmor,
      NPCID::Vampire,
      NPCID::Frankenstein,
      NPCID::UndeadViking,
      NPCID::FaceMonster,
      NPCID::SnowFlinx,
      NPCID::Nymph,
      NPCID::ArmoredViking,
      NPCID::Lihzahrd,
      NPCID::HeadacheSkeleton,
      NPCID::MisassembledSkeleton,
      NPCID::PantlessSkeleton,
      NPCID::PirateDeckhand,
      NPCID::PirateCorsair,
      NPCID::BoneLee,
      NPCID::AngryBonesBig,
      NPCID::AngryBonesBigMuscle,
      NPCID::AngryBonesBigHelmet,
      NPCID::Scarecrow6,
      NPCID::Scarecrow7,
      NPCID::Scarecrow8,
      NPCID::Scarecrow9,
      NPCID::Scarecrow10,
      NPCID::SkeletonTopHat,
      NPCID::SkeletonAstonaut,
      NPCID::SkeletonAlien,
      NPCID::Splinterling,
      NPCID::ZombieElf,
      NPCID::ZombieElfBeard,
      NPCID::ZombieElfGirl,
      NPCID::Butcher,
      NPCID::Fritz,
      NPCID::Nailhead,
      NPCID::BloodZombie,
      NPCID::DemonTaxCollector,
      NPCID::BloodMummy,
      NPCID::MaggotZombie,
      NPCID::SporeSkeleton}},
});

} // namespace

bool TownSheet::CountGesture() const {
    Count();
    const int shown = frame();
    // A gesture may be on the standing frame, as Reach is at its start, or on one from the
    // half-raised arm to the shut eyes. The seated frame lies in that range but belongs to
    // sitting, so a gesture that follows it starts over.
    const bool underWay = shown == kStanding || (shown >= armHalfRaised() && shown <= eyesShut() && shown != seated());
    if (!underWay) {
        Hold(kStanding);
    }
    return underWay;
}

// Shows the open mouth for the first half of each period and the standing frame for the second:
// with a period of 16, a count of 5 speaks and 12 doesn't. It doesn't count by itself, so the
// caller has to.
void TownSheet::Speak(double period) const {
    Show(Mod(counter(), period) < period / 2 ? speaking() : kStanding);
}

// SiegeFrames has a table of the same name; each is private to its own file, and these functions
// are the way to reach them.
const RuleTable& TownRules() {
    return kRules;
}

} // namespace sod::Frames
