// Pets, mounts and minecarts.
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MountID.h"
#include "content/ids/ProjectileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Defines the items that bring something along with the player: pets, mounts, minecarts and kites.
// Each group has a small row type, a constant table and a function that writes one row onto an
// Item, and AddCompanions registers the pairs. Pets, minecarts and kites begin with a shared
// preset and then, where needed, overwrite some of its results, so the preset call must stay
// first. Mount items use no preset and have their fields set one by one. Some tables name their
// members and rely on defaults, while boss pets and kites are filled by position.
struct Pet {
    int type;
    // Written to the item for every pet, after the preset. CursedSapling, DogWhistle and
    // BabyGrinchMischiefWhistle ask for -1, and the other rows leave it at 0.
    int damage = 0;
    // Neither this nor the buff has a default. A row that omits one can still compile and passes 0
    // to the preset, so both should be named in each new row.
    int shoot;
    int buffType;
    int rare = 3;
    // Zero is a real choice and not the same as leaving the value out: Carrot and DogWhistle write
    // 0 explicitly, since omitting it would make them worth Gold(10).
    int value = Gold(10);
    // Stores the address of a shared sound object and owns nothing. Because the table is
    // constexpr, the address must belong to an object with static storage, so a temporary or local
    // style cannot be used here.
    const LegacySoundStyle* UseSound = &SoundID::Item2;
};

// clang-format off
constexpr Pet kPets[] = {
    {.type = ItemID::Carrot, .shoot = ProjectileID::Bunny, .buffType = BuffID::PetBunny, .value = 0},
    {.type = ItemID::Fish, .shoot = ProjectileID::Penguin, .buffType = BuffID::BabyPenguin},
    {.type = ItemID::Seaweed, .shoot = ProjectileID::Turtle, .buffType = BuffID::PetTurtle},
    {.type = ItemID::EatersBone, .shoot = ProjectileID::BabyEater, .buffType = BuffID::BabyEater},
    {.type = ItemID::BoneKey, .shoot = ProjectileID::BabySkeletronHead, .buffType = BuffID::BabySkeletronHead,
     .value = Gold(25)},
    {.type = ItemID::Nectar, .shoot = ProjectileID::BabyHornet, .buffType = BuffID::BabyHornet},
    {.type = ItemID::TikiTotem, .shoot = ProjectileID::TikiSpirit, .buffType = BuffID::TikiSpirit},
    {.type = ItemID::LizardEgg, .shoot = ProjectileID::PetLizard, .buffType = BuffID::PetLizard},
    {.type = ItemID::ParrotCracker, .shoot = ProjectileID::Parrot, .buffType = BuffID::PetParrot},
    {.type = ItemID::StrangeGlowingMushroom, .shoot = ProjectileID::Truffle, .buffType = BuffID::BabyTruffle},
    {.type = ItemID::Seedling, .shoot = ProjectileID::Sapling, .buffType = BuffID::PetSapling},
    {.type = ItemID::WispinaBottle, .shoot = ProjectileID::Wisp, .buffType = BuffID::Wisp, .rare = 8,
     .value = Silver(2750)},
    {.type = ItemID::AmberMosquito, .shoot = ProjectileID::BabyDino, .buffType = BuffID::BabyDinosaur},
    {.type = ItemID::EyeSpring, .shoot = ProjectileID::EyeSpring, .buffType = BuffID::EyeballSpring, .rare = 6,
     .value = Gold(15)},
    {.type = ItemID::ToySled, .shoot = ProjectileID::BabySnowman, .buffType = BuffID::BabySnowman, .rare = 6,
     .value = Gold(15)},
    {.type = ItemID::SpiderEgg, .shoot = ProjectileID::Spider, .buffType = BuffID::PetSpider},
    {.type = ItemID::MagicalPumpkinSeed, .shoot = ProjectileID::Squashling, .buffType = BuffID::Squashling},
    {.type = ItemID::UnluckyYarn, .shoot = ProjectileID::BlackCat, .buffType = BuffID::BlackCat},
    {.type = ItemID::CursedSapling, .damage = -1, .shoot = ProjectileID::CursedSapling,
     .buffType = BuffID::CursedSapling},
    {.type = ItemID::DogWhistle, .damage = -1, .shoot = ProjectileID::Puppy, .buffType = BuffID::Puppy, .value = 0},
    {.type = ItemID::BabyGrinchMischiefWhistle, .damage = -1, .shoot = ProjectileID::BabyGrinch,
     .buffType = BuffID::BabyGrinch},
    {.type = ItemID::ZephyrFish, .shoot = ProjectileID::ZephyrFish, .buffType = BuffID::ZephyrFish, .value = Gold(15)},
    {.type = ItemID::TartarSauce, .shoot = ProjectileID::MiniMinotaur, .buffType = BuffID::MiniMinotaur},
    {.type = ItemID::MagicLantern, .shoot = ProjectileID::MagicLantern, .buffType = BuffID::MagicLantern,
     .UseSound = &SoundID::Item25},
    {.type = ItemID::BoneRattle, .shoot = ProjectileID::BabyFaceMonster, .buffType = BuffID::BabyFaceMonster,
     .value = Silver(750)},
    {.type = ItemID::SiegePetGato, .shoot = ProjectileID::SiegePetGato, .buffType = BuffID::PetSiegeGato},
    {.type = ItemID::SiegePetGhost, .shoot = ProjectileID::SiegePetGhost, .buffType = BuffID::PetSiegeGhost},
    {.type = ItemID::SiegePetDragon, .shoot = ProjectileID::SiegePetDragon, .buffType = BuffID::PetSiegeDragon},
    {.type = ItemID::CelestialWand, .shoot = ProjectileID::UpbeatStar, .buffType = BuffID::UpbeatStar, .rare = 5,
     .value = Gold(100)},
    {.type = ItemID::EucaluptusSap, .shoot = ProjectileID::SugarGlider, .buffType = BuffID::SugarGlider},
    {.type = ItemID::SharkBait, .shoot = ProjectileID::SharkPup, .buffType = BuffID::SharkPup},
    {.type = ItemID::BambooLeaf, .shoot = ProjectileID::BabyRedPanda, .buffType = BuffID::BabyRedPanda},
    {.type = ItemID::HellCake, .shoot = ProjectileID::BabyImp, .buffType = BuffID::BabyImp},
    {.type = ItemID::BirdieRattle, .shoot = ProjectileID::LilHarpy, .buffType = BuffID::LilHarpy},
    {.type = ItemID::ExoticEasternChewToy, .shoot = ProjectileID::FennecFox, .buffType = BuffID::FennecFox},
    {.type = ItemID::BedazzledNectar, .shoot = ProjectileID::GlitteryButterfly, .buffType = BuffID::GlitteryButterfly},
    {.type = ItemID::MudBud, .shoot = ProjectileID::Plantero, .buffType = BuffID::Plantero},
    {.type = ItemID::BallOfFuseWire, .shoot = ProjectileID::DynamiteKitten, .buffType = BuffID::DynamiteKitten},
    {.type = ItemID::FullMoonSqueakyToy, .shoot = ProjectileID::BabyWerewolf, .buffType = BuffID::BabyWerewolf},
    {.type = ItemID::OrnateShadowKey, .shoot = ProjectileID::ShadowMimic, .buffType = BuffID::ShadowMimic},
    {.type = ItemID::LightningCarrot, .shoot = ProjectileID::VoltBunny, .buffType = BuffID::VoltBunny},
    {.type = ItemID::VuzizoRirItem, .shoot = ProjectileID::VuzizoRir, .buffType = BuffID::VuzizoRir},
    {.type = ItemID::VaviruzEdoReri, .shoot = ProjectileID::DadazudIdu, .buffType = BuffID::DadazudIdu},
    {.type = ItemID::ZorUvoDeze, .shoot = ProjectileID::PigPet, .buffType = BuffID::PigPet},
    {.type = ItemID::LugboxPetItem, .shoot = ProjectileID::LugboxPet, .buffType = BuffID::LugboxPet},
    {.type = ItemID::JunimoPetItem, .shoot = ProjectileID::JunimoPet, .buffType = BuffID::JunimoPet},
    {.type = ItemID::BlueEgg, .shoot = ProjectileID::BlueChickenPet, .buffType = BuffID::BlueChickenPet},
    {.type = ItemID::BunbrelPlush, .shoot = ProjectileID::Bunbrel, .buffType = BuffID::Bunbrel},
    {.type = ItemID::GlowTulip, .shoot = ProjectileID::CavelingGardener, .buffType = BuffID::CavelingGardener},
    {.type = ItemID::DirtiestBlock, .shoot = ProjectileID::DirtiestBlock, .buffType = BuffID::DirtiestBlock},
};
// clang-format on

void DefinePet(Item& item, const Pet& row) {
    // Projectile and buff are passed side by side as two plain numbers. Swapping them would still
    // compile, so keep the order of projectile first and buff second, as in the other pet
    // functions.
    DefaultToVanitypet(item, row.shoot, row.buffType);
    // Runs after the preset so that the row has the last word. WispinaBottle, for example, ends
    // with damage 0, rarity 8, Silver(2750) and the default Item2 sound, whatever the preset chose
    // for those fields.
    item.damage = row.damage;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = row.UseSound;
}

// Holds just what varies between boss pets; rarity and value are the same for all and are written
// in DefineBossPet. The rows list their values by position and all three members are int, so
// reordering the members would silently change the meaning of every row.
struct BossPet {
    int type;
    int shoot;
    int buffType;
};

// A projectile id may occur twice. KingSlimePetItem and ResplendentDessert both use
// ProjectileID::KingSlimePet and differ in their buff, KingSlimePet against DualSlimePet, so code
// that looks up an item by projectile alone could not tell them apart.
constexpr BossPet kBossPets[] = {
    {ItemID::KingSlimePetItem, ProjectileID::KingSlimePet, BuffID::KingSlimePet},
    {ItemID::VazArUdivoraPetItem, ProjectileID::VazArUdivoraPet, BuffID::VazArUdivoraPet},
    {ItemID::EaterOfWorldsPetItem, ProjectileID::EaterOfWorldsPet, BuffID::EaterOfWorldsPet},
    {ItemID::ZezavOrEzavoviPetItem, ProjectileID::ZezavOrEzavoviPet, BuffID::ZezavOrEzavoviPet},
    {ItemID::SkeletronPetItem, ProjectileID::SkeletronPet, BuffID::SkeletronPet},
    {ItemID::QueenBeePetItem, ProjectileID::QueenBeePet, BuffID::QueenBeePet},
    {ItemID::DestroyerPetItem, ProjectileID::DestroyerPet, BuffID::DestroyerPet},
    {ItemID::TwinsPetItem, ProjectileID::TwinsPet, BuffID::TwinsPet},
    {ItemID::ZirarozodUdorePetItem, ProjectileID::ZirarozodUdorePet, BuffID::ZirarozodUdorePet},
    {ItemID::DezazudiPetItem, ProjectileID::DezazudiPet, BuffID::DezazudiPet},
    {ItemID::GolemPetItem, ProjectileID::GolemPet, BuffID::GolemPet},
    {ItemID::DukeFishronPetItem, ProjectileID::DukeFishronPet, BuffID::DukeFishronPet},
    {ItemID::LunaticCultistPetItem, ProjectileID::LunaticCultistPet, BuffID::LunaticCultistPet},
    {ItemID::MoonLordPetItem, ProjectileID::MoonLordPet, BuffID::MoonLordPet},
    {ItemID::FairyQueenPetItem, ProjectileID::FairyQueenPet, BuffID::FairyQueenPet},
    {ItemID::DurezozuPetItem, ProjectileID::DurezozuPet, BuffID::DurezozuPet},
    {ItemID::EverscreamPetItem, ProjectileID::EverscreamPet, BuffID::EverscreamPet},
    {ItemID::IceQueenPetItem, ProjectileID::IceQueenPet, BuffID::IceQueenPet},
    {ItemID::MartianPetItem, ProjectileID::MartianPet, BuffID::MartianPet},
    {ItemID::SiegeOgrePetItem, ProjectileID::SiegeOgrePet, BuffID::SiegeOgrePet},
    {ItemID::SiegeZedidPetItem, ProjectileID::SiegeZedidPet, BuffID::SiegeZedidPet},
    {ItemID::QueenSlimePetItem, ProjectileID::QueenSlimePet, BuffID::QueenSlimePet},
    {ItemID::RuruzedivPetItem, ProjectileID::RuruzedivPet, BuffID::RuruzedivPet},
    {ItemID::ResplendentDessert, ProjectileID::KingSlimePet, BuffID::DualSlimePet},
};

void DefineBossPet(Item& item, const BossPet& row) {
    DefaultToVanitypet(item, row.shoot, row.buffType);
    // Every boss pet gets the same rarity of -13, the number the last five mount rows also use,
    // and the same value. Damage and use sound are not touched after the preset, unlike in
    // DefinePet.
    item.SetShopValues(-13, Gold(25));
}

/// Lights and companions that are called by holding the item up.
struct HeldUpPet {
    int type;
    // FairyBell relies on this default: it names a buff but no projectile, so None is what goes to
    // the preset. The other rows name both.
    int shoot = ProjectileID::None;
    int buffType;
    int rare = 1;
    // Taken from a constant on Item, so ShadowOrb and CrimsonHeart, which name no value, follow
    // any change made to it there.
    int value = Item::shadowOrbPrice;
    // FairyBell replaces this with Item25; the other held-up rows keep Item8.
    const LegacySoundStyle* UseSound = &SoundID::Item8;
};

// clang-format off
constexpr HeldUpPet kHeldUpPets[] = {
    {.type = ItemID::ShadowOrb, .shoot = ProjectileID::ShadowOrb, .buffType = BuffID::ShadowOrb},
    {.type = ItemID::CrimsonHeart, .shoot = ProjectileID::CrimsonHeart, .buffType = BuffID::CrimsonHeart},
    {.type = ItemID::FairyBell, .buffType = BuffID::FairyBlue, .rare = 5, .value = Gold(25),
     .UseSound = &SoundID::Item25},
    {.type = ItemID::SuspiciousLookingTentacle, .shoot = ProjectileID::SuspiciousTentacle,
     .buffType = BuffID::SuspiciousTentacle, .rare = 10, .value = Gold(50)},
    {.type = ItemID::CompanionCube, .shoot = ProjectileID::CompanionCube, .buffType = BuffID::CompanionCube,
     .value = Gold(200)},
};
// clang-format on

void DefineHeldUpPet(Item& item, const HeldUpPet& row) {
    // The same preset as for ordinary pets comes first, and the lines below then replace its size
    // and use style to make this group different. Called last, it could put its own settings back.
    DefaultToVanitypet(item, row.shoot, row.buffType);
    SetSize(item, {24, 24});
    // Fixed for the whole group and not stored in the row, as are the 24 by 24 size and the
    // channel flag.
    item.useStyle = ItemUseStyleID::HoldUp;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = row.UseSound;
    item.channel = true;
}

// The defaults describe a mount that is held up, such as BlessedApple, whose row adds nothing but
// its mount. The nine swung items at the top of the table each override size, use style and
// channel together, so a new swung mount should name all three. The last five rows form a third
// group, with a size of 10 by 32, rarity -13 and a hidden use graphic.
struct MountItem {
    int type;
    Size size = {34, 34};
    int useStyle = ItemUseStyleID::HoldUp;
    // Without a default, an omitted mount becomes 0 and the row can still compile, so it must be
    // named each time.
    int mountType;
    int rare = 8;
    // GolfCart is the one row with a different value, Gold(50). Raising this default raises all
    // the other mount items.
    int value = Gold(25);
    const LegacySoundStyle* UseSound = &SoundID::Item25;
    // On unless a row turns it off, so a swung item that forgets to set it would be given the
    // held-up behaviour flag along with its Swing style.
    bool channel = true;
    bool noUseGraphic = false;
    // Set by ShrimpyTruffle and WitchBroom. It is separate from rarity: both of them keep the
    // default rarity of 8.
    bool expert = false;
};

// clang-format off
constexpr MountItem kMountItems[] = {
    {.type = ItemID::ReindeerBells, .size = {16, 30}, .useStyle = ItemUseStyleID::Swing, .mountType = MountID::Rudolph,
     .channel = false},
    {.type = ItemID::FuzzyCarrot, .size = {16, 30}, .useStyle = ItemUseStyleID::Swing, .mountType = MountID::Bunny,
     .UseSound = &SoundID::Item79, .channel = false},
    {.type = ItemID::ScalyTruffle, .size = {16, 30}, .useStyle = ItemUseStyleID::Swing, .mountType = MountID::Pigron,
     .UseSound = &SoundID::Item80, .channel = false},
    {.type = ItemID::SlimySaddle, .size = {16, 30}, .useStyle = ItemUseStyleID::Swing, .mountType = MountID::Slime,
     .UseSound = &SoundID::Item81, .channel = false},
    {.type = ItemID::HardySaddle, .size = {16, 30}, .useStyle = ItemUseStyleID::Swing, .mountType = MountID::Turtle,
     .UseSound = &SoundID::Item80, .channel = false},
    {.type = ItemID::HoneyedGoggles, .size = {16, 30}, .useStyle = ItemUseStyleID::Swing, .mountType = MountID::Bee,
     .channel = false},
    {.type = ItemID::CosmicCarKey, .size = {16, 30}, .useStyle = ItemUseStyleID::Swing, .mountType = MountID::UFO,
     .UseSound = &SoundID::Item90, .channel = false},
    {.type = ItemID::DrillContainmentUnit, .size = {16, 30}, .useStyle = ItemUseStyleID::Swing,
     .mountType = MountID::Drill, .channel = false},
    {.type = ItemID::BrainScrambler, .size = {16, 30}, .useStyle = ItemUseStyleID::Swing, .mountType = MountID::Zorirar,
     .channel = false},
    {.type = ItemID::BlessedApple, .mountType = MountID::Unicorn},
    {.type = ItemID::ShrimpyTruffle, .mountType = MountID::CuteFishron, .expert = true},
    {.type = ItemID::AncientHorn, .mountType = MountID::Basilisk},
    {.type = ItemID::GolfCart, .mountType = MountID::GolfCartSomebodySaveMe, .value = Gold(50)},
    {.type = ItemID::WitchBroom, .mountType = MountID::WitchBroom, .expert = true},
    {.type = ItemID::MolluskWhistle, .mountType = MountID::Flamingo},
    {.type = ItemID::PaintedHorseSaddle, .mountType = MountID::PaintedHorse, .UseSound = &SoundID::Item76},
    {.type = ItemID::MajesticHorseSaddle, .mountType = MountID::MajesticHorse, .UseSound = &SoundID::Item76},
    {.type = ItemID::DarkHorseSaddle, .mountType = MountID::DarkHorse, .UseSound = &SoundID::Item76},
    {.type = ItemID::PogoStick, .mountType = MountID::PogoStick},
    {.type = ItemID::SuperheatedBlood, .mountType = MountID::LavaShark},
    {.type = ItemID::QueenSlimeMountSaddle, .mountType = MountID::QueenSlime},
    {.type = ItemID::WolfMountItem, .mountType = MountID::Wolf},
    {.type = ItemID::PirateShipMountItem, .size = {10, 32}, .mountType = MountID::PirateShip, .rare = -13,
     .noUseGraphic = true},
    {.type = ItemID::SpookyWoodMountItem, .size = {10, 32}, .mountType = MountID::SpookyWood, .rare = -13,
     .noUseGraphic = true},
    {.type = ItemID::SantankMountItem, .size = {10, 32}, .mountType = MountID::Santank, .rare = -13,
     .noUseGraphic = true},
    {.type = ItemID::WallOfFleshGoatMountItem, .size = {10, 32}, .mountType = MountID::WallOfFleshGoat, .rare = -13,
     .noUseGraphic = true},
    {.type = ItemID::DarkMageBookMountItem, .size = {10, 32}, .mountType = MountID::DarkMageBook, .rare = -13,
     .noUseGraphic = true},
};
// clang-format on

void DefineMountItem(Item& item, const MountItem& row) {
    // No preset runs for mount items, unlike minecarts, which go through DefaultToMount. A field
    // not written in this function keeps what the item held before, so a new requirement for
    // mounts has to be added here.
    SetSize(item, row.size);
    item.useStyle = row.useStyle;
    // The use time is the same for all mount items. The row has no member for it, so a slower or
    // faster one would need the row type extended.
    SetUse(item, 20);
    item.mountType = row.mountType;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = row.UseSound;
    item.channel = row.channel;
    // Not read from the row: this holds for swung items such as SlimySaddle as well as for held-up
    // ones.
    item.noMelee = true;
    item.noUseGraphic = row.noUseGraphic;
    item.expert = row.expert;
}

// The defaults cover the bulk of the table, where a row names just its item and mount. The plain
// Minecart differs in size and value, MinecartMech in rarity and the expert flag, and
// DesertMinecart in value.
struct Minecart {
    int type;
    // Replaced by the plain Minecart alone, which is 48 by 28.
    Size size = {36, 26};
    int mountType;
    int rare = 1;
    int value = Gold(5);
    bool expert = false;
};

// The item ids and mount ids share names here but come from separate lists, and nothing checks
// that a row's two ids belong together. Copying a row and changing just one of them compiles and
// gives the item another cart's mount.
constexpr Minecart kMinecarts[] = {
    {.type = ItemID::Minecart, .size = {48, 28}, .mountType = MountID::Minecart, .value = Silver(10)},
    {.type = ItemID::MinecartMech, .mountType = MountID::MinecartMech, .rare = 6, .expert = true},
    {.type = ItemID::DesertMinecart, .mountType = MountID::DesertMinecart, .value = Silver(250)},
    {.type = ItemID::FishMinecart, .mountType = MountID::FishMinecart},
    {.type = ItemID::BeeMinecart, .mountType = MountID::BeeMinecart},
    {.type = ItemID::LadybugMinecart, .mountType = MountID::LadybugMinecart},
    {.type = ItemID::PigronMinecart, .mountType = MountID::PigronMinecart},
    {.type = ItemID::SunflowerMinecart, .mountType = MountID::SunflowerMinecart},
    {.type = ItemID::HellMinecart, .mountType = MountID::HellMinecart},
    {.type = ItemID::ShroomMinecart, .mountType = MountID::ShroomMinecart},
    {.type = ItemID::AmethystMinecart, .mountType = MountID::AmethystMinecart},
    {.type = ItemID::TopazMinecart, .mountType = MountID::TopazMinecart},
    {.type = ItemID::SapphireMinecart, .mountType = MountID::SapphireMinecart},
    {.type = ItemID::EmeraldMinecart, .mountType = MountID::EmeraldMinecart},
    {.type = ItemID::RubyMinecart, .mountType = MountID::RubyMinecart},
    {.type = ItemID::DiamondMinecart, .mountType = MountID::DiamondMinecart},
    {.type = ItemID::AmberMinecart, .mountType = MountID::AmberMinecart},
    {.type = ItemID::BeetleMinecart, .mountType = MountID::BeetleMinecart},
    {.type = ItemID::MeowmereMinecart, .mountType = MountID::MeowmereMinecart},
    {.type = ItemID::PartyMinecart, .mountType = MountID::PartyMinecart},
    {.type = ItemID::PirateMinecart, .mountType = MountID::PirateMinecart},
    {.type = ItemID::SteampunkMinecart, .mountType = MountID::SteampunkMinecart},
    {.type = ItemID::CoffinMinecart, .mountType = MountID::CoffinMinecart},
    {.type = ItemID::DiggingMoleMinecart, .mountType = MountID::DiggingMoleMinecart},
    {.type = ItemID::FartMinecart, .mountType = MountID::FartMinecart},
    {.type = ItemID::HavenFartMinecart, .mountType = MountID::HavenFartMinecart},
};

void DefineMinecart(Item& item, const Minecart& row) {
    // Minecarts take their common mount settings from this preset, then get their own size, shop
    // values and expert flag. The size must come after it: PartyMinecart should end at 36 by 26
    // even if the preset sets another size.
    DefaultToMount(item, row.mountType);
    SetSize(item, row.size);
    item.SetShopValues(row.rare, row.value);
    // Written for every minecart, so the flag is cleared as well as set. Of these rows
    // MinecartMech alone ends with true.
    item.expert = row.expert;
}

// An item and the projectile it launches are all that sets one kite apart from another. Both are
// int and filled by position, so the item id must come first.
struct Kite {
    int type;
    int shoot;
};

// Adding a kite takes one row with its two ids; everything else about it comes from the preset in
// DefineKite.
constexpr Kite kKites[] = {
    {ItemID::KiteBlue, ProjectileID::KiteBlue},
    {ItemID::KiteBlueAndYellow, ProjectileID::KiteBlueAndYellow},
    {ItemID::KiteRed, ProjectileID::KiteRed},
    {ItemID::KiteRedAndYellow, ProjectileID::KiteRedAndYellow},
    {ItemID::KiteYellow, ProjectileID::KiteYellow},
    {ItemID::KiteWyvern, ProjectileID::KiteWyvern},
    {ItemID::KiteBoneSerpent, ProjectileID::KiteBoneSerpent},
    {ItemID::KiteWorldFeeder, ProjectileID::KiteWorldFeeder},
    {ItemID::KiteBunny, ProjectileID::KiteBunny},
    {ItemID::KitePigron, ProjectileID::KitePigron},
    {ItemID::KiteManEater, ProjectileID::KiteManEater},
    {ItemID::KiteJellyfishBlue, ProjectileID::KiteJellyfishBlue},
    {ItemID::KiteJellyfishPink, ProjectileID::KiteJellyfishPink},
    {ItemID::KiteShark, ProjectileID::KiteShark},
    {ItemID::KiteSandShark, ProjectileID::KiteSandShark},
    {ItemID::KiteBunnyCorrupt, ProjectileID::KiteBunnyCorrupt},
    {ItemID::KiteBunnyCrimson, ProjectileID::KiteBunnyCrimson},
    {ItemID::KiteGoldfish, ProjectileID::KiteGoldfish},
    {ItemID::KiteAngryTrapper, ProjectileID::KiteAngryTrapper},
    {ItemID::KiteKoi, ProjectileID::KiteKoi},
    {ItemID::KiteCrawltipede, ProjectileID::KiteCrawltipede},
    {ItemID::KiteSpectrum, ProjectileID::KiteSpectrum},
    {ItemID::KiteWanderingEye, ProjectileID::KiteWanderingEye},
    {ItemID::KiteUnicorn, ProjectileID::KiteUnicorn},
};

void DefineKite(Item& item, const Kite& row) {
    // Nothing is overwritten after the preset, so size, rarity and value are whatever it leaves. A
    // kite with its own price would need a new member in the row and a line after this call.
    DefaultTokite(item, row.shoot);
}

} // namespace

// Registers the six groups, each with the function that takes its row type. A row added to an
// existing table is picked up without any change here, but a new table has no effect until it gets
// its own line. An item id should appear in one table alone, since these calls are separate and
// nothing in this file compares the tables with each other.
void AddCompanions(Catalogue& catalogue) {
    catalogue.Add(kPets, DefinePet);
    catalogue.Add(kBossPets, DefineBossPet);
    catalogue.Add(kHeldUpPets, DefineHeldUpPet);
    catalogue.Add(kMountItems, DefineMountItem);
    catalogue.Add(kMinecarts, DefineMinecart);
    catalogue.Add(kKites, DefineKite);
}

} // namespace sod::ItemDefaults
