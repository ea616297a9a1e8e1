#pragma once

#include "base/core/List.h"
#include "content/localization/Language.h"

#include <memory>

namespace sod {

/// Orders the entries of a list page by a chain of steps, of which the player may put one first.
/// A step answers `int Compare(x, y)` and `GetDisplayNameKey()`.
template <class TEntry, class TStep>
class EntrySorter {
public:
    static constexpr int kNoStep = -1;

    List<std::shared_ptr<TStep>> Steps;

    void AddSortSteps(const List<std::shared_ptr<TStep>>& steps) { Steps.AddRange(steps); }
    void SetPrioritizedStepIndex(int index) { _prioritizedStep = index; }
    int PrioritizedStepIndex() const { return _prioritizedStep; }

    /// Negative when x comes first, positive when y does, 0 when every step ties.
    int Compare(const TEntry& x, const TEntry& y) const {
        int order = _prioritizedStep != kNoStep ? Steps[_prioritizedStep]->Compare(x, y) : 0;
        for (int i = 0; order == 0 && i < Steps.Count(); i++) {
            if (i != _prioritizedStep) {
                order = Steps[i]->Compare(x, y);
            }
        }
        return order;
    }

    std::string GetDisplayName() const { return Language::GetTextValue(Steps[_prioritizedStep]->GetDisplayNameKey()); }

private:
    int _prioritizedStep = 0;
};

} // namespace sod
