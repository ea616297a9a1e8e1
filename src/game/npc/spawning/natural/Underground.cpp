// The layers below the surface: the dirt, the caverns with their spider nests, and the underworld.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/WallID.h"
#include "game/entities/Item.h"
#include "game/npc/spawning/natural/SpawnChoice.h"

#include "content/ids/TileSets.h"
#include "game/npc/spawning/natural/Critters.h"
#include "game/npc/spawning/natural/Terrain.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::Spawning {
namespace {

// Each row gives one kind of skeleton in its ordinary, small and big forms. SpawnSkeleton draws a
// row first and leaves the size to SpawnAnySize.
constexpr SizedKind kSkeletons[] = {
    {NPCID::Skeleton, NPCID::SmallSkeleton, NPCID::BigSkeleton},
    {NPCID::HeadacheSkeleton, NPCID::SmallHeadacheSkeleton, NPCID::BigHeadacheSkeleton},
    {NPCID::MisassembledSkeleton, NPCID::SmallMisassembledSkeleton, NPCID::BigMisassembledSkeleton},
    {NPCID::PantlessSkeleton, NPCID::SmallPantlessSkeleton, NPCID::BigPantlessSkeleton},
};

bool IsOnIce(const SpawnAttempt& attempt) {
    return IsSnowOrPureIce(attempt.groundType) || attempt.groundType == TileID::BreakableIce;
}

bool IsAmongMushrooms(const SpawnAttempt& attempt) {
    return attempt.player.ZoneGlowshroom() &&
           IsAnyOf(attempt.groundType, {TileID::MushroomBlock, TileID::MushroomGrass});
}

// In the remix world every depth counts as deep, so TryWanderers and TryHardModeWarriors offer
// their deep spawns anywhere in its caverns.
bool IsInDeepCavern(const SpawnAttempt& attempt) {
    return attempt.spawnTileY > MiddleOfCaverns() || Main::remixWorld;
}

// The slime enters the world as a BlueSlime and is then turned into the variant, so Spawn has to
// run before Become. The caller gets the result of Become, not that of Spawn.
bool SpawnSlime(SpawnAttempt& attempt, int variant) {
    attempt.Spawn(NPCID::BlueSlime);
    return attempt.Become(variant);
}

// The remix world tests groundType with IsFrozen, while other worlds test spawnGroundType for snow
// or pure ice. Being in the snow zone is enough in both, whatever the ground.
bool SpawnDirtSlime(SpawnAttempt& attempt) {
    const bool frozen = Main::remixWorld ? IsFrozen(attempt.groundType) : IsSnowOrPureIce(attempt.spawnGroundType);
    if (frozen || attempt.player.ZoneSnow()) {
        return attempt.Spawn(NPCID::IceSlime);
    }
    if (Main::remixWorld) {
        return SpawnSlime(attempt, OneIn(3) ? NPCID::YellowSlime : NPCID::RedSlime);
    }
    return SpawnSlime(attempt, OneIn(5) ? NPCID::YellowSlime : PickFrom({NPCID::BlueSlime, NPCID::RedSlime}));
}

// Each roll is made only if the ones before it failed, so the real odds are smaller than the
// numbers suggest. A FireImp has 1/14, about 7%; the demon group has 13/14 * 1/7, about 13%, and a
// tenth of that is the VoodooDemon; the LavaSlime gets about 27% and the bats the remaining 53%.
// Reordering the tests shifts all of these.
int PickFiend() {
    const auto hardened = [] { return Main::hardMode && NPC::downedMechBossAny && !OneIn(5); };
    if (OneIn(14)) {
        return NPCID::FireImp;
    }
    if (OneIn(7)) {
        if (OneIn(10)) {
            return NPCID::VoodooDemon;
        }
        return hardened() ? NPCID::RedDevil : NPCID::Demon;
    }
    if (OneIn(3)) {
        return NPCID::LavaSlime;
    }
    return hardened() ? NPCID::Lavabat : NPCID::Hellbat;
}

// The ground must be stone or moss, and the row four tiles above the spawn tile must be free of
// solid tiles in three neighbouring columns. The 1 in 60 roll stands before the headroom tests, so
// those tiles are seldom read.
bool SpawnNPC_CheckToSpawnRockGolem(const SpawnAttempt& attempt) {
    const int ground = attempt.spawnGroundType;
    const bool rocky = ground == TileID::Stone || TileID::Sets::Conversion::Moss[ground];
    const auto headroom = [&](int side) {
        return !WorldGen::SolidTile(attempt.spawnTileX + side, attempt.spawnTileY - 4);
    };
    return Main::hardMode && rocky && !attempt.player.ZoneSnow() && OneIn(60) && headroom(-1) && headroom(0) &&
           headroom(1);
}

bool TryCavernRarities(SpawnAttempt& attempt) {
    if (SpawnNPC_CheckToSpawnRockGolem(attempt)) {
        return attempt.Spawn(NPCID::RockGolem);
    }
    const Player& player = attempt.player;
    const bool dangerous = Main::hardMode && !attempt.noDangerousSpawns;
    const bool pigrons = dangerous && (IsFrozen(attempt.groundType) || attempt.groundType == TileID::FleshIce);
    // The beetle row has no condition: the snow zone only decides which beetle it is. A pigron
    // needs hard mode, dangerous spawns, frozen or flesh ice ground and the zone that matches its
    // type.
    return TrySpawnWinner(attempt,
                          {{60, player.ZoneSnow() ? NPCID::CyanBeetle : NPCID::CochinealBeetle},
                           {If(dangerous && IsHallowedRock(attempt.spawnGroundType), 8), NPCID::ChaosElemental},
                           {If(pigrons && player.ZoneCorrupt(), 30), NPCID::PigronCorruption},
                           {If(pigrons && player.ZoneHallow(), 30), NPCID::PigronHallow},
                           {If(pigrons && player.ZoneCrimson(), 30), NPCID::PigronCrimson},
                           {If(Main::hardMode && player.ZoneSnow(), 10), NPCID::IceTortoise}});
}

// The snow flinx has two ways in. Before hard mode, in snow outside the hallow, it wins the 1 in
// 100 roll that otherwise brings a worm, and failing that a 1 in 20 roll, which makes about 6%
// together. The second roll also stands when dangerous spawns are off.
bool TryBurrowers(SpawnAttempt& attempt) {
    const bool snow = attempt.player.ZoneSnow();
    if (!attempt.noDangerousSpawns && OneIn(100) && !attempt.player.ZoneHallow()) {
        if (snow && !Main::hardMode) {
            return attempt.Spawn(NPCID::SnowFlinx);
        }
        return attempt.SpawnPastFirstSlot(Main::hardMode ? NPCID::DiggerHead : NPCID::GiantWormHead);
    }
    return snow && OneIn(20) && attempt.Spawn(NPCID::SnowFlinx);
}

// Before hard mode slimes get two chances, 1/10 and then 1/4 of the rest, or 32.5% in all. In hard
// mode only the first roll counts, at 1/20.
bool TryCavernSlimes(SpawnAttempt& attempt) {
    const bool snow = attempt.player.ZoneSnow();
    if (OneIn(Main::hardMode ? 20 : 10)) {
        if (snow) {
            return attempt.Spawn(NPCID::SpikedIceSlime);
        }
        return OneIn(3) ? SpawnSlime(attempt, NPCID::BlackSlime) : attempt.Spawn(NPCID::MotherSlime);
    }
    if (Main::hardMode || !OneIn(4)) {
        return false;
    }
    if (attempt.player.ZoneJungle()) {
        return SpawnSlime(attempt, NPCID::JungleSlime);
    }
    return SpawnSlime(attempt, snow ? NPCID::SpikedIceSlime : NPCID::BlackSlime);
}

// This always yields a type, and the order of the tests settles overlapping zones. In a hard mode
// jungle that is also hallowed, half the picks are IlluminantSlime and the other half JungleBat,
// so IlluminantBat never comes up there.
int PickBat(const SpawnAttempt& attempt) {
    const bool hallowed = Main::hardMode && attempt.player.ZoneHallow();
    if (hallowed && OneIn(2)) {
        return NPCID::IlluminantSlime;
    }
    if (attempt.player.ZoneJungle()) {
        return NPCID::JungleBat;
    }
    if (IsAmongMushrooms(attempt)) {
        return NPCID::SporeBat;
    }
    if (hallowed) {
        return NPCID::IlluminantBat;
    }
    if (Main::hardMode && !OneIn(6)) {
        return OneIn(3) && IsOnIce(attempt) ? NPCID::IceBat : NPCID::GiantBat;
    }
    if (!IsOnIce(attempt)) {
        return NPCID::CaveBat;
    }
    // On ice in hard mode this is reached only by the one pick in six that the test above lets
    // through, which makes the IceElemental the rare outcome.
    return Main::hardMode ? NPCID::IceElemental : NPCID::IceBat;
}

/// A robe without the hat to go with it draws the wizard who has one.
bool LacksOnlyTheHat(const Player& player) {
    const int body = player.armor[1].type;
    // The range test relies on the robe ids between amethyst and diamond being consecutive. The
    // amber robe is compared separately.
    const bool gemRobe = (body >= ItemID::AmethystRobe && body <= ItemID::DiamondRobe) || body == ItemID::AmberRobe;
    return gemRobe && player.armor[0].type != ItemID::WizardHat;
}

bool TryWanderers(SpawnAttempt& attempt) {
    const bool deep = IsInDeepCavern(attempt);
    // Tim has two rows: one open to anybody deep enough, and a likelier one for a player dressed
    // as LacksOnlyTheHat asks.
    return TrySpawnWinner(attempt, {{35, NPCID::SkeletonMerchant, 1},
                                    {80, NPCID::LostGirl},
                                    {If(Main::hardMode && deep, 200), NPCID::RuneWizard},
                                    {If(deep, 200), NPCID::Tim},
                                    {If(deep && LacksOnlyTheHat(attempt.player), 50), NPCID::Tim}});
}

// Marble that loses its 1 in 4 roll still falls through to the granite test. While a Medusa lives,
// marble yields only GreekSkeleton; while a GraniteFlyer lives, granite yields only GraniteGolem.
bool TryMarbleAndGranite(SpawnAttempt& attempt) {
    if (attempt.marble && !OneIn(4)) {
        const bool gorgon = !OneIn(6) && !NPC::AnyNPCs(NPCID::Medusa) && Main::hardMode;
        return attempt.Spawn(gorgon ? NPCID::Medusa : NPCID::GreekSkeleton);
    }
    return attempt.granite && !OneIn(5) &&
           attempt.Spawn(OneIn(6) || NPC::AnyNPCs(NPCID::GraniteFlyer) ? NPCID::GraniteGolem : NPCID::GraniteFlyer);
}

bool TryHardModeWarriors(SpawnAttempt& attempt) {
    if (!Main::hardMode || OneIn(10)) {
        return false;
    }
    if (attempt.player.ZoneSnow()) {
        return attempt.Spawn(PickFrom({NPCID::ArmoredViking, NPCID::IcyMerman}));
    }
    if (!OneIn(2)) {
        return attempt.Spawn(NPCID::SkeletonArcher);
    }
    attempt.Spawn(NPCID::ArmoredSkeleton);
    return attempt.Become(IsInDeepCavern(attempt) && OneIn(5) ? NPCID::HeavySkeleton : kNothing);
}

// On ice or in the snow zone this ends in a Spawn call, so TryNativeSpecies and SpawnSkeleton get
// their turn there only if that call returns false.
bool TryLocalDead(SpawnAttempt& attempt) {
    const bool haunted = !attempt.noDangerousSpawns && (Main::halloween || attempt.player.ZoneGraveyard());
    if (TrySpawnWinner(attempt, {{If(haunted, 30), NPCID::Ghost}, {20, NPCID::UndeadMiner}})) {
        return true;
    }
    if (IsOnIce(attempt)) {
        return attempt.Spawn(OneIn(15) ? NPCID::SnowFlinx : NPCID::UndeadViking);
    }
    return attempt.player.ZoneSnow() && attempt.Spawn(NPCID::SnowFlinx);
}

/// Each world has two families of its own in its caverns.
bool TryNativeSpecies(SpawnAttempt& attempt) {
    if (!OneIn(3)) {
        return false;
    }
    const int family = Main::rand().Next(2);
    // Both draws start at zero: the family is 0 or 1 and the member 0 to 2.
    return attempt.Spawn(NPC::cavernMonsterType(family, Main::rand().Next(3)));
}

bool SpawnSkeleton(SpawnAttempt& attempt) {
    if (IsAmongMushrooms(attempt)) {
        return attempt.Spawn(NPCID::SporeSkeleton);
    }
    if (Main::halloween && OneIn(2)) {
        return attempt.Spawn(AnyTypeFrom(NPCID::SkeletonTopHat, NPCID::SkeletonAlien));
    }
    if (Main::expertMode() && OneIn(3)) {
        return attempt.Spawn(OneIn(4) ? NPCID::BoneThrowingSkeleton : NPCID::BoneThrowingSkeleton4);
    }
    return SpawnAnySize(attempt, Main::rand().NextFromList(kSkeletons));
}

} // namespace

// Either the nest wall or the spiderCave flag claims the attempt, and from then on the result is
// that of Release. The stylist asks for more: the wall itself, no water, enough depth, and that
// she is neither saved nor already waiting somewhere.
bool TrySpiderCave(SpawnAttempt& attempt) {
    const bool inNest = attempt.Wall() == WallID::SpiderUnsafe;
    if (!inNest && !attempt.spiderCave) {
        return false;
    }
    const bool deepEnough = (attempt.belowRock || Main::hungerwildWorld) && attempt.spawnTileY < Main::maxTilesY - 210;
    if (inNest && OneIn(8) && !attempt.water && deepEnough && !NPC::savedStylist &&
        !NPC::AnyNPCs(NPCID::WebbedStylist)) {
        return attempt.Release(NPCID::WebbedStylist);
    }
    return attempt.Release(Main::hardMode && !OneIn(10) ? NPCID::BlackRecluse : NPCID::WallCreeper);
}

// Above the caverns the attempt ends here. Once the worm roll has failed, hard mode gives 1/3
// PossessedArmor, then 3/4 of the remaining 2/3, which is 1/2, ToxicSludge, and leaves 1/6 for the
// dirt slimes. Before hard mode everything but the worm is a slime.
bool TryDirtLayer(SpawnAttempt& attempt) {
    if (!attempt.aboveCaverns) {
        return false;
    }
    if (!attempt.noDangerousSpawns && OneIn(50) && !attempt.player.ZoneSnow()) {
        return attempt.SpawnPastFirstSlot(Main::hardMode && !OneIn(3) ? NPCID::DiggerHead : NPCID::GiantWormHead);
    }
    if (Main::hardMode && OneIn(3)) {
        return attempt.Spawn(NPCID::PossessedArmor);
    }
    return Main::hardMode && !OneIn(4) ? attempt.Spawn(NPCID::ToxicSludge) : SpawnDirtSlime(attempt);
}

bool TryUnderworld(SpawnAttempt& attempt) {
    // The comparison is strict: in a world 1200 tiles high the underworld begins at row 1011.
    if (attempt.spawnTileY <= Main::maxTilesY - 190) {
        return false;
    }
    if (IsUpsideDownHeartland(attempt.spawnTileX)) {
        return attempt.Spawn(NPCID::LavaSlime);
    }
    if (Main::hardMode && !NPC::savedTaxCollector && OneIn(20) && !NPC::AnyNPCs(NPCID::DemonTaxCollector)) {
        return attempt.Spawn(NPCID::DemonTaxCollector);
    }
    if (OneIn(8)) {
        return SpawnNPC_SpawnLavaBaitCritters(attempt);
    }
    if (OneIn(40) && !NPC::AnyNPCs(NPCID::BoneSerpentHead)) {
        return attempt.SpawnPastFirstSlot(NPCID::BoneSerpentHead);
    }
    return attempt.Spawn(PickFiend());
}

// The steps form a chain in which false means "try the next" and true ends the attempt, so moving
// a step changes the odds of all that follow. Half of what passes the first three goes to PickBat,
// and the other half walks through the rest. SpawnSkeleton makes no refusal roll of its own and
// therefore has to stay last.
bool TryCaverns(SpawnAttempt& attempt) {
    if (TryCavernRarities(attempt) || TryBurrowers(attempt) || TryCavernSlimes(attempt)) {
        return true;
    }
    if (!OneIn(2)) {
        return attempt.Spawn(PickBat(attempt));
    }
    return TryWanderers(attempt) || TryMarbleAndGranite(attempt) || TryHardModeWarriors(attempt) ||
           TryLocalDead(attempt) || TryNativeSpecies(attempt) || SpawnSkeleton(attempt);
}

} // namespace sod::Spawning
