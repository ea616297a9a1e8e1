#pragma once

namespace sod {

/// A check or follow-up that an object runs when it is placed; it has failed when it returns `badReturn`.
struct PlacementHook {
    static constexpr int Response_AllInvalid = 0;
    static const PlacementHook Empty;

    int (*hook)(int x, int y, int type, int style, int direction, int alternate) = nullptr;
    int badReturn = 0;
    int badResponse = 0;
    bool processedCoordinates = false;

    constexpr bool operator==(const PlacementHook&) const = default;
};

inline constexpr PlacementHook PlacementHook::Empty{};

} // namespace sod
