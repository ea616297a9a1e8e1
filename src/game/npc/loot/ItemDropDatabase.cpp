#include "game/npc/loot/ItemDropDatabase.h"

#include "game/items/samples/NPCSamples.h"
#include "game/npc/loot/tables/DropTables.h"

namespace sod {

void ItemDropDatabase::Populate() {
    PrepareNPCNetIDsByTypeDictionary();

    // This is also the order in which a creature's loot is rolled and listed.
    using namespace DropTables;
    RegisterGlobalRules(*this);
    RegisterFoodDrops(*this);
    RegisterWeirdRules(*this);
    RegisterTownNPCDrops(*this);
    RegisterSiegeEventDrops(*this);
    RegisterMiscDrops(*this);
    RegisterHardmodeFeathers(*this);
    RegisterYoyos(*this);
    RegisterStatusImmunityItems(*this);
    RegisterPirateDrops(*this);
    RegisterMartianDrops(*this);
    RegisterBossTrophies(*this);
    RegisterBosses(*this);
    RegisterHardmodeDungeonDrops(*this);
    RegisterMimic(*this);
    RegisterEclipse(*this);
    RegisterBloodMoonFishing(*this);

    TrimDuplicateRulesForNegativeIDs();
}

void ItemDropDatabase::PrepareNPCNetIDsByTypeDictionary() {
    _npcNetIdsByType.clear();
    for (const auto& [netId, sample] : ContentSamples::NpcsByNetId) {
        if (netId < 0) {
            _npcNetIdsByType[sample.type].Add(sample.netID);
        }
    }
}

void ItemDropDatabase::TrimDuplicateRulesForNegativeIDs() {
    for (auto& [netId, rules] : _entriesByNpcNetId) {
        if (netId >= 0) {
            continue;
        }
        List<DropRule> distinct;
        for (const DropRule& rule : rules) {
            if (!distinct.Contains(rule)) {
                distinct.Add(rule);
            }
        }
        rules = std::move(distinct);
    }
}

List<DropRule> ItemDropDatabase::GetRulesForNPCID(int npcNetId, bool includeGlobalDrops) const {
    List<DropRule> rules;
    if (includeGlobalDrops) {
        rules = _globalEntries;
    }
    if (const auto own = _entriesByNpcNetId.find(npcNetId); own != _entriesByNpcNetId.end()) {
        rules.AddRange(own->second);
    }
    return rules;
}

void ItemDropDatabase::Row::operator+=(const List<DropRule>& rules) const {
    for (const DropRule& rule : rules) {
        database.RegisterToMultipleNPCs(rule, npcNetIds);
    }
}

DropRule ItemDropDatabase::RegisterToGlobal(DropRule entry) {
    _globalEntries.Add(entry);
    return entry;
}

void ItemDropDatabase::RegisterToNPCNetId(int npcNetId, const DropRule& entry) {
    _entriesByNpcNetId[npcNetId].Add(entry);
}

DropRule ItemDropDatabase::RegisterToNPC(int type, DropRule entry) {
    for (const int netId : WithVariants(type)) {
        RegisterToNPCNetId(netId, entry);
    }
    return entry;
}

DropRule ItemDropDatabase::RegisterToMultipleNPCs(DropRule entry, const List<int>& npcNetIds) {
    for (const int netId : npcNetIds) {
        RegisterToNPC(netId, entry);
    }
    return entry;
}

DropRule ItemDropDatabase::RegisterToMultipleNPCsNotRemixSeed(DropRule entry, const List<int>& npcNetIds) {
    for (const int netId : npcNetIds) {
        RegisterToNPC(netId, ItemDropRule::When(Conditions::NotRemixSeed(), {entry}));
    }
    return entry;
}

DropRule ItemDropDatabase::RegisterToMultipleNPCsRemixSeed(DropRule entry, const List<int>& npcNetIds) {
    for (const int netId : npcNetIds) {
        RegisterToNPC(netId, ItemDropRule::When(Conditions::RemixSeed(), {entry}));
    }
    return entry;
}

void ItemDropDatabase::RemoveFromNPCNetId(int npcNetId, const DropRule& entry) {
    if (const auto own = _entriesByNpcNetId.find(npcNetId); own != _entriesByNpcNetId.end()) {
        own->second.Remove(entry);
    }
}

DropRule ItemDropDatabase::RemoveFromNPC(int type, DropRule entry) {
    for (const int netId : WithVariants(type)) {
        RemoveFromNPCNetId(netId, entry);
    }
    return entry;
}

DropRule ItemDropDatabase::RemoveFromMultipleNPCs(DropRule entry, const List<int>& npcNetIds) {
    for (const int netId : npcNetIds) {
        RemoveFromNPC(netId, entry);
    }
    return entry;
}

List<int> ItemDropDatabase::WithVariants(int type) const {
    List<int> netIds{type};
    if (const auto variants = _npcNetIdsByType.find(type); type > 0 && variants != _npcNetIdsByType.end()) {
        netIds.AddRange(variants->second);
    }
    return netIds;
}

void ItemDropResolver::TryDropping(const DropAttemptInfo& info) const {
    for (const DropRule& rule : _database.GetRulesForNPCID(info.npc->netID)) {
        ResolveRule(*rule, info);
    }
}

ItemDropAttemptResult ItemDropResolver::ResolveRule(const IItemDropRule& rule, const DropAttemptInfo& info) {
    ItemDropAttemptResult result{ItemDropAttemptResultState::DoesntFillConditions};
    if (rule.CanDrop(info)) {
        const auto* nested = dynamic_cast<const INestedItemDropRule*>(&rule);
        result = nested ? nested->TryDroppingItem(info, ResolveRule) : rule.TryDroppingItem(info);
    }
    ResolveRuleChains(rule, info, result);
    return result;
}

void ItemDropResolver::ResolveRuleChains(const IItemDropRule& rule, const DropAttemptInfo& info,
                                         ItemDropAttemptResult parentResult) {
    for (const ItemDropRuleChainAttempt& attempt : rule.ChainedRules) {
        if (attempt.CanChainIntoRule(parentResult)) {
            ResolveRule(*attempt.RuleToChain, info);
        }
    }
}

} // namespace sod
