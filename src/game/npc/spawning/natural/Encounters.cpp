// Meetings out of the ordinary: the sky's flyers, people to rescue, fairies, gnomes, mimics and night terrors.
#include "base/utils/AnyOf.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/WallID.h"
#include "game/entities/Item.h"
#include "game/npc/spawning/natural/SpawnChoice.h"

#include "game/entities/views/Wildlife.h"
#include "game/npc/spawning/natural/Terrain.h"
#include "game/state/TileProperties.h"

namespace sod::Spawning {
namespace {

/// In this state and the later ones a fairy means to lead a player to treasure.
constexpr float kFairySeeksPlayer = 2;

/// A water candle gives a second roll for the rarities of the sky.
template <class Roll>
bool RollInTheSky(const Player& player, Roll roll) {
    // The second half calls the roll before it looks for a candle, so a failed first roll draws
    // again even when no candle is near and the result is then thrown away. A one in ten chance
    // becomes 1 - 0.9 * 0.9 = 19% with a candle held or nearby.
    return roll() || (roll() && (player.HeldItem().type == ItemID::WaterCandle || player.ZoneWaterCandle()));
}

// The cheap conditions on place and danger come first, and the odds are rolled only once they all
// hold.
bool RollsForProbe(const SpawnAttempt& attempt) {
    // It is the wall behind the player that counts here, not the one at the spawn tile.
    const bool exposed = Main::wallLight[attempt.playerWall] || attempt.playerWall == WallID::Cloud;
    if (!IsFarFromTheMiddle(attempt.spawnTileX) || !exposed || NPC::AnyDanger()) {
        return false;
    }
    const bool candle = attempt.player.ZoneWaterCandle();
    // A nearby candle helps twice, by better odds and by the second roll, while a candle merely
    // held gives the second roll alone. Before the martians are beaten one roll wins with 1 - 7/8
    // * 29/30, about 15%. With a nearby candle it is 1 - 2/3 * 9/10 = 40%, and the two rolls
    // together reach 64%.
    return RollInTheSky(attempt.player, [candle] {
        return Main::hardMode && NPC::downedGolemBoss &&
               ((!NPC::downedMartians && OneIn(candle ? 3 : 8)) || OneIn(candle ? 10 : 30)) &&
               !NPC::AnyNPCs(NPCID::MartianProbe);
    });
}

// A captive must still be unrescued and have no copy of itself in the world, so the same one is
// not met twice at once. Release returns true even if no creature could be made, so a captive that
// passes the tests uses up the attempt.
bool TryCaptive(SpawnAttempt& attempt, bool unlocked, bool rescued, int type) {
    return unlocked && attempt.Lucky(20) && !attempt.water && attempt.belowRock &&
           attempt.spawnTileY < Main::maxTilesY - 210 && !rescued && !NPC::AnyNPCs(type) && attempt.Release(type);
}

// The type test treats the fairy ids from pink to blue as one unbroken range. It comes before the
// view, so the phase is read from fairies alone. A phase of 1 does not count, while 2 and above
// do.
bool AnyHelpfulFairies() {
    for (int index = 0; index < Main::maxNPCs; index++) {
        const NPC& npc = Main::npc[index];
        if (npc.active && npc.type >= NPCID::FairyCritterPink && npc.type <= NPCID::FairyCritterBlue &&
            FairyView{npc}.phase() > kFairySeeksPlayer - 1) {
            return true;
        }
    }
    return false;
}

bool IsFairyFestival() {
    return Main::tenthAnniversaryWorld && !Main::getGoodWorld;
}

// The rarity is 500, or 250 at the festival, and hard mode stretches these to about 830 and 415.
// The scan through all the creatures stands last, so it runs only after the roll and the depth
// test have passed.
bool SpawnNPC_CheckToSpawnUndergroundFairy(const SpawnAttempt& attempt) {
    const int rarity = ToInt((IsFairyFestival() ? 250.0f : 500.0f) * (Main::hardMode ? 1.66f : 1.0f));
    return NPC::fairyLog && attempt.Lucky(rarity) && attempt.spawnTileY >= MiddleOfDirtLayer() &&
           attempt.spawnTileY < Main::maxTilesY - 300 && !AnyHelpfulFairies();
}

/// The more gnomes there are the rarer another is, and there are never more than three.
bool RollsForAnotherGnome() {
    // The draw is 0, 1 or 2. With no gnome about it passes every time, with one it passes two
    // times in three, with two one time in three, and with three it cannot pass.
    return NPC::CountNPCS(NPCID::Gnome) <= Main::rand().Next(3);
}

bool IsGnomeDepth(int y) {
    if (Main::remixWorld) {
        return y > Main::rockLayer && y < Main::maxTilesY - 350;
    }
    // The factors are single-precision values widened to double, each a hair above its decimal,
    // which moves the edges. With a worldSurface of 400 the rows run from 321 to 440, not from 320
    // to 439.
    return y >= Main::worldSurface * ToDouble(0.8f) && y < Main::worldSurface * ToDouble(1.1f);
}

// The tree is known by the wall behind the player, while the shade by day is judged by the wall at
// the spawn tile.
bool RollsForTreeGnome(const SpawnAttempt& attempt) {
    const bool shaded = !Main::dayTime || attempt.Wall() != WallID::None;
    return !Main::remixWorld && shaded && attempt.playerWall == WallID::LivingWoodUnsafe && attempt.Lucky(30) &&
           RollsForAnotherGnome();
}

// Unlike the gnome of the trees, this one depends on the wall at the spawn tile and stays out of
// both evils.
bool RollsForCaveGnome(const SpawnAttempt& attempt) {
    const int gnomeRoll = Main::remixWorld ? 5 : 10;
    return !attempt.player.ZoneCorrupt() && !attempt.player.ZoneCrimson() && attempt.Lucky(gnomeRoll) &&
           IsGnomeDepth(attempt.spawnTileY) && RollsForAnotherGnome() &&
           IsAnyOf(attempt.Wall(), {WallID::GrassUnsafe, WallID::DirtUnsafe, WallID::DirtUnsafe1, WallID::DirtUnsafe2,
                                    WallID::DirtUnsafe3, WallID::DirtUnsafe4});
}

} // namespace

// Once the attempt is known to be in the sky, every path below returns true, so no later kind of
// spawn gets a turn. The order is therefore a ranking: invasion, probe, wyvern, stranded slime,
// and the harpy for whatever is left.
bool TrySky(SpawnAttempt& attempt) {
    if (!attempt.skySpawn) {
        return false;
    }
    if (attempt.invasionNearby && Main::invasionType == InvasionID::MartianMadness) {
        return attempt.Spawn(NPCID::MartianDrone);
    }
    if (RollsForProbe(attempt)) {
        return attempt.Release(NPCID::MartianProbe);
    }
    // One wyvern at a time, at 10%, or 19% with a candle. If it is refused the attempt still goes
    // on to a harpy.
    if (Main::hardMode && !NPC::AnyNPCs(NPCID::WyvernHead) && !attempt.noDangerousSpawns &&
        RollInTheSky(attempt.player, [] { return OneIn(10); })) {
        return attempt.Release(NPCID::WyvernHead, {}, 1);
    }
    const bool strandedSlime =
        !NPC::unlockedSlimePurpleSpawn && attempt.Lucky(25) && !NPC::AnyNPCs(NPCID::BoundTownSlimePurple);
    return attempt.Release(strandedSlime ? NPCID::BoundTownSlimePurple : NPCID::Harpy);
}

bool TryMeteor(SpawnAttempt& attempt) {
    return attempt.player.ZoneMeteor() && attempt.Spawn(NPCID::MeteorHead);
}

bool TryBartender(SpawnAttempt& attempt) {
    return !NPC::savedBartender && NPC::downedBoss2 && !NPC::AnyNPCs(NPCID::BartenderUnconscious) && OneIn(80) &&
           !attempt.water && attempt.Release(NPCID::BartenderUnconscious);
}

// There is no roll here: while the angler is neither saved nor lying somewhere already, the first
// attempt on dry beach sand brings him.
bool TryAnglerOnBeach(SpawnAttempt& attempt) {
    const bool onShore = !attempt.water && IsBeachColumn(attempt.spawnTileX) &&
                         Main::tileSand[attempt.spawnGroundType] &&
                         (attempt.spawnTileY < Main::worldSurface || Main::remixWorld);
    return onShore && !NPC::savedAngler && !NPC::AnyNPCs(NPCID::SleepingAngler) &&
           attempt.Release(NPCID::SleepingAngler);
}

// Each captive makes its own roll, and the next is tried only when the one before it was refused.
bool TryCavernCaptives(SpawnAttempt& attempt) {
    return TryCaptive(attempt, NPC::downedGoblins, NPC::savedGoblin, NPCID::BoundGoblin) ||
           TryCaptive(attempt, Main::hardMode, NPC::savedWizard, NPCID::BoundWizard) ||
           TryCaptive(attempt, NPC::downedBoss3, NPC::unlockedSlimeOldSpawn, NPCID::BoundTownSlimeOld);
}

bool TryFairy(SpawnAttempt& attempt) {
    if (!SpawnNPC_CheckToSpawnUndergroundFairy(attempt)) {
        return false;
    }
    // The colour is drawn before the festival is considered. At the festival pink is taken three
    // times in four, and the drawn colour, which may also be pink, the remaining time.
    const int color = AnyTypeFrom(NPCID::FairyCritterPink, NPCID::FairyCritterBlue);
    attempt.Spawn(IsFairyFestival() && !OneIn(4) ? NPCID::FairyCritterPink : color);

    // The creature is reached through the slot that Spawn has just recorded, so Release would not
    // do above.
    NPC& fairy = attempt.Spawned();
    // This phase is what AnyHelpfulFairies looks for, so while this fairy keeps it no second one
    // comes from here.
    FairyView{fairy}.phase() = kFairySeeksPlayer;
    fairy.TargetClosest();
    FairyView{fairy}.ticks() = 0;
    return true;
}

// The tree is tried first, and if it fails the cave makes a fresh roll of its own.
bool TryGnome(SpawnAttempt& attempt) {
    return !attempt.water && !Main::eclipse && !Main::bloodMoon &&
           (RollsForTreeGnome(attempt) || RollsForCaveGnome(attempt)) && attempt.Spawn(NPCID::Gnome);
}

bool TryMimics(SpawnAttempt& attempt) {
    const Player& player = attempt.player;
    const int plainMimic = player.ZoneSnow() ? NPCID::IceMimic : NPCID::Mimic;
    // Before hard mode mimics exist only in the remix world, and the biome mimics below are out of
    // reach.
    if (!Main::hardMode) {
        return Main::remixWorld && attempt.IsUnderground() && attempt.Lucky(100) && attempt.Spawn(plainMimic);
    }
    if (attempt.IsUnderground() && attempt.Lucky(Main::tenthAnniversaryWorld ? 25 : 75)) {
        // Each biome the player stands in gives its big mimic an even chance, one of each kind at
        // a time. Where corruption and hallow overlap that is 1/2 for the corrupt one, 1/4 for the
        // hallowed one and 1/4 for the plain one.
        return attempt.Spawn(
            FirstWinner({{If(player.ZoneCorrupt(), 2), NPCID::BigMimicCorruption, 1},
                         {If(player.ZoneCrimson(), 2), NPCID::BigMimicCrimson, 1},
                         {If(player.ZoneHallow(), 2), NPCID::BigMimicHallow, 1},
                         {If(Main::tenthAnniversaryWorld && player.ZoneJungle(), 2), NPCID::BigMimicJungle, 1}},
                        plainMimic));
    }
    // Attempts above ground and those that lost the roll underground both end here, and the wall
    // alone decides. This mimic is the ordinary one even in the snow.
    return attempt.Wall() == WallID::DirtUnsafe && OneIn(20) && attempt.Spawn(NPCID::Mimic);
}

bool TryNightTerrors(SpawnAttempt& attempt) {
    // The wraith is listed twice, so a new moon adds a second roll to the first: 1 - 19/20 * 4/5 =
    // 24% instead of 5%.
    return Main::hardMode && !attempt.IsUnderground() && !Main::dayTime &&
           TrySpawnWinner(attempt, {{20, NPCID::Wraith},
                                    {If(Main::moonPhase == kNewMoon, 5), NPCID::Wraith},
                                    {If(Main::halloween, 10), NPCID::HoppinJack}});
}

} // namespace sod::Spawning
