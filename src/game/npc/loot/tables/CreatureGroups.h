// Creatures that several tables name together.
#pragma once

#include "content/ids/NPCID.h"

namespace sod::DropTables {

// Returns fixed groups of creature ids, so a drop table can hand a whole family to the database in
// one call. Each function builds a new list by value, which leaves callers no shared state to
// change. Being inline, they may be defined in a header that several sources include.
inline List<int> ArmoredBones() {
    return {NPCID::RustyArmoredBonesAxe,          NPCID::RustyArmoredBonesFlail, NPCID::RustyArmoredBonesSword,
            NPCID::RustyArmoredBonesSwordNoArmor, NPCID::BlueArmoredBones,       NPCID::BlueArmoredBonesMace,
            NPCID::BlueArmoredBonesNoPants,       NPCID::BlueArmoredBonesSword,  NPCID::HellArmoredBones,
            NPCID::HellArmoredBonesSpikeShield,   NPCID::HellArmoredBonesMace,   NPCID::HellArmoredBonesSword};
}

// Close to the list that drops Hook in the cavern table but not interchangeable with it: that one
// leaves out SporeSkeleton and adds UndeadViking and GreekSkeleton.
inline List<int> CaveSkeletons() {
    return {NPCID::Skeleton,
            NPCID::HeadacheSkeleton,
            NPCID::MisassembledSkeleton,
            NPCID::PantlessSkeleton,
            NPCID::SkeletonTopHat,
            NPCID::SkeletonAstonaut,
            NPCID::SkeletonAlien,
            NPCID::BoneThrowingSkeleton,
            NPCID::BoneThrowingSkeleton2,
            NPCID::BoneThrowingSkeleton3,
            NPCID::BoneThrowingSkeleton4,
            NPCID::SporeSkeleton};
}

inline List<int> CavernCrawlers() {
    return {NPCID::Crawdad,     NPCID::Crawdad2,    NPCID::GiantShelly, NPCID::GiantShelly2, NPCID::Salamander,
            NPCID::Salamander2, NPCID::Salamander3, NPCID::Salamander4, NPCID::Salamander5,  NPCID::Salamander6,
            NPCID::Salamander7, NPCID::Salamander8, NPCID::Salamander9};
}

} // namespace sod::DropTables
