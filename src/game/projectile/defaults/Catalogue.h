// The fixed stats of every projectile type. docs/projectiles.md says how they were chosen.
#pragma once

#include "content/ids/ProjectileID.h"

namespace sod::ProjectileDefaults {

/// The flags of a type, each named for what it means; `SetDefaults` maps them to the fields.
enum Trait : uint32_t {
    kFriendly = 1 << 0,
    kHostile = 1 << 1,
    kMelee = 1 << 2,
    kRanged = 1 << 3,
    kMagic = 1 << 4,
    kArrow = 1 << 5,
    kBobber = 1 << 6,
    kCounterweight = 1 << 7,
    kMinion = 1 << 8,
    kSentry = 1 << 9,
    kTrap = 1 << 10,
    kCold = 1 << 11,
    kThroughTiles = 1 << 12,
    kIgnoresWater = 1 << 13,
    kImportant = 1 << 14,
    kInOwnersSight = 1 << 15,
    kHidden = 1 << 16,
    kNoImbue = 1 << 17,
    kNoImbueDust = 1 << 18,
    kOwnDirection = 1 << 19,
    kOwnFallThrough = 1 << 20,
    kMeleeCooldown = 1 << 21,
    kImmuneAfterOneHit = 1 << 22,
    kOutlivesHits = 1 << 23,
};

/// For `hits`.
inline constexpr int kUnlimited = -1;
/// For `ownCooldown`: each creature is hit once.
inline constexpr int kHitsOnce = -1;
/// For `ownCooldown`: the type's reaction to a hit chooses the time.
inline constexpr int kSetByHit = -2;

/// A hitbox before scaling. One number makes a square.
struct Size {
    constexpr Size(int side) : width(side), height(side) {}
    constexpr Size(int boxWidth, int boxHeight) : width(boxWidth), height(boxHeight) {}

    int width;
    int height;
};

/// What a family or a row states. What neither states keeps the value of a fresh projectile.
struct Stats {
    uint32_t is = 0;
    std::optional<Size> size{};
    std::optional<float> scale{};
    /// In updates, of which a tick has one more than `updates`.
    std::optional<int> life{};
    std::optional<int> hits{};
    std::optional<int> alpha{};
    std::optional<int> updates{};
    std::optional<float> light{};
    /// Updates until this projectile may hit the same creature again.
    std::optional<int> ownCooldown{};
    /// Ticks until any projectile of the type may.
    std::optional<int> typeCooldown{};
    std::optional<float> minionSlots{};
    std::optional<float> knockBack{};
    /// The farthest that a projectile which must be in its owner's sight hits.
    std::optional<float> reach{};
    std::optional<int> glow{};
};

/// Types, and how they differ from their family.
struct Row {
    std::initializer_list<int> types;
    Stats stats{};
};

class Catalogue {
public:
    struct Entry {
        int style;
        Stats family;
        Stats own;
    };

    static const Catalogue& Instance();

    /// Null for the few ids that stand for no projectile.
    const Entry* Find(int type) const;

    // A type that is entered twice throws.
    void Add(int style, std::initializer_list<int> types, const Stats& stats);
    void AddFamily(int style, const Stats& family, std::initializer_list<Row> rows);

private:
    Catalogue();

    Array<std::optional<Entry>, ProjectileID::Room> _entries{};
};

} // namespace sod::ProjectileDefaults
