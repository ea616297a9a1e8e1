#pragma once

namespace sod {

/// While one lives, the other players and what they own are as the current user sees them. That is how they are, unless
/// a good part of the view keeps changing with them, more than three times to and fro in a second: then they are seen
/// to move, come and go only with a slow beat, as their flashing could set off a fit. For drawing alone.
class [[nodiscard]] CalmOthers {
public:
    CalmOthers();
    CalmOthers(const CalmOthers&) = delete;
    CalmOthers& operator=(const CalmOthers&) = delete;
    ~CalmOthers();

    /// While one lives, they are as they are again. On the main thread alone.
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
