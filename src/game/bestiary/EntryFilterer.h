#pragma once

#include "base/core/List.h"
#include "base/utils/Strings.h"
#include "content/localization/Language.h"

#include <functional>
#include <memory>

namespace sod {

/// Decides which entries a list page shows. A filter answers `bool FitsFilter(const TEntry&)`.
template <class TEntry, class TFilter>
class EntryFilterer {
public:
    using Filters = List<std::shared_ptr<TFilter>>;

    /// Every filter the page offers, in display order.
    Filters AvailableFilters;
    /// An entry must fit one of these, if there are any.
    Filters ActiveFilters;
    /// An entry must fit all of these.
    Filters AlwaysActiveFilters;

    void AddFilters(const Filters& filters) { AvailableFilters.AddRange(filters); }

    bool FitsFilter(const TEntry& entry) const {
        const auto accepts = [&entry](const std::shared_ptr<TFilter>& filter) { return filter->FitsFilter(entry); };
        if (_searchFilter && !accepts(_searchFilter)) {
            return false;
        }
        return std::ranges::all_of(AlwaysActiveFilters, accepts) &&
               (ActiveFilters.empty() || std::ranges::any_of(ActiveFilters, accepts));
    }

    void ToggleFilter(int filterIndex) {
        if (!ActiveFilters.Remove(AvailableFilters[filterIndex])) {
            ActiveFilters.Add(AvailableFilters[filterIndex]);
        }
    }

    bool IsFilterActive(int filterIndex) const {
        return AvailableFilters.IndexInRange(filterIndex) && ActiveFilters.Contains(AvailableFilters[filterIndex]);
    }

    /// Supplies the filter that searches: one that also takes `SetSearch(text)`.
    template <class TSearchFilter>
    void SetSearchFilterObject(std::shared_ptr<TSearchFilter> searchFilter) {
        _startSearch = [searchFilter](const std::string& text) {
            searchFilter->SetSearch(text);
            return searchFilter;
        };
    }

    /// Blank text ends the search.
    void SetSearchFilter(const std::string& text) {
        _searchFilter = Utils::IsBlank(text) ? nullptr : _startSearch(text);
    }

    std::string GetDisplayName() const {
        return Language::GetTextValueWith("BestiaryInfo.Filters", {{"Count", ActiveFilters.Count()}});
    }

private:
    std::shared_ptr<TFilter> _searchFilter;
    std::function<std::shared_ptr<TFilter>(const std::string&)> _startSearch;
};

} // namespace sod
