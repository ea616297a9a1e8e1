// What drops down over the bestiary's entries: the tags to narrow them down by, and the orders to sort them in.
#pragma once

#include "game/bestiary/EntryFilterer.h"
#include "game/bestiary/EntryFilters.h"
#include "game/bestiary/EntrySorter.h"
#include "interface/elements/GroupOptionButton.h"
#include "interface/elements/UIImages.h"
#include "interface/elements/UIPanel.h"

namespace sod {

/// In the middle of its container.
std::shared_ptr<UIImageFramed> MakeBestiaryIcon(const BestiaryIconDisplay& icon);

/// A veil over the entries, with a panel of buttons in its corner.
class UIBestiaryOptionsGrid : public UIPanel {
public:
    /// After a click on an option. May be empty.
    std::function<void()> OnClickingOption;

protected:
    using Button = GroupOptionButton<int>;
    static constexpr int kNoOption = -1;

    UIBestiaryOptionsGrid(int width, int height, int left);
    static void ShowSelected(Button& button, bool selected);

    std::shared_ptr<UIPanel> _container;
    List<std::shared_ptr<Button>> _buttons;
};

class UIBestiaryFilteringOptionsGrid : public UIBestiaryOptionsGrid {
public:
    using Filterer = EntryFilterer<BestiaryEntry, IBestiaryEntryFilter>;

    explicit UIBestiaryFilteringOptionsGrid(Filterer& filterer);

    /// Finds out which entries each filter could show.
    void SetupAvailabilityTest(const List<std::shared_ptr<BestiaryEntry>>& allAvailableEntries);
    /// Offers only the filters that show something known, and switches the others off.
    void UpdateAvailability();

private:
    bool GetIsFilterAvailable(int index) const;
    std::shared_ptr<Button> AddButton(int index, int option);
    void UpdateButtonSelections();
    void ClickOption(int option);

    Filterer& _filterer;
    List<List<std::shared_ptr<BestiaryEntry>>> _filterAvailabilityTests;
};

class UIBestiarySortingOptionsGrid : public UIBestiaryOptionsGrid {
public:
    using Sorter = EntrySorter<BestiaryEntry, IBestiarySortStep>;

    explicit UIBestiarySortingOptionsGrid(Sorter& sorter);

private:
    /// A second click goes back to the first step.
    void ClickOption(int option);

    Sorter& _sorter;
    int _currentSelected = kNoOption;
};

} // namespace sod
