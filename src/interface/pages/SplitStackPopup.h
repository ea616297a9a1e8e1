#pragma once

#include "base/core/DateTime.h"
#include "game/entities/Item.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/PageCategory.h"
#include "interface/widgets/GUISlider.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {

/// A button that opens a slider for taking part of a page's selected stack onto the cursor.
class SplitStackPopup {
public:
    /// The controls of the popup, for touch or for a gamepad.
    struct Controls {
        template <class Layout>
        static Controls Of(Layout& layout, bool pad) {
            if (pad) {
                return {layout.ControllerMainButton,  layout.ControllerSliderBacking,    layout.ControllerSlider,
                        layout.ControllerItemToSplit, layout.ControllerItemToSplitCount, layout.ControllerSplitButton,
                        layout.ControllerSplitCount};
            }
            return {layout.MainButton,       layout.SliderBacking, layout.Slider,    layout.ItemToSplit,
                    layout.ItemToSplitCount, layout.SplitButton,   layout.SplitCount};
        }

        TransactionButton_Layout& toggle;
        const Panel_Layout& backing;
        const Slider_Layout& slider;
        const TransactionButton_Layout& rest;
        const String_Layout& restCount;
        const TransactionButton_Layout& split;
        const String_Layout& splitCount;
    };

    virtual ~SplitStackPopup() = default;
    virtual Controls CurrentControls() const = 0;

    virtual void Open();
    void Close() { open = false; }
    bool IsOpen() const { return open; }
    bool IsOver(Vector2 position) const;
    /// Notes that a stack has just been split at the pointer.
    void RightClickSplit();
    /// One was a moment ago, and the pointer has not moved on: letting go now is not a drop.
    bool WasSplit() const;
    /// Closes the popup once the new stack has been dragged off its button, and clears `dragging` when it is let go.
    void FinishSplitDrag(bool& dragging);

    bool open = false;
    float splitSlider = 0.5f;
    GUITransactionButton::InputState splitButtonState = GUITransactionButton::InputState::None;

protected:
    struct Toggle {
        ActionSource source;
        bool disabled = false;
        bool hasFocus = false;
        bool offersActions = false;
        bool listedWhenDisabled = false;
    };

    explicit SplitStackPopup(PageCategory page) : _page(page) {}
    virtual Item& SelectedItem() const = 0;
    /// Lets the popup's own controls take the pointer until the result goes out of scope.
    [[nodiscard]] ScopedValue<bool> SuspendInterceptor();
    void DrawToggle(Toggle toggle);
    /// True when the stack was split. The new one counts as coming from `context`.
    bool DrawPanel(bool reversed, int context);

    static inline std::shared_ptr<Texture2D> SplitStackIcon;
    static inline std::shared_ptr<Texture2D> SplitStackIconOpen;

private:
    void NoteSplitTime();
    bool ReadPadToggle(const Toggle& toggle, const std::string& label);
    void RefreshItemToSplit(bool reversed);

    PageCategory _page;
    GUISlider::DragState dragState;
    // What would stay, and what would be taken.
    Item ItemToSplit;
    Item SplitItem;
    float splitScale = 0;
    float itemScale = 0;
    float mainScale = 0;
    std::optional<TimeSpan> lastSplitTime;
    int lastSplitFrame = 0;
    Vector2 lastSplitPosition;
    GUIInputRegionManager::Interceptor PickingInterceptor;
};

} // namespace sod
