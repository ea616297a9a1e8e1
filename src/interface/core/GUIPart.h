#pragma once

namespace sod {

/// Owns one object of a user's interface and makes it on first use. The owner needs only a forward declaration of
/// `T`, so a change to one page does not rebuild the others.
template <class T>
class GUIPart {
public:
    GUIPart() = default;
    GUIPart(const GUIPart&) = delete;
    GUIPart& operator=(const GUIPart&) = delete;

    /// Never null.
    T* get() const {
        if (!_object) {
            _object = std::make_shared<T>();
        }
        return _object.get();
    }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }

private:
    mutable std::shared_ptr<T> _object;
};

} // namespace sod
