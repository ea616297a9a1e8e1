#pragma once

#include "render/effects/EffectManager.h"

namespace sod {

struct GameTime;

/// A sky that an event or a monolith puts over the usual one.
class CustomSky : public GameEffect {
public:
    virtual bool IsActive() const = 0;
};

class SkyManager final : public EffectManager<CustomSky> {
public:
    SkyManager() : EffectManager("sod::CustomSky") {}

    /// The current user's.
    static inline SkyManager* Instance = nullptr;

    Color ProcessTileColor(Color color) const;
    void Update(const GameTime& gameTime);
};

} // namespace sod
