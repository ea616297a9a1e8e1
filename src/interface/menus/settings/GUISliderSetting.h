#pragma once

#include "interface/menus/settings/GUISettingEntry.h"
#include "interface/widgets/GUISlider.h"

namespace sod {

struct SettingsOverlaySlider_Layout;

/// What one of the sliders of the cursors' colours edits. The touch cursor shares the gamepad's colours.
struct CursorColourPart {
    enum Channel { Hue, Saturation, Lightness, Opacity };

    /// Nothing for any other setting.
    static std::optional<CursorColourPart> Of(GUISettingID id);

    /// Kept beside the colour, which would forget its hue when grey.
    Vector3& GetHSL() const;
    float Value() const;
    void SetValue(float value) const;

    Color& colour;
    Vector3& hsl;
    Color usual;
    bool border;
    Channel channel;
};

/// A setting that is a number. One that is not known stays at 0.
class GUISliderSetting : public GUISettingEntry {
public:
    using GUISettingEntry::GUISettingEntry;

    void Draw() override;
    float GetElementHeight() const override;
    virtual SettingsOverlaySlider_Layout& GetLayout() const;

    std::string GetTitle() const;
    /// The number of steps; -1 for a continuous slider.
    int GetMaxValue() const;
    // From 0 to 1.
    float GetValue() const;
    void SetValue(float value) const;
    std::string GetStringValue() const;

protected:
    /// In seconds.
    float TimeSinceModified = 100;
    GUISlider::DrawBackingHandler backingHandler;
    GUISlider::DragState dragState;

private:
    bool DrawSlider(bool disabled, bool disablePick, bool focused);

    float sliderValue = 0;
};

} // namespace sod
