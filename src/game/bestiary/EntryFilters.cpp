/*
 * Decides whether an entry passes a filter and which of two entries comes first. Most answers rest
 * on the elements of the entry, which are looked up by their C++ type or asked through a side
 * interface. The sort steps are private and leave only through All(), whose order EntrySorter
 * follows until a step gives a non-zero result. SetSearch folds the wanted text once, and
 * FitsFilter folds each element's text to match.
 */
#include "game/bestiary/EntryFilters.h"

#include "base/utils/CaseFolding.h"
#include "content/localization/Names.h"
#include "game/items/samples/BestiaryOrder.h"

namespace sod {
namespace {

// Both count from 0 in the sheet that FilterProviderInfoElement cuts by a running number: (14, 3)
// is its frame 3 * 16 + 14 = 62.
BestiaryIconDisplay TagIcon(int column, int row) {
    return {"Images/UI/Bestiary/Icon_Tags_Shadow", 16, 5, Point(column, row)};
}

template <class T>
int CompareValues(const T& x, const T& y) {
    // Needs nothing but operator<, so numbers, bools and text keys all work: 2 and 5 give -1.
    // Callers that want the highest first swap the arguments.
    return x < y ? -1 : y < x ? 1 : 0;
}

/// Entries without the element come last.
template <class TElement, class TCompare>
int CompareElements(const BestiaryEntry& x, const BestiaryEntry& y, const TCompare& compare) {
    const auto* xElement = x.FindInfo<TElement>();
    const auto* yElement = y.FindInfo<TElement>();
    // If only x has the element this is 0 - 1 = -1 and x goes first. If both lack it, 0 leaves the
    // choice to the next step.
    return xElement && yElement ? compare(*xElement, *yElement) : (xElement == nullptr) - (yElement == nullptr);
}

} // namespace

namespace Filters {

bool ByUnlockState::FitsFilter(const BestiaryEntry& entry) const {
    return entry.GetInfo().IsKnown();
}

BestiaryIconDisplay ByUnlockState::GetDisplay() const {
    return TagIcon(14, 3);
}

bool ByBoss::FitsFilter(const BestiaryEntry& entry) const {
    return entry.FindInfo<BossBestiaryInfoElement>() != nullptr;
}

BestiaryIconDisplay ByBoss::GetDisplay() const {
    return TagIcon(15, 3);
}

bool ByRareCreature::FitsFilter(const BestiaryEntry& entry) const {
    return entry.FindInfo<RareSpawnBestiaryInfoElement>() != nullptr;
}

std::string ByInfoElement::GetDisplayNameKey() const {
    // A tag without this interface, or a null one, casts to null and gets an empty key.
    const auto* provider = dynamic_cast<const IFilterInfoProvider*>(_element.get());
    return provider ? provider->GetDisplayNameKey() : std::string();
}

BestiaryIconDisplay ByInfoElement::GetDisplay() const {
    const auto* provider = dynamic_cast<const IFilterInfoProvider*>(_element.get());
    return provider ? provider->GetDisplay() : BestiaryIconDisplay{};
}

void BySearch::SetSearch(std::string_view searchText) {
    _search = Utils::FoldCase(searchText);
}

bool BySearch::FitsFilter(const BestiaryEntry& entry) const {
    const BestiaryUICollectionInfo info = entry.GetInfo();
    return std::ranges::any_of(entry.Info, [&](const InfoElement& element) {
        const auto* searched = dynamic_cast<const IProvideSearchFilterString*>(element.get());
        const std::u16string text = searched ? Utils::FoldCase(searched->GetSearchString(info)) : std::u16string();
        // An empty search text is found at position 0 of any string, so without the first test an
        // entry with nothing to reveal would fit too.
        return !text.empty() && text.find(_search) != std::u16string::npos;
    });
}

} // namespace Filters

namespace SortingSteps {
namespace {

struct ByUnlockState : IBestiarySortStep {
    int Compare(const BestiaryEntry& x, const BestiaryEntry& y) const override {
        // Swapped so that known entries lead: a known x and an unknown y compare false with true,
        // which gives -1.
        return CompareValues(y.GetInfo().IsKnown(), x.GetInfo().IsKnown());
    }
    std::string GetDisplayNameKey() const override { return "BestiaryInfo.Sort_Unlocks"; }
    bool HiddenFromSortOptions() const override { return true; }
};

/// Compares what is looked up by the creatures' net ids.
class ByCreature : public IBestiarySortStep {
public:
    using Comparison = int (*)(int xNetId, int yNetId);

    // Only the pointer is kept, so nameKey must outlive the step; All() passes literals.
    ByCreature(const char* nameKey, bool hidden, Comparison compare)
        : _nameKey(nameKey), _hidden(hidden), _compare(compare) {}

    int Compare(const BestiaryEntry& x, const BestiaryEntry& y) const override {
        using Element = NPCNetIdBestiaryInfoElement;
        return CompareElements<Element>(
            x, y, [this](const Element& xId, const Element& yId) { return _compare(xId.NetId, yId.NetId); });
    }
    std::string GetDisplayNameKey() const override { return _nameKey; }
    bool HiddenFromSortOptions() const override { return _hidden; }

private:
    const char* _nameKey;
    bool _hidden;
    Comparison _compare;
};

/// The highest first.
template <class TValue>
class ByStat : public IBestiarySortStep {
public:
    ByStat(const char* nameKey, TValue NPCStatsReportInfoElement::* stat) : _nameKey(nameKey), _stat(stat) {}

    int Compare(const BestiaryEntry& x, const BestiaryEntry& y) const override {
        using Element = NPCStatsReportInfoElement;
        return CompareElements<Element>(x, y, [this](const Element& xCard, const Element& yCard) {
            // Swapped for descending order: damage 40 against 25 compares 25 with 40 and gives -1.
            // The figures are those of the element's last Refresh.
            return CompareValues(yCard.*_stat, xCard.*_stat);
        });
    }
    std::string GetDisplayNameKey() const override { return _nameKey; }

private:
    const char* _nameKey;
    TValue NPCStatsReportInfoElement::* _stat;
};

int CompareNumbers(int xNetId, int yNetId) {
    return CompareValues(ContentSamples::NpcBestiarySortingId.at(xNetId),
                         ContentSamples::NpcBestiarySortingId.at(yNetId));
}

// Names are read on each call. Creatures that share a name tie and are left to the other steps.
int CompareNames(int xNetId, int yNetId) {
    return CompareValues(Utils::AlphabeticKey(Lang::GetNPCNameValue(xNetId)),
                         Utils::AlphabeticKey(Lang::GetNPCNameValue(yNetId)));
}

int CompareStars(int xNetId, int yNetId) {
    return CompareValues(ContentSamples::NpcBestiaryRarityStars.at(yNetId),
                         ContentSamples::NpcBestiaryRarityStars.at(xNetId));
}

} // namespace

List<std::shared_ptr<IBestiarySortStep>> All() {
    using Stats = NPCStatsReportInfoElement;
    // A step's position is the index that SetPrioritizedStepIndex takes, so inserting one shifts
    // those after it. Two different net ids never tie on Sort_ID, so the steps below it count only
    // when chosen first, or when net ids are equal or missing.
    return {
        std::make_shared<ByUnlockState>(),
        std::make_shared<ByCreature>("BestiaryInfo.Sort_BestiaryID", false, CompareNumbers),
        std::make_shared<ByCreature>("BestiaryInfo.Sort_Alphabetical", false, CompareNames),
        std::make_shared<ByCreature>("BestiaryInfo.Sort_ID", true, [](int x, int y) { return CompareValues(x, y); }),
        std::make_shared<ByStat<int>>("BestiaryInfo.Sort_Attack", &Stats::Damage),
        std::make_shared<ByStat<int>>("BestiaryInfo.Sort_Defense", &Stats::Defense),
        std::make_shared<ByStat<float>>("BestiaryInfo.Sort_Coins", &Stats::MonetaryValue),
        std::make_shared<ByStat<int>>("BestiaryInfo.Sort_HitPoints", &Stats::LifeMax),
        std::make_shared<ByCreature>("BestiaryInfo.Sort_Rarity", false, CompareStars),
    };
}

} // namespace SortingSteps

} // namespace sod
