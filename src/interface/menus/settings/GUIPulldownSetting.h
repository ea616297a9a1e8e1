#pragma once

#include "interface/menus/MenuControls.h"
#include "interface/menus/settings/GUISettingEntry.h"

namespace sod {

struct SettingChoice;

/// A setting that is chosen from a list, which opens over the page with the current option over the row.
class GUIPulldownSetting : public GUISettingEntry {
public:
    // For a page other than the settings overlay, to take that one's part.
    using ActivateOverlay =
        std::function<void(GUIPulldownSetting& row, Rectangle region, int selectedOption, float offset)>;
    using DeactivateOverlay = std::function<void()>;
    using RegisterOverlay = std::function<void(GUIPulldownSetting& row, Rectangle region)>;

    explicit GUIPulldownSetting(GUISettingID id, ActivateOverlay activate = {}, DeactivateOverlay deactivate = {},
                                RegisterOverlay registerOverlay = {});

    /// While the list is open, this only asks for `DrawOverlay` to be called after the page.
    void Draw() override;
    void DrawOverlay() override;
    float GetElementHeight() const override;

    std::string GetTitle() const;
    int GetNumberOfOptions() const;
    /// The text of the current option.
    std::string GetValue() const;
    // While the list is open, these count by its slots.
    std::string GetOption(int index) const;
    void SetOption(int index) const;

    void CloseOptions();
    /// Places the open list again, after the page has been laid out anew. `slot` keeps the focus.
    void RefreshInputRegion(int slot);

    int selectedPosition = 0;

private:
    Menus::InputState DrawButton(const SettingChoice& choice);
    void DrawOptions(const SettingChoice& choice);
    void OpenOptions(int current, int count);
    void RequestOverlay();
    bool IsOverOptions();
    int OptionIn(int slot) const;

    ActivateOverlay activateOverlayCallback;
    DeactivateOverlay deactivateOverlayCallback;
    RegisterOverlay registerOverlayCallback;
    bool displayOptions = false;
    /// How far down the list is moved.
    float _offset = 0;
    Menus::InputBlocker _optionsBlocker;
};

} // namespace sod
