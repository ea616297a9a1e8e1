#pragma once

#include "base/collections/SlotVector.h"
#include "render/sky/SkyManager.h"
#include "render/sky/ambience/SkyEntity.h"

namespace sod {

class Player;
enum class SkyEntityType : std::uint8_t;

/// Flocks, balloons, meteors and whatever else crosses the sky in the distance.
class AmbientSky final : public CustomSky {
public:
    void Activate(Vector2, const EffectArguments&) override { _isActive = true; }
    void Deactivate(const EffectArguments&) override { _isActive = false; }
    void Reset() override {
        _entities.Clear();
        _isActive = false;
    }
    bool IsActive() const override { return _isActive; }
    void Update(const GameTime& gameTime) override;
    void Draw(SpriteBatch& spriteBatch, float minDepth, float maxDepth) override;

    /// Shows itself if nothing else fills the sky. What finds no room is left out.
    void Spawn(const Player& player, SkyEntityType type, int seed);
    int Count() const { return _entities.Count(); }

private:
    static constexpr int kCapacity = 500;

    SlotVector<SkyEntity> _entities{kCapacity};
    int _frameCounter = 0;
    bool _isActive = false;
};

} // namespace sod
