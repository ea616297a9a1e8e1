// The rules that drop nothing themselves, but gate other rules or choose between them.
#pragma once

#include "game/npc/loot/rules/DropRule.h"

namespace sod {

class DropNothing : public IItemDropRule {
public:
    bool CanDrop(const DropAttemptInfo&) const override { return false; }
    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info) const override;
    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;
};

/// Succeeds whenever its condition holds, for the sake of its follow-ups.
class LeadingConditionRule : public IItemDropRule {
public:
    explicit LeadingConditionRule(DropCondition condition) : condition(std::move(condition)) {}

    bool CanDrop(const DropAttemptInfo& info) const override { return condition->CanDrop(info); }
    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info) const override;
    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;

private:
    DropCondition condition;
};

/// Stands for the rule of the game mode in effect.
class DropBasedOnMode : public INestedItemDropRule {
public:
    using INestedItemDropRule::TryDroppingItem;

    bool CanDrop(const DropAttemptInfo& info) const override { return RuleFor(info).CanDrop(info); }
    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info,
                                          const ItemDropRuleResolveAction& resolveAction) const override;

protected:
    virtual const IItemDropRule& RuleFor(const DropAttemptInfo& info) const = 0;
};

class DropBasedOnExpertMode : public DropBasedOnMode {
public:
    DropBasedOnExpertMode(DropRule ruleForNormalMode, DropRule ruleForExpertMode);

    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;

private:
    const IItemDropRule& RuleFor(const DropAttemptInfo& info) const override;

    DropRule ruleForNormalMode;
    DropRule ruleForExpertMode;
};

class DropBasedOnMasterMode : public DropBasedOnMode {
public:
    DropBasedOnMasterMode(DropRule ruleForDefault, DropRule ruleForMasterMode);

    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;

private:
    const IItemDropRule& RuleFor(const DropAttemptInfo& info) const override;

    DropRule ruleForDefault;
    DropRule ruleForMasterMode;
};

class DropBasedOnMasterAndExpertMode : public DropBasedOnMode {
public:
    DropBasedOnMasterAndExpertMode(DropRule ruleForDefault, DropRule ruleForExpertMode, DropRule ruleForMasterMode);

    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;

private:
    const IItemDropRule& RuleFor(const DropAttemptInfo& info) const override;

    DropRule ruleForDefault;
    DropRule ruleForExpertmode;
    DropRule ruleForMasterMode;
};

/// One of several equally likely rules. It counts as a success whatever comes of the one it picked.
class OneFromRulesRule : public INestedItemDropRule {
public:
    using INestedItemDropRule::TryDroppingItem;

    OneFromRulesRule(int chanceDenominator, List<DropRule> options);

    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info,
                                          const ItemDropRuleResolveAction& resolveAction) const override;
    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;

private:
    List<DropRule> options;
    int chanceDenominator;
};

} // namespace sod
