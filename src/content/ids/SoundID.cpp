#include "content/ids/SoundID.h"

#include "content/ids/AllSounds.h"

namespace sod::SoundID {
namespace {

struct SoundFiles {
    const LegacySoundStyle& style;
    std::string_view path;
};

constexpr SoundFiles kSoundFiles[] = {
#define SOD_SOUND(name, path, ...) {name, path},
#include "content/ids/lists/NewSounds.inc"
#include "content/ids/lists/TrackableSounds.inc"
#undef SOD_SOUND
};

struct NamedStyle {
    std::string_view name;
    const LegacySoundStyle* style;
};

// A style's place here is its number in network messages, so the order must never change.
#define NAMED(style) {#style, &style}
// clang-format off
constexpr NamedStyle kStylesByIndex[] = {
    NAMED(ZavuzezAttack), NAMED(ZavuzezCry), NAMED(ZavuzezSummon), NAMED(ZavuzezUpgrade), NAMED(AchievementComplete),
    NAMED(BlizzardInsideBuildingLoop), NAMED(BlizzardStrongLoop), NAMED(RuruzedivDeath), NAMED(RuruzedivHit),
    NAMED(RuruzedivIceAttack), NAMED(RuruzedivRubbleAttack), NAMED(RuruzedivScream), NAMED(RuruzedivStep),
    NAMED(GlommerBounce), NAMED(HWDFemaleHurt), NAMED(HWDMaleHurt), NAMED(Item1), NAMED(Item10), NAMED(Item100),
    NAMED(Item101), NAMED(Item102), NAMED(Item103), NAMED(Item104), NAMED(Item105), NAMED(Item106), NAMED(Item107),
    NAMED(Item108), NAMED(Item109), NAMED(Item11), NAMED(Item110), NAMED(Item111), NAMED(Item112), NAMED(Item113),
    NAMED(Item114), NAMED(Item115), NAMED(Item116), NAMED(Item117), NAMED(Item118), NAMED(Item119), NAMED(Item12),
    NAMED(Item120), NAMED(Item121), NAMED(Item122), NAMED(Item123), NAMED(Item124), NAMED(Item125), NAMED(Item126),
    NAMED(Item127), NAMED(Item128), NAMED(Item129), NAMED(Item13), NAMED(Item130), NAMED(Item131), NAMED(Item132),
    NAMED(Item133), NAMED(Item134), NAMED(Item135), NAMED(Item136), NAMED(Item137), NAMED(Item138), NAMED(Item139),
    NAMED(Item14), NAMED(Item140), NAMED(Item141), NAMED(Item142), NAMED(Item143), NAMED(Item144), NAMED(Item145),
    NAMED(Item146), NAMED(Item147), NAMED(Item148), NAMED(Item149), NAMED(Item15), NAMED(Item150), NAMED(Item151),
    NAMED(Item152), NAMED(Item153), NAMED(Item154), NAMED(Item155), NAMED(Item156), NAMED(Item157), NAMED(Item158),
    NAMED(Item159), NAMED(Item16), NAMED(Item160), NAMED(Item161), NAMED(Item162), NAMED(Item163), NAMED(Item164),
    NAMED(Item165), NAMED(Item166), NAMED(Item167), NAMED(Item168), NAMED(Item169), NAMED(Item17), NAMED(Item170),
    NAMED(Item171), NAMED(Item172), NAMED(Item173), NAMED(Item174), NAMED(Item175), NAMED(Item176), NAMED(Item177),
    NAMED(Item178), NAMED(Item18), NAMED(Item19), NAMED(Item2), NAMED(Item20), NAMED(Item21), NAMED(Item22),
    NAMED(Item23), NAMED(Item24), NAMED(Item25), NAMED(Item26), NAMED(Item27), NAMED(Item28), NAMED(Item29),
    NAMED(Item3), NAMED(Item30), NAMED(Item31), NAMED(Item32), NAMED(Item33), NAMED(Item34), NAMED(Item35),
    NAMED(Item36), NAMED(Item37), NAMED(Item38), NAMED(Item39), NAMED(Item4), NAMED(Item40), NAMED(Item41),
    NAMED(Item42), NAMED(Item43), NAMED(Item44), NAMED(Item45), NAMED(Item46), NAMED(Item47), NAMED(Item48),
    NAMED(Item49), NAMED(Item5), NAMED(Item50), NAMED(Item51), NAMED(Item52), NAMED(Item53), NAMED(Item54),
    NAMED(Item55), NAMED(Item56), NAMED(Item57), NAMED(Item58), NAMED(Item59), NAMED(Item6), NAMED(Item60),
    NAMED(Item61), NAMED(Item62), NAMED(Item63), NAMED(Item64), NAMED(Item65), NAMED(Item66), NAMED(Item67),
    NAMED(Item68), NAMED(Item69), NAMED(Item7), NAMED(Item70), NAMED(Item71), NAMED(Item72), NAMED(Item73),
    NAMED(Item74), NAMED(Item75), NAMED(Item76), NAMED(Item77), NAMED(Item78), NAMED(Item79), NAMED(Item8),
    NAMED(Item80), NAMED(Item81), NAMED(Item82), NAMED(Item83), NAMED(Item84), NAMED(Item85), NAMED(Item86),
    NAMED(Item87), NAMED(Item88), NAMED(Item89), NAMED(Item9), NAMED(Item90), NAMED(Item91), NAMED(Item92),
    NAMED(Item93), NAMED(Item94), NAMED(Item95), NAMED(Item96), NAMED(Item97), NAMED(Item98), NAMED(Item99),
    NAMED(LiquidsHoneyLava), NAMED(LiquidsHoneyWater), NAMED(LiquidsWaterLava), NAMED(LucyTheAxeTalk),
    NAMED(LugboxClose), NAMED(LugboxOpen), NAMED(NPCDeath1), NAMED(NPCDeath10), NAMED(NPCDeath11), NAMED(NPCDeath12),
    NAMED(NPCDeath13), NAMED(NPCDeath14), NAMED(NPCDeath15), NAMED(NPCDeath16), NAMED(NPCDeath17), NAMED(NPCDeath18),
    NAMED(NPCDeath19), NAMED(NPCDeath2), NAMED(NPCDeath20), NAMED(NPCDeath21), NAMED(NPCDeath22), NAMED(NPCDeath23),
    NAMED(NPCDeath24), NAMED(NPCDeath25), NAMED(NPCDeath26), NAMED(NPCDeath27), NAMED(NPCDeath28), NAMED(NPCDeath29),
    NAMED(NPCDeath3), NAMED(NPCDeath30), NAMED(NPCDeath31), NAMED(NPCDeath32), NAMED(NPCDeath33), NAMED(NPCDeath34),
    NAMED(NPCDeath35), NAMED(NPCDeath36), NAMED(NPCDeath37), NAMED(NPCDeath38), NAMED(NPCDeath39), NAMED(NPCDeath4),
    NAMED(NPCDeath40), NAMED(NPCDeath41), NAMED(NPCDeath42), NAMED(NPCDeath43), NAMED(NPCDeath44), NAMED(NPCDeath45),
    NAMED(NPCDeath46), NAMED(NPCDeath47), NAMED(NPCDeath48), NAMED(NPCDeath49), NAMED(NPCDeath5), NAMED(NPCDeath50),
    NAMED(NPCDeath51), NAMED(NPCDeath52), NAMED(NPCDeath53), NAMED(NPCDeath54), NAMED(NPCDeath55), NAMED(NPCDeath56),
    NAMED(NPCDeath57), NAMED(NPCDeath58), NAMED(NPCDeath59), NAMED(NPCDeath6), NAMED(NPCDeath60), NAMED(NPCDeath61),
    NAMED(NPCDeath62), NAMED(NPCDeath63), NAMED(NPCDeath64), NAMED(NPCDeath65), NAMED(NPCDeath66), NAMED(NPCDeath7),
    NAMED(NPCDeath8), NAMED(NPCDeath9), NAMED(NPCHit1), NAMED(NPCHit10), NAMED(NPCHit11), NAMED(NPCHit12),
    NAMED(NPCHit13), NAMED(NPCHit14), NAMED(NPCHit15), NAMED(NPCHit16), NAMED(NPCHit17), NAMED(NPCHit18),
    NAMED(NPCHit19), NAMED(NPCHit2), NAMED(NPCHit20), NAMED(NPCHit21), NAMED(NPCHit22), NAMED(NPCHit23),
    NAMED(NPCHit24), NAMED(NPCHit25), NAMED(NPCHit26), NAMED(NPCHit27), NAMED(NPCHit28), NAMED(NPCHit29),
    NAMED(NPCHit3), NAMED(NPCHit30), NAMED(NPCHit31), NAMED(NPCHit32), NAMED(NPCHit33), NAMED(NPCHit34),
    NAMED(NPCHit35), NAMED(NPCHit36), NAMED(NPCHit37), NAMED(NPCHit38), NAMED(NPCHit39), NAMED(NPCHit4),
    NAMED(NPCHit40), NAMED(NPCHit41), NAMED(NPCHit42), NAMED(NPCHit43), NAMED(NPCHit44), NAMED(NPCHit45),
    NAMED(NPCHit46), NAMED(NPCHit47), NAMED(NPCHit48), NAMED(NPCHit49), NAMED(NPCHit5), NAMED(NPCHit50),
    NAMED(NPCHit51), NAMED(NPCHit52), NAMED(NPCHit53), NAMED(NPCHit54), NAMED(NPCHit55), NAMED(NPCHit56),
    NAMED(NPCHit57), NAMED(NPCHit6), NAMED(NPCHit7), NAMED(NPCHit8), NAMED(NPCHit9), NAMED(Siege_BallistaTowerShot),
    NAMED(Siege_ZedidDeath), NAMED(Siege_ZedidFireballImpact), NAMED(Siege_ZedidFireballShot),
    NAMED(Siege_ZedidFlameBreath), NAMED(Siege_ZedidFlyingCircleAttack), NAMED(Siege_ZedidHurt),
    NAMED(Siege_ZedidScream), NAMED(Siege_ZedidSummon), NAMED(Siege_BetsysWrathImpact), NAMED(Siege_BetsysWrathShot),
    NAMED(Siege_ZedidWindAttack), NAMED(Siege_BookStaffCast), NAMED(Siege_BookStaffTwisterLoop),
    NAMED(Siege_CrystalCartImpact), NAMED(Siege_DarkMageAttack), NAMED(Siege_DarkMageCastHeal),
    NAMED(Siege_DarkMageDeath), NAMED(Siege_DarkMageHealImpact), NAMED(Siege_DarkMageHurt),
    NAMED(Siege_DarkMageSummonSkeleton), NAMED(Siege_DefeatScene), NAMED(Siege_DefenseTowerSpawn),
    NAMED(Siege_DrakinBreathIn), NAMED(Siege_DrakinDeath), NAMED(Siege_DrakinHurt), NAMED(Siege_DrakinShot),
    NAMED(Siege_VaduviduPortalDryadTouch), NAMED(Siege_VaduviduPortalIdleLoop), NAMED(Siege_VaduviduPortalOpen),
    NAMED(Siege_VaduviduPortalSpawnEnemy), NAMED(Siege_ExplosiveTrapExplode), NAMED(Siege_FlameburstTowerShot),
    NAMED(Siege_GhastlyGlaiveImpactGhost), NAMED(Siege_GhastlyGlaivePierce), NAMED(Siege_GoblinBomb),
    NAMED(Siege_GoblinBomberDeath), NAMED(Siege_GoblinBomberHurt), NAMED(Siege_GoblinBomberScream),
    NAMED(Siege_GoblinBomberThrow), NAMED(Siege_GoblinDeath), NAMED(Siege_GoblinHurt), NAMED(Siege_GoblinScream),
    NAMED(Siege_JavelinThrowersAttack), NAMED(Siege_JavelinThrowersDeath), NAMED(Siege_JavelinThrowersHurt),
    NAMED(Siege_JavelinThrowersTaunt), NAMED(Siege_KoboldDeath), NAMED(Siege_KoboldExplosion),
    NAMED(Siege_KoboldFlyerChargeScream), NAMED(Siege_KoboldFlyerDeath), NAMED(Siege_KoboldFlyerHurt),
    NAMED(Siege_KoboldHurt), NAMED(Siege_KoboldIgnite), NAMED(Siege_KoboldIgniteLoop),
    NAMED(Siege_KoboldScreamChargeLoop), NAMED(Siege_LightningAuraZap), NAMED(Siege_LightningBugDeath),
    NAMED(Siege_LightningBugHurt), NAMED(Siege_LightningBugZap), NAMED(Siege_MonkStaffGroundImpact),
    NAMED(Siege_MonkStaffGroundMiss), NAMED(Siege_MonkStaffSwing), NAMED(Siege_OgreAttack), NAMED(Siege_OgreDeath),
    NAMED(Siege_OgreGroundPound), NAMED(Siege_OgreHurt), NAMED(Siege_OgreRoar), NAMED(Siege_OgreSpit),
    NAMED(Siege_PhantomPhoenixShot), NAMED(Siege_SkeletonDeath), NAMED(Siege_SkeletonHurt),
    NAMED(Siege_SkeletonSummoned), NAMED(Siege_SkyDragonsFuryCircle), NAMED(Siege_SkyDragonsFuryShot),
    NAMED(Siege_SkyDragonsFurySwing), NAMED(Siege_SonicBoomBladeSlash), NAMED(Siege_WinScene),
    NAMED(Siege_WitherBeastAuraPulse), NAMED(Siege_WitherBeastCrystalImpact), NAMED(Siege_WitherBeastDeath),
    NAMED(Siege_WitherBeastHurt), NAMED(Siege_WyvernDeath), NAMED(Siege_WyvernDiveDown), NAMED(Siege_WyvernHurt),
    NAMED(Siege_WyvernScream), NAMED(VaskelsDrone),
};
// clang-format on
#undef NAMED

} // namespace

std::map<std::string_view, const LegacySoundStyle*> SoundByName;
std::map<std::string_view, int> IndexByName;
std::map<int, const LegacySoundStyle*> SoundByIndex;

std::string GetTrackableLegacySoundPath(int id) {
    for (const auto& [style, path] : kSoundFiles) {
        if (style.Includes(Trackable, id)) {
            return style.Variations == 1 ? std::string(path) : fmt::format("{}_{}", path, id - style.FirstStyle());
        }
    }
    throw ArgumentOutOfRangeException(fmt::format("there is no trackable sound {}", id));
}

void FillAccessMap() {
    int index = 0;
    for (const auto& [name, style] : kStylesByIndex) {
        SoundByName[name] = style;
        IndexByName[name] = index;
        SoundByIndex[index] = style;
        ++index;
    }
}

} // namespace sod::SoundID
