/*
 * Steps through a fixed list of buttons and measures the selected one; the list must not be empty,
 * as both index into it or divide by its length.
 */
#include "interface/navigation/GUIContollerTransactionButtonList.h"

#include "interface/widgets/GUITransactionButton.h"

namespace sod {

GUIControllerItem* GUIContollerTransactionButtonList::Navigate(Vector2 navigationVector) {
    const float along = _vertical ? navigationVector.Y : navigationVector.X;
    const int wanted = _selectedItem + (along > 0) - (along < 0);
    const int count = _items.Count();
    // Adding count keeps the dividend from going negative: with 4 buttons, a step back from 0
    // gives 3 % 4, the last button.
    _selectedItem = _wrapAround ? Mod(wanted + count, count) : Clamp(wanted, 0, count - 1);
    return this;
}

Rectangle GUIContollerTransactionButtonList::GetSelectedItemRegion() {
    if (_regionSetup) {
        _regionSetup(true);
    }
    const Rectangle region = GUITransactionButton::GetRegion(*_items[_selectedItem]);
    if (_regionSetup) {
        _regionSetup(false);
    }
    return region;
}

int GUIContollerTransactionButtonList::GetNavigationOutDirs() {
    using namespace GUIControllerNavigationDirections;
    // Without wrapping, the clamp already holds a stick at the ends. With it, the flags stop a
    // held stick there, while a fresh push goes round.
    if (!_wrapAround) {
        return 0;
    }
    const int atFirst = _selectedItem == 0 ? (_vertical ? Up : Left) : 0;
    const int atLast = _selectedItem == _items.Count() - 1 ? (_vertical ? Down : Right) : 0;
    return atFirst | atLast;
}

} // namespace sod
