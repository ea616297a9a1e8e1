// The catalogue of creatures. It is built once, at start-up; what a world knows of it is in `Main::BestiaryTracker`.
#pragma once

#include "game/bestiary/EntryIcons.h"
#include "game/bestiary/InfoElements.h"

namespace sod {

class IBestiaryEntryFilter;
class IBestiarySortStep;
class ItemDropDatabase;

/// One creature's page.
class BestiaryEntry {
public:
    static BestiaryEntry Enemy(int npcNetId);
    static BestiaryEntry TownNPC(int npcNetId);
    static BestiaryEntry Critter(int npcNetId);

    BestiaryUICollectionInfo GetInfo() const;

    /// The first fact of a kind, or null.
    template <class TElement>
    TElement* FindInfo() const {
        for (const InfoElement& element : Info) {
            if (auto* found = dynamic_cast<TElement*>(element.get())) {
                return found;
            }
        }
        return nullptr;
    }

    void AddTags(std::initializer_list<InfoElement> tags) { Info.AddRange(tags); }
    template <class TElement>
    void RemoveInfo() {
        Info.RemoveAll([](const InfoElement& element) { return dynamic_cast<TElement*>(element.get()) != nullptr; });
    }

    List<InfoElement> Info;
    std::shared_ptr<UnlockableNPCEntryIcon> Icon;
    InfoProvider UIInfoProvider;
};

class BestiaryDatabase {
public:
    using BestiaryEntriesPass = std::function<void(BestiaryEntry&)>;

    BestiaryEntry& Register(BestiaryEntry entry);
    void Register(std::shared_ptr<IBestiaryEntryFilter> filter) { Filters.Add(std::move(filter)); }
    void Register(std::shared_ptr<IBestiarySortStep> step) { SortSteps.Add(std::move(step)); }

    /// An empty entry for a creature that has none.
    BestiaryEntry& FindEntryByNPCID(int npcNetId);
    /// Null for a creature that has none.
    const BestiaryEntry* TryFindEntry(int npcNetId) const;

    /// Lists what each creature drops.
    void Merge(const ItemDropDatabase& drops);
    void ExtractDropsForNPC(const ItemDropDatabase& drops, int npcNetId);
    void ApplyPass(const BestiaryEntriesPass& pass);

    int EntryCount() const { return Entries.Count(); }
    int CountKnownEntries() const;
    /// Anything at all has been learnt about the creature.
    bool IsKnown(int npcNetId) const;

    List<std::shared_ptr<BestiaryEntry>> Entries;
    List<std::shared_ptr<IBestiaryEntryFilter>> Filters;
    List<std::shared_ptr<IBestiarySortStep>> SortSteps;

private:
    std::map<int, BestiaryEntry*> _byNpcId;
    BestiaryEntry _trashEntry;
};

namespace BestiaryDatabaseNPCsPopulator {

void Populate(BestiaryDatabase& database);
/// Runs after the drops have been merged.
void AddDropOverrides(BestiaryDatabase& database);

} // namespace BestiaryDatabaseNPCsPopulator

namespace Main {

inline std::shared_ptr<BestiaryDatabase> BestiaryDB;

} // namespace Main

} // namespace sod
