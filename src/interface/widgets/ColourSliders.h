#pragma once

#include "interface/widgets/GUISlider.h"

namespace sod {

struct TransactionButton_Layout;

/// Edits a colour by its hue, saturation and lightness, which `Main::hBar`, `sBar` and `lBar` hold. Set any of those
/// to -1 to begin with another colour.
class ColourSliders {
public:
    enum Row { Hue, Saturation, Lightness, RowCount };

    /// One row's label and slider.
    struct RowPlace {
        const TransactionButton_Layout& backing;
        const Slider_Layout& slider;
    };

    /// Draws the rows and the colour's code. The colour stays exactly as it is until a slider moves. `touched` hears of
    /// the row that is being worked.
    template <class Layout>
    void Draw(const Layout& layout, Color& colour, const std::function<void(int row)>& touched) {
        const RowPlace rows[RowCount] = {{layout.HueBacking, layout.Hue},
                                         {layout.SaturationBacking, layout.Saturation},
                                         {layout.LightnessBacking, layout.Lightness}};
        Draw(rows, layout.ColourValue, colour, touched);
    }

private:
    void Draw(std::span<const RowPlace, RowCount> rows, const TransactionButton_Layout& code, Color& colour,
              const std::function<void(int row)>& touched);
    bool DrawRow(int row, const RowPlace& place, const std::function<void(int row)>& touched);

    Array<GUISlider::DragState, RowCount> _drags{};
};

} // namespace sod
