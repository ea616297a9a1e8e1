// What a drop rule is: the attempt it judges, its result, its follow-up rules and the report of its odds.
#pragma once

namespace sod {

class IItemDropRule;
class IItemDropRuleCondition;
class NPC;
class Player;
class UnifiedRandom;

// Rules and conditions keep no state, so one may serve many creatures and hang under many parents.
using DropRule = std::shared_ptr<IItemDropRule>;
using DropCondition = std::shared_ptr<const IItemDropRuleCondition>;

/// One kill that loot is rolled for.
struct DropAttemptInfo {
    NPC* npc = nullptr;
    /// The player whose luck and surroundings count.
    Player* player = nullptr;
    /// The source of every roll that luck does not sway.
    UnifiedRandom* rng = nullptr;
    bool IsInSimulation = false;
    bool IsExpertMode = false;
    bool IsMasterMode = false;
};

enum class ItemDropAttemptResultState { DoesntFillConditions, FailedRandomRoll, Success, DidNotRunCode };

struct ItemDropAttemptResult {
    ItemDropAttemptResultState State = ItemDropAttemptResultState::DoesntFillConditions;
};

/// One item that a rule can drop, as the bestiary lists it.
struct DropRateInfo {
    int itemId = 0;
    int stackMin = 0;
    int stackMax = 0;
    /// The chance per kill, 0 to 1.
    float dropRate = 0;
    List<DropCondition> conditions;

    void AddCondition(DropCondition condition) { conditions.Add(std::move(condition)); }
};

/// The chance and the conditions of the path that leads to the rule being reported.
struct DropRateInfoChainFeed {
    float parentDroprateChance = 1;
    List<DropCondition> conditions;

    /// A copy for a branch that is taken `multiplier` of the time.
    [[nodiscard]] DropRateInfoChainFeed With(float multiplier) const {
        return {parentDroprateChance * multiplier, conditions};
    }
    void AddCondition(DropCondition condition) { conditions.Add(std::move(condition)); }
};

class IProvideItemConditionDescription {
public:
    virtual ~IProvideItemConditionDescription() = default;

    /// The note beside a drop in the bestiary; empty when there is none.
    virtual std::string GetConditionDescription() const = 0;
};

class IItemDropRuleCondition : public IProvideItemConditionDescription {
public:
    virtual bool CanDrop(const DropAttemptInfo& info) const = 0;
    /// Whether the bestiary may list such a drop in this world.
    virtual bool CanShowItemDropInUI() const = 0;
};

/// A follow-up rule, and the result of its parent that sets it off.
struct ItemDropRuleChainAttempt {
    ItemDropAttemptResultState trigger;
    DropRule RuleToChain;
    /// It still drops, but the bestiary does not list it.
    bool hideLootReport = false;

    bool CanChainIntoRule(ItemDropAttemptResult parentResult) const { return parentResult.State == trigger; }
    void ReportDroprates(float personalDropRate, List<DropRateInfo>& drops,
                         const DropRateInfoChainFeed& ratesInfo) const;
};

class IItemDropRule {
public:
    virtual ~IItemDropRule() = default;

    /// Asked first; a rule that says no is not tried.
    virtual bool CanDrop(const DropAttemptInfo&) const { return true; }
    /// Rolls, and spawns what was won.
    virtual ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info) const = 0;
    /// Appends everything that the rule and its follow-ups can drop. Rolls nothing.
    virtual void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const = 0;

    List<ItemDropRuleChainAttempt> ChainedRules;
};

/// Resolves a rule in full: its condition, its roll and its follow-ups.
using ItemDropRuleResolveAction = std::function<ItemDropAttemptResult(const IItemDropRule&, const DropAttemptInfo&)>;

/// A rule that picks an inner rule and leaves it to the resolver.
class INestedItemDropRule : public IItemDropRule {
public:
    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo&) const final {
        return {ItemDropAttemptResultState::DidNotRunCode};
    }
    virtual ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info,
                                                  const ItemDropRuleResolveAction& resolveAction) const = 0;
};

namespace Chains {

// Each attaches `ruleToChain` to `rule` and returns it, so that the chain can go on from there.
DropRule OnFailedRoll(const DropRule& rule, DropRule ruleToChain, bool hideLootReport = false);
DropRule OnSuccess(const DropRule& rule, DropRule ruleToChain, bool hideLootReport = false);
DropRule OnFailedConditions(const DropRule& rule, DropRule ruleToChain, bool hideLootReport = false);

/// Reports the follow-ups of a rule that succeeds `personalDropRate` of the time.
void ReportDroprates(const List<ItemDropRuleChainAttempt>& ChainedRules, float personalDropRate,
                     List<DropRateInfo>& drops, const DropRateInfoChainFeed& ratesInfo);

} // namespace Chains

} // namespace sod
