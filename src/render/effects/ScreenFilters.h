#pragma once

// The filters whose parameters follow the world.

#include "render/effects/ScreenShaderData.h"

namespace sod {

/// A noise picture that the wind blows across the screen.
class StormShaderData : public ScreenShaderData {
public:
    using ScreenShaderData::Apply;
    using ScreenShaderData::ScreenShaderData;

    void Apply() override;

protected:
    void Blow(Vector2 direction, const GameTime& gameTime);

private:
    Vector2 _texturePosition;
};

class BlizzardShaderData final : public StormShaderData {
public:
    using StormShaderData::StormShaderData;
    void Update(const GameTime& gameTime) override;

private:
    float windSpeed = 0.1f;
};

class SandstormShaderData final : public StormShaderData {
public:
    using StormShaderData::StormShaderData;
    void Update(const GameTime& gameTime) override;
};

/// Fades with the distance from the open sky.
class BloodMoonScreenShaderData final : public ScreenShaderData {
public:
    using ScreenShaderData::ScreenShaderData;
    void Update(const GameTime& gameTime) override;
};

/// Centres on the last boss, or on the local player.
class MoonLordScreenShaderData final : public ScreenShaderData {
public:
    using ScreenShaderData::Apply;

    MoonLordScreenShaderData(std::string passName, bool aimAtPlayer)
        : ScreenShaderData(std::move(passName)), _aimAtPlayer(aimAtPlayer) {}

    void Apply() override;

private:
    int _moonLordIndex = -1;
    bool _aimAtPlayer;
};

/// The old-picture look of the darkness world, which changes with the hour.
class SepiaScreenShaderData final : public ScreenShaderData {
public:
    struct DaylightPowers {
        float night, day, moon, dawn;
    };

    using ScreenShaderData::ScreenShaderData;

    static DaylightPowers GetDaylightPowers();
    void Update(const GameTime& gameTime) override;
};

} // namespace sod
