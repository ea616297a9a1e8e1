// What is seen when a creature is hit or dies, as rows of a table.
#pragma once

#include "content/ids/DustID.h"
#include "game/entities/Dust.h"
#include "game/entities/NPC.h"

#include <span>

namespace sod::HitEffects {

/// A short list that a constant table can hold.
template <class T, int Capacity>
class Few {
public:
    constexpr Few() = default;
    constexpr Few(std::initializer_list<T> items) {
        for (const T& item : items) {
            Add(item);
        }
    }

    constexpr void Add(const T& item) { _items.at(_count++) = item; }
    constexpr const T* begin() const { return _items.data(); }
    constexpr const T* end() const { return _items.data() + _count; }

private:
    std::array<T, Capacity> _items{};
    int _count = 0;
};

/// What a mote takes from the creature in place of its own value.
enum Inherit : unsigned { kAlpha = 1, kColor = 2, kScale = 4, kLook = kAlpha | kColor | kScale };

/// One kind of dust.
struct Mote {
    int type = DustID::Blood;
    int alpha = 0;
    Color color{};
    float scale = 1;
    unsigned inherits = 0;
    /// The share of the creature's velocity that it starts with.
    float carry = 0;
    bool noGravity = false;
    /// When not 0, one mote in this many falls after all.
    int fallOdds = 0;
    bool noLight = false;
    /// An exact scale, or 0 for the one it was made with.
    float size = 0;
    float fadeIn = 0;
    /// How much of the way to the creature's middle it starts.
    float inward = 0;
};

/// How many motes fly, and how.
struct Burst {
    /// For a wound, the number that a hit taking all the life would give.
    int count = 0;
    /// The horizontal part points the way of the hit.
    Vector2 push{};
    /// Multiplies the velocity that the dust system gives each.
    float boost = 1;
    /// A wound gives the whole count, whatever the damage.
    bool isFixed = false;
};

/// A flash that now and then follows a mote; its odds are one in so many, 0 for never.
struct Spark {
    Mote mote{};
    float boost = 1;
    int onWound = 0;
    int onDeath = 0;
    /// In place of the boost, for a death.
    std::optional<float> lastBoost{};
};

/// One that drifts off brightly.
constexpr Spark Flash(int dust, int onWound, int onDeath) {
    return {{.type = dust, .noGravity = true, .size = 1.5f, .fadeIn = 1}, 3, onWound, onDeath};
}

struct Splatter {
    Mote mote{};
    Burst wound{};
    Burst death{};
    /// Follows each mote.
    std::optional<Mote> companion{};
    /// In place of the mote, for a death.
    std::optional<Mote> lastMote{};
    Spark spark{};
};

/// One piece of gore.
struct Piece {
    int gore = 0;
    /// From the creature's corner.
    Vector2 offset{};
    /// In its place for a resident changed by shimmer.
    int shimmered = gore;
    /// Left out while the resident wears another hat.
    bool wearsHat = false;
    /// Where the offset begins, in shares of the creature's size.
    Vector2 anchor{};
    /// Multiplies the velocity that all pieces take along.
    float carry = 1;
};

struct Remains {
    Few<Piece, 12> pieces{};
    /// `kScale` and `kAlpha` count.
    unsigned inherits = 0;
    float carry = 1;
};

struct Hit;
using Effect = void (*)(const Hit&);

/// The dust comes first, then the remains of a death, then the effect.
struct Row {
    Few<int, 16> types;
    Splatter splatter{};
    Remains remains{};
    Effect onDeath = nullptr;
    Effect onWound = nullptr;
};

/// One blow. The creature's life is already what is left after it.
struct Hit {
    NPC& npc;
    int direction;
    double damage;

    bool IsFatal() const { return npc.life <= 0; }
    /// `count` in proportion to the life taken, rounded up.
    int Share(int count) const;

    /// One mote somewhere on the body, or on its top `height` pixels.
    Dust& Shed(const Mote& mote, Vector2 push = {}, std::optional<int> height = {}) const;
    void Spray(const Mote& mote, const Burst& burst) const;
    void Splash(const Splatter& splatter) const;
    void Scatter(const Remains& remains) const;
    /// A puff of smoke of the creature's size that drifts the way of the hit.
    void Puff(int gore, int drop, float drift) const;
    /// Spawns what comes out of the creature, in the first free slot from `firstSlot` on, or gives null when there is
    /// none. Only the logic host may call this.
    NPC* Release(int type, Vector2 feet, int firstSlot = 0) const;
};

inline constexpr Vector2 kWoundPush{1, -1};
inline constexpr Vector2 kDeathPush{2, -2};
inline constexpr Vector2 kHardPush{2.5f, -2.5f};

constexpr Splatter Spill(Mote mote, int onWound, int onDeath, Vector2 deathPush = kDeathPush) {
    return {mote, {onWound, kWoundPush}, {onDeath, deathPush}};
}

constexpr Splatter Blood(int onWound, int onDeath, Vector2 deathPush = kDeathPush) {
    return Spill({}, onWound, onDeath, deathPush);
}

inline constexpr Splatter kFlesh = Blood(100, 50, kHardPush);

constexpr Remains Pieces(std::initializer_list<int> gores, unsigned inherits = 0) {
    Remains remains{.inherits = inherits};
    for (const int gore : gores) {
        remains.pieces.Add({gore});
    }
    return remains;
}

inline constexpr Vector2 kAtArms{0, 20};
inline constexpr Vector2 kAtLegs{0, 34};

/// A head, two arms and two legs.
constexpr Remains Body(int head, int arm, int leg, unsigned inherits = kScale) {
    return {{{head}, {arm, kAtArms}, {arm, kAtArms}, {leg, kAtLegs}, {leg, kAtLegs}}, inherits};
}

/// A town resident's body, whose arms and legs follow its head in the list of gore.
constexpr Remains Resident(int head, int shimmeredHead, int shimmeredArm, int shimmeredLeg, bool wearsHat = false) {
    const Piece arm{head + 1, kAtArms, shimmeredArm};
    const Piece leg{head + 2, kAtLegs, shimmeredLeg};
    return {{{head, {}, shimmeredHead, wearsHat}, arm, arm, leg, leg}};
}

// One table for each family. HitEffect.cpp lists them.
std::span<const Row> AnimalRows();
std::span<const Row> PeopleRows();
std::span<const Row> MonsterRows();
std::span<const Row> BossRows();
std::span<const Row> LateBossRows();
std::span<const Row> CelestialRows();
std::span<const Row> HardMonsterRows();
std::span<const Row> InsectRows();
std::span<const Row> LateSettlerRows();
std::span<const Row> RaiderRows();
std::span<const Row> SiegeRows();
std::span<const Row> SpecialRaiderRows();
std::span<const Row> VanishingRows();
std::span<const Row> WildlifeRows();

/// Every walking zombie, armed or dressed. Tells whether the creature is one.
bool HitZombie(const Hit& hit);

} // namespace sod::HitEffects
