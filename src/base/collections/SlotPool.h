#pragma once

namespace sod {

/// A fixed number of slots that each hold one record on the heap.
///
/// A slot may be given another record while code is still running on the old one (a creature that spawns into its own
/// slot, a player who is swapped out by a message), so a displaced record is parked until `ReleaseParked`.
template <class T, int N>
class SlotPool {
public:
    static constexpr int size() { return N; }

    /// The record in a slot. One that was never filled gets a fresh record; start-up fills them all, so that worker
    /// threads never do.
    T& operator[](int index) { return *Share(index); }

    /// The record in a slot, for an owner that must keep it alive.
    const std::shared_ptr<T>& Share(int index) {
        std::shared_ptr<T>& slot = _slots[index];
        if (!slot) [[unlikely]] {
            slot = std::make_shared<T>();
        }
        return slot;
    }

    /// Puts `record`, by default a fresh one, into a slot.
    T& Replace(int index, std::shared_ptr<T> record = std::make_shared<T>()) {
        std::shared_ptr<T>& slot = _slots[index];
        const std::scoped_lock lock(_parkedLock);
        if (slot) {
            _parked.push_back(slot);
        }
        slot = std::move(record);
        return (*this)[index];
    }

    /// Gives every slot a fresh record.
    void Reset() {
        for (int index = 0; index < N; ++index) {
            Replace(index);
        }
    }

    /// Frees the displaced records. The game loop calls it between frames, when none can be in use.
    void ReleaseParked() {
        const std::scoped_lock lock(_parkedLock);
        _parked.clear();
    }

private:
    Array<std::shared_ptr<T>, N> _slots{};
    std::vector<std::shared_ptr<T>> _parked;
    std::mutex _parkedLock;
};

} // namespace sod
