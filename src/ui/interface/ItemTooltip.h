#pragma once

namespace sod {

class ItemTooltip {
public:
    /// Has every tooltip worded anew at its next use, after a change of language or of controls.
    static void InvalidateTooltips();
};

} // namespace sod
