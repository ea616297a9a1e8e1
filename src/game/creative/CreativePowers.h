// Journey mode's powers, as the rest of the game reads them.
#pragma once

#include "game/creative/CreativePowerKinds.h"

namespace sod::CreativePowers {

class FreezeTime : public ASharedTogglePower {};
class FreezeRainPower : public ASharedTogglePower {};
class FreezeWindDirectionAndStrength : public ASharedTogglePower {};
class StopBiomeSpreadPower : public ASharedTogglePower {};

class StartDayImmediately : public ASharedButtonPower {
    void UsePower() override;
};

class StartNoonImmediately : public ASharedButtonPower {
    void UsePower() override;
};

class StartNightImmediately : public ASharedButtonPower {
    void UsePower() override;
};

class StartMidnightImmediately : public ASharedButtonPower {
    void UsePower() override;
};

/// The player cannot be hurt.
class GodmodePower : public APerPlayerTogglePower {
public:
    GodmodePower();
};

/// The player reaches further than others.
class FarPlacementRangePower : public APerPlayerTogglePower {
public:
    FarPlacementRangePower();
};

/// A slider whose position is saved with the world.
class SavedSliderPower : public ASharedSliderPower, public IPersistentPerWorldContent {
public:
    void Save(BinaryWriter& writer) const override;
    void Load(BinaryReader& reader) override;
    void ValidateWorld(BinaryReader& reader) const override;
    void Reset() override;
};

class ModifyTimeRate : public SavedSliderPower {
public:
    /// From 1 to 24.
    int TargetTimeRate = 1;

private:
    void UpdateInfoFromSliderValueCache() override;
};

class DifficultySliderPower : public SavedSliderPower {
public:
    /// From 0.5 to 3.
    float StrengthMultiplierToGiveNPCs = 0.5f;

private:
    void UpdateInfoFromSliderValueCache() override;
};

/// Its slider shows the world's wind, whatever set it.
class ModifyWindDirectionAndStrength : public ASharedSliderPower {
public:
    ModifyWindDirectionAndStrength() { _syncToJoiningPlayers = false; }

private:
    void UpdateInfoFromSliderValueCache() override;
    float GetSliderValueInner() const override;
};

/// Its slider shows the world's rain, whatever set it.
class ModifyRainPower : public ASharedSliderPower {
public:
    ModifyRainPower() { _syncToJoiningPlayers = false; }

private:
    void UpdateInfoFromSliderValueCache() override;
    float GetSliderValueInner() const override;
};

class SpawnRateSliderPerPlayerPower : public APerPlayerSliderPower {
public:
    SpawnRateSliderPerPlayerPower();

    float RemapSliderValueToPowerValue(float sliderValue) const override;
    /// The player's slider stands at its very bottom.
    bool GetShouldDisableSpawnsFor(int playerIndex) const;
};

} // namespace sod::CreativePowers
