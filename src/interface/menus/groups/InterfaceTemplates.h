#pragma once

#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/menus/MenuControls.h"

namespace sod {

/// The interface editor's list of ready-made arrangements of the page groups. One is taken over by being chosen.
class InterfaceTemplates {
public:
    /// The value's button, and the list while it is open.
    void Draw();
    void CloseTemplateOptions();
    bool IsOpen() const { return displayTemplateOptions; }
    int EntryCount() const { return _templates.Count() + 1; }
    /// The last entry is the player's own arrangement.
    Rectangle EntryRegion(int entry) const;

private:
    void LoadTemplates();
    void OpenTemplateOptions();
    void DrawList();
    std::string NameOf(int entry) const;
    std::string FittedName(const TransactionButton_Layout& button, int entry) const;
    int CurrentEntry() const;
    /// In the open list, the current entry lies over the value's button if the screen has room for that.
    TransactionButton_Layout EntryButton(int entry) const;

    List<InterfaceProfile_Layout*> _templates;
    /// What becomes of them when they are taken over with a mouse or a gamepad.
    List<std::shared_ptr<InterfaceProfile_Layout>> _cleaned;
    bool displayTemplateOptions = false;
    /// The player has said that the arrangement is their own, whatever it equals.
    bool selectedCustom = false;
    Menus::InputBlocker _optionsBlocker;
    float TemplateScale = 0;
    Array<float, 4> _entryScales{};
};

} // namespace sod
