// Melee weapons that are, or throw, a projectile.
#include "game/projectile/defaults/Rows.h"

#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"

namespace sod::ProjectileDefaults {
namespace {

using namespace ProjectileID;

// clang-format off
void AddHeld(Catalogue& table) {
    // What is held is hidden from the general pass, and drawn in the owner's hand.
    table.AddFamily(Style::Spear,
                    {.is = kFriendly | kMelee | kThroughTiles | kInOwnersSight | kHidden, .size = 18, .scale = 1.1f,
                     .hits = kUnlimited}, {
        {{Trident, MythrilHalberd, CobaltNaginata, MushroomSpear, TheRottedFork, PalladiumPike, OrichalcumHalberd}},
        {{DarkLance, AdamantiteGlaive, Gungnir, TitaniumTrident, ChlorophytePartisan}, {.scale = 1.2f}},
        {{Spear, ObsidianSwordfish, Swordfish, ThunderSpear}, {.scale = 1}},
        {{NorthPoleWeapon}, {.is = kCold, .scale = 1.2f}},
        {{JoustingLance, ShadowJoustingLance, HallowJoustingLance}, {.size = 24, .scale = 1, .alpha = 255}},
    });

    // The Vortex, Nebula and Stardust tools need a row each, because a row holds one glow value
    // for its whole id list and each of these has a mask of its own. The SolarFlare pair names no
    // mask and so stays in the plain first row. ButchersChainsaw is split off for its typeCooldown
    // alone.
    table.AddFamily(Style::Drill,
                    {.is = kFriendly | kMelee | kThroughTiles | kInOwnersSight | kHidden, .size = 22,
                     .hits = kUnlimited}, {
        {{CobaltChainsaw, MythrilChainsaw, CobaltDrill, MythrilDrill, AdamantiteChainsaw, AdamantiteDrill, Hamdrax,
          PalladiumDrill, PalladiumChainsaw, OrichalcumDrill, OrichalcumChainsaw, TitaniumDrill, TitaniumChainsaw,
          ChlorophyteDrill, ChlorophyteChainsaw, ChlorophyteJackhammer, SawtoothShark, SolarFlareChainsaw,
          SolarFlareDrill}},
        {{VortexChainsaw}, {.glow = GlowMaskID::VortexChainsawProjectile}},
        {{VortexDrill}, {.glow = GlowMaskID::VortexDrillProjectile}},
        {{NebulaChainsaw}, {.glow = GlowMaskID::NebulaChainsawProjectile}},
        {{NebulaDrill}, {.glow = GlowMaskID::NebulaDrillProjectile}},
        {{ButchersChainsaw}, {.typeCooldown = 10}},
        {{StardustDrill}, {.glow = GlowMaskID::StardustDrillProjectile}},
        {{StardustChainsaw}, {.glow = GlowMaskID::StardustChainsawProjectile}},
    });

    // A row names only what differs from the family. GladiusStab and RulerStab swap the life of
    // 360 for 3600, and keep size 18, unlimited hits and updates of 1.
    table.AddFamily(Style::ShortswordStab,
                    {.is = kFriendly | kMelee | kThroughTiles | kInOwnersSight | kHidden, .size = 18, .life = 360,
                     .hits = kUnlimited, .updates = 1}, {
        {{CopperShortswordStab, TinShortswordStab, IronShortswordStab, LeadShortswordStab, SilverShortswordStab,
          TungstenShortswordStab, GoldShortswordStab, PlatinumShortswordStab}},
        {{GladiusStab, RulerStab}, {.life = 3600}},
    });

    // Rows only name flags to have, never flags to drop, so the family holds just the two that
    // every row wants. The damage class varies from kMagic to kMelee to kRanged, and PortalGun has
    // none. kHidden is left to the rows as well, since Ostrel and Didavezur go without it; moved
    // up to the family, it would reach them too. Those two also need the two-number Size, as their
    // box is 68 by 64 and not square.
    table.AddFamily(Style::HeldWeapon, {.is = kFriendly | kThroughTiles, .size = 22, .hits = kUnlimited}, {
        {{LaserMachinegun, ChargedBlasterCannon, LastPrism}, {.is = kMagic | kIgnoresWater | kHidden}},
        {{LaserDrill}, {.is = kMelee | kIgnoresWater | kInOwnersSight | kHidden}},
        {{Ostrel, Didavezur}, {.is = kMelee | kInOwnersSight, .size = Size(68, 64)}},
        {{PortalGun}, {.is = kIgnoresWater | kHidden}},
        {{SolarWhipSword},
         {.is = kMelee | kIgnoresWater | kInOwnersSight | kHidden | kNoImbueDust, .size = 16, .alpha = 255,
          .ownCooldown = kSetByHit}},
        {{VortexBeater, Phantasm, SiegePhoenixBow, Celeb2Weapon}, {.is = kRanged | kIgnoresWater | kHidden}},
        {{PiercingStarlight}, {.is = kMelee | kIgnoresWater | kInOwnersSight | kHidden, .size = 40}},
    });

    // With unlimited hits shared, the rows differ in ownCooldown: 12 for MonkStaffT1, 6 for
    // MonkStaffT3. A third staff added without one would get no cooldown from the family.
    table.AddFamily(Style::SpinningStaff,
                    {.is = kFriendly | kMelee | kThroughTiles | kIgnoresWater | kInOwnersSight | kHidden, .size = 16,
                     .hits = kUnlimited, .alpha = 255}, {
        {{MonkStaffT1}, {.scale = 1.35f, .ownCooldown = 12}},
        {{MonkStaffT3}, {.ownCooldown = 6}},
    });

    // MonkStaffT3_Alt stands apart from MonkStaffT3 because one AddFamily call gives one style to
    // all its rows. It repeats the ownCooldown of 6, since nothing carries over from the family
    // above. MonkStaffT2 sets typeCooldown instead, which is a different field, so the two numbers
    // can't be compared directly.
    table.AddFamily(Style::ThrustingStaff,
                    {.is = kFriendly | kMelee | kThroughTiles | kIgnoresWater | kInOwnersSight | kHidden, .size = 24,
                     .hits = kUnlimited, .alpha = 255}, {
        {{MonkStaffT2}, {.typeCooldown = 10}},
        {{MonkStaffT3_Alt}, {.ownCooldown = 6}},
    });

    // Whips carry neither kMelee nor kHidden, unlike the spears, drills and staffs above.
    // kUnlimited and kHitsOnce do not clash: the first is the total number of hits, the second a
    // value for the cooldown. The second row raises updates from 1 to 2, while CoolWhip adds kCold
    // and stays at 1.
    table.AddFamily(Style::Whip,
                    {.is = kFriendly | kThroughTiles | kInOwnersSight, .size = 18, .hits = kUnlimited, .updates = 1,
                     .ownCooldown = kHitsOnce}, {
        {{BlandWhip, MaceWhip, FireWhip, ThornWhip, BoneWhip}},
        {{SwordWhip, ScytheWhip, RainbowWhip}, {.updates = 2}},
        {{CoolWhip}, {.is = kCold}},
    });
}

// BouncingShield is the exception to the unlimited hits below, as its row replaces them with 5.
// The damage class is not settled by this file either: Harpoon and MechanicalPiranha are
// registered here as kRanged.
void AddReturning(Catalogue& table) {
    // Boomerangs are never used up by hits.
    table.AddFamily(Style::Boomerang, {.is = kFriendly | kMelee, .size = 22, .hits = kUnlimited}, {
        {{WoodenBoomerang, CombatWrench}},
        {{EnchantedBoomerang}, {.light = 0.4f}},
        {{Flamarang}, {.light = 1}},
        {{ThornChakram, FruitcakeChakram}, {.size = 28}},
        {{LightDisc}, {.size = 32, .updates = 1, .light = 0.4f}},
        {{IceBoomerang}, {.is = kCold, .light = 0.4f}},
        {{PossessedHatchet}, {.size = 30, .updates = 1}},
        {{Bananarang, BloodyMachete}, {.size = 30}},
        {{PaladinsHammerFriendly}, {.size = 36, .updates = 2}},
        {{Anchor}, {.size = 34}},
        {{BouncingShield}, {.size = 30, .hits = 5, .ownCooldown = kSetByHit}},
        {{Shroomerang, Trimarang}, {.light = 0.3f}},
    });

    // The cooldown of 10 sits in the family, so a new flail gets it without asking. Rows change
    // the box or the scale: the Maces shrink from 22 to 18, FlowerPow grows to 32, and BallOHurt
    // keeps 22 but is scaled to 0.9.
    table.AddFamily(Style::Flail,
                    {.is = kFriendly | kMelee | kImportant, .size = 22, .hits = kUnlimited, .ownCooldown = 10}, {
        {{BlueMoon, Sunfury, TheMeatball}},
        {{BallOHurt}, {.scale = 0.9f}},
        {{TheDaoofPow}, {.size = 26}},
        {{FlowerPow, DripplerFlail}, {.size = 32}},
        {{Mace, FlamingMace}, {.size = 18}},
    });

    // kMelee is repeated in three rows instead of being lifted into the family, because Harpoon is
    // kRanged and would end up with both classes. GolemFist and BoxingGlove are the ones that keep
    // the family's size of 26.
    table.AddFamily(Style::Harpoon, {.is = kFriendly, .size = 26, .hits = kUnlimited, .alpha = 255}, {
        {{Harpoon}, {.is = kRanged, .size = 8, .ownCooldown = 12}},
        {{GolemFist, BoxingGlove}, {.is = kMelee, .updates = 1}},
        {{ChainKnife}, {.is = kMelee, .size = 18}},
        {{ChainGuillotine}, {.is = kMelee, .size = 22}},
    });

    // Add gives one set of values to its whole id list, so it suits a style without variants. Once
    // an id needs a value of its own, the entry has to become an AddFamily.
    table.Add(Style::Flairon, {Flairon}, {.is = kFriendly | kMelee, .size = 26, .hits = kUnlimited, .alpha = 255});
    // Ranged in spite of its neighbours; the flag decides the class, not the place in the table.
    table.Add(Style::Piranha, {MechanicalPiranha},
              {.is = kFriendly | kRanged, .size = 22, .hits = kUnlimited, .alpha = 255, .ownCooldown = 14});

    // Counterweights share the yoyo style, so kCounterweight is the mark that tells them apart,
    // along with a size of 10 instead of 16. A new counterweight belongs in that row; in the first
    // one it would be registered as a plain yoyo. Sodhavener differs from the plain yoyos only by
    // its typeCooldown.
    table.AddFamily(Style::Yoyo, {.is = kFriendly | kMelee, .size = 16, .hits = kUnlimited}, {
        {{Code1, WoodYoyo, CorruptYoyo, CrimsonYoyo, JungleYoyo, Cascade, Chik, Code2, Rally, Yelets, TolvanesYoyo,
          ValkyrieYoyo, Amarok, HelFire, Kraken, TheVazArUdivora, FormatC, Gradient, Valor, HiveFive}},
        {{BlackCounterweight, BlueCounterweight, GreenCounterweight, PurpleCounterweight, RedCounterweight,
          YellowCounterweight}, {.is = kCounterweight, .size = 10}},
        {{Sodhavener}, {.typeCooldown = 10}},
    });
}

// Each entry here carries kIgnoresWater, and all but HavenBlade2Shot carry kThroughTiles, so that
// shot is the one that walls can matter to.
void AddSwings(Catalogue& table) {
    // kOutlivesHits goes together with a finite hit count: 3 from the family, 2 for NightsEdge, 6
    // for TrueExcalibur. Since ownCooldown is kHitsOnce, those counts are meant to be spent on
    // different victims, not on one struck repeatedly.
    table.AddFamily(Style::SwordSwing,
                    {.is = kFriendly | kMelee | kThroughTiles | kIgnoresWater | kInOwnersSight | kMeleeCooldown |
                     kOutlivesHits, .size = 16, .hits = 3, .ownCooldown = kHitsOnce, .reach = 300}, {
        {{Excalibur, HavenBlade2, TheHorsemansBlade}},
        {{NightsEdge}, {.hits = 2}},
        {{TrueExcalibur}, {.hits = 6}},
    });

    // HavenBlade2Shot repeats the kHitsOnce and the reach of 300 that HavenBlade2 has in the
    // family above, because each AddFamily call starts from its own values. Changing the reach of
    // one leaves the other as it was.
    table.AddFamily(Style::SwordSwingShot, {.is = kFriendly | kMelee | kIgnoresWater, .life = 90, .alpha = 255}, {
        {{TrueNightsEdge}, {.is = kThroughTiles, .size = 30, .hits = 3, .ownCooldown = 10}},
        {{HavenBlade2Shot},
         {.is = kInOwnersSight, .size = 8, .hits = kUnlimited, .ownCooldown = kHitsOnce, .reach = 300}},
    });

    // Close to a SwordSwing, with the same kOutlivesHits and kHitsOnce, but it sets no reach and
    // leaves out kInOwnersSight and kMeleeCooldown.
    table.Add(Style::LightsBane, {LightsBane},
              {.is = kFriendly | kMelee | kThroughTiles | kIgnoresWater | kOutlivesHits, .size = 20, .life = 30,
               .hits = 2, .ownCooldown = kHitsOnce});

    // Each rolls its own scale.
    table.AddFamily(Style::Slash,
                    {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 20, .life = 30, .updates = 2}, {
        {{SuperStarSlash}, {.is = kRanged, .hits = kUnlimited, .typeCooldown = 10}},
        {{BladeOfGrass}, {.is = kMelee, .life = 60, .hits = 2, .updates = 0, .ownCooldown = kHitsOnce}},
        {{Muramasa}, {.is = kMelee, .ownCooldown = kHitsOnce}},
    });

    // Shares size, alpha, updates and unlimited hits with FirstFractal below, but has a fixed
    // cooldown of 15 and adds kNoImbueDust.
    table.Add(Style::FinalFractal, {FinalFractal},
              {.is = kFriendly | kMelee | kThroughTiles | kIgnoresWater | kNoImbueDust | kOwnDirection, .size = 32,
               .hits = kUnlimited, .alpha = 255, .updates = 1, .ownCooldown = 15});
    // Unlike FinalFractal it is kHidden, and its cooldown is kSetByHit instead of a number, so
    // there is no interval to tune in this table.
    table.Add(Style::FirstFractal, {FirstFractal},
              {.is = kFriendly | kMelee | kThroughTiles | kIgnoresWater | kHidden | kOwnDirection, .size = 32,
               .hits = kUnlimited, .alpha = 255, .updates = 1, .ownCooldown = kSetByHit});
    // As large as the plain bursts below, but with a life of 10 against their 60, and no alpha
    // given.
    table.Add(Style::Volcano, {Volcano},
              {.is = kFriendly | kMelee | kThroughTiles | kIgnoresWater, .size = 160, .life = 10, .hits = kUnlimited,
               .ownCooldown = kSetByHit});

    // The size of 160 serves the first row alone; both kMelee rows cut it to 32. DaybreakExplosion
    // has a cooldown of 80, larger than the life of 60 it takes from the family, so a longer life
    // may change how often it hits.
    table.AddFamily(Style::Burst,
                    {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 160, .life = 60, .hits = kUnlimited,
                     .alpha = 255}, {
        {{SolarCounter, StardustGuardianExplosion}},
        {{SolarWhipSwordExplosion}, {.is = kMelee, .size = 32, .ownCooldown = kSetByHit}},
        {{DaybreakExplosion}, {.is = kMelee, .size = 32, .ownCooldown = 80}},
    });

    // The box is 50 by 200, hence the two-number Size. kHitsOnce keeps the life of 120 from
    // turning into repeated hits on one victim.
    table.Add(Style::SpinningStaffBlast, {MonkStaffT1Explosion},
              {.is = kFriendly | kMelee | kThroughTiles | kIgnoresWater, .size = Size(50, 200), .life = 120,
               .hits = kUnlimited, .alpha = 255, .ownCooldown = kHitsOnce});
}

// Nothing here carries kInOwnersSight, which the held weapons and most swings have.
void AddSwordShots(Catalogue& table) {
    // The family has no flags because its rows do not even agree on a side: UnholyTridentHostile
    // is kHostile and the rest are kFriendly. A kFriendly placed in the family would give the
    // hostile trident both. SwordBeam and EnchantedBeam name no hits, and the counts in
    // neighbouring rows do not apply to them.
    table.AddFamily(Style::SwordBeam, {.size = 18, .light = 0.5f}, {
        {{UnholyTridentFriendly}, {.is = kFriendly | kMagic, .hits = 4}},
        {{UnholyTridentHostile}, {.is = kHostile | kMagic, .hits = kUnlimited}},
        {{SwordBeam, EnchantedBeam}, {.is = kFriendly | kMelee}},
        {{HavenBeam}, {.is = kFriendly | kMelee, .hits = 3, .ownCooldown = 10}},
        {{LightBeam}, {.is = kFriendly | kMelee, .hits = 2, .ownCooldown = 10}},
        {{NightBeam}, {.is = kFriendly | kMelee, .hits = 2}},
    });

    // An alpha of 0 in a row is a real value and not a blank. Without it, FlowerPowPetal and
    // SeedlerThorn would take the family's 255. BladeOfGrass does the same with its updates of 0
    // among the slashes.
    table.AddFamily(Style::StraightFlyer, {.is = kFriendly | kMelee, .alpha = 255}, {
        {{FlowerPowPetal}, {.size = 18, .alpha = 0}},
        {{NorthPoleSnowflake}, {.is = kCold | kNoImbueDust, .size = 26, .life = 900}},
        {{SeedlerThorn}, {.size = 8, .alpha = 0, .updates = 1}},
        {{SiegeSquireSonicBoom}, {.is = kThroughTiles | kIgnoresWater, .size = 16, .hits = kUnlimited}},
        {{MonkStaffT3_AltShot}, {.is = kIgnoresWater | kNoImbueDust, .size = 12, .scale = 0.6f, .updates = 1}},
    });

    // NorthPoleWeapon, NorthPoleSpear and NorthPoleSnowflake sit under three styles, so each has
    // to name kCold for itself.
    table.Add(Style::NorthPoleSpear, {NorthPoleSpear},
              {.is = kFriendly | kMelee | kCold, .size = 22, .life = 120, .hits = 3, .alpha = 255});

    // The typeCooldown of 10 is written in two rows and not in the family, because
    // ThunderSpearShot goes without one. That row also has to say hits of 1, or it would inherit
    // kUnlimited.
    table.AddFamily(Style::SporeCloud, {.is = kFriendly | kMelee | kNoImbueDust, .size = 30, .hits = kUnlimited}, {
        {{SporeCloud}, {.is = kThroughTiles, .typeCooldown = 10}},
        {{ChlorophyteOrb}, {.light = 0.2f, .typeCooldown = 10}},
        {{ThunderSpearShot}, {.size = 14, .hits = 1}},
    });

    // OrnamentFriendly is limited to 2 hits and lacks the kThroughTiles of the other two rows.
    table.AddFamily(Style::Hovering, {.is = kFriendly | kMelee, .size = 22, .hits = kUnlimited}, {
        {{Mushroom}, {.is = kThroughTiles | kIgnoresWater, .light = 0.6f}},
        {{OrnamentFriendly}, {.hits = 2}},
        {{OrnamentStar}, {.is = kThroughTiles}},
    });

    table.Add(Style::FlamingJack, {FlamingJack}, {.is = kFriendly | kMelee | kThroughTiles, .size = 30, .life = 300});
    // kNoImbue is a separate flag from the kNoImbueDust used by the petals' and spores' families;
    // the two are not interchangeable.
    table.Add(Style::FlaironBubble, {FlaironBubble},
              {.is = kFriendly | kMelee | kNoImbue, .size = 14, .life = 120, .alpha = 255});
    table.Add(Style::InfluxWaver, {InfluxWaver},
              {.is = kFriendly | kMelee | kIgnoresWater, .size = 16, .hits = 3, .alpha = 255});
    // Has the same typeCooldown of 10 as Sodhavener, but as a separate entry, so a change to one
    // must be made to the other by hand if they are to match.
    table.Add(Style::YoyoSpark, {SodhavenerBeam},
              {.is = kFriendly | kMelee | kIgnoresWater, .size = 16, .hits = kUnlimited,
               .typeCooldown = 10});
    table.Add(Style::Ghast, {MonkStaffT2Ghast},
              {.is = kFriendly | kMelee | kThroughTiles | kIgnoresWater, .size = 40, .hits = kUnlimited, .alpha = 255,
               .ownCooldown = kHitsOnce});
}
// clang-format on

} // namespace

// The four steps share nothing but the table, and none reads what another has added. A new helper
// takes effect only once it is called from here.
void AddMelee(Catalogue& table) {
    AddHeld(table);
    AddReturning(table);
    AddSwings(table);
    AddSwordShots(table);
}

} // namespace sod::ProjectileDefaults
