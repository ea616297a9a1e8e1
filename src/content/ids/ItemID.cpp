#include "content/ids/ItemID.h"

namespace sod::ItemID {
namespace {

struct LegacyName {
    std::string_view name;
    int id;
};

struct Rename {
    int lastRelease; ///< The last file release that used the old name.
    std::string_view oldName;
    std::string_view newName;
};

constexpr Rename kRenames[] = {
    {4, "Cobalt Helmet", "Jungle Hat"},    {4, "Cobalt Breastplate", "Jungle Shirt"},
    {4, "Cobalt Greaves", "Jungle Pants"}, {13, "Jungle Rose", "Jungle Spores"},
    {20, "Gills potion", "Gills Potion"},  {20, "Thorn Chakrum", "Thorn Chakram"},
    {20, "Ball 'O Hurt", "Ball O' Hurt"},  {41, "Iron Chain", "Chain"},
    {44, "Orb of Light", "Shadow Orb"},    {46, "Black Dye", "Black Thread"},
    {46, "Green Dye", "Green Thread"},
};

// As old save files spell them, which is not always as the game shows them.
// clang-format off
constexpr LegacyName kLegacyNames[] = {
    {"Iron Pickaxe", IronPickaxe}, {"Dirt Block", DirtBlock}, {"Stone Block", StoneBlock},
    {"Iron Broadsword", IronBroadsword}, {"Mushroom", Mushroom}, {"Iron Shortsword", IronShortsword},
    {"Iron Hammer", IronHammer}, {"Torch", Torch}, {"Wood", Wood}, {"Iron Axe", IronAxe}, {"Iron Ore", IronOre},
    {"Copper Ore", CopperOre}, {"Gold Ore", GoldOre}, {"Silver Ore", SilverOre}, {"Copper Watch", CopperWatch},
    {"Silver Watch", SilverWatch}, {"Gold Watch", GoldWatch}, {"Depth Meter", DepthMeter}, {"Gold Bar", GoldBar},
    {"Copper Bar", CopperBar}, {"Silver Bar", SilverBar}, {"Iron Bar", IronBar}, {"Gel", Gel},
    {"Wooden Sword", WoodenSword}, {"Wooden Door", WoodenDoor}, {"Stone Wall", StoneWall}, {"Acorn", Acorn},
    {"Lesser Healing Potion", LesserHealingPotion}, {"Life Crystal", LifeCrystal}, {"Dirt Wall", DirtWall},
    {"Bottle", Bottle}, {"Wooden Table", WoodenTable}, {"Furnace", Furnace}, {"Wooden Chair", WoodenChair},
    {"Iron Anvil", IronAnvil}, {"Work Bench", WorkBench}, {"Goggles", Goggles}, {"Lens", Lens},
    {"Wooden Bow", WoodenBow}, {"Wooden Arrow", WoodenArrow}, {"Flaming Arrow", FlamingArrow}, {"Shuriken", Shuriken},
    {"Suspicious Looking Eye", SuspiciousLookingEye}, {"Demon Bow", DemonBow},
    {"War Axe of the Night", WarAxeoftheNight}, {"Light's Bane", LightsBane}, {"Unholy Arrow", UnholyArrow},
    {"Chest", Chest}, {"Band of Regeneration", BandofRegeneration}, {"Magic Mirror", MagicMirror},
    {"Jester's Arrow", JestersArrow}, {"Angel Statue", AngelStatue}, {"Cloud in a Bottle", CloudinaBottle},
    {"Hermes Boots", HermesBoots}, {"Enchanted Boomerang", EnchantedBoomerang}, {"Demonite Ore", DemoniteOre},
    {"Demonite Bar", DemoniteBar}, {"Heart", Heart}, {"Corrupt Seeds", CorruptSeeds}, {"Vile Mushroom", VileMushroom},
    {"Ebonstone Block", EbonstoneBlock}, {"Grass Seeds", GrassSeeds}, {"Sunflower", Sunflower},
    {"Vilethorn", Vilethorn}, {"Starfury", Starfury}, {"Purification Powder", PurificationPowder},
    {"Vile Powder", VilePowder}, {"Rotten Chunk", RottenChunk}, {"Worm Tooth", WormTooth}, {"Worm Food", WormFood},
    {"Copper Coin", CopperCoin}, {"Silver Coin", SilverCoin}, {"Gold Coin", GoldCoin},
    {"Platinum Coin", PlatinumCoin}, {"Fallen Star", FallenStar}, {"Copper Greaves", CopperGreaves},
    {"Iron Greaves", IronGreaves}, {"Silver Greaves", SilverGreaves}, {"Gold Greaves", GoldGreaves},
    {"Copper Chainmail", CopperChainmail}, {"Iron Chainmail", IronChainmail}, {"Silver Chainmail", SilverChainmail},
    {"Gold Chainmail", GoldChainmail}, {"Grappling Hook", GrapplingHook}, {"Chain", Chain},
    {"Shadow Scale", ShadowScale}, {"Piggy Bank", PiggyBank}, {"Mining Helmet", MiningHelmet},
    {"Copper Helmet", CopperHelmet}, {"Iron Helmet", IronHelmet}, {"Silver Helmet", SilverHelmet},
    {"Gold Helmet", GoldHelmet}, {"Wood Wall", WoodWall}, {"Wood Platform", WoodPlatform},
    {"Flintlock Pistol", FlintlockPistol}, {"Musket", Musket}, {"Musket Ball", MusketBall}, {"Minishark", Minishark},
    {"Iron Bow", IronBow}, {"Shadow Greaves", ShadowGreaves}, {"Shadow Scalemail", ShadowScalemail},
    {"Shadow Helmet", ShadowHelmet}, {"Nightmare Pickaxe", NightmarePickaxe}, {"The Breaker", TheBreaker},
    {"Candle", Candle}, {"Copper Chandelier", CopperChandelier}, {"Silver Chandelier", SilverChandelier},
    {"Gold Chandelier", GoldChandelier}, {"Mana Crystal", ManaCrystal}, {"Lesser Mana Potion", LesserManaPotion},
    {"Band of Starpower", BandofStarpower}, {"Flower of Fire", FlowerofFire}, {"Magic Missile", MagicMissile},
    {"Dirt Rod", DirtRod}, {"Shadow Orb", ShadowOrb}, {"Meteorite", Meteorite}, {"Meteorite Bar", MeteoriteBar},
    {"Hook", Hook}, {"Flamarang", Flamarang}, {"Molten Fury", MoltenFury}, {"Fiery Greatsword", FieryGreatsword},
    {"Molten Pickaxe", MoltenPickaxe}, {"Meteor Helmet", MeteorHelmet}, {"Meteor Suit", MeteorSuit},
    {"Meteor Leggings", MeteorLeggings}, {"Bottled Water", BottledWater}, {"Space Gun", SpaceGun},
    {"Rocket Boots", RocketBoots}, {"Gray Brick", GrayBrick}, {"Gray Brick Wall", GrayBrickWall},
    {"Red Brick", RedBrick}, {"Red Brick Wall", RedBrickWall}, {"Clay Block", ClayBlock}, {"Blue Brick", BlueBrick},
    {"Blue Brick Wall", BlueBrickWall}, {"Chain Lantern", ChainLantern}, {"Green Brick", GreenBrick},
    {"Green Brick Wall", GreenBrickWall}, {"Pink Brick", PinkBrick}, {"Pink Brick Wall", PinkBrickWall},
    {"Gold Brick", GoldBrick}, {"Gold Brick Wall", GoldBrickWall}, {"Silver Brick", SilverBrick},
    {"Silver Brick Wall", SilverBrickWall}, {"Copper Brick", CopperBrick}, {"Copper Brick Wall", CopperBrickWall},
    {"Spike", Spike}, {"Water Candle", WaterCandle}, {"Book", Book}, {"Cobweb", Cobweb},
    {"Necro Helmet", NecroHelmet}, {"Necro Breastplate", NecroBreastplate}, {"Necro Greaves", NecroGreaves},
    {"Bone", Bone}, {"Muramasa", Muramasa}, {"Cobalt Shield", CobaltShield}, {"Aqua Scepter", AquaScepter},
    {"Lucky Horseshoe", LuckyHorseshoe}, {"Shiny Red Balloon", ShinyRedBalloon}, {"Harpoon", Harpoon},
    {"Spiky Ball", SpikyBall}, {"Ball O' Hurt", BallOHurt}, {"Blue Moon", BlueMoon}, {"Handgun", Handgun},
    {"Water Bolt", WaterBolt}, {"Bomb", Bomb}, {"Dynamite", Dynamite}, {"Grenade", Grenade},
    {"Sand Block", SandBlock}, {"Glass", Glass}, {"Sign", Sign}, {"Ash Block", AshBlock}, {"Obsidian", Obsidian},
    {"Hellstone", Hellstone}, {"Hellstone Bar", HellstoneBar}, {"Mud Block", MudBlock}, {"Sapphire", Sapphire},
    {"Ruby", Ruby}, {"Emerald", Emerald}, {"Topaz", Topaz}, {"Amethyst", Amethyst}, {"Diamond", Diamond},
    {"Glowing Mushroom", GlowingMushroom}, {"Star", Star}, {"Ivy Whip", IvyWhip}, {"Breathing Reed", BreathingReed},
    {"Flipper", Flipper}, {"Healing Potion", HealingPotion}, {"Mana Potion", ManaPotion},
    {"Blade of Grass", BladeofGrass}, {"Thorn Chakram", ThornChakram}, {"Obsidian Brick", ObsidianBrick},
    {"Obsidian Skull", ObsidianSkull}, {"Mushroom Grass Seeds", MushroomGrassSeeds},
    {"Jungle Grass Seeds", JungleGrassSeeds}, {"Wooden Hammer", WoodenHammer}, {"Star Cannon", StarCannon},
    {"Blue Phaseblade", BluePhaseblade}, {"Red Phaseblade", RedPhaseblade}, {"Green Phaseblade", GreenPhaseblade},
    {"Purple Phaseblade", PurplePhaseblade}, {"White Phaseblade", WhitePhaseblade},
    {"Yellow Phaseblade", YellowPhaseblade}, {"Meteor Hamaxe", MeteorHamaxe}, {"Empty Bucket", EmptyBucket},
    {"Water Bucket", WaterBucket}, {"Lava Bucket", LavaBucket}, {"Jungle Rose", JungleRose}, {"Stinger", Stinger},
    {"Vine", Vine}, {"Feral Claws", FeralClaws}, {"Anklet of the Wind", AnkletoftheWind},
    {"Staff of Regrowth", StaffofRegrowth}, {"Hellstone Brick", HellstoneBrick}, {"Whoopie Cushion", WhoopieCushion},
    {"Shackle", Shackle}, {"Molten Hamaxe", MoltenHamaxe}, {"Flamelash", Flamelash},
    {"Phoenix Blaster", PhoenixBlaster}, {"Sunfury", Sunfury}, {"Hellforge", Hellforge}, {"Clay Pot", ClayPot},
    {"Nature's Gift", NaturesGift}, {"Bed", Bed}, {"Silk", Silk},
    {"Lesser Restoration Potion", LesserRestorationPotion}, {"Restoration Potion", RestorationPotion},
    {"Jungle Hat", JungleHat}, {"Jungle Shirt", JungleShirt}, {"Jungle Pants", JunglePants},
    {"Molten Helmet", MoltenHelmet}, {"Molten Breastplate", MoltenBreastplate}, {"Molten Greaves", MoltenGreaves},
    {"Meteor Shot", MeteorShot}, {"Sticky Bomb", StickyBomb}, {"Black Lens", BlackLens}, {"Sunglasses", Sunglasses},
    {"Wizard Hat", WizardHat}, {"Top Hat", TopHat}, {"Tuxedo Shirt", TuxedoShirt}, {"Tuxedo Pants", TuxedoPants},
    {"Summer Hat", SummerHat}, {"Bunny Hood", BunnyHood}, {"Plumber's Hat", PlumbersHat},
    {"Plumber's Shirt", PlumbersShirt}, {"Plumber's Pants", PlumbersPants}, {"Hero's Hat", HerosHat},
    {"Hero's Shirt", HerosShirt}, {"Hero's Pants", HerosPants}, {"Fish Bowl", FishBowl},
    {"Archaeologist's Hat", ArchaeologistsHat}, {"Archaeologist's Jacket", ArchaeologistsJacket},
    {"Archaeologist's Pants", ArchaeologistsPants}, {"Black Thread", BlackThread}, {"Green Thread", GreenThread},
    {"Ninja Hood", NinjaHood}, {"Ninja Shirt", NinjaShirt}, {"Ninja Pants", NinjaPants}, {"Leather", Leather},
    {"Red Hat", RedHat}, {"Goldfish", Goldfish}, {"Robe", Robe}, {"Robot Hat", RobotHat}, {"Gold Crown", GoldCrown},
    {"Hellfire Arrow", HellfireArrow}, {"Sandgun", Sandgun}, {"Guide Voodoo Doll", GuideVoodooDoll},
    {"Diving Helmet", DivingHelmet}, {"Familiar Shirt", FamiliarShirt}, {"Familiar Pants", FamiliarPants},
    {"Familiar Wig", FamiliarWig}, {"Demon Scythe", DemonScythe}, {"Night's Edge", NightsEdge},
    {"Dark Lance", DarkLance}, {"Coral", Coral}, {"Cactus", Cactus}, {"Trident", Trident},
    {"Silver Bullet", SilverBullet}, {"Throwing Knife", ThrowingKnife}, {"Spear", Spear}, {"Blowpipe", Blowpipe},
    {"Glowstick", Glowstick}, {"Seed", Seed}, {"Wooden Boomerang", WoodenBoomerang}, {"Aglet", Aglet},
    {"Sticky Glowstick", StickyGlowstick}, {"Poisoned Knife", PoisonedKnife},
    {"Obsidian Skin Potion", ObsidianSkinPotion}, {"Regeneration Potion", RegenerationPotion},
    {"Swiftness Potion", SwiftnessPotion}, {"Gills Potion", GillsPotion}, {"Ironskin Potion", IronskinPotion},
    {"Mana Regeneration Potion", ManaRegenerationPotion}, {"Magic Power Potion", MagicPowerPotion},
    {"Featherfall Potion", FeatherfallPotion}, {"Spelunker Potion", SpelunkerPotion},
    {"Invisibility Potion", InvisibilityPotion}, {"Shine Potion", ShinePotion}, {"Night Owl Potion", NightOwlPotion},
    {"Battle Potion", BattlePotion}, {"Thorns Potion", ThornsPotion}, {"Water Walking Potion", WaterWalkingPotion},
    {"Archery Potion", ArcheryPotion}, {"Hunter Potion", HunterPotion}, {"Gravitation Potion", GravitationPotion},
    {"Gold Chest", GoldChest}, {"Daybloom Seeds", DaybloomSeeds}, {"Moonglow Seeds", MoonglowSeeds},
    {"Blinkroot Seeds", BlinkrootSeeds}, {"Deathweed Seeds", DeathweedSeeds}, {"Waterleaf Seeds", WaterleafSeeds},
    {"Fireblossom Seeds", FireblossomSeeds}, {"Daybloom", Daybloom}, {"Moonglow", Moonglow}, {"Blinkroot", Blinkroot},
    {"Deathweed", Deathweed}, {"Waterleaf", Waterleaf}, {"Fireblossom", Fireblossom}, {"Shark Fin", SharkFin},
    {"Feather", Feather}, {"Tombstone", Tombstone}, {"Mime Mask", MimeMask}, {"Antlion Mandible", AntlionMandible},
    {"Illegal Gun Parts", IllegalGunParts}, {"The Doctor's Shirt", TheDoctorsShirt},
    {"The Doctor's Pants", TheDoctorsPants}, {"Golden Key", GoldenKey}, {"Shadow Chest", ShadowChest},
    {"Shadow Key", ShadowKey}, {"Obsidian Brick Wall", ObsidianBrickWall}, {"Jungle Spores", JungleSpores},
    {"Loom", Loom}, {"Piano", Piano}, {"Dresser", Dresser}, {"Bench", Bench}, {"Bathtub", Bathtub},
    {"Red Banner", RedBanner}, {"Green Banner", GreenBanner}, {"Blue Banner", BlueBanner},
    {"Yellow Banner", YellowBanner}, {"Lamp Post", LampPost}, {"Tiki Torch", TikiTorch}, {"Barrel", Barrel},
    {"Chinese Lantern", ChineseLantern}, {"Cooking Pot", CookingPot}, {"Safe", Safe}, {"Skull Lantern", SkullLantern},
    {"Trash Can", TrashCan}, {"Candelabra", Candelabra}, {"Pink Vase", PinkVase}, {"Mug", Mug}, {"Keg", Keg},
    {"Ale", Ale}, {"Bookcase", Bookcase}, {"Throne", Throne}, {"Bowl", Bowl}, {"Bowl of Soup", BowlofSoup},
    {"Toilet", Toilet}, {"Grandfather Clock", GrandfatherClock}, {"Armor Statue", ArmorStatue},
    {"Goblin Battle Standard", GoblinBattleStandard}, {"Tattered Cloth", TatteredCloth}, {"Sawmill", Sawmill},
    {"Cobalt Ore", CobaltOre}, {"Mythril Ore", MythrilOre}, {"Adamantite Ore", AdamantiteOre},
    {"Pwnhammer", Pwnhammer}, {"Excalibur", Excalibur}, {"Hallowed Seeds", HallowedSeeds},
    {"Ebonsand Block", EbonsandBlock}, {"Cobalt Hat", CobaltHat}, {"Cobalt Helmet", CobaltHelmet},
    {"Cobalt Mask", CobaltMask}, {"Cobalt Breastplate", CobaltBreastplate}, {"Cobalt Leggings", CobaltLeggings},
    {"Mythril Hood", MythrilHood}, {"Mythril Helmet", MythrilHelmet}, {"Mythril Hat", MythrilHat},
    {"Mythril Chainmail", MythrilChainmail}, {"Mythril Greaves", MythrilGreaves}, {"Cobalt Bar", CobaltBar},
    {"Mythril Bar", MythrilBar}, {"Cobalt Chainsaw", CobaltChainsaw}, {"Mythril Chainsaw", MythrilChainsaw},
    {"Cobalt Drill", CobaltDrill}, {"Mythril Drill", MythrilDrill}, {"Adamantite Chainsaw", AdamantiteChainsaw},
    {"Adamantite Drill", AdamantiteDrill}, {"Dao of Pow", DaoofPow}, {"Mythril Halberd", MythrilHalberd},
    {"Adamantite Bar", AdamantiteBar}, {"Glass Wall", GlassWall}, {"Compass", Compass}, {"Diving Gear", DivingGear},
    {"GPS", GPS}, {"Obsidian Horseshoe", ObsidianHorseshoe}, {"Obsidian Shield", ObsidianShield},
    {"Tinkerer's Workshop", TinkerersWorkshop}, {"Cloud in a Balloon", CloudinaBalloon},
    {"Adamantite Headgear", AdamantiteHeadgear}, {"Adamantite Helmet", AdamantiteHelmet},
    {"Adamantite Mask", AdamantiteMask}, {"Adamantite Breastplate", AdamantiteBreastplate},
    {"Adamantite Leggings", AdamantiteLeggings}, {"Spectre Boots", SpectreBoots},
    {"Adamantite Glaive", AdamantiteGlaive}, {"Toolbelt", Toolbelt}, {"Pearlsand Block", PearlsandBlock},
    {"Pearlstone Block", PearlstoneBlock}, {"Mining Shirt", MiningShirt}, {"Mining Pants", MiningPants},
    {"Pearlstone Brick", PearlstoneBrick}, {"Iridescent Brick", IridescentBrick}, {"Mudstone Brick", MudstoneBlock},
    {"Cobalt Brick", CobaltBrick}, {"Mythril Brick", MythrilBrick}, {"Pearlstone Brick Wall", PearlstoneBrickWall},
    {"Iridescent Brick Wall", IridescentBrickWall}, {"Mudstone Brick Wall", MudstoneBrickWall},
    {"Cobalt Brick Wall", CobaltBrickWall}, {"Mythril Brick Wall", MythrilBrickWall}, {"Holy Water", HolyWater},
    {"Unholy Water", UnholyWater}, {"Silt Block", SiltBlock}, {"Fairy Bell", FairyBell},
    {"Breaker Blade", BreakerBlade}, {"Blue Torch", BlueTorch}, {"Red Torch", RedTorch}, {"Green Torch", GreenTorch},
    {"Purple Torch", PurpleTorch}, {"White Torch", WhiteTorch}, {"Yellow Torch", YellowTorch},
    {"Demon Torch", DemonTorch}, {"Clockwork Assault Rifle", ClockworkAssaultRifle},
    {"Cobalt Repeater", CobaltRepeater}, {"Mythril Repeater", MythrilRepeater}, {"Dual Hook", DualHook},
    {"Star Statue", StarStatue}, {"Sword Statue", SwordStatue}, {"Slime Statue", SlimeStatue},
    {"Goblin Statue", GoblinStatue}, {"Shield Statue", ShieldStatue}, {"Bat Statue", BatStatue},
    {"Fish Statue", FishStatue}, {"Bunny Statue", BunnyStatue}, {"Skeleton Statue", SkeletonStatue},
    {"Reaper Statue", ReaperStatue}, {"Woman Statue", WomanStatue}, {"Imp Statue", ImpStatue},
    {"Gargoyle Statue", GargoyleStatue}, {"Gloom Statue", GloomStatue}, {"Hornet Statue", HornetStatue},
    {"Bomb Statue", BombStatue}, {"Crab Statue", CrabStatue}, {"Hammer Statue", HammerStatue},
    {"Potion Statue", PotionStatue}, {"Spear Statue", SpearStatue}, {"Cross Statue", CrossStatue},
    {"Jellyfish Statue", JellyfishStatue}, {"Bow Statue", BowStatue}, {"Boomerang Statue", BoomerangStatue},
    {"Boot Statue", BootStatue}, {"Chest Statue", ChestStatue}, {"Bird Statue", BirdStatue},
    {"Axe Statue", AxeStatue}, {"Corrupt Statue", CorruptStatue}, {"Tree Statue", TreeStatue},
    {"Anvil Statue", AnvilStatue}, {"Pickaxe Statue", PickaxeStatue}, {"Mushroom Statue", MushroomStatue},
    {"Eyeball Statue", EyeballStatue}, {"Pillar Statue", PillarStatue}, {"Heart Statue", HeartStatue},
    {"Pot Statue", PotStatue}, {"Sunflower Statue", SunflowerStatue}, {"King Statue", KingStatue},
    {"Queen Statue", QueenStatue}, {"Piranha Statue", PiranhaStatue}, {"Planked Wall", PlankedWall},
    {"Wooden Beam", WoodenBeam}, {"Adamantite Repeater", AdamantiteRepeater}, {"Adamantite Sword", AdamantiteSword},
    {"Cobalt Sword", CobaltSword}, {"Mythril Sword", MythrilSword}, {"Moon Charm", MoonCharm}, {"Ruler", Ruler},
    {"Crystal Ball", CrystalBall}, {"Disco Ball", DiscoBall}, {"Sorcerer Emblem", SorcererEmblem},
    {"Warrior Emblem", WarriorEmblem}, {"Ranger Emblem", RangerEmblem}, {"Demon Wings", DemonWings},
    {"Angel Wings", AngelWings}, {"Magical Harp", MagicalHarp}, {"Rainbow Rod", RainbowRod}, {"Ice Rod", IceRod},
    {"Neptune's Shell", NeptunesShell}, {"Mannequin", Mannequin}, {"Greater Healing Potion", GreaterHealingPotion},
    {"Greater Mana Potion", GreaterManaPotion}, {"Pixie Dust", PixieDust}, {"Crystal Shard", CrystalShard},
    {"Clown Hat", ClownHat}, {"Clown Shirt", ClownShirt}, {"Clown Pants", ClownPants}, {"Flamethrower", Flamethrower},
    {"Bell", Bell}, {"Harp", Harp}, {"Red Wrench", Wrench}, {"Wire Cutter", WireCutter},
    {"Active Stone Block", ActiveStoneBlock}, {"Inactive Stone Block", InactiveStoneBlock}, {"Lever", Lever},
    {"Laser Rifle", LaserRifle}, {"Crystal Bullet", CrystalBullet}, {"Holy Arrow", HolyArrow},
    {"Magic Dagger", MagicDagger}, {"Crystal Storm", CrystalStorm}, {"Cursed Flames", CursedFlames},
    {"Soul of Light", SoulofLight}, {"Soul of Night", SoulofNight}, {"Cursed Flame", CursedFlame},
    {"Cursed Torch", CursedTorch}, {"Adamantite Forge", AdamantiteForge}, {"Mythril Anvil", MythrilAnvil},
    {"Unicorn Horn", UnicornHorn}, {"Dark Shard", DarkShard}, {"Light Shard", LightShard},
    {"Red Pressure Plate", RedPressurePlate}, {"Wire", Wire}, {"Spell Tome", SpellTome}, {"Star Cloak", StarCloak},
    {"Megashark", Megashark}, {"Shotgun", Shotgun}, {"Philosopher's Stone", PhilosophersStone},
    {"Titan Glove", TitanGlove}, {"Cobalt Naginata", CobaltNaginata}, {"Switch", Switch}, {"Dart Trap", DartTrap},
    {"Boulder", Boulder}, {"Green Pressure Plate", GreenPressurePlate}, {"Gray Pressure Plate", GrayPressurePlate},
    {"Brown Pressure Plate", BrownPressurePlate}, {"Mechanical Eye", MechanicalEye}, {"Cursed Arrow", CursedArrow},
    {"Cursed Bullet", CursedBullet}, {"Soul of Fright", SoulofFright}, {"Soul of Might", SoulofMight},
    {"Soul of Sight", SoulofSight}, {"Gungnir", Gungnir}, {"Hallowed Plate Mail", HallowedPlateMail},
    {"Hallowed Greaves", HallowedGreaves}, {"Hallowed Helmet", HallowedHelmet}, {"Cross Necklace", CrossNecklace},
    {"Mana Flower", ManaFlower}, {"Mechanical Worm", MechanicalWorm}, {"Mechanical Skull", MechanicalSkull},
    {"Hallowed Headgear", HallowedHeadgear}, {"Hallowed Mask", HallowedMask}, {"Slime Crown", SlimeCrown},
    {"Light Disc", LightDisc}, {"Music Box (Overworld Day)", MusicBoxOverworldDay},
    {"Music Box (Eerie)", MusicBoxEerie}, {"Music Box (Night)", MusicBoxNight}, {"Music Box (Title)", MusicBoxTitle},
    {"Music Box (Underground)", MusicBoxUnderground}, {"Music Box (Boss 1)", MusicBoxBoss1},
    {"Music Box (Jungle)", MusicBoxJungle}, {"Music Box (Corruption)", MusicBoxCorruption},
    {"Music Box (Underground Corruption)", MusicBoxUndergroundCorruption},
    {"Music Box (The Hallow)", MusicBoxTheHallow}, {"Music Box (Boss 2)", MusicBoxBoss2},
    {"Music Box (Underground Hallow)", MusicBoxUndergroundHallow}, {"Music Box (Boss 3)", MusicBoxBoss3},
    {"Soul of Flight", SoulofFlight}, {"Music Box", MusicBox}, {"Demonite Brick", DemoniteBrick},
    {"Hallowed Repeater", HallowedRepeater}, {"Drax", Drax}, {"Explosives", Explosives}, {"Inlet Pump", InletPump},
    {"Outlet Pump", OutletPump}, {"1 Second Timer", Timer1Second}, {"3 Second Timer", Timer3Second},
    {"5 Second Timer", Timer5Second}, {"Candy Cane Block", CandyCaneBlock}, {"Candy Cane Wall", CandyCaneWall},
    {"Santa Hat", SantaHat}, {"Santa Shirt", SantaShirt}, {"Santa Pants", SantaPants},
    {"Green Candy Cane Block", GreenCandyCaneBlock}, {"Green Candy Cane Wall", GreenCandyCaneWall},
    {"Snow Block", SnowBlock}, {"Snow Brick", SnowBrick}, {"Snow Brick Wall", SnowBrickWall},
    {"Blue Light", BlueLight}, {"Red Light", RedLight}, {"Green Light", GreenLight}, {"Blue Present", BluePresent},
    {"Green Present", GreenPresent}, {"Yellow Present", YellowPresent}, {"Snow Globe", SnowGlobe}, {"Carrot", Carrot},
    {"Yellow Phasesaber", YellowPhasesaber}, {"White Phasesaber", WhitePhasesaber},
    {"Purple Phasesaber", PurplePhasesaber}, {"Green Phasesaber", GreenPhasesaber}, {"Red Phasesaber", RedPhasesaber},
    {"Blue Phasesaber", BluePhasesaber}, {"Platinum Bow", PlatinumBow}, {"Platinum Hammer", PlatinumHammer},
    {"Platinum Axe", PlatinumAxe}, {"Platinum Shortsword", PlatinumShortsword},
    {"Platinum Broadsword", PlatinumBroadsword}, {"Platinum Pickaxe", PlatinumPickaxe}, {"Tungsten Bow", TungstenBow},
    {"Tungsten Hammer", TungstenHammer}, {"Tungsten Axe", TungstenAxe}, {"Tungsten Shortsword", TungstenShortsword},
    {"Tungsten Broadsword", TungstenBroadsword}, {"Tungsten Pickaxe", TungstenPickaxe}, {"Lead Bow", LeadBow},
    {"Lead Hammer", LeadHammer}, {"Lead Axe", LeadAxe}, {"Lead Shortsword", LeadShortsword},
    {"Lead Broadsword", LeadBroadsword}, {"Lead Pickaxe", LeadPickaxe}, {"Tin Bow", TinBow},
    {"Tin Hammer", TinHammer}, {"Tin Axe", TinAxe}, {"Tin Shortsword", TinShortsword},
    {"Tin Broadsword", TinBroadsword}, {"Tin Pickaxe", TinPickaxe}, {"Copper Bow", CopperBow},
    {"Copper Hammer", CopperHammer}, {"Copper Axe", CopperAxe}, {"Copper Shortsword", CopperShortsword},
    {"Copper Broadsword", CopperBroadsword}, {"Copper Pickaxe", CopperPickaxe}, {"Silver Bow", SilverBow},
    {"Silver Hammer", SilverHammer}, {"Silver Axe", SilverAxe}, {"Silver Shortsword", SilverShortsword},
    {"Silver Broadsword", SilverBroadsword}, {"Silver Pickaxe", SilverPickaxe}, {"Gold Bow", GoldBow},
    {"Gold Hammer", GoldHammer}, {"Gold Axe", GoldAxe}, {"Gold Shortsword", GoldShortsword},
    {"Gold Broadsword", GoldBroadsword}, {"Gold Pickaxe", GoldPickaxe},
};
// clang-format on
static_assert(std::size(kLegacyNames) == 651);

} // namespace

int FromNetId(int id) {
    const int netId = static_cast<std::int16_t>(id);
    if (netId < PlatinumBowOld || netId >= None) {
        return netId;
    }
    if (netId <= TinPickaxeOld) {
        return PlatinumBow + (netId - PlatinumBowOld);
    }
    if (netId <= BluePhasesaberOld) {
        // The phasesabers' types run the other way.
        return YellowPhasesaber - (netId - YellowPhasesaberOld);
    }
    return CopperBow + (netId - CopperBowOld);
}

int FromLegacyName(std::string_view name, int release) {
    for (const Rename& rename : kRenames) {
        if (release <= rename.lastRelease && name == rename.oldName) {
            name = rename.newName;
        }
    }
    const auto found = std::ranges::find(kLegacyNames, name, &LegacyName::name);
    return found == std::end(kLegacyNames) ? None : found->id;
}

} // namespace sod::ItemID
