#pragma once

namespace sod {

class FarrowdaleAnimation {};

namespace Main {

inline std::shared_ptr<FarrowdaleAnimation> _farrowAnimation;

} // namespace Main

} // namespace sod
