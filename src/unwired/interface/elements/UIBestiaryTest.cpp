/*
 * Builds the bestiary page and keeps its entries, texts and progress in step with the chosen
 * filters, sorting and search. Every such change runs through UpdateBestiaryContents, which
 * refills the working set from the unchanged original list, sorts it and has the grid show it.
 * Choosing an entry in the grid fills the info page beside it. The filter and sorting grids are
 * built once and then attached or removed as drop-downs, so having a parent is what marks one as
 * open. BuildPage creates elements in an order that the later steps depend on.
 */
#include "unwired/interface/elements/UIBestiaryTest.h"

#include "base/utils/Strings.h"
#include "content/assets/SpriteSheets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "game/audio/SoundEngine.h"
#include "game/state/Colors.h"
#include "game/state/IngameFancyUI.h"
#include "game/state/LocalUserGameState.h"
#include "interface/elements/UIImages.h"
#include "interface/elements/UIProgressBar.h"
#include "interface/elements/UISearchBar.h"
#include "interface/elements/UIText.h"
#include "interface/elements/UITextPanel.h"
#include "interface/overlays/MouseText.h"

namespace sod {
namespace {

// Serves as both background and border, so a field shows no border until hovering recolours it.
constexpr Color kFieldColor{35, 40, 83};

/// Wide enough for a label beside its icon.
constexpr float kOptionsButtonWidth = 110;

StyleDimension Pixels(float pixels) {
    return StyleDimension::FromPixels(pixels);
}

// The parent's full size less some pixels: FillLess(90) in a parent of 500 gives 410.
StyleDimension FillLess(float pixels) {
    return StyleDimension::FromPixelsAndPercent(-pixels, 1);
}

std::shared_ptr<UIPanel> Field(float width) {
    auto field = std::make_shared<UIPanel>();
    field->Width = Pixels(width);
    field->Height = StyleDimension::Fill();
    field->BackgroundColor = field->BorderColor = kFieldColor;
    field->SetPadding(0);
    return field;
}

std::shared_ptr<UIText> Label(const char* text) {
    auto label = std::make_shared<UIText>(text, 0.8f);
    label->VAlign = 0.5f;
    // Lets the mouse reach the field beneath, which has the hover and click handlers.
    label->IgnoresMouseInteraction = true;
    return label;
}

} // namespace

// Both lists start with the same entries, but only the working set is filtered and sorted
// afterwards. The filterer and sorter are filled before BuildPage, which hands them to the option
// grids and ends with a first filtering and sorting.
UIBestiaryTest::UIBestiaryTest(const BestiaryDatabase& database)
    : _originalEntriesList(database.Entries), _workingSetEntries(database.Entries) {
    _filterer.SetSearchFilterObject(std::make_shared<Filters::BySearch>());
    _filterer.AddFilters(database.Filters);
    _sorter.AddSortSteps(database.SortSteps);
    BuildPage();
}

// The info page and the three grids must exist before BuildTopBar, which reads the info page's
// width and wires its buttons to the grids. The first update comes last, when everything it
// touches has been made.
void UIBestiaryTest::BuildPage() {
    RemoveAllChildren();
    const auto outer = std::make_shared<UIElement>();
    outer->Width = StyleDimension::FromPercent(0.875f);
    outer->MinWidth = Pixels(700);
    outer->MaxWidth = Pixels(900);
    outer->Top = Pixels(220);
    outer->Height = FillLess(220);
    outer->HAlign = 0.5f;
    outer->Append(MakeExitButton());
    Append(outer);

    const auto panel = std::make_shared<UIPanel>();
    panel->Width = StyleDimension::Fill();
    panel->Height = FillLess(90);
    panel->BackgroundColor = Color(33, 43, 79) * 0.8f;
    panel->PaddingTop -= 4;
    panel->PaddingBottom -= 4;
    outer->Append(panel);

    _infoSpace = std::make_shared<UIBestiaryEntryInfoPage>();
    _infoSpace->Height = StyleDimension::FromPixelsAndPercent(12, 1);
    _infoSpace->HAlign = 1;
    // The callback runs on a choice in the grid and passes on a plain pointer to the entry, which
    // the lists here keep alive.
    _entryGrid = std::make_shared<UIBestiaryEntryGrid>(_workingSetEntries, [this](UIBestiaryEntryButton& button) {
        _infoSpace->FillInfoForEntry(button.Entry.get());
    });
    // The text is looked up when the callback runs, not now: BuildTopBar has yet to create it.
    _entryGrid->OnGridContentsChanged = [this] { _indexesRangeText->SetText(_entryGrid->GetRangeText()); };
    _sortingGrid = std::make_shared<UIBestiarySortingOptionsGrid>(_sorter);
    _filteringGrid = std::make_shared<UIBestiaryFilteringOptionsGrid>(_filterer);
    // Uses the full list, not the working set, so that the filters already chosen do not narrow
    // what the test looks at.
    _filteringGrid->SetupAvailabilityTest(_originalEntriesList);
    // The casts give both grids their common base type, so one loop can wire them alike.
    for (const std::shared_ptr<UIBestiaryOptionsGrid>& grid :
         {std::shared_ptr<UIBestiaryOptionsGrid>(_sortingGrid),
          std::shared_ptr<UIBestiaryOptionsGrid>(_filteringGrid)}) {
        grid->OnClickingOption = [this] { UpdateBestiaryContents(); };
        grid->OnLeftClick.Add([this](const UIMouseEvent& evt, UIElement& self) {
            // Clicks on an option inside the grid also arrive here. Only one on the grid's own
            // surface closes it, otherwise picking an option would close the drop-down too.
            if (evt.Target == &self) {
                UpdateBestiaryContents();
                // The member pointer still holds the grid, so removing it from its parent does not
                // destroy it and it can be opened again.
                self.Remove();
            }
        });
    }
    panel->Append(BuildTopBar());

    const auto entryArea = std::make_shared<UIElement>();
    entryArea->Width = StyleDimension::Fill();
    entryArea->Height = FillLess(50);
    entryArea->VAlign = 1;
    entryArea->Top = Pixels(-20);
    _bestiarySpace = std::make_shared<UIElement>();
    // Leaves room on the right for the info page and a gap of 12 pixels.
    _bestiarySpace->Width = FillLess(12 + _infoSpace->Width.Pixels);
    _bestiarySpace->Height = FillLess(4);
    _bestiarySpace->VAlign = 1;
    _bestiarySpace->Append(_entryGrid);
    entryArea->Append(_bestiarySpace);
    entryArea->Append(_infoSpace);
    panel->Append(entryArea);
    panel->Append(BuildProgressBar());

    // The search bar's callback also calls UpdateBestiaryContents, so the text may be set only now
    // that the labels, grids and progress bar all exist.
    _searchArea->Bar().SetContents("", true);
    // The grid has been attached to _bestiarySpace by now. Without a parent, it would be skipped
    // by FillBestiarySpaceWithEntries.
    UpdateBestiaryContents();
}

std::shared_ptr<UIElement> UIBestiaryTest::BuildTopBar() {
    auto bar = std::make_shared<UIElement>();
    bar->Width = StyleDimension::Fill();
    bar->Height = Pixels(24);

    float left = 0;
    // The last value is the number of pages to move by, backwards for the first arrow and forwards
    // for the second.
    for (const auto& [picture, snapPoint, pages] :
         {std::tuple("Button_Back", "BackPage", -1), {"Button_Forward", "NextPage", 1}}) {
        const Asset<Texture2D> texture = RequestInterfaceTexture(fmt::format("UI/Bestiary/{}", picture));
        const auto arrow = std::make_shared<UIImageButton>(texture);
        arrow->SetHoverImage(RequestInterfaceTexture("UI/Bestiary/Button_Border"));
        arrow->SetVisibility(1, 1);
        arrow->SetSnapPoint(snapPoint, 0);
        arrow->Left = Pixels(left);
        _entryGrid->MakeButtonGoByOffset(*arrow, pages);
        bar->Append(arrow);
        // Each arrow starts one pixel after the one before, and the range field follows from where
        // the last one ends.
        left += ToFloat(Utils::Width(texture)) + 1;
    }
    const auto range = Field(135);
    range->Left = Pixels(left + 2);
    // Gives way to the grid's own range text as soon as OnGridContentsChanged runs.
    _indexesRangeText = Label("9000-9999 (9001)");
    _indexesRangeText->HAlign = 0.5f;
    range->Append(_indexesRangeText);
    bar->Append(range);

    const float infoWidth = _infoSpace->Width.Pixels;
    // Both labels stay empty until UpdateBestiaryContents writes the current choice into them.
    _filteringText = Label("");
    _sortingText = Label("");
    // The buttons are aligned to the right edge, so negative offsets move them left past the
    // search area. With an info page 200 wide, the filter button is at -217 and the sorting button
    // at -330, which leaves 3 pixels between them.
    bar->Append(MakeOptionsButton("Button_Filtering", "FilterButton", -infoWidth - 17, _filteringText, _filteringGrid));
    bar->Append(MakeOptionsButton("Button_Sorting", "SortButton", -infoWidth - 17 - kOptionsButtonWidth - 3,
                                  _sortingText, _sortingGrid));

    _searchArea = std::make_shared<UISearchArea>("UI.PlayerNameSlot", "SearchButton");
    _searchArea->Width = Pixels(infoWidth);
    _searchArea->HAlign = 1;
    _searchArea->Bar().OnContentsChanged = [this](const std::string& text) {
        _filterer.SetSearchFilter(text);
        UpdateBestiaryContents();
    };
    bar->Append(_searchArea);
    return bar;
}

std::shared_ptr<UIElement> UIBestiaryTest::MakeOptionsButton(const char* icon, const char* snapPoint, float left,
                                                             const std::shared_ptr<UIText>& label,
                                                             const std::shared_ptr<UIBestiaryOptionsGrid>& grid) {
    auto button = Field(kOptionsButtonWidth);
    button->HAlign = 1;
    button->Left = Pixels(left);
    button->SetSnapPoint(snapPoint, 0);
    button->OnMouseOver.Add([](const UIMouseEvent&, UIElement& self) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        static_cast<UIPanel&>(self).BorderColor = Colors::FancyUIFatButtonMouseOver;
    });
    button->OnMouseOut.Add(
        [](const UIMouseEvent&, UIElement& self) { static_cast<UIPanel&>(self).BorderColor = kFieldColor; });
    // The handler holds its own reference to the grid, so the grid lives at least as long as the
    // button.
    button->OnLeftClick.Add([this, grid](const UIMouseEvent&, UIElement&) { OpenOrClose(grid); });

    const auto picture = std::make_shared<UIImage>(RequestInterfaceTexture(fmt::format("UI/Bestiary/{}", icon)));
    picture->VAlign = 0.5f;
    picture->Left = Pixels(4);
    picture->IgnoresMouseInteraction = true;
    button->Append(picture);
    label->Left = Pixels(34);
    label->Top = Pixels(2);
    button->Append(label);
    return button;
}

std::shared_ptr<UIElement> UIBestiaryTest::BuildProgressBar() {
    auto bar = std::make_shared<UIElement>();
    bar->Width = StyleDimension::Fill();
    bar->Height = Pixels(20);
    bar->VAlign = 1;
    _unlocksProgressBar = std::make_shared<UIColoredSliderSimple>();
    _unlocksProgressBar->Width = StyleDimension::Fill();
    _unlocksProgressBar->Height = Pixels(15);
    _unlocksProgressBar->VAlign = 1;
    _unlocksProgressBar->FilledColor = Color(51, 137, 255);
    _unlocksProgressBar->EmptyColor = Color(35, 43, 81);
    // Captures this rather than the shared pointer. A handler that owned the bar it is stored in
    // would keep the bar alive for good.
    _unlocksProgressBar->OnUpdate.Add([this](UIElement& self) {
        if (self.IsMouseHovering) {
            const std::string percent = Utils::PrettifyPercentDisplay(_unlocksProgressBar->FillPercent, "P2");
            Main::MouseText(Language::GetTextValueWith("BestiaryInfo.PercentCollected", {{"Percent", percent}}));
        }
    });
    bar->Append(_unlocksProgressBar);
    return bar;
}

std::shared_ptr<UIElement> UIBestiaryTest::MakeExitButton() {
    auto back = std::make_shared<UITextPanel>(Language::GetTextValue("UI.Back"), 0.7f, true);
    back->Width = StyleDimension::FromPixelsAndPercent(-10, 0.5f);
    back->Height = Pixels(50);
    back->HAlign = 0.5f;
    back->VAlign = 1;
    back->Top = Pixels(-25);
    back->SetSnapPoint("ExitButton", 0);
    back->OnMouseOver.Add([](const UIMouseEvent&, UIElement& self) {
        auto& panel = static_cast<UIPanel&>(self);
        SoundEngine::PlaySound(SoundID::MenuTick);
        panel.BackgroundColor = Color(73, 94, 171);
        panel.BorderColor = Colors::FancyUIFatButtonMouseOver;
    });
    back->OnMouseOut.Add([](const UIMouseEvent&, UIElement& self) {
        auto& panel = static_cast<UIPanel&>(self);
        panel.BackgroundColor = Color(63, 82, 151) * 0.8f;
        panel.BorderColor = Color::Black;
    });
    back->OnLeftClick.Add([this](const UIMouseEvent&, UIElement&) { Click_GoBack(); });
    return back;
}

// From the main menu the page is left by resetting the menu mode, with the closing sound played
// here. In a game, IngameFancyUI does the closing.
void UIBestiaryTest::Click_GoBack() {
    if (Main::gameMenu()) {
        SoundEngine::PlaySound(SoundID::MenuClose);
        Main::menuMode() = 0;
    } else {
        IngameFancyUI::Close();
    }
}

// Works as a toggle, and at most one drop-down is open at a time. Whether this one was open has to
// be read first, because the removals below clear that state.
void UIBestiaryTest::OpenOrClose(const std::shared_ptr<UIBestiaryOptionsGrid>& grid) {
    const bool wasOpen = grid->Parent != nullptr;
    if (wasOpen) {
        UpdateBestiaryContents();
    }
    // Both are removed whichever was open, so opening one closes the other.
    _sortingGrid->Remove();
    _filteringGrid->Remove();
    if (!wasOpen) {
        // Added after the entry grid, so it comes later among the children and lies over the
        // entries.
        _bestiarySpace->Append(grid);
    }
}

// The one path by which filters, sorting and search take effect. It starts from the original list
// each time, so loosening a filter brings entries back.
void UIBestiaryTest::UpdateBestiaryContents() {
    _filteringGrid->UpdateAvailability();
    _sortingText->SetText(_sorter.GetDisplayName());
    _filteringText->SetText(_filterer.GetDisplayName());

    _workingSetEntries.Clear();
    for (const auto& entry : _originalEntriesList) {
        if (_filterer.FitsFilter(*entry)) {
            _workingSetEntries.Add(entry);
            // Facts that take part in sorting are refreshed before the sort, so that the
            // comparison sees current values. Entries that were filtered out are skipped, as they
            // are not compared.
            for (const InfoElement& fact : entry->Info) {
                if (auto* stats = dynamic_cast<IUpdateBeforeSorting*>(fact.get())) {
                    stats->UpdateBeforeSorting();
                }
            }
        }
    }
    // A stable sort keeps entries that compare equal in their original order, so they do not swap
    // places between updates. The sorter's negative result means that x comes first.
    std::ranges::stable_sort(_workingSetEntries,
                             [this](const auto& x, const auto& y) { return _sorter.Compare(*x, *y) < 0; });
    FillBestiarySpaceWithEntries();
}

void UIBestiaryTest::FillBestiarySpaceWithEntries() {
    // Recalculate can call this before the grid has been made or attached, and then there is
    // nothing to fill.
    if (_entryGrid && _entryGrid->Parent != nullptr) {
        // Drops the chosen entry, so any refill, even one caused by a new layout, empties the info
        // page.
        _infoSpace->FillInfoForEntry(nullptr);
        UpdateProgress();
        _entryGrid->FillBestiarySpaceWithEntries();
    }
}

void UIBestiaryTest::UpdateProgress() {
    // Counts over the full list, so filters and search do not alter the progress shown.
    const auto known =
        std::ranges::count_if(_originalEntriesList, [](const auto& entry) { return entry->GetInfo().IsKnown(); });
    const int count = _originalEntriesList.Count();
    // An empty bestiary counts as complete, which also avoids dividing by zero. 30 known of 120
    // gives 0.25.
    _unlocksProgressBar->FillPercent = count == 0 ? 1 : ToFloat(known) / ToFloat(count);
}

// The base class lays out the elements first, so the grid is then refilled against its new size.
void UIBestiaryTest::Recalculate() {
    UIState::Recalculate();
    FillBestiarySpaceWithEntries();
}

void UIBestiaryTest::Update(const GameTime& gameTime) {
    UIState::Update(gameTime);
    // Reads the flag and clears it in one step, so clicks since the last update are reported to
    // the search area once.
    _searchArea->FinishUpdate(std::exchange(_didClickSomething, false));
}

// Clicks on child elements count as well once they have travelled up to the page. The base class
// handles the click before it is noted.
void UIBestiaryTest::LeftClick(const UIMouseEvent& evt) {
    UIState::LeftClick(evt);
    _didClickSomething = true;
}

void UIBestiaryTest::RightClick(const UIMouseEvent& evt) {
    UIState::RightClick(evt);
    _didClickSomething = true;
}

} // namespace sod
