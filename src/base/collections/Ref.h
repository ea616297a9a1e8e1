#pragma once

namespace sod {

/// A box for one value. Those who hold the same box see each other's replacements.
template <class T>
struct Ref {
    T Value{};
};

} // namespace sod
