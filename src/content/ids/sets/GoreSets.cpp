/*
 * Gives gores their special behaviour and their fading speeds through tables indexed by gore id.
 * Entries are grouped by value: the number comes first, then the gores that share it, and the
 * leading argument serves the rest.
 */
#include "content/ids/GoreSets.h"

// clang-format off
namespace sod::GoreID::Sets {

// 0 means no special behaviour. The offsets from TreeLeaf_Hallow and TreeLeaf_HallowVaskel rely on
// consecutive ids, so renumbering those leaves would move the behaviour to other gores.
constexpr Array<int, Count> SpecialAI = Factory.CreateGroupedSet<int>(0, {
    {1, {PirateShip8, PirateShip11, PirateShip12, SiegeDarkMageT1_6, SiegeDarkMageT1_7, SiegeDarkMageT1_8}},
    {2, {ChimneySmoke1, ChimneySmoke2, ChimneySmoke3}},
    {3, {TreeLeaf_Normal, TreeLeaf_Palm, TreeLeaf_Mushroom, TreeLeaf_Boreal, TreeLeaf_Jungle, TreeLeaf_Corruption,
        TreeLeaf_Crimson, TreeLeaf_Hallow, TreeLeaf_Hallow + 1, TreeLeaf_Hallow + 2, TreeLeaf_Hallow + 3,
        TreeLeaf_Hallow + 4, TreeLeaf_Hallow + 5, TreeLeaf_Hallow + 6, TreeLeaf_Hallow + 7, TreeLeaf_HallowLast,
        TreeLeaf_HallowVaskel, TreeLeaf_HallowVaskel + 1, TreeLeaf_HallowVaskel + 2, TreeLeaf_HallowVaskel + 3,
        TreeLeaf_HallowVaskel + 4, TreeLeaf_HallowVaskel + 5, TreeLeaf_HallowVaskel + 6, TreeLeaf_HallowVaskel + 7,
        TreeLeaf_HallowLastVaskel, TreeLeaf_VanityTreeSakura, TreeLeaf_GemTreeTopaz, TreeLeaf_GemTreeAmethyst,
        TreeLeaf_GemTreeSapphire, TreeLeaf_GemTreeEmerald, TreeLeaf_GemTreeRuby, TreeLeaf_GemTreeDiamond,
        TreeLeaf_GemTreeAmber, TreeLeaf_VanityTreeYellowWillow, TreeLeaf_TreeAsh, Pages, PageScrap}},
    {4, {AmbientFloorCloud1, AmbientFloorCloud2, AmbientFloorCloud3, AmbientFloorCloud4}},
    {5, {AmbientAirborneCloud1, AmbientAirborneCloud2, AmbientAirborneCloud3}},
    {6, {FogMachineCloud1, FogMachineCloud2, FogMachineCloud3}},
    {7, {LightningBunnySparks}},
});

constexpr Array<int, Count> DisappearSpeed = Factory.CreateGroupedSet<int>(1, {
    {3, {Pages}},
    {10, {PageScrap}},
    {7, {OgreSpit1, OgreSpit2, OgreSpit3}},
});

// Differs from DisappearSpeed only in ShadowMimicCoins, which has 3 here and the default 1 there.
// Pages has 3 in both and PageScrap 10.
constexpr Array<int, Count> DisappearSpeedAlpha = Factory.CreateGroupedSet<int>(1, {
    {3, {Pages, ShadowMimicCoins}},
    {10, {PageScrap}},
    {7, {OgreSpit1, OgreSpit2, OgreSpit3}},
});

} // namespace sod::GoreID::Sets
// clang-format on
