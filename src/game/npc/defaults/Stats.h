// How a creature's numbers follow from where it is met and how it is built. See docs/creatures.md.
#pragma once

namespace sod::NPCDefaults {

/// As a creature's damage: it has none of its own and keeps what the record held.
inline constexpr int kUnchanged = -1;

struct Stats {
    int damage = 0;
    int defense = 0;
    int lifeMax = 0;
    /// In copper coins.
    int value = 0;
    /// The share of knockback taken.
    float knockBack = 1;

    // What sets the members of one family apart, in percent of damage, defence and life.
    constexpr Stats Fierce() const { return Scaled(120, 100, 90); }
    constexpr Stats Tough() const { return Scaled(105, 130, 115); }
    constexpr Stats Weak() const { return Scaled(90, 80, 85); }
    constexpr Stats Vicious() const { return Scaled(125, 100, 100); }
    constexpr Stats Armored() const { return Scaled(100, 150, 100); }
    constexpr Stats Hardy() const { return Scaled(100, 100, 130); }
    // The segments behind a worm's head.
    constexpr Stats Body() const { return Scaled(60, 160, 100); }
    constexpr Stats Tail() const { return Scaled(45, 220, 100); }

    constexpr Stats Worth(int coins) const { return {damage, defense, lifeMax, coins, knockBack}; }
    constexpr Stats Knockback(float share) const { return {damage, defense, lifeMax, value, share}; }

    constexpr Stats Scaled(int damagePercent, int defensePercent, int lifePercent) const {
        return {Percent(damage, damagePercent), Percent(defense, defensePercent), Percent(lifeMax, lifePercent), value,
                knockBack};
    }

    static constexpr int Percent(int amount, int percent) { return (amount * percent + 50) / 100; }
};

/// A point of the game: the plain enemy met there, and the damage a second of the sword that the player then carries.
struct Tier {
    Stats plain;
    int swordDamagePerSecond;
};

inline constexpr Tier kMeadow{{8, 2, 26, 25}, 20};
inline constexpr Tier kNight{{15, 5, 46, 65}, 28};
inline constexpr Tier kCaves{{19, 8, 62, 110}, 36};
inline constexpr Tier kWilds{{24, 10, 76, 170}, 52};
inline constexpr Tier kDungeon{{29, 11, 105, 230}, 84};
inline constexpr Tier kUnderworld{{35, 14, 130, 320}, 115};
inline constexpr Tier kAwakened{{52, 18, 210, 520}, 145};
inline constexpr Tier kDeeps{{64, 22, 280, 750}, 205};
inline constexpr Tier kTemple{{72, 28, 420, 1100}, 275};
inline constexpr Tier kMoons{{82, 32, 620, 1300}, 320};
inline constexpr Tier kCelestial{{96, 40, 950, 1600}, 500};

/// A role in a fight, in percent of the tier's plain enemy.
struct Build {
    int damage;
    int defense;
    int life;
    int coins;
    float knockBack;
};

inline constexpr Build kSwarm{70, 30, 20, 15, 1};
inline constexpr Build kLight{90, 50, 55, 80, 0.8f};
inline constexpr Build kPlain{100, 100, 100, 100, 0.5f};
inline constexpr Build kCaster{80, 60, 90, 140, 0.6f};
inline constexpr Build kHeavy{110, 140, 160, 140, 0.25f};
inline constexpr Build kRooted{120, 90, 130, 130, 0};
inline constexpr Build kBurrower{120, 40, 160, 120, 0};
inline constexpr Build kElite{120, 130, 400, 800, 0.2f};
inline constexpr Build kChampion{130, 130, 1400, 2000, 0};

constexpr Stats Foe(const Tier& tier, const Build& build) {
    return tier.plain.Scaled(build.damage, build.defense, build.life)
        .Worth(Stats::Percent(tier.plain.value, build.coins))
        .Knockback(build.knockBack);
}

/// A part of a boss that the tier's sword cuts down in so many seconds.
constexpr Stats Limb(const Tier& tier, int seconds) {
    return {tier.plain.damage, tier.plain.defense, tier.swordDamagePerSecond * seconds / 50 * 50, 0, 0};
}

/// The same for the boss itself, which hits harder and carries a purse.
constexpr Stats BossOf(const Tier& tier, int seconds) {
    return Limb(tier, seconds).Scaled(110, 100, 100).Worth(tier.plain.value * 200);
}

/// A missile that one hit destroys.
constexpr Stats Shot(const Tier& tier) {
    return {tier.plain.damage, 0, 1, 0, 0};
}

// The creatures that head large families.
inline constexpr Stats kSlimeStats{7, 2, 25, 25, 1};
inline constexpr Stats kZombieStats{14, 6, 45, 60, 0.5f};
inline constexpr Stats kEyeStats{18, 2, 60, 75, 0.8f};
inline constexpr Stats kResidentStats{10, 15, 250, 0, 0.5f};
inline constexpr Stats kCritterStats{0, 0, 5, 0, 1};

} // namespace sod::NPCDefaults
