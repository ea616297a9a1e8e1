#pragma once

namespace sod {

/// What one side of a placed object may rest against. Flags.
enum class AnchorType {
    None = 0,
    SolidTile = 1,
    SolidWithTop = 2,
    Table = 4,
    SolidSide = 8,
    Tree = 16,
    AlternateTile = 32,
    EmptyTile = 64,
    SolidBottom = 128,
    Platform = 256,
    PlanterBox = 512,
    PlatformNonHammered = 1024,
};

constexpr AnchorType operator|(AnchorType a, AnchorType b) {
    return static_cast<AnchorType>(static_cast<int>(a) | static_cast<int>(b));
}

constexpr AnchorType operator&(AnchorType a, AnchorType b) {
    return static_cast<AnchorType>(static_cast<int>(a) & static_cast<int>(b));
}

/// The support an object needs along one side: `tileCount` cells, starting `checkStart` cells in.
struct AnchorData {
    AnchorType type = AnchorType::None;
    int tileCount = 0;
    int checkStart = 0;

    static const AnchorData Empty;

    constexpr bool Allows(AnchorType support) const { return (type & support) == support; }
    constexpr bool operator==(const AnchorData&) const = default;
};

inline constexpr AnchorData AnchorData::Empty{};

} // namespace sod
