#pragma once

namespace sod {

/// While one lives, the cells around the current user's view are as that user sees them. That is how they are, but for
/// those that change again and again, more than three times to and fro in a second: they are seen to change only with a
/// slow beat that all of them share, as their flashing could set off a fit. For drawing and its light alone.
class [[nodiscard]] CalmCells {
public:
    CalmCells();
    CalmCells(const CalmCells&) = delete;
    CalmCells& operator=(const CalmCells&) = delete;
    ~CalmCells();

    /// While one lives, the cells are as they are again, for whoever reads or changes them for good meanwhile. On the
    /// main thread alone.
    class [[nodiscard]] Pause {
    public:
        Pause() { Exchange(); }
        Pause(const Pause&) = delete;
        Pause& operator=(const Pause&) = delete;
        ~Pause() { Exchange(); }
    };

private:
    static void Exchange();
};

} // namespace sod
