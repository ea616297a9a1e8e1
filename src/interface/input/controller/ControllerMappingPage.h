#pragma once

#include "interface/input/controller/GUIControllerMappingEntry.h"
#include "interface/menus/MenuControls.h"

namespace sod {

/// The settings page on which the pad's buttons are bound. It is its own navigator for the gamepad.
class ControllerMappingPage final : public GUIControllerItem {
public:
    explicit ControllerMappingPage(GUIControllerMappings& mappings);

    void SetCategory(MappingCategory category);
    void Draw();
    /// Stops waiting for an input.
    void CloseOptions();
    void LooseFocus() { _categoriesBlocker.Unregister(); }

    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

private:
    enum class Controls { Tab, Element, Reset, Back };

    void CreateRows();
    void DrawRow(GUIControllerMappingEntry& entry, Rectangle region);
    void DrawBinding(GUIControllerMappingEntry& entry);
    void DrawOverlay(GUIControllerMappingEntry& entry);
    void DrawCategories();
    void DrawMainButtons();
    void GainFocus();
    bool IsOverCategories(Vector2 point);
    bool IsOverOptions();
    int SelectedTab() const;
    /// The row that has the focus, or null.
    GUIControllerMappingEntry* SelectedRow() const;
    void UpdateScroll();

    GUIControllerMappings& _mappings;
    std::deque<GUIControllerMappingEntry> _allSettings;
    MappingCategory Selected = MappingCategory::GeneralSettings;
    List<GUIControllerMappingEntry*> _categorySettings;
    /// The row that is waiting for an input, and where it is.
    GUIControllerMappingEntry* overlayEntry = nullptr;
    Rectangle overlayRegion;
    Menus::InputBlocker _categoriesBlocker;
    Menus::InputBlocker _optionsBlocker;
    /// Frames for which the list may not be dragged.
    int disableScroll = 0;

    Controls selectedControl = Controls::Element;
    /// The row, or the tab.
    int _selectedItem = 0;

    float ScrollOffset = 0;
    float ScrollMomentum = 0;
    int ScrollDragging = 0;
    Vector2 DragOffset;
    float titleScale = 0;
    Array<float, 10> _tabScales{};
    float SaveAndCloseButtonScale = 0;
    float ResetSettingsButtonScale = 0;
    float _cancelScale = 0;
};

} // namespace sod
