#include "content/ids/NPCID.h"

namespace sod::NPCID {
namespace {

struct Variant {
    int netId;
    int type;
};

struct LegacyName {
    std::string_view name;
    int id;
};

// clang-format off
constexpr Variant kVariants[] = {
    {Slimeling, CorruptSlime}, {Slimer2, CorruptSlime}, {GreenSlime, BlueSlime}, {Pinky, BlueSlime},
    {BabySlime, BlueSlime}, {BlackSlime, BlueSlime}, {PurpleSlime, BlueSlime}, {RedSlime, BlueSlime},
    {YellowSlime, BlueSlime}, {JungleSlime, BlueSlime}, {LittleEater, EaterofSouls}, {BigEater, EaterofSouls},
    {ShortBones, AngryBones}, {BigBoned, AngryBones}, {HeavySkeleton, ArmoredSkeleton}, {LittleStinger, Hornet},
    {BigStinger, Hornet}, {TinyMossHornet, MossHornet}, {LittleMossHornet, MossHornet}, {BigMossHornet, MossHornet},
    {GiantMossHornet, MossHornet}, {LittleCrimera, Crimera}, {BigCrimera, Crimera}, {LittleCrimslime, Crimslime},
    {BigCrimslime, Crimslime}, {SmallZombie, Zombie}, {BigZombie, Zombie}, {SmallBaldZombie, BaldZombie},
    {BigBaldZombie, BaldZombie}, {SmallPincushionZombie, PincushionZombie}, {BigPincushionZombie, PincushionZombie},
    {SmallSlimedZombie, SlimedZombie}, {BigSlimedZombie, SlimedZombie}, {SmallSwampZombie, SwampZombie},
    {BigSwampZombie, SwampZombie}, {SmallTwiggyZombie, TwiggyZombie}, {BigTwiggyZombie, TwiggyZombie},
    {CataractEye2, CataractEye}, {SleepyEye2, SleepyEye}, {DialatedEye2, DialatedEye}, {GreenEye2, GreenEye},
    {PurpleEye2, PurpleEye}, {DemonEye2, DemonEye}, {SmallFemaleZombie, FemaleZombie},
    {BigFemaleZombie, FemaleZombie}, {SmallSkeleton, Skeleton}, {BigSkeleton, Skeleton},
    {SmallHeadacheSkeleton, HeadacheSkeleton}, {BigHeadacheSkeleton, HeadacheSkeleton},
    {SmallMisassembledSkeleton, MisassembledSkeleton}, {BigMisassembledSkeleton, MisassembledSkeleton},
    {SmallPantlessSkeleton, PantlessSkeleton}, {BigPantlessSkeleton, PantlessSkeleton},
    {SmallRainZombie, ZombieRaincoat}, {BigRainZombie, ZombieRaincoat}, {LittleHornetFatty, HornetFatty},
    {BigHornetFatty, HornetFatty}, {LittleHornetHoney, HornetHoney}, {BigHornetHoney, HornetHoney},
    {LittleHornetLeafy, HornetLeafy}, {BigHornetLeafy, HornetLeafy}, {LittleHornetSpikey, HornetSpikey},
    {BigHornetSpikey, HornetSpikey}, {LittleHornetStingy, HornetStingy}, {BigHornetStingy, HornetStingy},
};
static_assert(std::size(kVariants) == -NegativeIDCount - 1);

// As old world files spell them, which is not always as the game shows them.
constexpr LegacyName kLegacyNames[] = {
    {"Big Hornet Stingy", BigHornetStingy}, {"Little Hornet Stingy", LittleHornetStingy},
    {"Big Hornet Spikey", BigHornetSpikey}, {"Little Hornet Spikey", LittleHornetSpikey},
    {"Big Hornet Leafy", BigHornetLeafy}, {"Little Hornet Leafy", LittleHornetLeafy},
    {"Big Hornet Honey", BigHornetHoney}, {"Little Hornet Honey", LittleHornetHoney},
    {"Big Hornet Fatty", BigHornetFatty}, {"Little Hornet Fatty", LittleHornetFatty},
    {"Big Rain Zombie", BigRainZombie}, {"Small Rain Zombie", SmallRainZombie},
    {"Big Pantless Skeleton", BigPantlessSkeleton}, {"Small Pantless Skeleton", SmallPantlessSkeleton},
    {"Big Misassembled Skeleton", BigMisassembledSkeleton},
    {"Small Misassembled Skeleton", SmallMisassembledSkeleton}, {"Big Headache Skeleton", BigHeadacheSkeleton},
    {"Small Headache Skeleton", SmallHeadacheSkeleton}, {"Big Skeleton", BigSkeleton},
    {"Small Skeleton", SmallSkeleton}, {"Big Female Zombie", BigFemaleZombie},
    {"Small Female Zombie", SmallFemaleZombie}, {"Demon Eye 2", DemonEye2}, {"Purple Eye 2", PurpleEye2},
    {"Green Eye 2", GreenEye2}, {"Dialated Eye 2", DialatedEye2}, {"Sleepy Eye 2", SleepyEye2},
    {"Cataract Eye 2", CataractEye2}, {"Big Twiggy Zombie", BigTwiggyZombie},
    {"Small Twiggy Zombie", SmallTwiggyZombie}, {"Big Swamp Zombie", BigSwampZombie},
    {"Small Swamp Zombie", SmallSwampZombie}, {"Big Slimed Zombie", BigSlimedZombie},
    {"Small Slimed Zombie", SmallSlimedZombie}, {"Big Pincushion Zombie", BigPincushionZombie},
    {"Small Pincushion Zombie", SmallPincushionZombie}, {"Big Bald Zombie", BigBaldZombie},
    {"Small Bald Zombie", SmallBaldZombie}, {"Big Zombie", BigZombie}, {"Small Zombie", SmallZombie},
    {"Big Crimslime", BigCrimslime}, {"Little Crimslime", LittleCrimslime}, {"Big Crimera", BigCrimera},
    {"Little Crimera", LittleCrimera}, {"Giant Moss Hornet", GiantMossHornet}, {"Big Moss Hornet", BigMossHornet},
    {"Little Moss Hornet", LittleMossHornet}, {"Tiny Moss Hornet", TinyMossHornet}, {"Big Stinger", BigStinger},
    {"Little Stinger", LittleStinger}, {"Heavy Skeleton", HeavySkeleton}, {"Big Boned", BigBoned},
    {"Short Bones", ShortBones}, {"Big Eater", BigEater}, {"Little Eater", LittleEater},
    {"Jungle Slime", JungleSlime}, {"Yellow Slime", YellowSlime}, {"Red Slime", RedSlime},
    {"Purple Slime", PurpleSlime}, {"Black Slime", BlackSlime}, {"Baby Slime", BabySlime}, {"Pinky", Pinky},
    {"Green Slime", GreenSlime}, {"Slimer2", Slimer2}, {"Slimeling", Slimeling}, {"Blue Slime", BlueSlime},
    {"Demon Eye", DemonEye}, {"Zombie", Zombie}, {"Eye of Vivivur", VazarUdivora},
    {"Servant of Vivivur", ServantofVivivur}, {"Eater of Souls", EaterofSouls}, {"Devourer", DevourerHead},
    {"Giant Worm", GiantWormHead}, {"Eater of Worlds", EaterofWorldsHead}, {"Mother Slime", MotherSlime},
    {"Merchant", Merchant}, {"Nurse", Nurse}, {"Arms Dealer", ArmsDealer}, {"Dryad", Dryad}, {"Skeleton", Skeleton},
    {"Guide", Guide}, {"Meteor Head", MeteorHead}, {"Fire Imp", FireImp}, {"Burning Sphere", BurningSphere},
    {"Goblin Peon", GoblinPeon}, {"Goblin Thief", GoblinThief}, {"Goblin Warrior", GoblinWarrior},
    {"Goblin Sorcerer", GoblinSorcerer}, {"Chaos Ball", ChaosBall}, {"Angry Bones", AngryBones},
    {"Dark Caster", DarkCaster}, {"Water Sphere", WaterSphere}, {"Cursed Skull", CursedSkull},
    {"Skeletron", SkeletronHead}, {"Old Man", OldMan}, {"Demolitionist", Demolitionist},
    {"Bone Serpent", BoneSerpentHead}, {"Hornet", Hornet}, {"Man Eater", ManEater}, {"Undead Miner", UndeadMiner},
    {"Tim", Tim}, {"Bunny", Bunny}, {"Corrupt Bunny", CorruptBunny}, {"Harpy", Harpy}, {"Cave Bat", CaveBat},
    {"King Slime", KingSlime}, {"Jungle Bat", JungleBat}, {"Doctor Bones", DoctorBones}, {"The Groom", TheGroom},
    {"Clothier", Clothier}, {"Goldfish", Goldfish}, {"Snatcher", Snatcher}, {"Corrupt Goldfish", CorruptGoldfish},
    {"Piranha", Piranha}, {"Lava Slime", LavaSlime}, {"Hellbat", Hellbat}, {"Vulture", Vulture}, {"Demon", Demon},
    {"Blue Jellyfish", BlueJellyfish}, {"Pink Jellyfish", PinkJellyfish}, {"Shark", Shark},
    {"Voodoo Demon", VoodooDemon}, {"Crab", Crab}, {"Dungeon Guardian", DungeonGuardian}, {"Antlion", Antlion},
    {"Spike Ball", SpikeBall}, {"Dungeon Slime", DungeonSlime}, {"Blazing Wheel", BlazingWheel},
    {"Goblin Scout", GoblinScout}, {"Bird", Bird}, {"Pixie", Pixie}, {"Armored Skeleton", ArmoredSkeleton},
    {"Mummy", Mummy}, {"Dark Mummy", DarkMummy}, {"Light Mummy", LightMummy}, {"Corrupt Slime", CorruptSlime},
    {"Wraith", Wraith}, {"Cursed Hammer", CursedHammer}, {"Enchanted Sword", EnchantedSword}, {"Mimic", Mimic},
    {"Unicorn", Unicorn}, {"Wyvern", WyvernHead}, {"Giant Bat", GiantBat}, {"Corruptor", Corruptor},
    {"Digger", DiggerHead}, {"World Feeder", SeekerHead}, {"Clinger", Clinger}, {"Angler Fish", AnglerFish},
    {"Green Jellyfish", GreenJellyfish}, {"Werewolf", Werewolf}, {"Bound Goblin", BoundGoblin},
    {"Bound Wizard", BoundWizard}, {"Goblin Tinkerer", GoblinTinkerer}, {"Wizard", Wizard}, {"Clown", Clown},
    {"Skeleton Archer", SkeletonArcher}, {"Goblin Archer", GoblinArcher}, {"Vile Spit", VileSpit},
    {"Wall of Flesh", WallofFlesh}, {"The Hungry", TheHungry}, {"Leech", LeechHead},
    {"Chaos Elemental", ChaosElemental}, {"Slimer", Slimer}, {"Gastropod", Gastropod},
    {"Bound Mechanic", BoundMechanic}, {"Mechanic", Mechanic}, {"Zazirurad", Zazirurad}, {"Doderevudi", Doderevudi},
    {"Skeletron Prime", ZirarozodUdore}, {"Prime Cannon", PrimeCannon}, {"Prime Saw", PrimeSaw},
    {"Prime Vice", PrimeVice}, {"Prime Laser", PrimeLaser}, {"Wandering Eye", WanderingEye},
    {"The Destroyer", TheDestroyer}, {"Illuminant Bat", IlluminantBat}, {"Illuminant Slime", IlluminantSlime},
    {"Probe", Probe}, {"Possessed Armor", PossessedArmor}, {"Toxic Sludge", ToxicSludge}, {"Santa Claus", SantaClaus},
    {"Snowman Gangsta", SnowmanGangsta}, {"Mister Stabby", MisterStabby}, {"Snow Balla", SnowBalla},
    {"Ice Slime", IceSlime}, {"Penguin", Penguin}, {"Ice Bat", IceBat}, {"Lava Bat", Lavabat},
    {"Giant Flying Fox", GiantFlyingFox}, {"Giant Tortoise", GiantTortoise}, {"Ice Tortoise", IceTortoise},
    {"Wolf", Wolf}, {"Red Devil", RedDevil}, {"Arapaima", Arapaima}, {"Vampire", VampireBat}, {"Truffle", Truffle},
    {"Zombie Eskimo", ZombieEskimo}, {"Frankenstein", Frankenstein}, {"Black Recluse", BlackRecluse},
    {"Wall Creeper", WallCreeper}, {"Swamp Thing", SwampThing}, {"Undead Viking", UndeadViking},
    {"Corrupt Penguin", CorruptPenguin}, {"Ice Elemental", IceElemental}, {"Pigron", PigronCorruption},
    {"Rune Wizard", RuneWizard}, {"Crimera", Crimera}, {"Herpling", Herpling}, {"Angry Trapper", AngryTrapper},
    {"Moss Hornet", MossHornet}, {"Derpling", Derpling}, {"Steampunker", Steampunker}, {"Crimson Axe", CrimsonAxe},
    {"Face Monster", FaceMonster}, {"Floaty Gross", FloatyGross}, {"Crimslime", Crimslime},
    {"Spiked Ice Slime", SpikedIceSlime}, {"Snow Flinx", SnowFlinx}, {"Lost Girl", LostGirl}, {"Nymph", Nymph},
    {"Armored Viking", ArmoredViking}, {"Lihzahrd", Lihzahrd}, {"Spiked Jungle Slime", SpikedJungleSlime},
    {"Moth", Moth}, {"Icy Merman", IcyMerman}, {"Dye Trader", DyeTrader}, {"Party Girl", PartyGirl},
    {"Cyborg", Cyborg}, {"Bee", Bee}, {"Pirate Deckhand", PirateDeckhand}, {"Pirate Corsair", PirateCorsair},
    {"Pirate Deadeye", PirateDeadeye}, {"Pirate Crossbower", PirateCrossbower}, {"Pirate Captain", PirateCaptain},
    {"Cochineal Beetle", CochinealBeetle}, {"Cyan Beetle", CyanBeetle}, {"Lac Beetle", LacBeetle},
    {"Sea Snail", SeaSnail}, {"Squid", Squid}, {"Queen Bee", QueenBee}, {"Raincoat Zombie", ZombieRaincoat},
    {"Flying Fish", FlyingFish}, {"Umbrella Slime", UmbrellaSlime}, {"Flying Snake", FlyingSnake},
    {"Painter", Painter}, {"Witch Doctor", WitchDoctor}, {"Pirate", Pirate}, {"Jungle Creeper", JungleCreeper},
    {"Blood Crawler", BloodCrawler}, {"Blood Feeder", BloodFeeder}, {"Blood Jelly", BloodJelly},
    {"Ice Golem", IceGolem}, {"Rainbow Slime", RainbowSlime}, {"Golem", Golem}, {"Golem Head", GolemHead},
    {"Golem Fist", GolemFistLeft}, {"Angry Nimbus", AngryNimbus}, {"Eyezor", Eyezor}, {"Parrot", Parrot},
    {"Reaper", Reaper}, {"Spore Zombie", ZombieMushroom}, {"Fungo Fish", FungoFish},
    {"Anomura Fungus", AnomuraFungus}, {"Mushi Ladybug", MushiLadybug}, {"Fungi Bulb", FungiBulb},
    {"Giant Fungi Bulb", GiantFungiBulb}, {"Fungi Spore", FungiSpore}, {"Dezazudi", Dezazudi},
    {"Dezazudi's Hook", DezazudisHook}, {"Dezazudi's Tentacle", DezazudisTentacle}, {"Spore", Spore},
    {"Zezav or Ezavovi", ZezavorEzavovi}, {"Creeper", Creeper}, {"Ichor Sticker", IchorSticker},
    {"Rusty Armored Bones", RustyArmoredBonesAxe}, {"Blue Armored Bones", BlueArmoredBones},
    {"Hell Armored Bones", HellArmoredBones}, {"Ragged Caster", RaggedCaster}, {"Necromancer", Necromancer},
    {"Diabolist", DiabolistRed}, {"Bone Lee", BoneLee}, {"Dungeon Spirit", DungeonSpirit},
    {"Giant Cursed Skull", GiantCursedSkull}, {"Paladin", Paladin}, {"Skeleton Sniper", SkeletonSniper},
    {"Tactical Skeleton", TacticalSkeleton}, {"Skeleton Commando", SkeletonCommando}, {"Blue Jay", BirdBlue},
    {"Cardinal", BirdRed}, {"Squirrel", Squirrel}, {"Mouse", Mouse}, {"Raven", Raven}, {"Slime", SlimeMasked},
    {"Hoppin' Jack", HoppinJack}, {"Scarecrow", Scarecrow1}, {"Headless Horseman", HeadlessHorseman},
    {"Ghost", Ghost}, {"Mourning Wood", MourningWood}, {"Splinterling", Splinterling}, {"Durezozu", Durezozu},
    {"Hellhound", Hellhound}, {"Poltergeist", Poltergeist}, {"Zombie Elf", ZombieElf},
    {"Present Mimic", PresentMimic}, {"Gingerbread Man", GingerbreadMan}, {"Yeti", Yeti}, {"Everscream", Everscream},
    {"Ice Queen", IceQueen}, {"Santa", SantaNK1}, {"Elf Copter", ElfCopter}, {"Nutcracker", Nutcracker},
    {"Elf Archer", ElfArcher}, {"Krampus", Krampus}, {"Flocko", Flocko}, {"Stylist", Stylist},
    {"Webbed Stylist", WebbedStylist}, {"Firefly", Firefly}, {"Butterfly", Butterfly}, {"Worm", Worm},
    {"Lightning Bug", LightningBug}, {"Snail", Snail}, {"Glowing Snail", GlowingSnail}, {"Frog", Frog},
    {"Duck", Duck}, {"Scorpion", ScorpionBlack}, {"Traveling Merchant", TravellingMerchant}, {"Angler", Angler},
    {"Duke Fishron", DukeFishron}, {"Detonating Bubble", DetonatingBubble}, {"Sharkron", Sharkron},
    {"Truffle Worm", TruffleWorm}, {"Sleeping Angler", SleepingAngler}, {"Grasshopper", Grasshopper},
    {"Chattering Teeth Bomb", ChatteringTeethBomb}, {"Blue Cultist Archer", CultistArcherBlue},
    {"White Cultist Archer", CultistArcherWhite}, {"Brain Scrambler", BrainScrambler}, {"Ray Gunner", RayGunner},
    {"Martian Officer", MartianOfficer}, {"Bubble Shield", ForceBubble}, {"Gray Grunt", GrayGrunt},
    {"Martian Engineer", MartianEngineer}, {"Tesla Turret", MartianTurret}, {"Martian Drone", MartianDrone},
    {"Gigazapper", GigaZapper}, {"Zorirar Gunner", ZorirarRider}, {"Zorirar", Zorirar},
    {"Martian Saucer", MartianSaucer}, {"Martian Saucer Turret", MartianSaucerTurret},
    {"Martian Saucer Cannon", MartianSaucerCannon}, {"Dada Zada", MoonLordHead}, {"Dada Zada's Hand", MoonLordHand},
    {"Dada Zada's Core", MoonLordCore}, {"Martian Probe", MartianProbe}, {"Milkyway Weaver", StardustWormHead},
    {"Star Cell", StardustCellBig}, {"Flow Invader", StardustJellyfishBig}, {"Twinkle Popper", StardustSpiderBig},
    {"Twinkle", StardustSpiderSmall}, {"Stargazer", StardustSoldier}, {"Crawltipede", SolarCrawltipedeHead},
    {"Drakomire", SolarDrakomire}, {"Drakomire Rider", SolarDrakomireRider}, {"Sroller", SolarSroller},
    {"Corite", SolarCorite}, {"Selenian", SolarSolenian}, {"Nebula Floater", NebulaBrain},
    {"Brain Suckler", NebulaHeadcrab}, {"Vortex Pillar", LunarTowerVortex}, {"Evolution Beast", NebulaBeast},
    {"Predictor", NebulaSoldier}, {"Storm Diver", VortexRifleman}, {"Alien Queen", VortexHornetQueen},
    {"Alien Hornet", VortexHornet}, {"Alien Larva", VortexLarva}, {"Vortexian", VortexSoldier},
    {"Mysterious Tablet", CultistTablet}, {"Lunatic Devote", CultistDevote}, {"Lunatic Cultist", CultistBoss},
    {"Tax Collector", TaxCollector}, {"Gold Bird", GoldBird}, {"Gold Bunny", GoldBunny},
    {"Gold Butterfly", GoldButterfly}, {"Gold Frog", GoldFrog}, {"Gold Grasshopper", GoldGrasshopper},
    {"Gold Mouse", GoldMouse}, {"Gold Worm", GoldWorm}, {"Phantasm Dragon", CultistDragonHead}, {"Butcher", Butcher},
    {"Creature from the Deep", CreatureFromTheDeep}, {"Fritz", Fritz}, {"Nailhead", Nailhead},
    {"Crimtane Bunny", CrimsonBunny}, {"Crimtane Goldfish", CrimsonGoldfish}, {"Psycho", Psycho},
    {"Deadly Sphere", DeadlySphere}, {"Dr. Man Fly", VaDuzAzi}, {"The Possessed", ThePossessed},
    {"Vicious Penguin", CrimsonPenguin}, {"Goblin Summoner", GoblinSummoner},
    {"Shadowflame Apparation", ShadowFlameApparition}, {"Corrupt Mimic", BigMimicCorruption},
    {"Crimson Mimic", BigMimicCrimson}, {"Hallowed Mimic", BigMimicHallow}, {"Jungle Mimic", BigMimicJungle},
    {"Vuvazaz", Vuvazaz}, {"Vuvazaz Egg", VuvazazEgg}, {"Baby Vuvazaz", VuvazazSpawn}, {"Medusa", Medusa},
    {"Hoplite", GreekSkeleton}, {"Granite Golem", GraniteGolem}, {"Granite Elemental", GraniteFlyer},
    {"Enchanted Nightcrawler", EnchantedNightcrawler}, {"Grubby", Grubby}, {"Sluggy", Sluggy}, {"Buggy", Buggy},
    {"Target Dummy", TargetDummy}, {"Blood Zombie", BloodZombie}, {"Drippler", Drippler},
    {"Stardust Pillar", LunarTowerStardust}, {"Crawdad", Crawdad}, {"Giant Shelly", GiantShelly},
    {"Salamander", Salamander}, {"Nebula Pillar", LunarTowerNebula}, {"Antlion Charger", GiantWalkingAntlion},
    {"Antlion Swarmer", GiantFlyingAntlion}, {"Dune Splicer", DuneSplicerHead}, {"Tomb Crawler", TombCrawlerHead},
    {"Solar Flare", SolarFlare}, {"Solar Pillar", LunarTowerSolar}, {"Drakanian", SolarSpearman},
    {"Solar Fragment", SolarGoop}, {"Martian Walker", MartianWalker}, {"Ancient Vision", AncientCultistSquidhead},
    {"Ancient Light", AncientLight}, {"Ancient Doom", AncientDoom}, {"Ghoul", DesertGhoul},
    {"Vile Ghoul", DesertGhoulCorruption}, {"Tainted Ghoul", DesertGhoulCrimson},
    {"Dreamer Ghoul", DesertGhoulHallow}, {"Lamia", DesertLamiaLight}, {"Sand Poacher", DesertScorpionWalk},
    {"Basilisk", DesertBeast}, {"Desert Spirit", DesertDjinn}, {"Tortured Soul", DemonTaxCollector},
    {"Spiked Slime", SlimeSpiked}, {"The Bride", TheBride}, {"Sand Slime", SandSlime}, {"Red Squirrel", SquirrelRed},
    {"Gold Squirrel", SquirrelGold}, {"Sand Elemental", SandElemental}, {"Sand Shark", SandShark},
    {"Bone Biter", SandsharkCorrupt}, {"Flesh Reaver", SandsharkCrimson}, {"Crystal Thresher", SandsharkHallow},
    {"Angry Tumbler", Tumbleweed}, {"???", SiegeAttackerTest}, {"Derudad Crystal", SiegeDerudadCrystal},
    {"Mysterious Portal", SiegeLanePortal}, {"Tavernkeep", SiegeBartender}, {"Zedid", SiegeZedid},
    {"Vaduvidu Goblin", SiegeGoblinT1}, {"Vaduvidu Goblin Bomber", SiegeGoblinBomberT1},
    {"Vaduvidu Wyvern", SiegeWyvernT1}, {"Vaduvidu Javelin Thrower", SiegeJavelinstT1},
    {"Dark Mage", SiegeDarkMageT1}, {"Old One's Skeleton", SiegeSkeletonT1}, {"Wither Beast", SiegeWitherBeastT2},
    {"Drakin", SiegeDrakinT2}, {"Kobold", SiegeKoboldWalkerT2}, {"Kobold Glider", SiegeKoboldFlyerT2},
    {"Ogre", SiegeOgreT2}, {"Vaduvidu Lightning Bug", SiegeLightningBugT3},
};
// clang-format on
static_assert(std::size(kLegacyNames) == 473);

} // namespace

int FromNetId(int id) {
    if (id >= 0) {
        return id;
    }
    const auto found = std::ranges::find(kVariants, id, &Variant::netId);
    if (found == std::end(kVariants)) {
        throw ArgumentOutOfRangeException(fmt::format("{} is not the network id of a creature", id));
    }
    return found->type;
}

int FromLegacyName(std::string_view name) {
    const auto found = std::ranges::find(kLegacyNames, name, &LegacyName::name);
    return found == std::end(kLegacyNames) ? None : found->id;
}

} // namespace sod::NPCID
