#include "game/npc/loot/rules/BranchRules.h"

#include "base/random/UnifiedRandom.h"
#include "game/npc/loot/rules/Conditions.h"

namespace sod {
namespace {

using enum ItemDropAttemptResultState;

void ReportBranch(const DropRule& rule, const List<DropCondition>& mode, List<DropRateInfo>& drops,
                  DropRateInfoChainFeed ratesInfo) {
    ratesInfo.conditions.AddRange(mode);
    rule->ReportDroprates(drops, ratesInfo);
}

} // namespace

ItemDropAttemptResult DropNothing::TryDroppingItem(const DropAttemptInfo&) const {
    return {DoesntFillConditions};
}

void DropNothing::ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const {
    Chains::ReportDroprates(ChainedRules, 1, drops, ratesInfo);
}

ItemDropAttemptResult LeadingConditionRule::TryDroppingItem(const DropAttemptInfo&) const {
    return {Success};
}

void LeadingConditionRule::ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const {
    ratesInfo.AddCondition(condition);
    Chains::ReportDroprates(ChainedRules, 1, drops, ratesInfo);
}

ItemDropAttemptResult DropBasedOnMode::TryDroppingItem(const DropAttemptInfo& info,
                                                       const ItemDropRuleResolveAction& resolveAction) const {
    return resolveAction(RuleFor(info), info);
}

DropBasedOnExpertMode::DropBasedOnExpertMode(DropRule ruleForNormalMode, DropRule ruleForExpertMode)
    : ruleForNormalMode(std::move(ruleForNormalMode)), ruleForExpertMode(std::move(ruleForExpertMode)) {}

void DropBasedOnExpertMode::ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const {
    ReportBranch(ruleForExpertMode, {Conditions::IsExpert()}, drops, ratesInfo);
    ReportBranch(ruleForNormalMode, {Conditions::NotExpert()}, drops, ratesInfo);
    Chains::ReportDroprates(ChainedRules, 1, drops, ratesInfo);
}

const IItemDropRule& DropBasedOnExpertMode::RuleFor(const DropAttemptInfo& info) const {
    return info.IsExpertMode ? *ruleForExpertMode : *ruleForNormalMode;
}

DropBasedOnMasterMode::DropBasedOnMasterMode(DropRule ruleForDefault, DropRule ruleForMasterMode)
    : ruleForDefault(std::move(ruleForDefault)), ruleForMasterMode(std::move(ruleForMasterMode)) {}

void DropBasedOnMasterMode::ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const {
    ReportBranch(ruleForMasterMode, {Conditions::IsMasterMode()}, drops, ratesInfo);
    ReportBranch(ruleForDefault, {Conditions::NotMasterMode()}, drops, ratesInfo);
    Chains::ReportDroprates(ChainedRules, 1, drops, ratesInfo);
}

const IItemDropRule& DropBasedOnMasterMode::RuleFor(const DropAttemptInfo& info) const {
    return info.IsMasterMode ? *ruleForMasterMode : *ruleForDefault;
}

DropBasedOnMasterAndExpertMode::DropBasedOnMasterAndExpertMode(DropRule ruleForDefault, DropRule ruleForExpertMode,
                                                               DropRule ruleForMasterMode)
    : ruleForDefault(std::move(ruleForDefault)), ruleForExpertmode(std::move(ruleForExpertMode)),
      ruleForMasterMode(std::move(ruleForMasterMode)) {}

void DropBasedOnMasterAndExpertMode::ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const {
    ReportBranch(ruleForMasterMode, {Conditions::IsMasterMode()}, drops, ratesInfo);
    ReportBranch(ruleForExpertmode, {Conditions::NotMasterMode(), Conditions::IsExpert()}, drops, ratesInfo);
    ReportBranch(ruleForDefault, {Conditions::NotMasterMode(), Conditions::NotExpert()}, drops, ratesInfo);
    Chains::ReportDroprates(ChainedRules, 1, drops, ratesInfo);
}

const IItemDropRule& DropBasedOnMasterAndExpertMode::RuleFor(const DropAttemptInfo& info) const {
    if (info.IsMasterMode) {
        return *ruleForMasterMode;
    }
    return info.IsExpertMode ? *ruleForExpertmode : *ruleForDefault;
}

OneFromRulesRule::OneFromRulesRule(int chanceDenominator, List<DropRule> options)
    : options(std::move(options)), chanceDenominator(chanceDenominator) {}

ItemDropAttemptResult OneFromRulesRule::TryDroppingItem(const DropAttemptInfo& info,
                                                        const ItemDropRuleResolveAction& resolveAction) const {
    if (info.rng->Next(chanceDenominator) != 0) {
        return {FailedRandomRoll};
    }
    resolveAction(*info.rng->NextFromCollection(options), info);
    return {Success};
}

void OneFromRulesRule::ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const {
    const float rate = 1 / ToFloat(chanceDenominator);
    for (const DropRule& option : options) {
        option->ReportDroprates(drops, ratesInfo.With(rate * (1 / ToFloat(options.Count()))));
    }
    Chains::ReportDroprates(ChainedRules, rate, drops, ratesInfo);
}

} // namespace sod
