/*
 * Moves the gamepad's focus over the fields of the world creation screen and reports where it is.
 * While the menu has a list open, steps go to that list's options; otherwise they go to the fields
 * and the two buttons at the end.
 */
#include "interface/menus/creation/GUIWorldCreateController.h"

#include "interface/layouts/WorldCreateMenu_Layout.h"
#include "interface/menus/GUIWorldCreateMenu.h"

namespace sod {

GUIControllerItem* GUIWorldCreateController::Navigate(Vector2 step) {
    if (_menu.openList) {
        NavigateOptions(*_menu.openList, (step.Y > 0) - (step.Y < 0));
    } else if (step.Y > 0) {
        // Stops at Create; Back is reached only sideways. Going up from either button leads to
        // Seed, by way of the clamp below.
        selectedItem += selectedItem < Create ? 1 : 0;
    } else if (step.Y < 0) {
        selectedItem = Clamp(selectedItem - 1, int{Size}, int{Seed});
    } else if (selectedItem >= Create && step.X != 0) {
        selectedItem = step.X < 0 ? Back : Create;
    }
    return this;
}

void GUIWorldCreateController::NavigateOptions(Field list, int down) {
    const auto options = _menu.Choice(list).options;
    if (list != Difficulty) {
        optionIndex = Clamp(optionIndex + down, 0, options.Count() - 1);
        return;
    }
    // Round those that are for this character.
    do {
        // The difficulty list wraps and skips disabled options, so one must be enabled for a step
        // to end.
        optionIndex = (optionIndex + down + options.Count()) % options.Count();
    } while (down != 0 && options[optionIndex].disabled);
}

Rectangle GUIWorldCreateController::GetSelectedItemRegion() {
    if (_menu.openList) {
        const Menus::ChoiceField list = _menu.Choice(*_menu.openList);
        // Repeats the offsets of ChoiceField::DrawOptions, so the region matches the drawn option.
        const int wrapped = optionIndex < _menu.WrapCount(*_menu.openList) ? list.options.Count() : 0;
        Rectangle region = GUITransactionButton::GetRegion(*list.options[optionIndex].layout);
        region.Y += ToInt(list.Spacing() * ToFloat(wrapped) - list.Shift(_menu.ValueOf(*_menu.openList)));
        return region;
    }
    if (_menu.IsTypingName()) {
        selectedItem = Size;
    }
    const WorldCreateMenu_Layout& page = *WorldCreateMenu_Layout::Instance;
    // Indexed by Field, so the order must match.
    const Array<const TransactionButton_Layout*, 7> fields{&page.WorldValue, &page.DifficultyValue, &page.EvilTypeValue,
                                                           &page.WorldName,  &page.WorldSeed,       &page.Create,
                                                           &page.Back};
    return GUITransactionButton::GetRegion(*fields[selectedItem]);
}

} // namespace sod
