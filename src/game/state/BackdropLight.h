#pragma once

namespace sod::Main {

/// The sky's light on what is far away, which clouds dim less than that on the ground.
inline Color backdropLight{};

} // namespace sod::Main
