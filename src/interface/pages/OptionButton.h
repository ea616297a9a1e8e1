#pragma once

#include "interface/pages/PageContext.h"

namespace sod {

/// One of the buttons beside a page, which a gamepad works through `action`.
struct OptionButton {
    Page::InputState Draw() const;
    /// Draws it. No button acts while a split stack is being dragged off its button.
    bool Clicked() const;

    TransactionButton_Layout& layout;
    ActionSource source;
    ControllerActionButton* action;
    std::string label;
    float& scale;
    bool pageHasFocus = false;
    const Item* item = nullptr;
    bool disabled = false;
    /// It stands in the page's menu column, where a gamepad's cursor can reach it.
    bool inMenu = false;
    bool ignoresSplit = false;
};

/// Draws the star for `item`, and flips its mark on a click.
void DrawFavouriteButton(TransactionButton_Layout& layout, ActionSource source, Item& item, float& scale);

} // namespace sod
