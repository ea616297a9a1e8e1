// The strip of pictures for journey mode's powers.
#pragma once

namespace sod {

class Texture2D;

/// In the order of the strip.
enum class PowerIcon {
    ItemDuplication,
    ItemResearch,
    TimeCategory,
    WeatherCategory,
    EnemyStrengthSlider,
    GameEvents,
    Godmode,
    BlockPlacementRange,
    StopBiomeSpread,
    EnemySpawnRate,
    FreezeTime,
    TimeDawn,
    TimeNoon,
    TimeDusk,
    TimeMidnight,
    WindDirection,
    WindFreeze,
    RainStrength,
    RainFreeze,
    ModifyTime,
    PersonalCategory,
    Count,
};

namespace PowerIcons {

Texture2D& Sheet();
Rectangle FrameOf(PowerIcon icon);

} // namespace PowerIcons

} // namespace sod
