#include "game/entities/CreaturesNear.h"

#include <bit>

#include "game/entities/NPCPool.h"

namespace sod {
namespace {

using Slots = CreaturesNear::Slots;

/// For what still nudges a creature in the meantime.
constexpr float kMargin = 16;

/// Who is in each strip of the world, along one axis. Far apart strips share an entry, so that a few do for any world.
class Strips {
public:
    void Clear() { _strips = {}; }

    void Add(int slot, float from, float to) {
        ForEach(from, to, [&](Slots& strip) { strip[Word(slot)] |= Bit(slot); });
    }

    Slots Between(float from, float to) {
        Slots found{};
        ForEach(from, to, [&](const Slots& strip) {
            for (std::size_t word = 0; word < found.size(); word++) {
                found[word] |= strip[word];
            }
        });
        return found;
    }

    static std::size_t Word(int slot) { return static_cast<std::size_t>(slot) / 64; }
    static std::uint64_t Bit(int slot) { return std::uint64_t{1} << (slot % 64); }

private:
    static constexpr int kCount = 64;
    static constexpr float kWidth = 64;

    template <class Visit>
    void ForEach(float from, float to, Visit visit) {
        const int first = ToInt(std::floor(from / kWidth));
        const int count = to - from < kWidth * (kCount - 1) ? ToInt(std::floor(to / kWidth)) - first + 1 : kCount;
        for (int i = 0; i < count; i++) {
            visit(_strips[static_cast<std::size_t>(first + i) % kCount]);
        }
    }

    std::array<Slots, kCount> _strips{};
};

constinit Strips columns;
constinit Strips rows;
/// Counts up with each reading.
constinit std::uint64_t reading = 0;
constinit bool standStill = false;
/// Creatures are also made beside the game, such as those of the bestiary.
constinit std::atomic<bool> isStale = true;

void Read() {
    isStale.store(false, std::memory_order_relaxed);
    reading++;
    columns.Clear();
    rows.Clear();
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        if (npc.active) {
            const Vector2 margin(Abs(npc.netOffset.X) + kMargin, Abs(npc.netOffset.Y) + kMargin);
            const Vector2 topLeft = npc.position - margin;
            const Vector2 bottomRight = npc.BottomRight() + margin;
            columns.Add(slot, topLeft.X, bottomRight.X);
            rows.Add(slot, topLeft.Y, bottomRight.Y);
        }
    }
}

} // namespace

CreaturesNear::StandingStill::StandingStill() {
    standStill = true;
    NoteSuddenChange();
}

CreaturesNear::StandingStill::~StandingStill() {
    standStill = false;
}

void CreaturesNear::NoteSuddenChange() {
    isStale.store(true, std::memory_order_relaxed);
}

int CreaturesNear::From(int slot) {
    if (!standStill || slot >= Main::maxNPCs) {
        return slot;
    }
    if (isStale.load(std::memory_order_relaxed)) {
        Read();
    }
    if (_reading != reading) {
        _reading = reading;
        _near = columns.Between(_topLeft.X, _bottomRight.X);
        const Slots level = rows.Between(_topLeft.Y, _bottomRight.Y);
        for (std::size_t word = 0; word < _near.size(); word++) {
            _near[word] &= level[word];
        }
    }
    std::size_t word = Strips::Word(slot);
    std::uint64_t rest = _near[word] & ~(Strips::Bit(slot) - 1);
    while (rest == 0) {
        if (++word == _near.size()) {
            return Main::maxNPCs;
        }
        rest = _near[word];
    }
    return static_cast<int>(word) * 64 + std::countr_zero(rest);
}

} // namespace sod
