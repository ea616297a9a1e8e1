#pragma once

namespace sod {

/// A place that owns one record or is empty. Using an empty one throws, so test it first: `if (slot) slot->x`.
template <class T>
class OptionalSlot {
public:
    OptionalSlot() = default;
    OptionalSlot& operator=(std::unique_ptr<T> record) {
        _record = std::move(record);
        return *this;
    }

    explicit operator bool() const { return _record != nullptr; }
    bool operator==(std::nullptr_t) const { return _record == nullptr; }
    T* get() const { return _record.get(); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!_record) {
            throw std::logic_error("An empty slot was used.");
        }
        return *_record;
    }
    void reset() { _record.reset(); }

private:
    std::unique_ptr<T> _record;
};

template <class T, int N>
using OptionalSlots = Array<OptionalSlot<T>, N>;

} // namespace sod
