/*
 * Turns the short calls of the drop tables into rule objects. The simple functions fill in
 * defaults and pass on to a fuller one, which makes the rule; the `ByMode` pair picks between
 * finished rules by game mode. `When`, `FirstOf` and `WithAmmo` join rules through `Chains`, which
 * alters the rules they are given or the gate they make. A rule that already hangs in one table
 * therefore carries its follow-ups into any other that reuses it.
 */
#include "game/npc/loot/rules/ItemDropRule.h"

#include "game/npc/loot/rules/BranchRules.h"
#include "game/npc/loot/rules/Conditions.h"
#include "game/npc/loot/rules/ItemRules.h"

namespace sod::ItemDropRule {

DropRule Common(int itemId, int chanceDenominator, int minimumDropped, int maximumDropped) {
    return CommonWithNumerator(itemId, 1, chanceDenominator, minimumDropped, maximumDropped);
}

DropRule CommonWithNumerator(int itemId, int chanceNumerator, int chanceDenominator, int minimumDropped,
                             int maximumDropped) {
    // The constructor wants the numerator last, while this function takes it before the
    // denominator. All are ints, so a swap would compile.
    return std::make_shared<CommonDrop>(itemId, chanceDenominator, minimumDropped, maximumDropped, chanceNumerator);
}

DropRule NotScalingWithLuck(int itemId, int chanceDenominator, int minimumDropped, int maximumDropped) {
    return std::make_shared<CommonDropNotScalingWithLuck>(itemId, chanceDenominator, minimumDropped, maximumDropped);
}

DropRule WithRerolls(int itemId, int rerolls, int chanceDenominator, int minimumDropped, int maximumDropped) {
    return std::make_shared<CommonDropWithRerolls>(itemId, chanceDenominator, minimumDropped, maximumDropped, rerolls);
}

DropRule ByCondition(DropCondition condition, int itemId, int chanceDenominator, int minimumDropped, int maximumDropped,
                     int chanceNumerator) {
    return std::make_shared<ItemDropWithConditionRule>(itemId, chanceDenominator, minimumDropped, maximumDropped,
                                                       std::move(condition), chanceNumerator);
}

DropRule Food(int itemId, int chanceDenominator, int minimumDropped, int maximumDropped) {
    return ByCondition(Conditions::NotFromStatue(), itemId, chanceDenominator, minimumDropped, maximumDropped);
}

DropRule DropNothing() {
    // The `sod::` is needed: inside this namespace the bare name means this function, not the
    // class.
    return std::make_shared<sod::DropNothing>();
}

DropRule MasterModeCommonDrop(int itemId) {
    return ByCondition(Conditions::IsMasterMode(), itemId);
}

DropRule MasterModeDropOnAllPlayers(int itemId, int chanceDenominator) {
    return std::make_shared<DropBasedOnMasterMode>(
        DropNothing(),
        std::make_shared<DropPerPlayerOnThePlayer>(itemId, chanceDenominator, 1, 1, Conditions::IsMasterMode()));
}

DropRule BossBag(int itemId) {
    // A null condition stands for a bag that has none.
    return BossBagByCondition(nullptr, itemId);
}

DropRule BossBagByCondition(DropCondition condition, int itemId) {
    return ByMode(DropNothing(),
                  std::make_shared<DropLocalPerClientAndResetsNPCMoneyTo0>(itemId, 1, 1, 1, std::move(condition)));
}

DropRule ExpertGetsRerolls(int itemId, int chanceDenominator, int expertRerolls) {
    // The denominator is the same in both modes; only the number of rerolls differs, with none in
    // normal mode.
    return ByMode(WithRerolls(itemId, 0, chanceDenominator), WithRerolls(itemId, expertRerolls, chanceDenominator));
}

DropRule StatusImmunityItem(int itemId, int dropsOutOfX) {
    return ExpertGetsRerolls(itemId, dropsOutOfX, 1);
}

DropRule NormalvsExpert(int itemId, int chanceDenominatorInNormal, int chanceDenominatorInExpert) {
    return ByMode(Common(itemId, chanceDenominatorInNormal), Common(itemId, chanceDenominatorInExpert));
}

DropRule NormalvsExpertNotScalingWithLuck(int itemId, int chanceDenominatorInNormal, int chanceDenominatorInExpert) {
    return ByMode(NotScalingWithLuck(itemId, chanceDenominatorInNormal),
                  NotScalingWithLuck(itemId, chanceDenominatorInExpert));
}

DropRule OneFromOptions(int chanceDenominator, const List<int>& options) {
    return OneFromOptionsWithNumerator(chanceDenominator, 1, options);
}

DropRule OneFromOptionsWithNumerator(int chanceDenominator, int chanceNumerator, const List<int>& options) {
    // Here the denominator comes first, the other way round from `CommonWithNumerator`.
    return std::make_shared<OneFromOptionsDropRule>(chanceDenominator, chanceNumerator, options);
}

DropRule OneFromOptionsNotScalingWithLuck(int chanceDenominator, const List<int>& options) {
    return OneFromOptionsNotScalingWithLuckWithX(chanceDenominator, 1, options);
}

DropRule OneFromOptionsNotScalingWithLuckWithX(int chanceDenominator, int chanceNumerator, const List<int>& options) {
    return std::make_shared<OneFromOptionsNotScaledWithLuckDropRule>(chanceDenominator, chanceNumerator, options);
}

DropRule NormalvsExpertOneFromOptions(int chanceDenominatorInNormal, int chanceDenominatorInExpert,
                                      const List<int>& options) {
    return ByMode(OneFromOptions(chanceDenominatorInNormal, options),
                  OneFromOptions(chanceDenominatorInExpert, options));
}

DropRule NormalvsExpertOneFromOptionsNotScalingWithLuck(int chanceDenominatorInNormal, int chanceDenominatorInExpert,
                                                        const List<int>& options) {
    return ByMode(OneFromOptionsNotScalingWithLuck(chanceDenominatorInNormal, options),
                  OneFromOptionsNotScalingWithLuck(chanceDenominatorInExpert, options));
}

DropRule When(DropCondition condition, const List<DropRule>& rules) {
    const DropRule gate = std::make_shared<LeadingConditionRule>(std::move(condition));
    for (const DropRule& rule : rules) {
        // Every rule hangs directly under the gate, not under its neighbour, so the result of one
        // has no bearing on the next.
        Chains::OnSuccess(gate, rule);
    }
    return gate;
}

DropRule FirstOf(const List<DropRule>& rules) {
    for (int index = 1; index < rules.Count(); index++) {
        // Each rule hangs under the one before it. With odds of one in 4, 3 and 2, each drops a
        // quarter of the time: 1/4, then 3/4 * 1/3, then 1/2 * 1/2. Only a lost roll leads on; a
        // rule whose conditions fail ends the chain there.
        Chains::OnFailedRoll(rules[index - 1], rules[index]);
    }
    // The head carries all the others, so it alone goes into the table. The list must hold at
    // least one rule.
    return rules.First();
}

DropRule OneOf(const List<DropRule>& rules) {
    // The 1 makes the choice itself certain; the chosen rule still has its own odds to beat.
    return std::make_shared<OneFromRulesRule>(1, rules);
}

DropRule ByMode(DropRule normal, DropRule expert) {
    return std::make_shared<DropBasedOnExpertMode>(std::move(normal), std::move(expert));
}

DropRule ByMode(DropRule normal, DropRule expert, DropRule master) {
    return std::make_shared<DropBasedOnMasterAndExpertMode>(std::move(normal), std::move(expert), std::move(master));
}

DropRule WithAmmo(DropRule weapon, int ammoId, int minimumDropped, int maximumDropped) {
    // The ammunition has odds of one in one, so it comes whenever the weapon drops. The `true`
    // keeps it out of the report.
    Chains::OnSuccess(weapon, Common(ammoId, 1, minimumDropped, maximumDropped), true);
    // Returns the weapon, not the ammunition as `OnSuccess` would, so that further links attach to
    // the weapon's own result.
    return weapon;
}

} // namespace sod::ItemDropRule
