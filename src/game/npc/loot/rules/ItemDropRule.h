// The words that the drop tables are written in.
//
// Chances read "one in": `Common(ItemID::Lens, 3)` drops a lens from one kill in three, and
// `Common(ItemID::Gel, 1, 2, 5)` always drops two to five gel.
#pragma once

#include "game/npc/loot/rules/DropRule.h"

namespace sod::ItemDropRule {

// One item.
DropRule Common(int itemId, int chanceDenominator = 1, int minimumDropped = 1, int maximumDropped = 1);
DropRule CommonWithNumerator(int itemId, int chanceNumerator, int chanceDenominator, int minimumDropped = 1,
                             int maximumDropped = 1);
DropRule NotScalingWithLuck(int itemId, int chanceDenominator = 1, int minimumDropped = 1, int maximumDropped = 1);
DropRule WithRerolls(int itemId, int rerolls, int chanceDenominator = 1, int minimumDropped = 1,
                     int maximumDropped = 1);
DropRule ByCondition(DropCondition condition, int itemId, int chanceDenominator = 1, int minimumDropped = 1,
                     int maximumDropped = 1, int chanceNumerator = 1);
/// Never from a creature that a statue made.
DropRule Food(int itemId, int chanceDenominator, int minimumDropped = 1, int maximumDropped = 1);
DropRule DropNothing();

// Boss prizes.
DropRule MasterModeCommonDrop(int itemId);
/// In master mode, a roll for everyone who fought.
DropRule MasterModeDropOnAllPlayers(int itemId, int chanceDenominator = 1);
/// From expert mode on, a private bag for everyone who fought, and no coins.
DropRule BossBag(int itemId);
DropRule BossBagByCondition(DropCondition condition, int itemId);

// Better odds in expert mode.
DropRule ExpertGetsRerolls(int itemId, int chanceDenominator, int expertRerolls);
DropRule StatusImmunityItem(int itemId, int dropsOutOfX);
DropRule NormalvsExpert(int itemId, int chanceDenominatorInNormal, int chanceDenominatorInExpert);
DropRule NormalvsExpertNotScalingWithLuck(int itemId, int chanceDenominatorInNormal, int chanceDenominatorInExpert);

// One item of several.
DropRule OneFromOptions(int chanceDenominator, const List<int>& options);
DropRule OneFromOptionsWithNumerator(int chanceDenominator, int chanceNumerator, const List<int>& options);
DropRule OneFromOptionsNotScalingWithLuck(int chanceDenominator, const List<int>& options);
DropRule OneFromOptionsNotScalingWithLuckWithX(int chanceDenominator, int chanceNumerator, const List<int>& options);
DropRule NormalvsExpertOneFromOptions(int chanceDenominatorInNormal, int chanceDenominatorInExpert,
                                      const List<int>& options);
DropRule NormalvsExpertOneFromOptionsNotScalingWithLuck(int chanceDenominatorInNormal, int chanceDenominatorInExpert,
                                                        const List<int>& options);

// Rules made of rules.
/// Tries all of `rules` when the condition holds.
DropRule When(DropCondition condition, const List<DropRule>& rules);
/// Tries each rule only if the one before it lost its roll, so at most one drops.
DropRule FirstOf(const List<DropRule>& rules);
/// One of the rules, each as likely as the others.
DropRule OneOf(const List<DropRule>& rules);
DropRule ByMode(DropRule normal, DropRule expert);
DropRule ByMode(DropRule normal, DropRule expert, DropRule master);
/// The weapon comes with ammunition, which the bestiary does not list.
DropRule WithAmmo(DropRule weapon, int ammoId, int minimumDropped, int maximumDropped);

} // namespace sod::ItemDropRule
