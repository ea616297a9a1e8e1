// Pets, minions and mounts, each of which lives as long as its buff.

#include "game/player/buffs/CompanionBuffs.h"
#include "content/ids/AllProjectiles.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/ItemID.h"
#include "framework/platform/users/LocalUser.h"
#include "game/entities/Item.h"
#include "game/entities/views/Companions.h"

#include "base/collections/IntHashSet.h"
#include "base/utils/AnyOf.h"
#include "content/ids/BuffSets.h"
#include "content/ids/ProjectileSets.h"
#include "framework/platform/users/PersistentUserData.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/LocalOwner.h"
#include "game/player/OwnedProjectiles.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MountData.h"
#include "game/state/TypeProperties.h"
#include "game/state/tables/Fill.h"

namespace sod {
namespace {

using P = Player;

// Keeps pets, minions, mounts and a few special companions in step with their buffs. KeepCompanion
// is called for a slot in the row, finds the buff in the tables, rewrites its time, raises the
// flag that the projectile looks at and, on the owner's machine, spawns what is absent; false
// tells the caller to delete the buff. The same tables feed kFlags and the type properties set by
// FillCompanions, so a new row reaches them all. UpdatePet and UpdatePetLight start the cycle from
// the equipment slots, and the toggles stop it.
constexpr int kCompanionTime = 18000;
// Written again on each pass like the companion time, but short, so the buff lapses within a few
// ticks once that stops.
constexpr int kMountTime = 10;

// Ties a buff to the one projectile it keeps. KeepPet spawns that projectile again whenever the
// owner has none, so a pet that is lost comes back by itself.
struct Pet {
    int buff;
    /// Tells the projectile that its buff is still there. Without one, the projectile looks for the buff itself.
    bool P::* flag;
    int projectile;
    /// It is called into the slot for lights.
    bool isLight = false;
};

// Ties a buff to the projectiles that can stand for it. Unlike a pet, a minion is not spawned from
// its row: when none of the listed projectiles is left, KeepMinion lets the buff go.
struct Minion {
    int buff;
    bool P::* flag;
    // Up to four kinds; unused places are 0, and code that walks the list has to allow for that.
    std::array<int, 4> projectiles;
};

// A buff must appear only once, since FindRow stops at the first match. DualSlimePet has no row
// because it keeps two projectiles, and KeepCompanion handles it apart.
constexpr Pet kPets[] = {
    {BuffID::ShadowOrb, &P::lightOrb, ProjectileID::ShadowOrb, true},
    {BuffID::PetBunny, &P::bunny, ProjectileID::Bunny},
    {BuffID::BabyPenguin, &P::penguin, ProjectileID::Penguin},
    {BuffID::PetTurtle, &P::turtle, ProjectileID::Turtle},
    {BuffID::BabyEater, &P::eater, ProjectileID::BabyEater},
    {BuffID::BabySkeletronHead, &P::skeletron, ProjectileID::BabySkeletronHead},
    {BuffID::BabyHornet, &P::hornet, ProjectileID::BabyHornet},
    {BuffID::TikiSpirit, &P::tiki, ProjectileID::TikiSpirit},
    {BuffID::PetLizard, &P::lizard, ProjectileID::PetLizard},
    {BuffID::PetParrot, &P::parrot, ProjectileID::Parrot},
    {BuffID::BabyTruffle, &P::truffle, ProjectileID::Truffle},
    {BuffID::PetSapling, &P::sapling, ProjectileID::Sapling},
    {BuffID::Wisp, &P::wisp, ProjectileID::Wisp, true},
    {BuffID::BabyDinosaur, &P::dino, ProjectileID::BabyDino},
    {BuffID::EyeballSpring, &P::eyeSpring, ProjectileID::EyeSpring},
    {BuffID::BabySnowman, &P::snowman, ProjectileID::BabySnowman},
    {BuffID::PetSpider, &P::spider, ProjectileID::Spider},
    {BuffID::Squashling, &P::squashling, ProjectileID::Squashling},
    {BuffID::BlackCat, &P::blackCat, ProjectileID::BlackCat},
    {BuffID::CursedSapling, &P::cSapling, ProjectileID::CursedSapling},
    {BuffID::Puppy, &P::puppy, ProjectileID::Puppy},
    {BuffID::BabyGrinch, &P::grinch, ProjectileID::BabyGrinch},
    {BuffID::ZephyrFish, &P::zephyrfish, ProjectileID::ZephyrFish},
    {BuffID::MiniMinotaur, &P::miniMinotaur, ProjectileID::MiniMinotaur},
    {BuffID::MagicLantern, &P::magicLantern, ProjectileID::MagicLantern, true},
    {BuffID::BabyFaceMonster, &P::babyFaceMonster, ProjectileID::BabyFaceMonster},
    {BuffID::CrimsonHeart, &P::crimsonHeart, ProjectileID::CrimsonHeart, true},
    {BuffID::SuspiciousTentacle, &P::suspiciouslookingTentacle, ProjectileID::SuspiciousTentacle, true},
    {BuffID::FairyBlue, &P::blueFairy, ProjectileID::BlueFairy, true},
    {BuffID::FairyRed, &P::redFairy, ProjectileID::PinkFairy, true},
    {BuffID::FairyGreen, &P::greenFairy, ProjectileID::GreenFairy, true},
    {BuffID::UpbeatStar, &P::petFlagUpbeatStar, ProjectileID::UpbeatStar},
    {BuffID::SugarGlider, &P::petFlagSugarGlider, ProjectileID::SugarGlider},
    {BuffID::LilHarpy, &P::petFlagLilHarpy, ProjectileID::LilHarpy},
    {BuffID::FennecFox, &P::petFlagFennecFox, ProjectileID::FennecFox},
    {BuffID::GlitteryButterfly, &P::petFlagGlitteryButterfly, ProjectileID::GlitteryButterfly},
    {BuffID::BabyImp, &P::petFlagBabyImp, ProjectileID::BabyImp},
    {BuffID::BabyRedPanda, &P::petFlagBabyRedPanda, ProjectileID::BabyRedPanda},
    {BuffID::Plantero, &P::petFlagPlantero, ProjectileID::Plantero},
    {BuffID::DynamiteKitten, &P::petFlagDynamiteKitten, ProjectileID::DynamiteKitten},
    {BuffID::BabyWerewolf, &P::petFlagBabyWerewolf, ProjectileID::BabyWerewolf},
    {BuffID::ShadowMimic, &P::petFlagShadowMimic, ProjectileID::ShadowMimic},
    {BuffID::VoltBunny, &P::petFlagVoltBunny, ProjectileID::VoltBunny},
    {BuffID::KingSlimePet, &P::petFlagKingSlimePet, ProjectileID::KingSlimePet},
    {BuffID::VazArUdivoraPet, &P::petFlagVazArUdivoraPet, ProjectileID::VazArUdivoraPet},
    {BuffID::EaterOfWorldsPet, &P::petFlagEaterOfWorldsPet, ProjectileID::EaterOfWorldsPet},
    {BuffID::ZezavOrEzavoviPet, &P::petFlagZezavOrEzavoviPet, ProjectileID::ZezavOrEzavoviPet},
    {BuffID::SkeletronPet, &P::petFlagSkeletronPet, ProjectileID::SkeletronPet},
    {BuffID::QueenBeePet, &P::petFlagQueenBeePet, ProjectileID::QueenBeePet},
    {BuffID::DestroyerPet, &P::petFlagDestroyerPet, ProjectileID::DestroyerPet},
    {BuffID::TwinsPet, &P::petFlagTwinsPet, ProjectileID::TwinsPet},
    {BuffID::ZirarozodUdorePet, &P::petFlagZirarozodUdorePet, ProjectileID::ZirarozodUdorePet},
    {BuffID::DezazudiPet, &P::petFlagDezazudiPet, ProjectileID::DezazudiPet},
    {BuffID::GolemPet, &P::petFlagGolemPet, ProjectileID::GolemPet, true},
    {BuffID::DukeFishronPet, &P::petFlagDukeFishronPet, ProjectileID::DukeFishronPet},
    {BuffID::LunaticCultistPet, &P::petFlagLunaticCultistPet, ProjectileID::LunaticCultistPet},
    {BuffID::MoonLordPet, &P::petFlagMoonLordPet, ProjectileID::MoonLordPet},
    {BuffID::FairyQueenPet, &P::petFlagFairyQueenPet, ProjectileID::FairyQueenPet, true},
    {BuffID::DurezozuPet, &P::petFlagDurezozuPet, ProjectileID::DurezozuPet, true},
    {BuffID::EverscreamPet, &P::petFlagEverscreamPet, ProjectileID::EverscreamPet},
    {BuffID::IceQueenPet, &P::petFlagIceQueenPet, ProjectileID::IceQueenPet},
    {BuffID::MartianPet, &P::petFlagMartianPet, ProjectileID::MartianPet},
    {BuffID::SiegeOgrePet, &P::petFlagSiegeOgrePet, ProjectileID::SiegeOgrePet},
    {BuffID::SiegeZedidPet, &P::petFlagSiegeZedidPet, ProjectileID::SiegeZedidPet},
    {BuffID::QueenSlimePet, &P::petFlagQueenSlimePet, ProjectileID::QueenSlimePet},
    {BuffID::VuzizoRir, &P::petFlagVuzizoRir, ProjectileID::VuzizoRir},
    {BuffID::DadazudIdu, &P::petFlagDadazudIdu, ProjectileID::DadazudIdu},
    {BuffID::RuruzedivPet, &P::petFlagRuruzedivPet, ProjectileID::RuruzedivPet},
    {BuffID::PigPet, &P::petFlagPigPet, ProjectileID::PigPet},
    {BuffID::LugboxPet, &P::petFlagLugboxPet, ProjectileID::LugboxPet},
    {BuffID::JunimoPet, &P::petFlagJunimoPet, ProjectileID::JunimoPet},
    {BuffID::BlueChickenPet, &P::petFlagBlueChickenPet, ProjectileID::BlueChickenPet},
    {BuffID::Bunbrel, &P::petFlagBunbrel, ProjectileID::Bunbrel},
    {BuffID::DirtiestBlock, &P::petFlagDirtiestBlock, ProjectileID::DirtiestBlock},
    {BuffID::CompanionCube, &P::companionCube, ProjectileID::CompanionCube},
    {BuffID::SharkPup, &P::petFlagBabyShark, ProjectileID::SharkPup},
    {BuffID::CavelingGardener, &P::petFlagCaveling, ProjectileID::CavelingGardener},
    {BuffID::PetSiegeGato, &P::petFlagSiegeGato, ProjectileID::SiegePetGato},
    {BuffID::PetSiegeGhost, &P::petFlagSiegeGhost, ProjectileID::SiegePetGhost, true},
    {BuffID::PetSiegeDragon, &P::petFlagSiegeDragon, ProjectileID::SiegePetDragon},
};

// StormTiger and ZavuzezMinion list the projectile that is counted, not the one that fights. The
// fighting one is spawned and removed by UpdateStormTigerStatus and UpdateZavuzezStatus.
constexpr Minion kMinions[] = {
    {BuffID::Pygmies,
     &P::pygmy,
     {ProjectileID::Pygmy, ProjectileID::Pygmy2, ProjectileID::Pygmy3, ProjectileID::Pygmy4}},
    {BuffID::BabySlime, &P::slime, {ProjectileID::BabySlime}},
    {BuffID::Ravens, &P::raven, {ProjectileID::Raven}},
    {BuffID::HornetMinion, &P::hornetMinion, {ProjectileID::Hornet}},
    {BuffID::ImpMinion, &P::impMinion, {ProjectileID::FlyingImp}},
    {BuffID::SpiderMinion,
     &P::spiderMinion,
     {ProjectileID::VenomSpider, ProjectileID::JumperSpider, ProjectileID::DangerousSpider}},
    {BuffID::TwinEyesMinion, &P::twinsMinion, {ProjectileID::Retanimini, ProjectileID::Spazmamini}},
    {BuffID::PirateMinion,
     &P::pirateMinion,
     {ProjectileID::OneEyedPirate, ProjectileID::SoulscourgePirate, ProjectileID::PirateCaptain}},
    {BuffID::SharknadoMinion, &P::sharknadoMinion, {ProjectileID::Tempest}},
    {BuffID::UFOMinion, &P::UFOMinion, {ProjectileID::UFOMinion}},
    {BuffID::DeadlySphere, &P::DeadlySphereMinion, {ProjectileID::DeadlySphere}},
    {BuffID::StardustMinion, &P::stardustMinion, {ProjectileID::StardustCellMinion}},
    {BuffID::StardustGuardianMinion, &P::stardustGuardian, {ProjectileID::StardustGuardian}},
    {BuffID::StardustDragonMinion, &P::stardustDragon, {ProjectileID::StardustDragon1}},
    {BuffID::BatOfLight, &P::batsOfLight, {ProjectileID::BatOfLight}},
    {BuffID::VampireFrog, &P::vampireFrog, {ProjectileID::VampireFrog}},
    {BuffID::Smolstar, &P::smolstar, {ProjectileID::Smolstar}},
    {BuffID::EmpressBlade, &P::empressBlade, {ProjectileID::EmpressBlade}},
    {BuffID::FlinxMinion, &P::flinxMinion, {ProjectileID::FlinxMinion}},
    {BuffID::StormTiger, &P::stormTiger, {ProjectileID::StormTigerGem}},
    {BuffID::ZavuzezMinion, &P::zavuzezMinion, {ProjectileID::ZavuzezCounter}},
};

/// By projectile, the flag that keeps it.
constexpr auto kFlags = [] {
    // Starts with null throughout, so a projectile that no table or line below names has no flag.
    Array<bool P::*, ProjectileID::Room> flags{};
    for (const Pet& pet : kPets) {
        flags[pet.projectile] = pet.flag;
    }
    for (const Minion& minion : kMinions) {
        for (const int type : minion.projectiles) {
            // Unused places in the list are 0, so this also writes to entry 0, which is cleared
            // again at the end.
            flags[type] = minion.flag;
        }
    }
    // Only the first dragon projectile is in the minion table, because it alone decides whether
    // the buff stays. The others need the same flag to live.
    for (const int segment :
         {ProjectileID::StardustDragon2, ProjectileID::StardustDragon3, ProjectileID::StardustDragon4}) {
        flags[segment] = &P::stardustDragon;
    }
    // The tiers are not in the table, which counts the gem, but they live by the same flag.
    for (const int tiger :
         {ProjectileID::StormTigerTier1, ProjectileID::StormTigerTier2, ProjectileID::StormTigerTier3}) {
        flags[tiger] = &P::stormTiger;
    }
    flags[ProjectileID::ZavuzezMinion] = &P::zavuzezMinion;
    flags[ProjectileID::BabyBird] = &P::babyBird;
    // This has to follow the minion loop, or the last minion's flag would stay on the empty
    // projectile.
    flags[ProjectileID::None] = nullptr;
    return flags;
}();

template <class Row, std::size_t N>
const Row* FindRow(const Row (&rows)[N], int buff) {
    // The search compares the buff member of each row. The result points into a table that lives
    // as long as the program, so callers may keep it.
    const Row* row = std::ranges::find(rows, buff, &Row::buff);
    return row == std::end(rows) ? nullptr : row;
}

// Puts a projectile without speed, damage or knockback at the player's centre, shifted by `ahead`
// pixels in the direction faced; a negative value puts it behind. The reference is to the pool's
// own entry, so callers can go on to set its fields.
Projectile& SpawnCompanion(const Player& player, const IEntitySource& source, int type, float ahead = 0,
                           float ai1 = 0) {
    const Vector2 position = player.Center() + Vector2(ahead * player.direction, 0.0f);
    return Main::projectile[Projectile::NewProjectile(source, position, Vector2::Zero, type, 0, 0, player.whoAmI, 0,
                                                      ai1)];
}

void KeepPet(Player& player, int slot, bool P::* flag, int projectile, float ahead = 0) {
    // Refilled on each pass, so the buff does not run out while it is in the row. It has to be
    // deleted to end.
    player.buffTime[slot] = kCompanionTime;
    if (flag != nullptr) {
        player.*flag = true;
    }
    // Only the owner's machine spawns, or several machines would each add a pet. The flag above is
    // raised on all of them.
    if (player.ownedProjectileCounts[projectile] == 0 && IsLocalPlayer(player)) {
        SpawnCompanion(player, player.GetProjectileSource_Buff(slot), projectile, ahead);
    }
}

/// One vanity set insists on the blue fairy.
int ProjectileOf(const Player& player, const Pet& pet) {
    const bool fairy = pet.buff == BuffID::FairyRed || pet.buff == BuffID::FairyGreen;
    const bool insists = player.head == ArmorIDs::Head::TolvanesHelmet &&
                         player.body == ArmorIDs::Body::TolvanesBreastplate &&
                         player.legs == ArmorIDs::Legs::TolvanesLeggings;
    // Only red and green are swapped; the blue fairy's own row already names the right projectile.
    return fairy && insists ? ProjectileID::BlueFairy : pet.projectile;
}

bool KeepMinion(Player& player, int slot, const Minion& minion) {
    player.buffTime[slot] = kCompanionTime;
    for (const int type : minion.projectiles) {
        // The flag is only ever raised here, so it must be false before the pass, or the buff
        // would outlive its last minion. The test for 0 skips the unused places of the list.
        player.*minion.flag |= type != 0 && player.ownedProjectileCounts[type] > 0;
    }
    // These two swap the fighting projectile to suit the number of counters. They spawn and kill,
    // so they run on the owner's machine only.
    if (IsLocalPlayer(player) && minion.buff == BuffID::StormTiger) {
        player.UpdateStormTigerStatus();
    } else if (IsLocalPlayer(player) && minion.buff == BuffID::ZavuzezMinion) {
        player.UpdateZavuzezStatus();
    }
    // With SpiderMinion, one JumperSpider is enough to keep the buff; with none of the three kinds
    // left the caller deletes it.
    return player.*minion.flag;
}

/// The bird comes back by itself while its staff is carried.
bool KeepBabyBird(Player& player, int slot) {
    player.buffTime[slot] = kCompanionTime;
    player.babyBird |= player.ownedProjectileCounts[ProjectileID::BabyBird] > 0;
    // Other machines keep the buff without a bird, because only the owner can tell whether one may
    // be spawned.
    if (player.babyBird || !IsLocalPlayer(player)) {
        return true;
    }
    const int staffSlot = player.FindItem(ItemID::BabyBirdStaff);
    // The bird takes a minion place like others, so with 1 of 1 in use the buff ends instead of
    // going over the limit.
    if (staffSlot == -1 || player.numMinions >= player.maxMinions) {
        return false;
    }
    const Item& staff = player.inventory[staffSlot];
    const int bird = Projectile::NewProjectile(player.GetProjectileSource_Item(staff), player.Top(), Vector2::Zero,
                                               staff.shoot, staff.damage, staff.knockBack, player.whoAmI);
    // The staff's damage is also stored as the base value, next to the damage given at the spawn.
    Main::projectile[bird].originalDamage = staff.damage;
    // The count was read before the spawn, so the flag is raised by hand for this pass.
    player.babyBird = true;
    return true;
}

void KeepLeafCrystal(Player& player, int slot) {
    player.buffTime[slot] = kCompanionTime;
    player.crystalLeaf = true;
    bool found = false;
    ForEachOwnedProjectile(player, [&](Projectile& leaf) {
        // The exchange gives the old value: false for the first crystal, which stays, and true for
        // later ones, which are killed.
        if (leaf.type == ProjectileID::CrystalLeaf && std::exchange(found, true)) {
            leaf.Kill();
        }
    });
    // The pool itself was just searched, so the owned count is not needed to know that there is
    // none.
    if (!found && IsLocalPlayer(player)) {
        SpawnCompanion(player, player.GetProjectileSource_Buff(slot), ProjectileID::CrystalLeaf);
    }
}

void KeepMount(Player& player, int slot, int mount, bool faceLeft) {
    player.buffTime[slot] = kMountTime;
    player.mount.SetMount(mount, player, faceLeft);
}

int GetDesiredStormTigerMinionRank(const Player& player) {
    // Rounds up to a rank for three gems: 1 to 3 give 1, 4 to 6 give 2, and 7 or more give 3. No
    // gems give (0 + 2) / 3 = 0, the rank without a tiger.
    return Min((player.ownedProjectileCounts[ProjectileID::StormTigerGem] + 2) / 3, 3);
}

/// The buff of the companion in an equipment slot; 0 when the slot summons none.
int CompanionBuffIn(const Player& player, int miscSlot) {
    const Item& item = player.miscEquips[miscSlot];
    const bool summons =
        item.buffType > 0 && item.stack > 0 && (Main::vanityPet[item.buffType] || Main::lightPet[item.buffType]);
    // A hidden slot counts as empty, which is how the toggles keep a pet from being summoned
    // again.
    return summons && !player.hideMisc[miscSlot] ? item.buffType : 0;
}

void Summon(Player& player, int miscSlot, int buff) {
    // This time is only a start. The next pass over the row finds the pet and raises it to
    // kCompanionTime.
    player.AddBuff(buff, 3600);
    SoundEngine::PlaySound(player.miscEquips[miscSlot].UseSound, player.position);
}

} // namespace

bool CallsCompanion(int buff) {
    // The two named buffs have no row in the tables. LeafCrystal has none either and is not named,
    // so it gives false although KeepCompanion handles it.
    return IsAnyOf(buff, {BuffID::BabyBird, BuffID::DualSlimePet}) || FindRow(kPets, buff) != nullptr ||
           FindRow(kMinions, buff) != nullptr;
}

bool Player::* CompanionFlagOf(int projectileType) {
    // Null when no flag keeps the projectile. The type is used as an index unchecked, so it must
    // lie within the table.
    return kFlags[projectileType];
}

// Searches pets only, so a minion's projectile gives 0. KingSlimePet gives its own buff even when
// DualSlimePet spawned it, since the projectile does not tell the two apart.
int BuffOfPet(int projectileType) {
    const Pet* pet = std::ranges::find(kPets, projectileType, &Pet::projectile);
    return pet == std::end(kPets) ? 0 : pet->buff;
}

void Main::FillCompanions() {
    for (int type = 0; type < ProjectileID::Count; type++) {
        // The flags cover minions too, and their extra tiers and segments, so those count as pets
        // at first as well.
        projPet[type] = kFlags[type] != nullptr;
    }
    for (const Pet& pet : kPets) {
        projPet[pet.projectile] = true;
    }
    // Nothing but lights.
    for (const int light : {ProjectileID::ShadowOrb, ProjectileID::BlueFairy, ProjectileID::PinkFairy,
                            ProjectileID::GreenFairy, ProjectileID::CrimsonHeart, ProjectileID::SuspiciousTentacle}) {
        // This must come after both fills. Not all light pets are listed: Wisp is one by its buff,
        // yet its projectile stays marked.
        projPet[light] = false;
    }

    for (const Pet& pet : kPets) {
        (pet.isLight ? lightPet : vanityPet)[pet.buff] = true;
    }
    // It has no row in kPets, so the loop above does not reach it.
    vanityPet[BuffID::DualSlimePet] = true;
    for (const Minion& minion : kMinions) {
        // The two oldest kinds are in the player file.
        buffNoSave[minion.buff] = minion.buff != BuffID::Pygmies && minion.buff != BuffID::Ravens;
        buffNoTimeDisplay[minion.buff] = true;
    }
    for (int buff = 0; buff < BuffID::Count; buff++) {
        // Runs last because it reads the pet marks set above. The marks are joined with `|=`, so
        // what the minion loop set is kept.
        const bool isRide = MountData::KeptBy(buff) != MountID::None;
        buffNoSave[buff] |= isRide;
        buffNoTimeDisplay[buff] |= isRide || vanityPet[buff] || lightPet[buff];
    }
}

// Finds the rule for the buff in this slot and applies it. Only the bird and the minions can
// answer false; pets, mounts, the crystal and buffs that are no companion at all answer true and
// stay.
bool KeepCompanion(Player& player, int slot) {
    const int buff = player.buffType[slot];
    if (buff == BuffID::BabyBird) {
        return KeepBabyBird(player, slot);
    }
    if (const Minion* minion = FindRow(kMinions, buff)) {
        return KeepMinion(player, slot, *minion);
    }

    if (buff == BuffID::LeafCrystal) {
        KeepLeafCrystal(player, slot);
    } else if (buff == BuffID::DualSlimePet) {
        // One buff keeps two pets, one 10 pixels behind and one 10 ahead, so that they do not
        // start on the same spot. Each is counted by itself, so losing one brings back just that
        // one.
        KeepPet(player, slot, &P::petFlagKingSlimePet, ProjectileID::KingSlimePet, -10);
        KeepPet(player, slot, &P::petFlagQueenSlimePet, ProjectileID::QueenSlimePet, 10);
    } else if (const int mount = MountData::KeptBy(buff); mount != MountID::None) {
        const auto& cart = BuffID::Sets::BasicMountData[buff];
        // The mount data may be null for a buff, and then the mount does not face left.
        KeepMount(player, slot, mount, cart && cart->faceLeft);
    } else if (const Pet* pet = FindRow(kPets, buff)) {
        KeepPet(player, slot, pet->flag, ProjectileOf(player, *pet));
    }
    return true;
}

void Player::UpdateZavuzezStatus() {
    // The counters decide whether the minion exists. Without any it is killed; with one or more a
    // single minion is spawned, however many counters there are.
    if (ownedProjectileCounts[ProjectileID::ZavuzezCounter] == 0) {
        ForEachOwnedProjectile(*this, [](Projectile& minion) {
            if (minion.type == ProjectileID::ZavuzezMinion) {
                minion.Kill();
            }
        });
    } else if (ownedProjectileCounts[ProjectileID::ZavuzezMinion] == 0) {
        SpawnCompanion(*this, GetProjectileSource_Misc(ProjectileSourceID::ZavuzezTierSwap),
                       ProjectileID::ZavuzezMinion);
    }
}

void Player::UpdateStormTigerStatus() {
    constexpr Array<int, 4> kByRank{ProjectileID::None, ProjectileID::StormTigerTier1, ProjectileID::StormTigerTier2,
                                    ProjectileID::StormTigerTier3};
    const int wanted = kByRank[GetDesiredStormTigerMinionRank(*this)];
    const auto isUnwanted = [&](int type) { return type != wanted && ownedProjectileCounts[type] > 0; };
    // Killing and spawning are separate branches. Going from 3 gems to 4 kills the first tier on
    // one call, and the second tier is spawned on a later one, once the counts no longer show the
    // old tiger.
    if (wanted == ProjectileID::None || std::ranges::any_of(ProjectileID::Sets::StormTigerIds, isUnwanted)) {
        ForEachOwnedProjectile(*this, [&](Projectile& tiger) {
            // The set limits this to tigers, so the owner's other projectiles are left alone.
            if (ProjectileID::Sets::StormTiger[tiger.type] && tiger.type != wanted) {
                tiger.Kill();
            }
        });
    } else if (ownedProjectileCounts[wanted] == 0) {
        Projectile& tiger =
            SpawnCompanion(*this, GetProjectileSource_Misc(ProjectileSourceID::StormTigerTierSwap), wanted, 0, 1);
        // The new tiger has to wait before its first leap.
        StormTigerView{tiger}.leapCooldown() = 60;
    }
}

void Player::UpdatePet(int i) {
    const int buff = CompanionBuffIn(*this, miscSlotPet);
    // The search for the buff keeps this from summoning again on each call while the pet is out.
    if (i == Main::myPlayer() && buff != 0 && FindBuffIndex(buff) == -1) {
        Summon(*this, miscSlotPet, buff);
        CheckForPetAchievement(buff);
    }
}

void Player::UpdatePetLight(int i) {
    const int buff = CompanionBuffIn(*this, miscSlotLight);
    if (i != Main::myPlayer() || buff == 0 || FindBuffIndex(buff) != -1) {
        return;
    }
    // The fairy's item names the blue one, but any of the three may answer it.
    if (buff != BuffID::FairyBlue) {
        Summon(*this, miscSlotLight, buff);
    } else if (FindBuffIndex(BuffID::FairyGreen) == -1 && FindBuffIndex(BuffID::FairyRed) == -1) {
        // All three colours are checked before this, or a red or green fairy would be replaced by
        // a new draw on each call.
        Summon(*this, miscSlotLight,
               Main::rand().NextFromList({BuffID::FairyBlue, BuffID::FairyGreen, BuffID::FairyRed}));
    }
}

void Player::TogglePet() {
    // Turning the slot off also clears the buff, since KeepPet would otherwise go on renewing it.
    // Turning it on needs nothing more: UpdatePet finds the buff absent and summons the pet.
    hideMisc[miscSlotPet] = !hideMisc[miscSlotPet];
    if (hideMisc[miscSlotPet]) {
        ClearBuff(miscEquips[miscSlotPet].buffType);
    }
}

void Player::ToggleLight() {
    hideMisc[miscSlotLight] = !hideMisc[miscSlotLight];
    if (!hideMisc[miscSlotLight]) {
        return;
    }
    ClearBuff(miscEquips[miscSlotLight].buffType);
    // The slot's item names the blue fairy, but the draw in UpdatePetLight may have given another
    // colour, so those are cleared too.
    if (miscEquips[miscSlotLight].buffType == BuffID::FairyBlue) {
        ClearBuff(BuffID::FairyGreen);
        ClearBuff(BuffID::FairyRed);
    }
}

void Player::CheckForPetAchievement(int buffId) {
    if (!IsLocalPlayer(*this) || LocalUser == nullptr) {
        return;
    }
    IntHashSet& summoned = Deref(LocalUser->PersistentUserData).PetBuffsSpawned;
    // Only buffs on the list are recorded, and a set holds a value once, so calling the same pet
    // again does not raise the count.
    if (std::ranges::count(PetBuffs, buffId) > 0) {
        summoned.Add(buffId);
    }
    if (summoned.Count() >= PetBuffs.Length() - 1) {
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(*this, eTrigger::SpawnedAllPets);
    }
}

} // namespace sod
