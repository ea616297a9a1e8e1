// What the files keep of the world that is open.
#pragma once

namespace sod {

/// One file's value.
class WorldValue {
public:
    /// Another world takes this one's place.
    static void ForgetAll() {
        for (WorldValue* value = first; value != nullptr; value = value->_next) {
            value->Forget();
        }
    }

protected:
    WorldValue() : _next(std::exchange(first, this)) {}
    ~WorldValue() = default;

private:
    virtual void Forget() = 0;

    static inline constinit WorldValue* first = nullptr;

    WorldValue* _next;
};

/// A value that only one file uses, such as a list of cells or of slots, and that means nothing in the next world.
/// There it is as it was at first, without anybody having to think of that. For variables that last as long as the
/// program.
template <class T>
class PerWorld : WorldValue {
public:
    T& operator*() { return _value; }
    T* operator->() { return &_value; }

private:
    void Forget() override { _value = T{}; }

    T _value{};
};

} // namespace sod
