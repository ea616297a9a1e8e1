// The five kinds of power. Whoever wants a change asks the host, which tests the permission, applies it and tells all.
#pragma once

#include "game/creative/ICreativePower.h"

namespace sod {

struct SavedPlayerDataWithAnnoyingRules;

} // namespace sod

namespace sod::CreativePowers {

/// One switch for the whole world.
class ASharedTogglePower : public ICreativePower, public IPersistentPerWorldContent {
public:
    void DeserializeNetMessage(BinaryReader& reader, int userId) override;
    void OnPlayerJoining(int playerIndex) override;
    /// Flips it, through the server where there is one.
    void RequestUse();

    void Save(BinaryWriter& writer) const override;
    void Load(BinaryReader& reader) override;
    void ValidateWorld(BinaryReader& reader) const override;
    void Reset() override { Enabled = false; }

    bool Enabled = false;
};

/// A switch for each player.
class APerPlayerTogglePower : public ICreativePower, public IPersistentPerPlayerContent {
public:
    void DeserializeNetMessage(BinaryReader& reader, int userId) override;
    void OnPlayerJoining(int playerIndex) override;
    /// Flips the local player's, through the server where there is one.
    void RequestUse();
    /// False for an index that is no player's.
    bool IsEnabledForPlayer(int playerIndex) const;

    void Save(const Player& player, BinaryWriter& writer) const override;
    void Load(Player& player, BinaryReader& reader) const override;
    void ApplyLoadedDataToOutOfPlayerFields(const Player& player) override;
    void ResetDataForNewPlayer(Player& player) const override;
    void Reset() override { _perPlayerIsEnabled.Fill(_defaultToggleState); }
    void ResetForPlayer(int playerIndex) override { _perPlayerIsEnabled[playerIndex] = _defaultToggleState; }

protected:
    using SavedState = bool SavedPlayerDataWithAnnoyingRules::*;

    APerPlayerTogglePower(SavedState savedState, bool defaultState)
        : _savedState(savedState), _defaultToggleState(defaultState) {}

private:
    enum SubMessageType : std::uint8_t { SyncEveryone, SyncOnePlayer };

    void SetEnabledState(int playerIndex, bool state);
    void Deserialize_SyncEveryone(BinaryReader& reader);

    /// The character's own note of its setting, which outlives the world.
    SavedState _savedState;
    bool _defaultToggleState;
    Array<bool, Main::maxPlayers> _perPlayerIsEnabled{};
};

/// Acts once, on the whole world.
class ASharedButtonPower : public ICreativePower {
public:
    void DeserializeNetMessage(BinaryReader& reader, int userId) override;
    void RequestUse();

protected:
    virtual void UsePower() = 0;
};

/// A slider from 0 to 1, whose new value may wait for a moment before it is sent.
class ASliderPower : public ICreativePower {
public:
    /// What a slider shows.
    float GetSliderValue() const;
    /// Notes a new value, if the local player may choose one.
    void SetValueKeyboard(float value);
    /// The same, also for the value that it has.
    void SetValueKeyboardForced(float value);
    /// Sends the value that waits, if one does.
    void AttemptPushingChange();

protected:
    virtual float GetSliderValueInner() const { return _sliderCurrentValueCache; }
    virtual void PushChange(float value) = 0;

    float _sliderCurrentValueCache = 0;
    float _currentTargetValue = 0;
    bool _needsToCommitChange = false;
};

/// One value for the whole world.
class ASharedSliderPower : public ASliderPower {
public:
    void DeserializeNetMessage(BinaryReader& reader, int userId) override;
    void OnPlayerJoining(int playerIndex) override;

protected:
    /// Applies the value.
    virtual void UpdateInfoFromSliderValueCache() = 0;
    void PushChange(float value) override;

    /// Off for what players learn about with the world.
    bool _syncToJoiningPlayers = true;
};

/// A value for each player. Only the host and the player concerned know it.
class APerPlayerSliderPower : public ASliderPower, public IPersistentPerPlayerContent {
public:
    void DeserializeNetMessage(BinaryReader& reader, int userId) override;
    void OnPlayerJoining(int playerIndex) override { ResetForPlayer(playerIndex); }
    /// Chooses a value and sends it at once, if the local player may.
    void PushChangeAndSetSlider(float value);

    /// Gives the player's value in the power's own unit; false for an index that is no player's.
    bool GetRemappedSliderValueFor(int playerIndex, float& value) const;
    virtual float RemapSliderValueToPowerValue(float sliderValue) const = 0;

    void Save(const Player& player, BinaryWriter& writer) const override;
    void Load(Player& player, BinaryReader& reader) const override;
    void ApplyLoadedDataToOutOfPlayerFields(const Player& player) override;
    void ResetDataForNewPlayer(Player& player) const override;
    void Reset() override;
    void ResetForPlayer(int playerIndex) override;

protected:
    using SavedValue = float SavedPlayerDataWithAnnoyingRules::*;

    APerPlayerSliderPower(SavedValue savedValue, float defaultValue)
        : _savedValue(savedValue), _sliderDefaultValue(defaultValue) {
        _sliderCurrentValueCache = defaultValue;
        _cachePerPlayer.Fill(defaultValue);
    }
    void PushChange(float value) override;

    Array<float, Main::maxPlayers + 1> _cachePerPlayer{};

private:
    /// The character's own note of its setting, which outlives the world.
    SavedValue _savedValue;
    float _sliderDefaultValue;
};

/// A slider's value as a file or a peer gives it, held between 0 and 1. What is no number counts as the default.
float ReadSliderValue(BinaryReader& reader, float defaultValue);

} // namespace sod::CreativePowers
