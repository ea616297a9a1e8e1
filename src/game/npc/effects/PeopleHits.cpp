// Town residents, goblins and skeletons.
#include "game/npc/effects/Hit.h"

namespace sod::HitEffects {
namespace {

constexpr bool kWearsHat = true;
constexpr Splatter kBones = Spill({DustID::Bone}, 50, 20, kHardPush);

// The common skeleton, and what an archer drops.
constexpr Piece kSkull{42};
constexpr Piece kArmBone{43, kAtArms};
constexpr Piece kLegBone{44, kAtLegs};
constexpr Piece kQuiver{131, kAtLegs};

constexpr Remains WizardsRobe(bool wearsHat) {
    const Piece hem{129, kAtLegs, GoreID::WizardShimmeredClothScrap3};
    return {{{127, {}, GoreID::WizardShimmeredHat, wearsHat},
             {128, kAtArms, GoreID::WizardShimmeredClothScrap1},
             {128, kAtArms, GoreID::WizardShimmeredClothScrap2},
             hem,
             hem}};
}

constexpr Remains GoblinArcher() {
    const Piece hand{GoreID::GoblinArcherHand, kAtArms};
    const Piece leg{GoreID::GoblinArcherLeg, kAtLegs};
    return {{{GoreID::GoblinArcherHead}, hand, hand, kQuiver, leg, leg}, kScale};
}

constexpr Row kRows[] = {
    {{NPCID::Merchant},
     kFlesh,
     Resident(30, GoreID::MerchantShimmeredHead, GoreID::MerchantShimmeredArm, GoreID::MerchantShimmeredLeg,
              kWearsHat)},
    {{NPCID::Nurse},
     kFlesh,
     Resident(33, GoreID::NurseShimmeredHead, GoreID::NurseShimmeredArm, GoreID::NurseShimmeredLeg, kWearsHat)},
    {{NPCID::ArmsDealer},
     kFlesh,
     Resident(36, GoreID::ArmsDealerShimmeredHead, GoreID::ArmsDealerShimmeredArm, GoreID::ArmsDealerShimmeredLeg)},
    {{NPCID::Dryad},
     kFlesh,
     Resident(39, GoreID::DryadShimmeredHead, GoreID::DryadShimmeredArm, GoreID::DryadShimmeredLeg)},
    {{NPCID::Guide},
     kFlesh,
     Resident(73, GoreID::GuideShimmeredHead, GoreID::GuideShimmeredArm, GoreID::GuideShimmeredLeg)},
    {{NPCID::OldMan},
     kFlesh,
     Resident(58, GoreID::OldManShimmeredHead, GoreID::OldManShimmeredArm, GoreID::OldManShimmeredLeg)},
    {{NPCID::Demolitionist},
     kFlesh,
     Resident(64, GoreID::DemolitionistShimmeredHead, GoreID::DemolitionistShimmeredArm,
              GoreID::DemolitionistShimmeredLeg, kWearsHat)},
    {{NPCID::Clothier},
     kFlesh,
     Resident(58, GoreID::ClothierShimmeredHead, GoreID::ClothierShimmeredArm, GoreID::ClothierShimmeredLeg)},
    {{NPCID::BoundGoblin, NPCID::GoblinTinkerer},
     kFlesh,
     Resident(124, GoreID::GoblinTinkererShimmeredHead, GoreID::GoblinTinkererShimmeredArm,
              GoreID::GoblinTinkererShimmeredLeg)},
    {{NPCID::BoundWizard}, kFlesh, WizardsRobe(false)},
    {{NPCID::Wizard}, kFlesh, WizardsRobe(kWearsHat)},
    {{NPCID::BoundMechanic, NPCID::Mechanic},
     kFlesh,
     Resident(151, GoreID::MechanicShimmeredHead, GoreID::MechanicShimmeredArm, GoreID::MechanicShimmeredLeg)},
    {{NPCID::SantaClaus},
     kFlesh,
     Resident(157, GoreID::SantaClausShimmeredHead, GoreID::SantaClausShimmeredArm, GoreID::SantaClausShimmeredLeg,
              kWearsHat)},
    {{NPCID::Truffle},
     Spill({DustID::Bone}, 100, 50, kHardPush),
     Resident(188, GoreID::TruffleShimmeredHead, GoreID::TruffleShimmeredArm, GoreID::TruffleShimmeredLeg)},

    {{NPCID::GoblinPeon}, kFlesh, Body(GoreID::GoblinPeonHead, GoreID::GoblinPeonHand, GoreID::GoblinPeonLeg)},
    {{NPCID::GoblinThief}, kFlesh, Body(GoreID::GoblinThiefHead, GoreID::GoblinThiefHand, GoreID::GoblinThiefLeg)},
    {{NPCID::GoblinWarrior},
     kFlesh,
     Body(GoreID::GoblinWarriorHead, GoreID::GoblinWarriorHand, GoreID::GoblinWarriorLeg)},
    {{NPCID::GoblinSorcerer}, kFlesh, Body(48, 49, 50)},
    {{NPCID::GoblinScout}, kFlesh, Body(GoreID::GoblinScoutHead, GoreID::GoblinScoutHand, GoreID::GoblinScoutLeg)},
    {{NPCID::GoblinArcher}, kFlesh, GoblinArcher()},

    {{NPCID::Skeleton, NPCID::AngryBones, NPCID::DarkCaster, NPCID::UndeadMiner, NPCID::Tim, NPCID::BoneLee,
      NPCID::SkeletonSniper, NPCID::TacticalSkeleton, NPCID::SkeletonCommando, NPCID::AngryBonesBig,
      NPCID::AngryBonesBigMuscle, NPCID::AngryBonesBigHelmet, NPCID::BoneThrowingSkeleton},
     kBones,
     {{kSkull, kArmBone, kArmBone, kLegBone, kLegBone}, kScale}},
    {{NPCID::ArmoredSkeleton}, kBones, {{kSkull, {106}, kArmBone, kArmBone, kLegBone, kLegBone}, kScale}},
    {{NPCID::SkeletonArcher}, kBones, {{kSkull, {130}, kArmBone, kArmBone, kQuiver, kLegBone, kLegBone}, kScale}},
};

} // namespace

std::span<const Row> PeopleRows() {
    return kRows;
}

} // namespace sod::HitEffects
