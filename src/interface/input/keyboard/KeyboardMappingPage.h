#pragma once

#include "interface/core/GUIInputRegionManager.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/KeyboardMappings_Layout.h"
#include "interface/navigation/GUIControllerItem.h"

namespace sod {

/// One row of the page: an action's key, or one of the four movement keys.
struct GUIKeyboardMappingEntry {
    KeyCode& Binding(GUIKeyboardMappings& keys) const {
        return buttonAction != nullptr ? buttonAction->FirstEntry().InputKey : keys.MovementKey(actionIndex);
    }

    ControllerActionButton* buttonAction = nullptr;
    int actionIndex = 0;
    std::string localisationId;
    MappingCategory Category = MappingCategory::Exploration;
    int SortOrder = 0;
    KeyCode backupBinding = KeyCode::None;
    float scale = 0;
    float buttonScale = 0;
};

/// The settings page on which keys are bound. It is its own navigator for the gamepad.
class KeyboardMappingPage final : public GUIControllerItem {
public:
    explicit KeyboardMappingPage(GUIKeyboardMappings& keys);

    void SetCategory(MappingCategory category);
    void Draw();
    /// Stops waiting for a key.
    void CloseOptions(bool withSound);

    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

    List<GUIKeyboardMappingEntry> _allSettings;

private:
    enum class Controls { Tab, Element, MainButton };

    void DrawRow(GUIKeyboardMappingEntry& entry, Rectangle region);
    void DrawOverlay(GUIKeyboardMappingEntry& entry);
    void DrawCategories();
    void DrawMainButtons();
    void CaptureKey(GUIKeyboardMappingEntry& entry, bool overButtons);
    bool IsOverCategories(Vector2 point) const;
    bool IsOverOptions();
    int SelectedTab() const;
    void UpdateScroll();

    GUIKeyboardMappings& _keys;
    MappingCategory Selected = MappingCategory::GeneralSettings;
    List<GUIKeyboardMappingEntry*> _categorySettings;
    /// The row that is waiting for a key, and where it is.
    GUIKeyboardMappingEntry* overlayEntry = nullptr;
    Rectangle overlayRegion;
    GUIInputRegionManager::Interceptor _categoriesBlocker;
    GUIInputRegionManager::Interceptor _optionsBlocker;
    /// The click that bound a mouse button must not open the row again.
    bool ignoreClick = false;
    /// Frames for which the list may not be dragged.
    int disableScroll = 0;

    /// The gamepad's focus: a band of the page, and the place along it.
    Controls selectedControl = Controls::Element;
    int _selectedItem = 0;

    float ScrollOffset = 0;
    float ScrollMomentum = 0;
    int ScrollDragging = 0;
    Vector2 DragOffset;
    float titleScale = 0;
    Array<float, 5> _tabScales{};
    Array<float, 3> _mainButtonScales{};
    Array<float, 2> _overlayScales{};
};

} // namespace sod
