#pragma once

// The gamepad's way through a page of settings: a row of tabs, the list below it, and the buttons at the foot.

#include "interface/menus/settings/GUISettingEntry.h"
#include "interface/navigation/GUIControllerItem.h"

namespace sod {

class GUIPulldownSetting;
struct DraggableItemGrid_Layout;

class GUIControllerSettingsList : public GUIControllerItem {
public:
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

    /// The focus follows a finger or the mouse onto that row.
    void SelectedSetting(int index);
    void UpdateScroll() { _scrollOffset = OffsetShowing(_selectedItem); }
    /// The nearest scrolling at which all of that row is in view.
    float OffsetShowing(int index) const;

    // While a row's list is open, the focus stays in it.
    void ActivateOverlay(GUIPulldownSetting& entry, Rectangle region, int selectedOption, float offset);
    void DeactivateOverlay() { _overlayEntry = nullptr; }
    bool OverlayActive() const { return _overlayEntry != nullptr; }

    GUIPulldownSetting* _overlayEntry = nullptr;
    int _overlayIndex = 0;
    int selectedControl;
    /// -1 for none.
    int _selectedItem = 0;

protected:
    /// The tabs are the controls before `element`, which is the list; `back` is the last control.
    GUIControllerSettingsList(const SettingEntries& entries, float& scrollOffset, int element, int back)
        : selectedControl(element), _entries(entries), _scrollOffset(scrollOffset), _element(element), _back(back) {}

    virtual const DraggableItemGrid_Layout& Grid() const = 0;
    /// The tab that the focus goes up to.
    virtual int TabAbove() const = 0;
    /// The button to the right of "back", or that one itself.
    virtual int RightButton() const { return _back; }
    virtual Rectangle ButtonRegion() const = 0;

private:
    void NavigateList(int down);
    /// The window in which the rows show.
    Rectangle View() const;
    float TopOf(int index) const;

    const SettingEntries& _entries;
    float& _scrollOffset;
    int _element;
    int _back;
    Rectangle _overlayRegion;
    float _overlayOffset = 0;
};

class GUIControllerSettingsOverlay final : public GUIControllerSettingsList {
public:
    enum Controls {
        PageSettings,
        PageInterface,
        PageVideo,
        PageSound,
        PageControls,
        PageTouch,
        PageController,
        PageKeyboard,
        Element,
        Reset,
        Back
    };

    GUIControllerSettingsOverlay(const SettingEntries& entries, float& scrollOffset)
        : GUIControllerSettingsList(entries, scrollOffset, Element, Back) {}

    void Activate() override;

private:
    const DraggableItemGrid_Layout& Grid() const override;
    int TabAbove() const override;
    int RightButton() const override;
    Rectangle ButtonRegion() const override;
};

class GUIControllerJourneyModeSettings final : public GUIControllerSettingsList {
public:
    enum Controls { Time, Weather, Power, Element, Back };

    GUIControllerJourneyModeSettings(const SettingEntries& entries, float& scrollOffset)
        : GUIControllerSettingsList(entries, scrollOffset, Element, Back) {}

    void Activate() override;

private:
    const DraggableItemGrid_Layout& Grid() const override;
    int TabAbove() const override { return Time; }
    Rectangle ButtonRegion() const override;
};

} // namespace sod
