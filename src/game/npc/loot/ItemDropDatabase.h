// Every drop rule of the game, and the resolver that rolls them for a kill.
#pragma once

#include "game/npc/loot/rules/DropRule.h"

namespace sod {

/// Rules are kept by net id. What is registered for a type also goes to its variants, the negative ids.
class ItemDropDatabase {
public:
    /// The odds, one in this many, of each player's master-mode pet or mount.
    static constexpr int _masterModeDropRng = 4;

    /// Registers all the tables. The creature samples must exist.
    void Populate();
    /// Learns from the creature samples which variants each type has.
    void PrepareNPCNetIDsByTypeDictionary();
    /// A variant that got a rule both through its type and by name keeps it once.
    void TrimDuplicateRulesForNegativeIDs();

    /// The rules in the order they are rolled: those of every creature first.
    List<DropRule> GetRulesForNPCID(int npcNetId, bool includeGlobalDrops = true) const;

    /// A row of a table. `From(creatures) += {rules}` gives each of the creatures each of the rules.
    struct Row {
        ItemDropDatabase& database;
        List<int> npcNetIds;

        void operator+=(const List<DropRule>& rules) const;
    };
    [[nodiscard]] Row From(int type) { return {*this, {type}}; }
    [[nodiscard]] Row From(const List<int>& npcNetIds) { return {*this, npcNetIds}; }

    // Those with a result return `entry`, for chaining onto it.
    DropRule RegisterToGlobal(DropRule entry);
    void RegisterToNPCNetId(int npcNetId, const DropRule& entry);
    DropRule RegisterToNPC(int type, DropRule entry);
    DropRule RegisterToMultipleNPCs(DropRule entry, const List<int>& npcNetIds);
    DropRule RegisterToMultipleNPCsNotRemixSeed(DropRule entry, const List<int>& npcNetIds);
    DropRule RegisterToMultipleNPCsRemixSeed(DropRule entry, const List<int>& npcNetIds);
    void RemoveFromNPCNetId(int npcNetId, const DropRule& entry);
    DropRule RemoveFromNPC(int type, DropRule entry);
    DropRule RemoveFromMultipleNPCs(DropRule entry, const List<int>& npcNetIds);

private:
    List<int> WithVariants(int type) const;

    List<DropRule> _globalEntries;
    std::unordered_map<int, List<DropRule>> _entriesByNpcNetId;
    std::unordered_map<int, List<int>> _npcNetIdsByType;
};

class ItemDropResolver {
public:
    explicit ItemDropResolver(const ItemDropDatabase& database) : _database(database) {}

    /// Rolls every rule of the dying creature and spawns what is won.
    void TryDropping(const DropAttemptInfo& info) const;
    /// Rolls one rule, and then the follow-ups that its result sets off.
    static ItemDropAttemptResult ResolveRule(const IItemDropRule& rule, const DropAttemptInfo& info);

private:
    static void ResolveRuleChains(const IItemDropRule& rule, const DropAttemptInfo& info,
                                  ItemDropAttemptResult parentResult);

    const ItemDropDatabase& _database;
};

namespace Main {

inline std::shared_ptr<ItemDropDatabase> ItemDropsDB;
inline std::shared_ptr<ItemDropResolver> ItemDropSolver;

} // namespace Main

} // namespace sod
