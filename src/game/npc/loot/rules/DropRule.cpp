/*
 * Links follow-up rules to a parent by the result that sets them off, and passes the odds along
 * those links for the bestiary. Attaching appends to the parent's own list, so everyone who shares
 * that parent gets the new link too.
 */
#include "game/npc/loot/rules/DropRule.h"

namespace sod {

using enum ItemDropAttemptResultState;

void ItemDropRuleChainAttempt::ReportDroprates(float personalDropRate, List<DropRateInfo>& drops,
                                               const DropRateInfoChainFeed& ratesInfo) const {
    if (hideLootReport) {
        return;
    }
    // A parent that succeeds 0.25 of the time hands 0.75 to a follow-up awaiting a failed roll,
    // and 0.25 to one with any other trigger.
    const float share = trigger == FailedRandomRoll ? 1 - personalDropRate : personalDropRate;
    RuleToChain->ReportDroprates(drops, ratesInfo.With(share));
}

namespace Chains {

DropRule OnFailedRoll(const DropRule& rule, DropRule ruleToChain, bool hideLootReport) {
    rule->ChainedRules.Add({FailedRandomRoll, ruleToChain, hideLootReport});
    return ruleToChain;
}

DropRule OnSuccess(const DropRule& rule, DropRule ruleToChain, bool hideLootReport) {
    rule->ChainedRules.Add({Success, ruleToChain, hideLootReport});
    return ruleToChain;
}

DropRule OnFailedConditions(const DropRule& rule, DropRule ruleToChain, bool hideLootReport) {
    rule->ChainedRules.Add({DoesntFillConditions, ruleToChain, hideLootReport});
    return ruleToChain;
}

void ReportDroprates(const List<ItemDropRuleChainAttempt>& ChainedRules, float personalDropRate,
                     List<DropRateInfo>& drops, const DropRateInfoChainFeed& ratesInfo) {
    for (const ItemDropRuleChainAttempt& attempt : ChainedRules) {
        attempt.ReportDroprates(personalDropRate, drops, ratesInfo);
    }
}

} // namespace Chains

} // namespace sod
