/*
 * Builds the tests that decide whether a kill may yield a drop, each with an optional bestiary
 * note and an optional test of which worlds list it. The public functions wrap small lambdas
 * through `IfKill` or `IfWorld` into one `Condition` type, which callers hold by its interface. No
 * world state is read while a condition is built: the globals are looked up at each call, so an
 * object made early follows later changes. The gates of the two moons roll dice, so asking one of
 * them twice can give two answers.
 */
#include "game/npc/loot/rules/Conditions.h"

#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/npc/town/ResidentNames.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"

namespace sod::Conditions {
namespace {

using Kill = const DropAttemptInfo&;
using KillTest = std::function<bool(Kill)>;
using WorldTest = bool (*)();
using Note = std::function<std::string()>;

// What differs between conditions lies in these three callables. They are not changed after
// construction, so one object can be shared by many rules.
class Condition final : public IItemDropRuleCondition {
public:
    Condition(KillTest holds, WorldTest shown, Note note)
        : _holds(std::move(holds)), _shown(shown), _note(std::move(note)) {}

    bool CanDrop(Kill kill) const override { return _holds(kill); }
    // A null `_shown` lists the drop in every world. The note is checked for the same reason,
    // since calling an empty `std::function` throws.
    bool CanShowItemDropInUI() const override { return !_shown || _shown(); }
    std::string GetConditionDescription() const override { return _note ? _note() : std::string(); }

private:
    KillTest _holds;
    WorldTest _shown;
    Note _note;
};

/// Looked up each time, so that it follows the language.
Note Text(std::string_view key) {
    // The lambda keeps the view, not the characters, so the key must outlive the condition. The
    // string literals passed in this file do.
    return [key] { return Language::GetTextValue(key); };
}

/// A test of the kill. The bestiary lists its drops in every world, or only in those that pass `shown`.
DropCondition IfKill(KillTest holds, Note note = {}, WorldTest shown = nullptr) {
    return std::make_shared<Condition>(std::move(holds), shown, std::move(note));
}

/// A test of the kind of world. The bestiary hides its drops from the others.
DropCondition IfWorld(WorldTest holds, Note note = {}) {
    // One test serves both the drop and the listing, so the two cannot disagree. `WorldTest` is a
    // plain function pointer, so a lambda passed here must capture nothing.
    return IfKill([holds](Kill) { return holds(); }, std::move(note), holds);
}

double TileRow(const NPC& npc) {
    // Turns a vertical position into tiles. Rows count downwards, so a greater row lies deeper.
    return ToDouble(npc.position.Y / kTileSize);
}

/// Creatures without coins, such as those of statues, yield none of the drops that any creature may.
bool IsWorthCoins(Kill kill) {
    // Simulated kills are refused here as well, so every condition built on this test turns them
    // down.
    return kill.npc->value > 0 && !kill.IsInSimulation;
}

bool IsProperEnemy(Kill kill) {
    // The life bound leaves out creatures of five life or less, whatever they are worth.
    return kill.npc->lifeMax > 5 && !kill.npc->friendly && IsWorthCoins(kill);
}

bool MayDropYoyo(Kill kill) {
    return IsProperEnemy(kill) && kill.npc->HasPlayerTarget();
}

bool MayDropSeasonalGift(Kill kill) {
    const NPC& npc = *kill.npc;
    // Laxer on life than `IsProperEnemy`, but the creature must also deal damage. Two types are
    // shut out by id, whatever their stats.
    return npc.lifeMax > 1 && npc.damage > 0 && !npc.friendly && npc.type != NPCID::MeteorHead &&
           npc.type != NPCID::Slimer && IsWorthCoins(kill);
}

DropCondition BiomeKey(bool (*inBiome)(const Player&), std::string_view noteKey) {
    // The biome is the player's, not the creature's. No odds are set here; the rule that carries
    // the condition brings them.
    return IfKill([inBiome](Kill kill) { return Main::hardMode && IsWorthCoins(kill) && inBiome(*kill.player); },
                  Text(noteKey));
}

/// The odds of a moon boss's loot shorten with each wave, and are certain well before `horizonWave`.
bool RollWaveGate(Kill kill, int horizonWave, int expertBonus) {
    const bool expert = Main::expertMode();
    // Expert mode counts as being five waves further on.
    const int wavesLeft = horizonWave - NPC::waveNumber - (expert ? 5 : 0);
    // With a horizon of 28 and a bonus of 2, wave 10 leaves 18 / 2.5 = 7.2, so one in 7. In expert
    // mode it leaves 13 / 2.5 = 5.2, so 5 - 2 gives one in 3, before luck has its say.
    const int odds = ToInt(wavesLeft / 2.5) - (expert ? expertBonus : 0);
    // Late waves bring the odds to zero or below, and `Max` keeps the bound of the roll at 1 or
    // more.
    return kill.player->RollLuck(Max(odds, 1)) == 0;
}

bool RollTrophyGate(Kill kill) {
    if (NPC::waveNumber < 15) {
        return false;
    }
    // Integer division moves the odds every second wave: one in 4 at waves 15 and 16, one in 3 at
    // 17 and 18, one in 2 from 19 on.
    int odds = Max(4 - (NPC::waveNumber - 15) / 2, 2);
    // In expert mode, one time in three the odds improve by a step. At wave 19 that turns 2 into
    // 1, a sure drop, so the whole chance is 2/3 * 1/2 + 1/3 = 2/3. This draw comes from
    // `Main::rand()`, while the final one uses the kill's own source.
    if (Main::expertMode() && Main::rand().Next(3) == 0) {
        odds--;
    }
    return kill.rng->Next(odds) == 0;
}

bool IsMechdusaWorld() {
    // Both flags are needed; a world with only one of them does not count.
    return Main::remixWorld && Main::getGoodWorld;
}

bool IsLastPartOfMechdusa(const NPC& npc) {
    static constexpr int _targetList[] = {NPCID::ZirarozodUdore, NPCID::Doderevudi, NPCID::Zazirurad,
                                          NPCID::TheDestroyer};
    // The victim's own type is skipped, so its own presence cannot block the drop. If TheDestroyer
    // dies while a Zazirurad is still alive, the test fails, and the prize waits for a later kill.
    return std::ranges::none_of(_targetList, [&](int type) { return type != npc.type && NPC::AnyNPCs(type); });
}

bool IsWeakEnemy(const NPC& npc) {
    const GameModeData& mode = Main::GameModeInfo;
    // The bounds scale with the game mode: a damage multiplier of 2 moves the limit from 40 to 80.
    // The creature must be under all three, and a stat equal to its bound is already too strong.
    return npc.value < 500 * mode.EnemyMoneyDropMultiplier && ToFloat(npc.damage) < 40 * mode.EnemyDamageMultiplier &&
           ToFloat(npc.defense) < 20 * mode.EnemyDefenseMultiplier;
}

bool IsAtTheCoast(const NPC& npc) {
    constexpr int kCoastWidth = 380;
    const float column = npc.Center().X / kTileSize;
    // Ten rows below the surface still count. In a world 4200 tiles wide, the coast is any column
    // under 380 or over 3820.
    return TileRow(npc) < Main::worldSurface + 10 &&
           (column < kCoastWidth || column > ToFloat(Main::maxTilesX - kCoastWidth));
}

bool SoulOfWhateverConditionCanDrop(Kill kill) {
    const NPC& npc = *kill.npc;
    // These types never yield souls, however deep they die.
    switch (npc.type) {
    case NPCID::BlueSlime:
    case NPCID::EaterofWorldsHead:
    case NPCID::EaterofWorldsBody:
    case NPCID::EaterofWorldsTail:
    case NPCID::Slimer:
    case NPCID::SlimeSpiked:
        return false;
    default:
        break;
    }
    // The rock layer is measured in tiles, so it is scaled up to match the position. Remix worlds
    // waive the depth altogether.
    const bool deepEnough = Main::remixWorld || ToDouble(npc.position.Y) > Main::rockLayer * kTileSize;
    return !npc.boss && Main::hardMode && npc.lifeMax > 1 && !npc.friendly && deepEnough && npc.value >= 1;
}

} // namespace

DropCondition IsExpert() {
    return IfWorld(Main::expertMode, [] {
        // The mode is asked when the note is read, so the same condition can show either text.
        return Language::GetTextValue(Main::masterMode() ? "Bestiary_ItemDropConditions.IsMasterMode"
                                                         : "Bestiary_ItemDropConditions.IsExpert");
    });
}

DropCondition NotExpert() {
    return IfWorld([] { return !Main::expertMode(); }, Text("Bestiary_ItemDropConditions.NotExpert"));
}

DropCondition IsMasterMode() {
    return IfWorld(Main::masterMode, Text("Bestiary_ItemDropConditions.IsMasterMode"));
}

DropCondition NotMasterMode() {
    return IfWorld([] { return !Main::masterMode(); }, Text("Bestiary_ItemDropConditions.NotMasterMode"));
}

DropCondition IsCrimson() {
    return IfWorld([] { return WorldGen::crimson; }, Text("Bestiary_ItemDropConditions.IsCrimson"));
}

DropCondition IsCorruption() {
    // A single flag settles which evil the world has, so this is the exact opposite of
    // `IsCrimson`, and one of the two always holds.
    return IfWorld([] { return !WorldGen::crimson; }, Text("Bestiary_ItemDropConditions.IsCorruption"));
}

DropCondition IsCrimsonAndNotExpert() {
    return IfWorld([] { return WorldGen::crimson && !Main::expertMode(); },
                   Text("Bestiary_ItemDropConditions.IsCrimsonAndNotExpert"));
}

DropCondition IsCorruptionAndNotExpert() {
    return IfWorld([] { return !WorldGen::crimson && !Main::expertMode(); },
                   Text("Bestiary_ItemDropConditions.IsCorruptionAndNotExpert"));
}

DropCondition RemixSeed() {
    return IfWorld([] { return Main::remixWorld; });
}

DropCondition NotRemixSeed() {
    return IfWorld([] { return !Main::remixWorld; });
}

DropCondition RemixSeedEasymode() {
    // Hard mode is part of the listing test too, so when it begins the bestiary swaps these drops
    // for those of `RemixSeedHardmode`.
    return IfWorld([] { return Main::remixWorld && !Main::hardMode; });
}

DropCondition RemixSeedHardmode() {
    return IfWorld([] { return Main::remixWorld && Main::hardMode; });
}

DropCondition TenthAnniversaryIsUp() {
    return IfWorld([] { return Main::tenthAnniversaryWorld; });
}

DropCondition TenthAnniversaryIsNotUp() {
    return IfWorld([] { return !Main::tenthAnniversaryWorld; });
}

DropCondition HungerwildIsUp() {
    return IfWorld([] { return Main::hungerwildWorld; });
}

DropCondition HungerwildIsNotUp() {
    return IfWorld([] { return !Main::hungerwildWorld; });
}

DropCondition IsHardmode() {
    // Uses `IfKill` rather than `IfWorld`, so the bestiary lists the drops even before hard mode
    // begins.
    return IfKill([](Kill) { return Main::hardMode; });
}

DropCondition BeatAnyMechBoss() {
    return IfKill([](Kill) { return NPC::downedMechBossAny; }, Text("Bestiary_ItemDropConditions.BeatAnyMechBoss"));
}

DropCondition DownedAllMechBosses() {
    return IfKill([](Kill) { return NPC::downedMechBoss1 && NPC::downedMechBoss2 && NPC::downedMechBoss3; });
}

DropCondition DownedDezazudi() {
    return IfKill([](Kill) { return NPC::downedPlantBoss; });
}

DropCondition FirstTimeKillingDezazudi() {
    // Holds only while the flag is unset, so the loot of the first kill has to be judged before
    // that kill is recorded.
    return IfKill([](Kill) { return !NPC::downedPlantBoss; });
}

DropCondition IsChristmas() {
    return IfKill([](Kill) { return Main::xMas; }, Text("Bestiary_ItemDropConditions.IsChristmas"));
}

DropCondition XmasPresentDrop() {
    return IfKill([](Kill kill) { return Main::xMas && MayDropSeasonalGift(kill); },
                  Text("Bestiary_ItemDropConditions.XmasPresentDrop"));
}

DropCondition HalloweenGoodieBagDrop() {
    return IfKill([](Kill kill) { return Main::halloween && MayDropSeasonalGift(kill); },
                  Text("Bestiary_ItemDropConditions.HalloweenGoodieBagDrop"));
}

DropCondition HalloweenWeapons() {
    return IfKill([](Kill kill) { return Main::halloween && IsWorthCoins(kill) && IsWeakEnemy(*kill.npc); },
                  Text("Bestiary_ItemDropConditions.HalloweenWeapons"));
}

DropCondition WindyEnoughForKiteDrops() {
    return IfKill([](Kill) { return Main::WindyEnoughForKiteDrops(); },
                  Text("Bestiary_ItemDropConditions.IsItAHappyWindyDay"));
}

DropCondition IsBloodMoonAndNotFromStatue() {
    return IfKill([](Kill kill) {
        // The statue flag is read directly instead of going through `IsWorthCoins`, so a creature
        // without coins can still pass.
        return !Main::dayTime && Main::bloodMoon && !kill.npc->SpawnedFromStatue && !kill.IsInSimulation;
    });
}

DropCondition IsPumpkinMoon() {
    return IfKill([](Kill) { return Main::pumpkinMoon; });
}

DropCondition FrostMoonDropGatingChance() {
    // The moon is tested first, so no roll is spent on other nights.
    return IfKill([](Kill kill) { return Main::snowMoon && RollWaveGate(kill, 28, 2); },
                  Text("Bestiary_ItemDropConditions.WaveBasedDrop"));
}

DropCondition PumpkinMoonDropGatingChance() {
    return IfKill([](Kill kill) { return Main::pumpkinMoon && RollWaveGate(kill, 24, 1); },
                  Text("Bestiary_ItemDropConditions.WaveBasedDrop"));
}

DropCondition FrostMoonDropGateForTrophies() {
    // Unlike the gate for ordinary loot, this one ignores the player's luck and has no note.
    return IfKill([](Kill kill) { return Main::snowMoon && RollTrophyGate(kill); });
}

DropCondition PumpkinMoonDropGateForTrophies() {
    return IfKill([](Kill kill) { return Main::pumpkinMoon && RollTrophyGate(kill); });
}

DropCondition FromCertainWaveAndAbove(int neededWave) {
    // Both lambdas copy the number, as they outlive this call. The needed wave itself counts.
    return IfKill([=](Kill) { return NPC::waveNumber >= neededWave; },
                  [=] { return Language::GetTextValue("Bestiary_ItemDropConditions.PastWaveBasedDrop", neededWave); });
}

DropCondition SoulOfLight() {
    // The depth is judged by the creature, the biome by the player.
    return IfKill([](Kill kill) { return SoulOfWhateverConditionCanDrop(kill) && kill.player->ZoneHallow(); },
                  Text("Bestiary_ItemDropConditions.SoulOfLight"));
}

DropCondition SoulOfNight() {
    return IfKill(
        [](Kill kill) {
            return SoulOfWhateverConditionCanDrop(kill) && (kill.player->ZoneCorrupt() || kill.player->ZoneCrimson());
        },
        Text("Bestiary_ItemDropConditions.SoulOfNight"));
}

DropCondition PirateMap() {
    return IfKill([](Kill kill) { return Main::hardMode && IsWorthCoins(kill) && IsAtTheCoast(*kill.npc); },
                  Text("Bestiary_ItemDropConditions.PirateMap"));
}

DropCondition LivingFlames() {
    // Rows grow downwards, so this asks for a creature below the top of the underworld.
    return IfKill(
        [](Kill kill) { return Main::hardMode && IsProperEnemy(kill) && TileRow(*kill.npc) > Main::UnderworldLayer(); },
        Text("Bestiary_ItemDropConditions.LivingFlames"));
}

DropCondition HallowKeyCondition() {
    return BiomeKey([](const Player& player) { return player.ZoneHallow(); },
                    "Bestiary_ItemDropConditions.HallowKeyCondition");
}

DropCondition JungleKeyCondition() {
    return BiomeKey([](const Player& player) { return player.ZoneJungle(); },
                    "Bestiary_ItemDropConditions.JungleKeyCondition");
}

DropCondition CorruptKeyCondition() {
    return BiomeKey([](const Player& player) { return player.ZoneCorrupt(); },
                    "Bestiary_ItemDropConditions.CorruptKeyCondition");
}

DropCondition CrimsonKeyCondition() {
    return BiomeKey([](const Player& player) { return player.ZoneCrimson(); },
                    "Bestiary_ItemDropConditions.CrimsonKeyCondition");
}

DropCondition FrozenKeyCondition() {
    return BiomeKey([](const Player& player) { return player.ZoneSnow(); },
                    "Bestiary_ItemDropConditions.FrozenKeyCondition");
}

DropCondition DesertKeyCondition() {
    // A beach can count as desert at the same time, and such a spot gives no key.
    return BiomeKey([](const Player& player) { return player.ZoneDesert() && !player.ZoneBeach(); },
                    "Bestiary_ItemDropConditions.DesertKeyCondition");
}

DropCondition YoyoCascade() {
    return IfKill(
        [](Kill kill) {
            // Only before hard mode, and only in the lowest 350 rows: in a world 1200 tiles high,
            // below row 850.
            return !Main::hardMode && NPC::downedBoss3 && MayDropYoyo(kill) &&
                   TileRow(*kill.npc) > Main::maxTilesY - 350;
        },
        Text("Bestiary_ItemDropConditions.YoyoCascade"));
}

DropCondition YoyosAmarok() {
    return IfKill([](Kill kill) { return Main::hardMode && MayDropYoyo(kill) && kill.player->ZoneSnow(); },
                  Text("Bestiary_ItemDropConditions.YoyosAmarok"));
}

DropCondition YoyosYelets() {
    return IfKill(
        [](Kill kill) {
            return Main::hardMode && NPC::downedMechBossAny && MayDropYoyo(kill) && kill.player->ZoneJungle();
        },
        Text("Bestiary_ItemDropConditions.YoyosYelets"));
}

DropCondition YoyosKraken() {
    return IfKill(
        [](Kill kill) {
            // The dungeon is required here and ruled out in `YoyosHelFire`, so no kill can satisfy
            // both.
            return Main::hardMode && NPC::downedPlantBoss && MayDropYoyo(kill) && kill.player->ZoneDungeon();
        },
        Text("Bestiary_ItemDropConditions.YoyosKraken"));
}

DropCondition YoyosHelFire() {
    return IfKill(
        [](Kill kill) {
            // The limit lies two thirds of the way from the rock layer to the bottom. With the
            // layer at 600 and a height of 1200, it is (600 + 2400) / 3 = row 1000.
            return Main::hardMode && MayDropYoyo(kill) && !kill.player->ZoneDungeon() &&
                   TileRow(*kill.npc) > (Main::rockLayer + 2 * Main::maxTilesY) / 3;
        },
        Text("Bestiary_ItemDropConditions.YoyosHelFire"));
}

DropCondition LegacyHack_IsABoss() {
    return IfKill([](Kill kill) { return kill.npc->boss; });
}

DropCondition LegacyHack_IsBossAndExpert() {
    // The bestiary has no kill to examine, so its test leaves out the boss and asks only for the
    // mode.
    return IfKill([](Kill kill) { return kill.npc->boss && Main::expertMode(); },
                  Text("Bestiary_ItemDropConditions.LegacyHack_IsBossAndExpert"), Main::expertMode);
}

DropCondition LegacyHack_IsBossAndNotExpert() {
    return IfKill([](Kill kill) { return kill.npc->boss && !Main::expertMode(); },
                  Text("Bestiary_ItemDropConditions.LegacyHack_IsBossAndNotExpert"),
                  [] { return !Main::expertMode(); });
}

DropCondition MissingTwin() {
    return IfKill([](Kill kill) {
        // Looks for the partner of the one that died. Any type other than Zazirurad is taken for a
        // Doderevudi, so attach this to those two only.
        return !NPC::AnyNPCs(kill.npc->type == NPCID::Zazirurad ? NPCID::Doderevudi : NPCID::Zazirurad);
    });
}

DropCondition MechdusaKill() {
    // The world is tested first, which spares the search for living parts elsewhere. The empty
    // braces mean no note.
    return IfKill([](Kill kill) { return IsMechdusaWorld() && IsLastPartOfMechdusa(*kill.npc); }, {}, IsMechdusaWorld);
}

DropCondition EmpressOfLightIsGenuinelyEnraged() {
    return IfKill([](Kill kill) { return kill.npc->AI_120_HallowBoss_IsGenuinelyEnraged(); },
                  Text("Bestiary_ItemDropConditions.EmpressOfLightOnlyTookDamageWhileEnraged"));
}

DropCondition NotFromStatue() {
    return IfKill([](Kill kill) { return !kill.npc->SpawnedFromStatue; },
                  Text("Bestiary_ItemDropConditions.NotFromStatue"));
}

DropCondition NamedNPC(const std::string& neededName) {
    // The name is copied into the lambda, because the reference may be gone by the time of a kill.
    return IfKill([=](Kill kill) { return IsCalled(*kill.npc, neededName); },
                  Text("Bestiary_ItemDropConditions.NamedNPC"));
}

DropCondition IsUsingSpecificAIValues(int aiSlotToCheck, float valueToMatch) {
    // The slot must be a valid index into `ai`. The comparison is exact, so it suits values that
    // are assigned outright rather than built up from fractions.
    return IfKill([=](Kill kill) { return kill.npc->ai[aiSlotToCheck] == valueToMatch; });
}

DropCondition PlayerNeedsHealing() {
    // At full health the test fails, since the comparison is strict.
    return IfKill([](Kill kill) { return kill.player->statLife < kill.player->statLifeMax2; },
                  Text("Bestiary_ItemDropConditions.PlayerNeedsHealing"));
}

DropCondition NeverTrue() {
    // Nothing ever drops, yet the bestiary still lists the item, because no listing test is given.
    return IfKill([](Kill) { return false; });
}

DropCondition MechanicalBossesDummyCondition() {
    // Lets every kill through and adds no text; its only effect is to be present among a drop's
    // conditions.
    return IfKill([](Kill) { return true; });
}

} // namespace sod::Conditions
