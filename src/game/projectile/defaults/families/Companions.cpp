// Pets, minions and sentries. They outlast any use, and are kept when the pool is full.
#include "game/projectile/defaults/Rows.h"

#include "content/ids/ProjectileID.h"

namespace sod::ProjectileDefaults {
namespace {

using namespace ProjectileID;

// clang-format off
void AddPets(Catalogue& table) {
    // Minions that walk.
    table.AddFamily(Style::Pet,
                    {.is = kMinion | kImportant, .size = 18, .life = 18000, .hits = kUnlimited, .minionSlots = 1}, {
        {{Pygmy, Pygmy2, Pygmy3, Pygmy4}},
        {{BabySlime}, {.size = Size(24, 16), .alpha = 75, .typeCooldown = 12}},
        {{VenomSpider, JumperSpider, DangerousSpider}, {.size = 30, .typeCooldown = 15}},
    });

    // Pets, in four builds: low, upright, round and large.
    table.AddFamily(Style::Pet, {.is = kFriendly | kImportant, .size = 28, .life = 18000, .hits = kUnlimited}, {
        {{BabyEater, BabySkeletronHead, BabyHornet, TikiSpirit, Parrot, Squashling, ZephyrFish, SharkPup,
          GlitteryButterfly, ShadowMimic, KingSlimePet, ZezavOrEzavoviPet, SkeletronPet, QueenBeePet, ZirarozodUdorePet,
          DukeFishronPet, MoonLordPet, SiegeZedidPet, QueenSlimePet, LugboxPet}},
        {{Bunny, Turtle, PetLizard, BlackCat, Puppy, SugarGlider, FennecFox, BabyRedPanda, DynamiteKitten,
          VoltBunny, PigPet, JunimoPet, BlueChickenPet, Bunbrel}, {.size = Size(24, 20)}},
        {{Spider}, {.size = 30}},
        {{Penguin, Sapling, EyeSpring, BabySnowman, BabyFaceMonster, LilHarpy, BabyImp, Plantero, BabyWerewolf,
          DezazudiPet, MartianPet, VuzizoRir, CavelingGardener}, {.size = Size(20, 28)}},
        {{Truffle}, {.size = Size(20, 28), .light = 0.2f}},
        {{Wisp}, {.light = 1}},
        {{BabyDino, CursedSapling, BabyGrinch, MiniMinotaur, GolemPet, EverscreamPet, SiegeOgrePet, RuruzedivPet},
         {.size = Size(28, 40)}},
    });

    // The fairies are the family as it stands. ShadowOrb keeps the family's light, and its box of
    // 32 shrinks with the scale of 0.8 to about 25 pixels.
    table.AddFamily(Style::LightPet,
                    {.is = kFriendly | kThroughTiles | kIgnoresWater | kImportant, .size = 18, .life = 18000,
                     .hits = kUnlimited, .light = 0.9f}, {
        {{BlueFairy, PinkFairy, GreenFairy}},
        {{ShadowOrb}, {.size = 32, .scale = 0.8f, .alpha = 150}},
    });

    // Shares the traits of the light pets but states no light, so the table leaves it at 0.
    table.Add(Style::MagicLantern, {MagicLantern},
              {.is = kFriendly | kThroughTiles | kIgnoresWater | kImportant, .size = Size(18, 30), .life = 18000,
               .hits = kUnlimited});
    // kOwnDirection sets manualDirectionChange, which marks these pets as choosing their own
    // facing.
    table.Add(Style::FloatingPet,
              {SuspiciousTentacle, VazArUdivoraPet, TwinsPet, FairyQueenPet, DurezozuPet, IceQueenPet, DadazudIdu},
              {.is = kFriendly | kThroughTiles | kIgnoresWater | kImportant | kOwnDirection, .size = 28, .life = 18000,
               .hits = kUnlimited});
    // The same traits and life as the floating pets, with a smaller box.
    table.Add(Style::SiegePet, {SiegePetDragon, SiegePetGhost, SiegePetGato, UpbeatStar},
              {.is = kFriendly | kThroughTiles | kIgnoresWater | kImportant | kOwnDirection, .size = 20, .life = 18000,
               .hits = kUnlimited});
    // Without kOwnDirection, unlike the two groups above.
    table.Add(Style::WormPet, {EaterOfWorldsPet, DestroyerPet, LunaticCultistPet},
              {.is = kFriendly | kThroughTiles | kIgnoresWater | kImportant, .size = 20, .life = 18000,
               .hits = kUnlimited});

    // The banks that follow their owner are drawn behind other projectiles.
    table.Add(Style::FlyingPiggyBank, {FlyingPiggyBank},
              {.is = kThroughTiles | kImportant | kHidden, .size = Size(30, 24), .life = 10800, .hits = kUnlimited});
    // Matches the piggy bank but for its alpha, as it starts fully transparent. Both live 10800
    // ticks, three minutes at sixty a second, and belong to neither side.
    table.Add(Style::VoidLens, {VoidLens},
              {.is = kThroughTiles | kImportant | kHidden, .size = Size(30, 24), .life = 10800, .hits = kUnlimited,
               .alpha = 255});
}

// A minion that states no minionSlots costs none, because a fresh projectile has 0. That is meant
// for those whose slot is held by something else, such as the storm tigers and ZavuzezMinion,
// whose counters stand further down.
void AddMinions(Catalogue& table) {
    // States no hits and so keeps 1, where the minions below have unlimited hits.
    table.Add(Style::Raven, {Raven},
              {.is = kMinion | kImportant, .size = 28, .life = 18000, .ownCooldown = 10, .minionSlots = 1});

    // The family leaves out kFriendly because Hornet and FlyingImp go without it; the other rows
    // add it for themselves. The shots HornetStinger and ImpFireball have rows of their own at the
    // end of this function.
    table.AddFamily(Style::ShootingMinion,
                    {.is = kMinion | kThroughTiles | kIgnoresWater | kImportant, .life = 18000, .hits = kUnlimited}, {
        {{Hornet}, {.size = Size(24, 26), .minionSlots = 1}},
        {{FlyingImp}, {.size = Size(34, 26), .minionSlots = 1}},
        {{Tempest}, {.is = kFriendly, .size = Size(28, 40), .typeCooldown = 10, .minionSlots = 1}},
        {{UFOMinion}, {.is = kFriendly, .size = 28, .minionSlots = 1}},
        {{StardustCellMinion}, {.is = kFriendly, .size = 24, .minionSlots = 1}},
        {{ZavuzezMinion}, {.is = kFriendly, .size = Size(30, 48), .ownCooldown = 20}},
    });

    // At half a slot each, a Retanimini and a Spazmamini fill one slot together. Their cooldown is
    // shared by the type, so more twins don't hit one creature more often. DeadlySphere counts its
    // cooldown for each sphere and takes a full slot.
    table.AddFamily(Style::DashingMinion,
                    {.is = kFriendly | kMinion | kThroughTiles | kIgnoresWater | kImportant, .size = Size(40, 20),
                     .life = 18000, .hits = kUnlimited, .minionSlots = 0.5f}, {
        {{Retanimini}, {.typeCooldown = 16}},
        {{Spazmamini}, {.typeCooldown = 12}},
        {{DeadlySphere}, {.size = 20, .ownCooldown = 12, .minionSlots = 1}},
    });

    // Walkers collide with tiles, so kThroughTiles is absent. Minion traits stand in the rows
    // because CrimsonHeart, CompanionCube and DirtiestBlock share the style without being minions,
    // and a row can't remove what its family sets. The storm tigers state no slots; StormTigerGem
    // takes one.
    table.AddFamily(Style::WalkingMinion, {.is = kImportant, .size = Size(20, 30), .life = 18000, .hits = kUnlimited}, {
        {{OneEyedPirate, SoulscourgePirate, PirateCaptain},
         {.is = kMinion | kOwnFallThrough, .ownCooldown = 18, .minionSlots = 1}},
        {{CrimsonHeart}, {.is = kFriendly, .size = 20}},
        {{CompanionCube}, {.is = kFriendly, .size = 30}},
        {{VampireFrog}, {.is = kFriendly | kMinion | kOwnFallThrough, .typeCooldown = 10, .minionSlots = 1}},
        {{StormTigerTier1}, {.is = kMinion | kOwnFallThrough, .size = Size(26, 20), .ownCooldown = 10}},
        {{StormTigerTier2, StormTigerTier3}, {.is = kMinion | kOwnFallThrough, .ownCooldown = 10}},
        {{FlinxMinion},
         {.is = kFriendly | kMinion | kOwnFallThrough, .size = 26, .typeCooldown = 10, .minionSlots = 1}},
        {{DirtiestBlock}, {.is = kFriendly, .size = 16}},
    });

    // Costs no slot, and may hit the same creature again after 5 updates.
    table.Add(Style::StardustGuardian, {StardustGuardian},
              {.is = kFriendly | kMinion | kThroughTiles | kIgnoresWater | kImportant | kOwnDirection,
               .size = Size(50, 80), .life = 18000, .hits = kUnlimited, .ownCooldown = 5});

    // Parts 2 and 3 take half a slot each and parts 1 and 4 none. A dragon with one of each thus
    // costs one slot, and every further pair of 2 and 3 costs one more.
    table.AddFamily(Style::StardustDragon,
                    {.is = kFriendly | kMinion | kThroughTiles | kIgnoresWater | kImportant | kHidden, .size = 24,
                     .life = 18000, .hits = kUnlimited, .alpha = 255, .ownCooldown = 7}, {
        {{StardustDragon1, StardustDragon4}},
        {{StardustDragon2, StardustDragon3}, {.minionSlots = 0.5f}},
    });

    // With kHitsOnce, a second strike on the same creature has to wait until the projectile's
    // record of hits is cleared. EmpressBlade adds to the family that it is hidden and picks its
    // own facing.
    table.AddFamily(Style::DivingMinion,
                    {.is = kFriendly | kMinion | kThroughTiles | kIgnoresWater | kImportant, .size = 12, .life = 18000,
                     .hits = kUnlimited, .ownCooldown = kHitsOnce, .minionSlots = 1}, {
        {{BatOfLight}},
        {{EmpressBlade}, {.is = kHidden | kOwnDirection}},
    });

    // Hidden, so it is left out of the usual drawing. Each bird counts its own cooldown, so a
    // flock can hit one creature many times within 15 updates.
    table.Add(Style::BabyBird, {BabyBird},
              {.is = kFriendly | kMinion | kThroughTiles | kIgnoresWater | kImportant | kHidden, .size = 10,
               .life = 18000, .hits = kUnlimited, .ownCooldown = 15, .minionSlots = 1});
    // These hold the slots for minions that state none themselves. They have no cooldown of either
    // kind.
    table.Add(Style::MinionCounter, {StormTigerGem, ZavuzezCounter},
              {.is = kFriendly | kMinion | kThroughTiles | kIgnoresWater | kImportant, .size = 10, .life = 18000,
               .hits = kUnlimited, .minionSlots = 1});
    // Has the longest pause between hits on one creature among the minions here: 40 updates of its
    // own.
    table.Add(Style::Smolstar, {Smolstar},
              {.is = kFriendly | kMinion | kThroughTiles | kIgnoresWater | kImportant, .size = 10, .life = 18000,
               .hits = kUnlimited, .ownCooldown = 40, .minionSlots = 1});
    // An attack and not a minion, so it lacks kMinion, kImportant and a slot. Four moves a tick
    // turn the default 3600 updates into 900 ticks, and the cooldown of 10 updates into two and a
    // half.
    table.Add(Style::TigerPounce, {WhiteTigerPounce},
              {.is = kFriendly | kThroughTiles | kIgnoresWater, .size = 20, .hits = kUnlimited, .alpha = 255,
               .updates = 3, .ownCooldown = 10});

    // What they fire.
    table.AddFamily(Style::StraightFlyer, {.is = kFriendly, .size = 16}, {
        {{PygmySpear}, {.size = 14}},
        {{HornetStinger}, {.size = 8}},
        {{ImpFireball}, {.size = 12, .hits = kUnlimited, .alpha = 255, .updates = 1, .typeCooldown = 6}},
        {{MiniRetinaLaser}, {.size = 4, .scale = 1.2f, .hits = 3, .alpha = 255, .updates = 2, .light = 0.75f}},
        {{MiniSharkron}, {.is = kIgnoresWater, .alpha = 255}},
        {{SiegeBallistraProj}, {.hits = 4, .ownCooldown = kHitsOnce}},
    });

    // Stands apart from the shots above because its style differs. It has a single hit and 300
    // ticks to use it.
    table.Add(Style::BabySpider, {BabySpider}, {.is = kFriendly, .size = Size(14, 10), .life = 300});
}

// Sentries live 36000 ticks, ten minutes at sixty a second. They take no minion slots; kSentry is
// what sets them apart.
void AddSentries(Catalogue& table) {
    // The only sentries here that collide with tiles. The family states no size, so every row
    // must, or the box would keep whatever the projectile had before.
    table.AddFamily(Style::GroundSentry, {.is = kSentry | kIgnoresWater | kImportant, .life = 36000}, {
        {{FrostHydra}, {.is = kCold, .size = Size(80, 74), .light = 0.25f}},
        {{SpiderHiver}, {.size = Size(66, 50)}},
        {{HoundiusShootius}, {.size = Size(18, 60)}},
    });

    // Both start fully transparent, and MoonlordTurret is hidden as well.
    table.AddFamily(Style::LunarSentry,
                    {.is = kSentry | kThroughTiles | kIgnoresWater | kImportant, .size = 32, .life = 36000,
                     .hits = kUnlimited, .alpha = 255}, {
        {{RainbowCrystal}},
        {{MoonlordTurret}, {.is = kHidden}},
    });

    // Every row has to give a size, as the box changes with the tier. The towers state no side and
    // no hits, since the shots further down carry both.
    table.AddFamily(Style::FlameBurstTower,
                    {.is = kSentry | kThroughTiles | kIgnoresWater | kImportant | kOwnDirection, .life = 36000}, {
        {{SiegeFlameBurstTowerT1}, {.size = Size(30, 54)}},
        {{SiegeFlameBurstTowerT2}, {.size = Size(28, 58)}},
        {{SiegeFlameBurstTowerT3}, {.size = Size(28, 60)}},
    });

    // One box serves the three tiers, so they need no rows of their own.
    table.Add(Style::BallistaTower, {SiegeBallistraTowerT1, SiegeBallistraTowerT2, SiegeBallistraTowerT3},
              {.is = kSentry | kThroughTiles | kIgnoresWater | kImportant | kOwnDirection, .size = Size(26, 54),
               .life = 36000});
    // Friendly, unlike the towers above, because the aura itself does the harm. It may hit the
    // same creature again after 3 updates.
    table.Add(Style::LightningAura, {SiegeLightningAuraT1, SiegeLightningAuraT2, SiegeLightningAuraT3},
              {.is = kFriendly | kSentry | kThroughTiles | kIgnoresWater | kImportant, .size = 16, .life = 36000,
               .hits = kUnlimited, .ownCooldown = 3});
    // The trap states no cooldown; its blast, below, has one.
    table.Add(Style::ExplosiveTrap, {SiegeExplosiveTrapT1, SiegeExplosiveTrapT2, SiegeExplosiveTrapT3},
              {.is = kFriendly | kSentry | kThroughTiles | kIgnoresWater | kImportant | kHidden, .size = 16,
               .life = 36000, .hits = kUnlimited});
    // States no hits and so keeps 1. With neither kSentry nor kImportant, it is an ordinary shot.
    table.Add(Style::FlameBurstShot,
              {SiegeFlameBurstTowerT1Shot, SiegeFlameBurstTowerT2Shot, SiegeFlameBurstTowerT3Shot},
              {.is = kFriendly, .size = 16, .alpha = 255, .ownCooldown = kHitsOnce});
    // A box of 144 pixels is nine tiles of 16. It hits any number of creatures, each again after
    // 30 updates at the earliest. As no life is stated, the table gives it 3600 updates, and any
    // earlier end is up to its style.
    table.Add(Style::ExplosiveTrapBlast,
              {SiegeExplosiveTrapT1Explosion, SiegeExplosiveTrapT2Explosion, SiegeExplosiveTrapT3Explosion},
              {.is = kFriendly | kThroughTiles, .size = 144, .hits = kUnlimited, .alpha = 255, .ownCooldown = 30});
}
// clang-format on

} // namespace

// The order of the parts doesn't matter, since none of them reads what another has entered.
void AddCompanions(Catalogue& table) {
    AddPets(table);
    AddMinions(table);
    AddSentries(table);
}

} // namespace sod::ProjectileDefaults
