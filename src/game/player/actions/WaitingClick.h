#pragma once

#include "base/math/Vector2.h"

namespace sod {

class Player;

/// A click that came while the hand was still busy. It acts once, as soon as the hand is free, where it was meant.
struct WaitingClick {
    /// How long it is still worth acting on; 0 for none.
    int ticksLeft = 0;
    /// Where in the world it was, and the slot that it was meant for.
    Vector2 place;
    int slot = -1;
    /// It is this tick's use.
    bool isActing = false;

    /// The current user's.
    static WaitingClick& Mine();
};

/// For a click that acts in this tick, points at its place for as long as this lives.
class [[nodiscard]] AimOfWaitingClick {
public:
    explicit AimOfWaitingClick(const Player& player);
    ~AimOfWaitingClick();
    AimOfWaitingClick(const AimOfWaitingClick&) = delete;
    AimOfWaitingClick& operator=(const AimOfWaitingClick&) = delete;

private:
    std::optional<Point> _mouse;
};

} // namespace sod
