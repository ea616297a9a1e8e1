#pragma once

namespace sod {

class SpriteBatch;

class FarrowdaleAnimation {
public:
    void Draw(SpriteBatch& batch, int time, Vector2 screenPosition);
};

namespace Main {

inline std::shared_ptr<FarrowdaleAnimation> _farrowAnimation;

} // namespace Main

} // namespace sod
