/*
 * Sets how strong a banner's effect is and how many kills earn it, in two tables indexed by the
 * banner's item id. The siege banners appear in both, since they have a weaker effect and their
 * own kill counts.
 */
#include "content/ids/ItemSets.h"

// clang-format off
namespace sod::ItemID::Sets {

constexpr BannerEffect SiegeBannerEffect = BannerEffect::Reduced;

// Banners outside the group get the effect built from 1.0f. A new siege banner has to be added
// here and in KillsToBanner, or it takes the defaults.
constexpr Array<BannerEffect, Count> BannerStrength = Factory.CreateGroupedSet<BannerEffect>(BannerEffect(1.0f), {
    {SiegeBannerEffect, {SiegeGoblinBanner, SiegeJavelinThrowerBanner, SiegeGoblinBomberBanner, SiegeWyvernBanner,
        SiegeWitherBeastBanner, SiegeSkeletonBanner, SiegeDrakinBanner, SiegeKoboldBanner, SiegeKoboldFlyerBanner,
        SiegeLightningBugBanner}},
});

// The index is the banner item, not the enemy. SiegeGoblinBanner takes 1000 kills and TimBanner
// 10, while a banner without a pair takes DefaultKillsForBannerNeeded.
constexpr Array<int, Count> KillsToBanner = Factory.CreateIntSet(DefaultKillsForBannerNeeded, {
    {SiegeGoblinBanner, 1000}, {SiegeJavelinThrowerBanner, 200}, {SiegeGoblinBomberBanner, 500},
    {SiegeWyvernBanner, 200}, {SiegeWitherBeastBanner, 50}, {SiegeSkeletonBanner, 150}, {SiegeDrakinBanner, 100},
    {SiegeKoboldBanner, 200}, {SiegeKoboldFlyerBanner, 100}, {SiegeLightningBugBanner, 50}, {ScarecrowBanner, 150},
    {SplinterlingBanner, 150}, {HellhoundBanner, 100}, {PoltergeistBanner, 100}, {ZombieElfBanner, 100},
    {TheGroomBanner, 10}, {TheBrideBanner, 10}, {RuneWizardBanner, 10}, {TimBanner, 10}, {DoctorBonesBanner, 10},
    {BloodNautilusBanner, 10}, {ZombieMermanBanner, 25}, {EyeballFlyingFishBanner, 25}, {GoblinSharkBanner, 25},
    {BloodEelBanner, 25}, {BlueCultistArcherBanner, 25}, {BlueCultistCasterBanner, 25}, {ClownBanner, 25},
    {DevourerBanner, 25}, {GnomeBanner, 25}, {GoblinSummonerBanner, 25}, {BigMimicCorruptionBanner, 25},
    {BigMimicCrimsonBanner, 25}, {BigMimicHallowBanner, 25}, {IceGolemBanner, 25}, {MothBanner, 25},
    {NypmhBanner, 25}, {PaladinBanner, 25}, {PinkyBanner, 25}, {PirateCaptainBanner, 25}, {SandElementalBanner, 25},
    {VuvazazBanner, 25}, {NailheadBanner, 25},
});

} // namespace sod::ItemID::Sets
// clang-format on
