// Journey mode's powers, as the rest of the game reads them.
#pragma once

#include "base/core/Array.h"
#include "content/ids/Limits.h"

namespace sod {

enum class PowerPermissionLevel { LockedForEveryone, CanBeChangedByHostAlone, CanBeChangedByEveryone };

class ICreativePower {
public:
    virtual ~ICreativePower() = default;
    /// Applies what follows the power's id in a packet. On a host, `userId` is the client that sent it.
    virtual void DeserializeNetMessage(BinaryReader& /*reader*/, int /*userId*/) {}

    std::uint16_t PowerId = 0;
    std::string ServerConfigName;
    PowerPermissionLevel CurrentPermissionLevel = PowerPermissionLevel::CanBeChangedByEveryone;
    PowerPermissionLevel DefaultPermissionLevel = PowerPermissionLevel::CanBeChangedByEveryone;
};

namespace CreativePowers {

/// One switch for the whole world.
class ASharedTogglePower : public ICreativePower {
public:
    /// Flips it, through the server where there is one.
    void RequestUse();

    bool Enabled = false;
};

/// One value from 0 to 1 for the whole world.
class ASharedSliderPower : public ICreativePower {
public:
    // A new value is set, and then sent.
    void SetValueKeyboard(float value);
    void AttemptPushingChange();

    float _sliderCurrentValueCache = 0;
};

/// A switch for each player.
class APerPlayerTogglePower : public ICreativePower {
public:
    /// Flips it, through the server where there is one.
    void RequestUse();

    bool IsEnabledForPlayer(int playerIndex) const;
};

/// A value for each player.
class APerPlayerSliderPower : public ICreativePower {
public:
    // A new value is set, and then sent.
    void SetValueKeyboard(float value);
    void AttemptPushingChange();

    float _sliderCurrentValueCache = 0;

    /// Gives the player's value in the power's own unit; false for an index that is no player's.
    bool GetRemappedSliderValueFor(int playerIndex, float& value) const;
};

/// Acts once, on the whole world.
class ASharedButtonPower : public ICreativePower {
public:
    void RequestUse();
};

class StartDayImmediately : public ASharedButtonPower {};
class StartNoonImmediately : public ASharedButtonPower {};
class StartNightImmediately : public ASharedButtonPower {};
class StartMidnightImmediately : public ASharedButtonPower {};
class ModifyWindDirectionAndStrength : public ASharedSliderPower {};
class ModifyRainPower : public ASharedSliderPower {};
class FreezeTime : public ASharedTogglePower {};
class FreezeRainPower : public ASharedTogglePower {};
class FreezeWindDirectionAndStrength : public ASharedTogglePower {};

class StopBiomeSpreadPower : public ASharedTogglePower {
public:
    bool GetIsUnlocked() const;
};

class GodmodePower : public APerPlayerTogglePower {};
class FarPlacementRangePower : public APerPlayerTogglePower {};

class ModifyTimeRate : public ASharedSliderPower {
public:
    int TargetTimeRate = 1;
};

class DifficultySliderPower : public ASharedSliderPower {
public:
    bool GetIsUnlocked() const;

    float StrengthMultiplierToGiveNPCs = 0.5f;
};

class SpawnRateSliderPerPlayerPower : public APerPlayerSliderPower {
public:
    bool GetIsUnlocked() const;
    float RemapSliderValueToPowerValue(float sliderValue) const;
    /// The player's slider stands at its very bottom.
    bool GetShouldDisableSpawnsFor(int playerIndex) const;
};

} // namespace CreativePowers

} // namespace sod
