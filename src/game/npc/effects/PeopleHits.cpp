// Town residents, goblins and skeletons.
#include "game/npc/effects/Hit.h"

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/NPCID.h"

namespace sod::HitEffects {
namespace {

// Gives a name to the bare bool at the end of Resident() and WizardsRobe(), where a plain true
// would say nothing.
constexpr bool kWearsHat = true;
// Fifty bones for a wound and twenty for the death, with the hard push. The Truffle sheds the same
// dust but in its own row, because its counts are 100 and 50.
constexpr Splatter kBones = Spill({DustID::Bone}, 50, 20, kHardPush);

// The common skeleton, and what an archer drops.
constexpr Piece kSkull{GoreID::SkeletonHead};
// The arm and leg bones are listed twice in a skeleton's remains, once for each side, and share
// one offset.
constexpr Piece kArmBone{GoreID::SkeletonArm, kAtArms};
constexpr Piece kLegBone{GoreID::SkeletonLeg, kAtLegs};
// Shared by the goblin archer and the skeleton archer, so a change here moves the quiver of both.
constexpr Piece kQuiver{GoreID::ArcherQuiver, kAtLegs};

// Used twice in kRows: the bound wizard passes false for the hat and the free one passes true.
// That flag is the sole difference between them and the reason they need two rows, while the bound
// goblin and the bound mechanic share a row with their freed selves.
constexpr Remains WizardsRobe(bool wearsHat) {
    // Both hems are identical, so one piece is listed twice. The arms cannot be shared that way,
    // since each turns into a different scrap of cloth when shimmered.
    const Piece hem{GoreID::WizardLeg, kAtLegs, GoreID::WizardShimmeredClothScrap3};
    return {{{GoreID::WizardHead, {}, GoreID::WizardShimmeredHat, wearsHat},
             {GoreID::WizardArm, kAtArms, GoreID::WizardShimmeredClothScrap1},
             {GoreID::WizardArm, kAtArms, GoreID::WizardShimmeredClothScrap2},
             hem,
             hem}};
}

// Body() takes one head, one hand and one leg and has no place for a quiver, so the archer's six
// pieces are listed by hand. They take the goblin's scale through kScale.
constexpr Remains GoblinArcher() {
    const Piece hand{GoreID::GoblinArcherHand, kAtArms};
    const Piece leg{GoreID::GoblinArcherLeg, kAtLegs};
    return {{{GoreID::GoblinArcherHead}, hand, hand, kQuiver, leg, leg}, kScale};
}

// Most residents fit Resident(), whose arguments are the head, then the shimmered head, arm and
// leg, then the hat. The Clothier drops the Old Man's head but has shimmered pieces of his own.
// The armoured skeleton and the archer add their own piece to the common skull instead of
// replacing it. No row here needs a hook, so splatter and remains say everything.
constexpr Row kRows[] = {
    {{NPCID::Merchant},
     kFlesh,
     Resident(GoreID::MerchantHead, GoreID::MerchantShimmeredHead, GoreID::MerchantShimmeredArm,
              GoreID::MerchantShimmeredLeg, kWearsHat)},
    {{NPCID::Nurse},
     kFlesh,
     Resident(GoreID::NurseHead, GoreID::NurseShimmeredHead, GoreID::NurseShimmeredArm, GoreID::NurseShimmeredLeg,
              kWearsHat)},
    {{NPCID::ArmsDealer},
     kFlesh,
     Resident(GoreID::ArmsDealerHead, GoreID::ArmsDealerShimmeredHead, GoreID::ArmsDealerShimmeredArm,
              GoreID::ArmsDealerShimmeredLeg)},
    {{NPCID::Dryad},
     kFlesh,
     Resident(GoreID::DryadHead, GoreID::DryadShimmeredHead, GoreID::DryadShimmeredArm, GoreID::DryadShimmeredLeg)},
    {{NPCID::Guide},
     kFlesh,
     Resident(GoreID::GuideHead, GoreID::GuideShimmeredHead, GoreID::GuideShimmeredArm, GoreID::GuideShimmeredLeg)},
    {{NPCID::OldMan},
     kFlesh,
     Resident(GoreID::OldManHead, GoreID::OldManShimmeredHead, GoreID::OldManShimmeredArm, GoreID::OldManShimmeredLeg)},
    {{NPCID::Demolitionist},
     kFlesh,
     Resident(GoreID::DemolitionistHead, GoreID::DemolitionistShimmeredHead, GoreID::DemolitionistShimmeredArm,
              GoreID::DemolitionistShimmeredLeg, kWearsHat)},
    {{NPCID::Clothier},
     kFlesh,
     Resident(GoreID::OldManHead, GoreID::ClothierShimmeredHead, GoreID::ClothierShimmeredArm,
              GoreID::ClothierShimmeredLeg)},
    {{NPCID::BoundGoblin, NPCID::GoblinTinkerer},
     kFlesh,
     Resident(GoreID::GoblinTinkererHead, GoreID::GoblinTinkererShimmeredHead, GoreID::GoblinTinkererShimmeredArm,
              GoreID::GoblinTinkererShimmeredLeg)},
    {{NPCID::BoundWizard}, kFlesh, WizardsRobe(false)},
    {{NPCID::Wizard}, kFlesh, WizardsRobe(kWearsHat)},
    {{NPCID::BoundMechanic, NPCID::Mechanic},
     kFlesh,
     Resident(GoreID::MechanicHead, GoreID::MechanicShimmeredHead, GoreID::MechanicShimmeredArm,
              GoreID::MechanicShimmeredLeg)},
    {{NPCID::SantaClaus},
     kFlesh,
     Resident(GoreID::SantaClausHead, GoreID::SantaClausShimmeredHead, GoreID::SantaClausShimmeredArm,
              GoreID::SantaClausShimmeredLeg, kWearsHat)},
    {{NPCID::Truffle},
     Spill({DustID::Bone}, 100, 50, kHardPush),
     Resident(GoreID::TruffleHead, GoreID::TruffleShimmeredHead, GoreID::TruffleShimmeredArm,
              GoreID::TruffleShimmeredLeg)},

    {{NPCID::GoblinPeon}, kFlesh, Body(GoreID::GoblinPeonHead, GoreID::GoblinPeonHand, GoreID::GoblinPeonLeg)},
    {{NPCID::GoblinThief}, kFlesh, Body(GoreID::GoblinThiefHead, GoreID::GoblinThiefHand, GoreID::GoblinThiefLeg)},
    {{NPCID::GoblinWarrior},
     kFlesh,
     Body(GoreID::GoblinWarriorHead, GoreID::GoblinWarriorHand, GoreID::GoblinWarriorLeg)},
    {{NPCID::GoblinSorcerer},
     kFlesh,
     Body(GoreID::GoblinSorcererHead, GoreID::GoblinSorcererArm, GoreID::GoblinSorcererLeg)},
    {{NPCID::GoblinScout}, kFlesh, Body(GoreID::GoblinScoutHead, GoreID::GoblinScoutHand, GoreID::GoblinScoutLeg)},
    {{NPCID::GoblinArcher}, kFlesh, GoblinArcher()},

    {{NPCID::Skeleton, NPCID::AngryBones, NPCID::DarkCaster, NPCID::UndeadMiner, NPCID::Tim, NPCID::BoneLee,
      NPCID::SkeletonSniper, NPCID::TacticalSkeleton, NPCID::SkeletonCommando, NPCID::AngryBonesBig,
      NPCID::AngryBonesBigMuscle, NPCID::AngryBonesBigHelmet, NPCID::BoneThrowingSkeleton},
     kBones,
     {{kSkull, kArmBone, kArmBone, kLegBone, kLegBone}, kScale}},
    {{NPCID::ArmoredSkeleton},
     kBones,
     {{kSkull, {GoreID::ArmoredSkeletonBody}, kArmBone, kArmBone, kLegBone, kLegBone}, kScale}},
    {{NPCID::SkeletonArcher},
     kBones,
     {{kSkull, {GoreID::SkeletonArcherHead}, kArmBone, kArmBone, kQuiver, kLegBone, kLegBone}, kScale}},
};

} // namespace

// Points into the static table, so the caller owns nothing and may keep the span.
std::span<const Row> PeopleRows() {
    return kRows;
}

} // namespace sod::HitEffects
