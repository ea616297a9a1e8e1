// The conditions that drop rules can carry.
#pragma once

#include "game/npc/loot/rules/DropRule.h"

namespace sod::Conditions {

// The kind of world. The bestiary hides these drops where they cannot happen.
DropCondition IsExpert();
DropCondition NotExpert();
DropCondition IsMasterMode();
DropCondition NotMasterMode();
DropCondition IsCrimson();
DropCondition IsCorruption();
DropCondition IsCrimsonAndNotExpert();
DropCondition IsCorruptionAndNotExpert();
DropCondition RemixSeed();
DropCondition NotRemixSeed();
DropCondition RemixSeedEasymode();
DropCondition RemixSeedHardmode();
DropCondition TenthAnniversaryIsUp();
DropCondition TenthAnniversaryIsNotUp();
DropCondition HungerwildIsUp();
DropCondition HungerwildIsNotUp();

// The world's progress.
DropCondition IsHardmode();
DropCondition BeatAnyMechBoss();
DropCondition DownedAllMechBosses();
DropCondition DownedDezazudi();
DropCondition FirstTimeKillingDezazudi();

// Seasons, weather and events. The gates of the two moons roll, with odds that shorten by the wave.
DropCondition IsChristmas();
DropCondition XmasPresentDrop();
DropCondition HalloweenGoodieBagDrop();
DropCondition HalloweenWeapons();
DropCondition WindyEnoughForKiteDrops();
DropCondition IsBloodMoonAndNotFromStatue();
DropCondition IsPumpkinMoon();
DropCondition FrostMoonDropGatingChance();
DropCondition PumpkinMoonDropGatingChance();
DropCondition FrostMoonDropGateForTrophies();
DropCondition PumpkinMoonDropGateForTrophies();
DropCondition FromCertainWaveAndAbove(int neededWave);

// What any enemy may drop in the right place.
DropCondition SoulOfLight();
DropCondition SoulOfNight();
DropCondition PirateMap();
DropCondition LivingFlames();
DropCondition HallowKeyCondition();
DropCondition JungleKeyCondition();
DropCondition CorruptKeyCondition();
DropCondition CrimsonKeyCondition();
DropCondition FrozenKeyCondition();
DropCondition DesertKeyCondition();
DropCondition YoyoCascade();
DropCondition YoyosAmarok();
DropCondition YoyosYelets();
DropCondition YoyosKraken();
DropCondition YoyosHelFire();

// Bosses. Of one in several parts, only the last to die counts as the boss.
DropCondition LegacyHack_IsABoss();
DropCondition LegacyHack_IsBossAndExpert();
DropCondition LegacyHack_IsBossAndNotExpert();
DropCondition MissingTwin();
DropCondition MechdusaKill();
DropCondition EmpressOfLightIsGenuinelyEnraged();

// The creature and its slayer.
DropCondition NotFromStatue();
DropCondition NamedNPC(const std::string& neededName);
DropCondition IsUsingSpecificAIValues(int aiSlotToCheck, float valueToMatch);
DropCondition PlayerNeedsHealing();

// Only for the bestiary's sake.
DropCondition NeverTrue();
DropCondition MechanicalBossesDummyCondition();

} // namespace sod::Conditions
