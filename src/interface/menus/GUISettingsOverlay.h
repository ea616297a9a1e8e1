#pragma once

#include "interface/menus/MenuControls.h"
#include "interface/menus/settings/SettingsNavigators.h"

namespace sod {

/// The pages of settings, and the choice of which other screen stands in their place while it is open.
class GUISettingsOverlay {
public:
    using Category = SettingsOverlayOptionCategories_Layout::Category;

    /// Counted from the left.
    static const TransactionButton_Layout& TabButton(int tab);

    /// Builds the rows of settings.
    void Init();
    void SetCategory(Category category);
    /// That of the page, or of the page that it is reached from.
    int LitTab() const;
    void Draw();
    /// Back to the title or the pause menu, saving the settings.
    void Close();
    /// Closes every screen that it holds and hides the settings, without saving them.
    void Shutdown();
    void ResetPageSettings();

    // While it has the focus, the page keeps the pointer from the world.
    void GainFocus();
    void LooseFocus() { _categoriesBlocker.Unregister(); }

    // For the rows. One that the page does not show counts as in view.
    bool IsDisabled(GUISettingID id) const;
    bool IsFullyVisible(GUISettingID id) const;
    void UpdateScroll(GUISettingID id);
    /// Has the row's overlay drawn after the page, in this frame.
    void RegisterOverlay(GUISettingEntry& entry, Rectangle region);

    Category Selected = Category::General;
    /// The page to turn to, once the rows have been drawn.
    std::optional<Category> PendingSelected;
    SettingEntries _categorySettings;
    float ScrollOffset = 0;
    GUIControllerSettingsOverlay _controllerInput{_categorySettings, ScrollOffset};

private:
    void DrawPage();
    void DrawCategoryOptions();
    void DrawCategories();
    void DrawMainButtons();
    void DrawTitle();
    void DrawOverlay();
    void TurnTo(Category category);
    void GoBack();
    bool IsOverCategories(Vector2 position);
    float OffsetShowing(GUISettingID id) const;

    SettingEntries _allSettings;
    bool unconfiguredControllerAttached = false;
    Menus::InputBlocker _categoriesBlocker;

    GUISettingEntry* overlayEntry = nullptr;
    Rectangle overlayRegion;
    /// Frames for which the list cannot be dragged.
    int disableScroll = 0;
    float ScrollMomentum = 0;
    int ScrollDragging = 0;
    Vector2 DragOffset;

    Array<float, GUIControllerSettingsOverlay::Element> _tabScales{};
    float titleScale = 1;
    float SaveAndCloseButtonScale = 1;
    float ResetSettingsButtonScale = 1;
};

} // namespace sod
