// What the entry list can be narrowed down by, and sorted by.
#pragma once

#include "game/bestiary/BestiaryDatabase.h"

namespace sod {

class IBestiaryEntryFilter {
public:
    virtual ~IBestiaryEntryFilter() = default;

    virtual bool FitsFilter(const BestiaryEntry& entry) const = 0;
    virtual std::string GetDisplayNameKey() const = 0;
    virtual BestiaryIconDisplay GetDisplay() const = 0;
    /// Whether the filter is on offer. Without an answer it is if any known entry fits it.
    virtual std::optional<bool> ForcedDisplay() const { return std::nullopt; }
};

class IBestiarySortStep {
public:
    virtual ~IBestiarySortStep() = default;

    /// Negative when x comes first.
    virtual int Compare(const BestiaryEntry& x, const BestiaryEntry& y) const = 0;
    virtual std::string GetDisplayNameKey() const = 0;
    /// It breaks ties, but players cannot choose it.
    virtual bool HiddenFromSortOptions() const { return false; }
};

namespace Filters {

class ByUnlockState : public IBestiaryEntryFilter {
public:
    bool FitsFilter(const BestiaryEntry& entry) const override;
    std::string GetDisplayNameKey() const override { return "BestiaryInfo.IfUnlocked"; }
    BestiaryIconDisplay GetDisplay() const override;
    std::optional<bool> ForcedDisplay() const override { return true; }
};

class ByBoss : public IBestiaryEntryFilter {
public:
    bool FitsFilter(const BestiaryEntry& entry) const override;
    std::string GetDisplayNameKey() const override { return "BestiaryInfo.IsBoss"; }
    BestiaryIconDisplay GetDisplay() const override;
};

class ByRareCreature : public IBestiaryEntryFilter {
public:
    bool FitsFilter(const BestiaryEntry& entry) const override;
    std::string GetDisplayNameKey() const override { return "BestiaryInfo.IsRare"; }
    BestiaryIconDisplay GetDisplay() const override { return {"Images/UI/Bestiary/Icon_Rare"}; }
};

/// Entries that carry a tag.
class ByInfoElement : public IBestiaryEntryFilter {
public:
    explicit ByInfoElement(InfoElement element) : _element(std::move(element)) {}

    bool FitsFilter(const BestiaryEntry& entry) const override { return entry.Info.Contains(_element); }
    std::string GetDisplayNameKey() const override;
    BestiaryIconDisplay GetDisplay() const override;

private:
    InfoElement _element;
};

/// Entries of which something that is known contains the text, in any case.
class BySearch : public IBestiaryEntryFilter {
public:
    void SetSearch(std::string_view searchText);

    bool FitsFilter(const BestiaryEntry& entry) const override;
    std::string GetDisplayNameKey() const override { return "BestiaryInfo.IfSearched"; }
    BestiaryIconDisplay GetDisplay() const override { return {"Images/UI/Bestiary/Icon_Rank_Light"}; }
    std::optional<bool> ForcedDisplay() const override { return true; }

private:
    std::u16string _search;
};

} // namespace Filters

namespace SortingSteps {

/// All the steps, in the order in which they break ties.
List<std::shared_ptr<IBestiarySortStep>> All();

} // namespace SortingSteps

} // namespace sod
