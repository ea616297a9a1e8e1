#pragma once

namespace sod {

class Entity;

/// What a bubble hangs over.
class WorldUIAnchor {
public:
    explicit WorldUIAnchor(const Entity& anchor);
};

} // namespace sod
