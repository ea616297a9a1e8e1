// The rules that drop items themselves.
#pragma once

#include "base/random/Ranges.h"
#include "game/npc/loot/rules/DropRule.h"

namespace sod {

/// One stack of an item, at a chance that luck sways.
class CommonDrop : public IItemDropRule {
public:
    CommonDrop(int itemId, int chanceDenominator, int amountDroppedMinimum = 1, int amountDroppedMaximum = 1,
               int chanceNumerator = 1);

    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info) const override;
    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;

protected:
    virtual bool WinsRoll(const DropAttemptInfo& info) const;
    virtual float PersonalDropRate() const;
    int RollStack(const DropAttemptInfo& info) const;

    int itemId;
    int chanceDenominator;
    int amountDroppedMinimum;
    int amountDroppedMaximum;
    int chanceNumerator;
};

class CommonDropNotScalingWithLuck : public CommonDrop {
public:
    using CommonDrop::CommonDrop;

protected:
    bool WinsRoll(const DropAttemptInfo& info) const override;
};

/// Rolls again after a miss.
class CommonDropWithRerolls : public CommonDrop {
public:
    CommonDropWithRerolls(int itemId, int chanceDenominator, int amountDroppedMinimum, int amountDroppedMaximum,
                          int rerolls);

protected:
    bool WinsRoll(const DropAttemptInfo& info) const override;
    float PersonalDropRate() const override;

private:
    int timesToRoll;
};

class ItemDropWithConditionRule : public CommonDrop {
public:
    ItemDropWithConditionRule(int itemId, int chanceDenominator, int amountDroppedMinimum, int amountDroppedMaximum,
                              DropCondition condition, int chanceNumerator = 1);

    bool CanDrop(const DropAttemptInfo& info) const override { return condition->CanDrop(info); }
    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;

private:
    DropCondition condition;
};

/// A prize for everyone who fought, which takes the place of the creature's coins.
class DropForEachFighter : public CommonDropNotScalingWithLuck {
public:
    DropForEachFighter(int itemId, int chanceDenominator, int amountDroppedMinimum, int amountDroppedMaximum,
                       DropCondition optionalCondition);

    bool CanDrop(const DropAttemptInfo& info) const override { return !condition || condition->CanDrop(info); }

private:
    DropCondition condition;
};

/// One roll, and a private copy for each.
class DropLocalPerClientAndResetsNPCMoneyTo0 : public DropForEachFighter {
public:
    using DropForEachFighter::DropForEachFighter;

    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info) const override;
};

/// A roll for each, and the item lands on the winner.
class DropPerPlayerOnThePlayer : public DropForEachFighter {
public:
    using DropForEachFighter::DropForEachFighter;

    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info) const override;
};

/// One of several equally likely items.
class OneFromOptionsDropRule : public IItemDropRule {
public:
    OneFromOptionsDropRule(int chanceDenominator, int chanceNumerator, List<int> options);

    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info) const override;
    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;

protected:
    virtual bool WinsRoll(const DropAttemptInfo& info) const;

    List<int> dropIds;
    int chanceDenominator;
    int chanceNumerator;
};

class OneFromOptionsNotScaledWithLuckDropRule : public OneFromOptionsDropRule {
public:
    using OneFromOptionsDropRule::OneFromOptionsDropRule;

protected:
    bool WinsRoll(const DropAttemptInfo& info) const override;
};

/// Always `dropCount` different items of a list.
class FromOptionsWithoutRepeatsDropRule : public IItemDropRule {
public:
    FromOptionsWithoutRepeatsDropRule(int dropCount, List<int> options);

    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info) const override;
    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;

private:
    List<int> dropIds;
    int dropCount;
};

/// Many small stacks, scattered over the creature.
class DropOneByOne : public IItemDropRule {
public:
    struct Parameters {
        int ChanceNumerator = 1;
        int ChanceDenominator = 1;
        int MinimumItemDropsCount = 1;
        int MaximumItemDropsCount = 1;
        int MinimumStackPerChunkBase = 1;
        int MaximumStackPerChunkBase = 1;
        int BonusMinDropsPerChunkPerPlayer = 0;
        int BonusMaxDropsPerChunkPerPlayer = 0;

        float GetPersonalDropRate() const { return ToFloat(ChanceNumerator) / ToFloat(ChanceDenominator); }
    };

    DropOneByOne(int itemId, Parameters parameters) : itemId(itemId), parameters(parameters) {}

    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info) const override;
    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;

private:
    int MinimumChunk(int players) const;
    int MaximumChunk(int players) const;

    int itemId;
    Parameters parameters;
};

/// The summoning item of a mechanical boss that is still unbeaten.
class MechBossSpawnersDropRule : public IItemDropRule {
public:
    MechBossSpawnersDropRule();

    bool CanDrop(const DropAttemptInfo& info) const override;
    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info) const override;
    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;

private:
    DropCondition dummyCondition;
};

/// The item that a slime carries inside it.
class SlimeBodyItemDropRule : public IItemDropRule {
public:
    bool CanDrop(const DropAttemptInfo& info) const override;
    ItemDropAttemptResult TryDroppingItem(const DropAttemptInfo& info) const override;
    void ReportDroprates(List<DropRateInfo>& drops, DropRateInfoChainFeed ratesInfo) const override;

    /// How many of an item a slime holds.
    static IntRange GetDropInfo(int itemId);
};

} // namespace sod
