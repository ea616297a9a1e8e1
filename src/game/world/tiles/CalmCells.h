#pragma once

namespace sod {

/// While one lives, the cells around the current user's view are as that user sees them. That is how they are, but for
/// a large field whose cells switch to and fro more than three times a second: those are seen to switch only with a
/// slow beat that all of them share, as their flashing could set off a fit. For drawing and its light alone.
class [[nodiscard]] CalmCells {
public:
    CalmCells();
    CalmCells(const CalmCells&) = delete;
    CalmCells& operator=(const CalmCells&) = delete;
    ~CalmCells();

    /// Turns the cells back to what they are, or again to what is seen of them, for whoever must know in between.
    static void Exchange();
};

} // namespace sod
