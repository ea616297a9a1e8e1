/*
 * Declares the bestiary page, which holds a fixed list of entries, a working copy to filter and
 * sort, and the elements that show the result.
 */
#pragma once

#include "interface/elements/UIBestiaryInfo.h"
#include "interface/elements/UIBestiaryOptionGrids.h"

namespace sod {

class UIColoredSliderSimple;
class UISearchArea;
class UIText;

/// The bestiary as a page of elements: a grid of entries beside all that is known about the chosen one.
class UIBestiaryTest : public UIState {
public:
    explicit UIBestiaryTest(const BestiaryDatabase& database);
    // Filters and sorts again on opening, so that entries which changed since the last visit are
    // shown as they are now.
    void OnOpenPage() { UpdateBestiaryContents(); }

    void Update(const GameTime& gameTime) override;
    void Recalculate() override;
    void LeftClick(const UIMouseEvent& evt) override;
    void RightClick(const UIMouseEvent& evt) override;

private:
    void BuildPage();
    std::shared_ptr<UIElement> BuildTopBar();
    std::shared_ptr<UIElement> BuildProgressBar();
    std::shared_ptr<UIElement> MakeExitButton();
    /// A button that opens or closes what drops down over the entries.
    std::shared_ptr<UIElement> MakeOptionsButton(const char* icon, const char* snapPoint, float left,
                                                 const std::shared_ptr<UIText>& label,
                                                 const std::shared_ptr<UIBestiaryOptionsGrid>& grid);

    /// Filters and sorts anew.
    void UpdateBestiaryContents();
    // Shows the working set as it stands, without filtering or sorting, and clears the info page.
    void FillBestiarySpaceWithEntries();
    // Sets the bar to the known share of all entries, whatever the filters hide.
    void UpdateProgress();
    void OpenOrClose(const std::shared_ptr<UIBestiaryOptionsGrid>& grid);
    void Click_GoBack();

    // Const, as every update rebuilds the working set from it.
    const UIBestiaryEntryGrid::Entries _originalEntriesList;
    // The entries that pass the filters, in sorted order.
    UIBestiaryEntryGrid::Entries _workingSetEntries;
    UIBestiaryFilteringOptionsGrid::Filterer _filterer;
    UIBestiarySortingOptionsGrid::Sorter _sorter;
    // Set by a left or right click and cleared by the next Update.
    bool _didClickSomething = false;

    // Holds the entry grid and, while one is open, a drop-down.
    std::shared_ptr<UIElement> _bestiarySpace;
    std::shared_ptr<UIBestiaryEntryGrid> _entryGrid;
    std::shared_ptr<UIBestiaryEntryInfoPage> _infoSpace;
    // This grid and the next live as long as the page, but have a parent only while open.
    std::shared_ptr<UIBestiaryFilteringOptionsGrid> _filteringGrid;
    std::shared_ptr<UIBestiarySortingOptionsGrid> _sortingGrid;
    std::shared_ptr<UISearchArea> _searchArea;
    std::shared_ptr<UIText> _sortingText, _filteringText, _indexesRangeText;
    std::shared_ptr<UIColoredSliderSimple> _unlocksProgressBar;
};

} // namespace sod
