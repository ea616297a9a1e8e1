/*
 * Lays out the panels of filter and sort buttons and passes clicks on to the filterer or the
 * sorter. A usable button carries the index of its filter or step as its option value; a click
 * updates the choice and the buttons' colours before OnClickingOption is called. The filter grid
 * needs SetupAvailabilityTest before UpdateAvailability, which builds its buttons anew each time,
 * while the sort grid makes its buttons once, in the constructor.
 */
#include "interface/elements/UIBestiaryOptionGrids.h"

#include "interface/elements/UIImages.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/BestiaryDrawing.h"

namespace sod {
namespace {

constexpr Color kVeil = Color(35, 40, 83) * 0.5f;
constexpr Color kSelected{152, 175, 235};

// The filters' buttons.
constexpr int kPerRow = 12;
constexpr int kFilterSize = 32;
constexpr int kFilterStep = 34;
constexpr int kFilterOffset = 6;
// Differs from kNoOption, so a button without a usable filter does not match the empty choice.
constexpr int kUnavailable = -2;
constexpr int kShadowTagRow = 4;

// The sort steps' buttons.
constexpr int kStepHeight = 28;

// Rounds up to whole rows: 12 filters give 23 / 12 = 1 row and 44 pixels, 13 give 2 rows and 78.
// The extra 10 leaves 6 free below the last button, as above the first.
int HeightOfFilters(int count) {
    return (count + kPerRow - 1) / kPerRow * kFilterStep + 10;
}

// Has to count the same steps that the constructor gives buttons to, or the panel would not fit
// them. Four visible steps make 120.
int HeightOfSteps(const UIBestiarySortingOptionsGrid::Sorter& sorter) {
    const auto visible =
        std::ranges::count_if(sorter.Steps, [](const auto& step) { return !step->HiddenFromSortOptions(); });
    return static_cast<int>(visible) * kStepHeight + 8;
}

} // namespace

// The prefix is cut off by its length without a check, so the texture path has to begin with
// Images/.
std::shared_ptr<UIImageFramed> MakeBestiaryIcon(const BestiaryIconDisplay& icon) {
    const std::string path = icon.texture;
    auto image = std::make_shared<UIImageFramed>(
        RequestInterfaceTexture(path.substr(std::string_view("Images/").size())), BestiaryPage::FrameOf(icon));
    image->HAlign = image->VAlign = 0.5f;
    image->IgnoresMouseInteraction = true;
    return image;
}

// HAlign puts the panel at the right edge and left moves it from there: -118 is 118 pixels further
// in.
UIBestiaryOptionsGrid::UIBestiaryOptionsGrid(int width, int height, int left)
    : _container(std::make_shared<UIPanel>()) {
    Width = Height = StyleDimension::Fill();
    BorderColor = BackgroundColor = kVeil;
    SetPadding(0);
    _container->Width = StyleDimension::FromPixels(ToFloat(width));
    _container->Height = StyleDimension::FromPixels(ToFloat(height));
    _container->Left = StyleDimension::FromPixels(ToFloat(left));
    _container->HAlign = 1;
    _container->BorderColor = Color(89, 116, 213) * 0.9f;
    _container->BackgroundColor = Color(73, 94, 171) * 0.9f;
    _container->SetPadding(0);
    Append(_container);
}

void UIBestiaryOptionsGrid::ShowSelected(Button& button, bool selected) {
    button.SetCurrentOption(selected ? button.OptionValue : kNoOption);
    button.SetColor(selected ? kSelected : Colors::InventoryDefaultColor, selected ? 1 : 0.7f);
}

UIBestiaryFilteringOptionsGrid::UIBestiaryFilteringOptionsGrid(Filterer& filterer)
    : UIBestiaryOptionsGrid(kPerRow * kFilterStep + 10, HeightOfFilters(filterer.AvailableFilters.Count()), 0),
      _filterer(filterer) {}

// Keeps one list per filter, in the filters' order, since GetIsFilterAvailable uses the same
// index. It notes which entries fit and not whether they are known, so a new discovery does not
// call for another run.
void UIBestiaryFilteringOptionsGrid::SetupAvailabilityTest(
    const List<std::shared_ptr<BestiaryEntry>>& allAvailableEntries) {
    _filterAvailabilityTests.Clear();
    for (const auto& filter : _filterer.AvailableFilters) {
        List<std::shared_ptr<BestiaryEntry>> fitting;
        std::ranges::copy_if(allAvailableEntries, std::back_inserter(fitting),
                             [&](const auto& entry) { return filter->FitsFilter(*entry); });
        _filterAvailabilityTests.Add(std::move(fitting));
    }
}

// A forced answer wins over the test. Before the setup the index is out of range and the filter
// counts as unavailable, as does one that no entry fits.
bool UIBestiaryFilteringOptionsGrid::GetIsFilterAvailable(int index) const {
    if (const std::optional<bool> forced = _filterer.AvailableFilters[index]->ForcedDisplay()) {
        return *forced;
    }
    return _filterAvailabilityTests.IndexInRange(index) &&
           std::ranges::any_of(_filterAvailabilityTests[index],
                               [](const auto& entry) { return entry->GetInfo().IsKnown(); });
}

// index fixes the place and option the value; they differ for an unavailable filter. Index 14 is
// column 2 in row 1: left 6 + 2 * 34 = 74, top 40.
std::shared_ptr<UIBestiaryOptionsGrid::Button> UIBestiaryFilteringOptionsGrid::AddButton(int index, int option) {
    const auto button = std::make_shared<Button>(option);
    button->Width = button->Height = StyleDimension::FromPixels(kFilterSize);
    button->Left = StyleDimension::FromPixels(ToFloat(kFilterOffset + index % kPerRow * kFilterStep));
    button->Top = StyleDimension::FromPixels(ToFloat(kFilterOffset + index / kPerRow * kFilterStep));
    button->ShowHighlightWhenSelected = false;
    button->SetSnapPoint("Filters", index);
    _container->Append(button);
    _buttons.Add(button);
    return button;
}

void UIBestiaryFilteringOptionsGrid::UpdateAvailability() {
    _container->RemoveAllChildren();
    _buttons.Clear();
    for (int i = 0; i < _filterer.AvailableFilters.Count(); i++) {
        const auto& filter = _filterer.AvailableFilters[i];
        const bool available = GetIsFilterAvailable(i);
        const auto button = AddButton(i, available ? i : kUnavailable);
        BestiaryIconDisplay display = filter->GetDisplay();
        if (available) {
            button->OnLeftClick.Add([this, i](const UIMouseEvent&, UIElement&) { ClickOption(i); });
            button->OnUpdate.Add([filter](UIElement& element) {
                if (element.IsMouseHovering) {
                    Main::MouseText(Language::GetTextValue(filter->GetDisplayNameKey()));
                }
            });
        } else {
            // Without this, a filter switched on earlier could go on narrowing the entries while
            // its button no longer takes clicks.
            _filterer.ActiveFilters.Remove(filter);
            button->FadeFromBlack = 0.5f;
            display = {BestiaryPage::kTagSheet, 16, 5, {0, kShadowTagRow}};
        }
        const auto image = MakeBestiaryIcon(display);
        image->Left = image->Top = StyleDimension::FromPixels(-1);
        if (!available) {
            image->Color = Color::White * 0.2f;
        }
        button->Append(image);
    }
    UpdateButtonSelections();
}

void UIBestiaryFilteringOptionsGrid::UpdateButtonSelections() {
    for (const auto& button : _buttons) {
        ShowSelected(*button, _filterer.IsFilterActive(button->OptionValue));
    }
}

void UIBestiaryFilteringOptionsGrid::ClickOption(int option) {
    _filterer.ToggleFilter(option);
    UpdateButtonSelections();
    if (OnClickingOption) {
        OnClickingOption();
    }
}

UIBestiarySortingOptionsGrid::UIBestiarySortingOptionsGrid(Sorter& sorter)
    : UIBestiaryOptionsGrid(126, HeightOfSteps(sorter), -118), _sorter(sorter) {
    for (int i = 0; i < sorter.Steps.Count(); i++) {
        if (sorter.Steps[i]->HiddenFromSortOptions()) {
            continue;
        }
        // Counts visible steps, while i counts them all: if step 1 is hidden, step 2 gets row 1
        // and still passes 2 to the sorter.
        const int row = _buttons.Count();
        const auto button = std::make_shared<Button>(i);
        button->SetText(Language::GetTextValue(sorter.Steps[i]->GetDisplayNameKey()), 0.8f, Color::White);
        button->Width = StyleDimension::FromPixels(114);
        button->Height = StyleDimension::FromPixels(26);
        button->HAlign = 0.5f;
        button->Top = StyleDimension::FromPixels(ToFloat(row * kStepHeight + 5));
        button->ShowHighlightWhenSelected = false;
        button->SetCurrentOption(kNoOption);
        button->OnLeftClick.Add([this, i](const UIMouseEvent&, UIElement&) { ClickOption(i); });
        button->SetSnapPoint("SortSteps", row);
        _container->Append(button);
        _buttons.Add(button);
    }
}

void UIBestiarySortingOptionsGrid::ClickOption(int option) {
    // Clicking 3 selects 3 and clicking it again selects 0; clicking 0 again stays at 0. Before
    // the first click the value is kNoOption, so no button is lit.
    _currentSelected = option == _currentSelected ? 0 : option;
    for (const auto& button : _buttons) {
        ShowSelected(*button, button->OptionValue == _currentSelected);
    }
    _sorter.SetPrioritizedStepIndex(_currentSelected);
    if (OnClickingOption) {
        OnClickingOption();
    }
}

} // namespace sod
