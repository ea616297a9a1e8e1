// An owned object that is made when it is first used.
#pragma once

namespace sod {

/// The part of OnDemand that needs no knowledge of the object's type.
class OnDemandSlot {
public:
    using Factory = std::shared_ptr<void> (*)();

    /// Whether the object has been made.
    bool Exists() const { return _object.load(std::memory_order_acquire) != nullptr; }

    /// Drops the object, so that the next use makes a fresh one. No other thread may be using it.
    void Reset() {
        _object.store(nullptr, std::memory_order_release);
        _owner.reset();
    }

protected:
    void* GetOrMake(Factory make) {
        void* object = _object.load(std::memory_order_acquire);
        return object != nullptr ? object : Make(make);
    }

private:
    void* Make(Factory make);

    std::atomic<void*> _object = nullptr;
    std::shared_ptr<void> _owner;
};

/// Holds a default-constructed T. Only code that uses the object needs T's definition, which keeps the headers of
/// heavy types out of the header of the holder. Any thread may be the first to use it.
template <class T>
class OnDemand : public OnDemandSlot {
public:
    T& operator*() {
        return *static_cast<T*>(GetOrMake([]() -> std::shared_ptr<void> { return std::make_shared<T>(); }));
    }
    T* operator->() { return &**this; }
};

} // namespace sod
