/*
 * Implements how creative powers are changed, sent, stored and handed to joining players. A local
 * request becomes a packet for the server or the loopback; the receiver reads the payload, checks
 * the right to change and applies it, and a host then broadcasts switches and shared sliders. A
 * slider keeps a chosen value waiting until AttemptPushingChange sends it. Per-player settings
 * exist twice, in an array indexed by player and in the character's saved fields, and after
 * loading the saved one goes through the normal request path.
 */
#include "game/creative/CreativePowerKinds.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "framework/services/NetMode.h"
#include "game/creative/NetCreativeModules.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/WorldModes.h"

namespace sod {

using namespace CreativePowers;

namespace {

// One bit for each player, rounded up to whole bytes: 10 players would need (10 + 7) / 8 = 2.
constexpr int kPlayerFlagBytes = (Main::maxPlayers + 7) / 8;

/// Clients obey the host; a host asks whether the sender may. Outside journey mode nobody may: no page could undo it.
bool MayChange(const ICreativePower& power, int userId) {
    return !Main::NetHost() ||
           (Main::GameModeInfo.IsJourneyMode && CreativePowersHelper::IsAvailableForPlayer(power, userId));
}

// The number after the id matches the bytes written: 4 for a float here, 1 for a boolean below. It
// has to change along with the payload.
NetPacket SliderPacket(const ICreativePower& power, float value) {
    return NetCreativePowersModule::PreparePacket(power.PowerId, 4,
                                                  [value](BinaryWriter& writer) { writer.WriteSingle(value); });
}

NetPacket TogglePacket(const ICreativePower& power, bool state) {
    return NetCreativePowersModule::PreparePacket(power.PowerId, 1,
                                                  [state](BinaryWriter& writer) { writer.WriteBoolean(state); });
}

} // namespace

// A level other than the two named here refuses everybody, the host too.
bool CreativePowersHelper::IsAvailableForPlayer(const ICreativePower& power, int playerIndex) {
    switch (power.CurrentPermissionLevel) {
    case PowerPermissionLevel::CanBeChangedByEveryone:
        return true;
    case PowerPermissionLevel::CanBeChangedByHostAlone:
        return Main::netMode == Main::kSinglePlayer || Main::countsAsHostForGameplay[playerIndex];
    default:
        return false;
    }
}

// Asks for the opposite state but leaves Enabled alone until the message is handled. Two requests
// sent before the answer therefore ask for the same state.
void ASharedTogglePower::RequestUse() {
    NetManager::SendToServerOrLoopback(TogglePacket(*this, !Enabled));
}

void ASharedTogglePower::DeserializeNetMessage(BinaryReader& reader, int userId) {
    // Read before the permission test, so that a refused message is still consumed.
    const bool state = reader.ReadBoolean();
    if (!MayChange(*this, userId)) {
        return;
    }
    Enabled = state;
    // Clients need this message because their own requests changed nothing on their side.
    if (Main::NetHost()) {
        NetManager::Broadcast(TogglePacket(*this, Enabled));
    }
}

void ASharedTogglePower::OnPlayerJoining(int playerIndex) {
    NetManager::SendToClient(TogglePacket(*this, Enabled), playerIndex);
}

void ASharedTogglePower::Save(BinaryWriter& writer) const {
    writer.WriteBoolean(Enabled);
}

void ASharedTogglePower::Load(BinaryReader& reader) {
    Enabled = reader.ReadBoolean();
}

// Takes from the stream exactly what Load takes, and drops it. A change to the format of Save has
// to be made in both.
void ASharedTogglePower::ValidateWorld(BinaryReader& reader) const {
    reader.ReadBoolean();
}

bool APerPlayerTogglePower::IsEnabledForPlayer(int playerIndex) const {
    return _perPlayerIsEnabled.IndexInRange(playerIndex) && _perPlayerIsEnabled[playerIndex];
}

void APerPlayerTogglePower::RequestUse() {
    const NetPacket packet = NetCreativePowersModule::PreparePacket(PowerId, 3);
    packet.Writer().WriteByte(SyncOnePlayer);
    packet.Writer().WriteByte(Main::myPlayer());
    packet.Writer().WriteBoolean(!IsEnabledForPlayer(Main::myPlayer()));
    NetManager::SendToServerOrLoopback(packet);
}

void APerPlayerTogglePower::DeserializeNetMessage(BinaryReader& reader, int userId) {
    const int type = reader.ReadByte();
    if (type == SyncEveryone) {
        Deserialize_SyncEveryone(reader);
    } else if (type == SyncOnePlayer) {
        const int named = reader.ReadByte();
        const bool state = reader.ReadBoolean();
        if (MayChange(*this, userId)) {
            // A host goes by the sender's id and not by the index in the packet, so a client can
            // switch only itself. A client needs the index, since the host's broadcast tells it
            // whose switch has changed.
            SetEnabledState(Main::NetHost() ? userId : named, state);
        }
    }
}

void APerPlayerTogglePower::Deserialize_SyncEveryone(BinaryReader& reader) {
    // A client speaks only for itself, so a host never takes everybody's switches from one.
    if (Main::NetHost()) {
        return;
    }
    // The lowest bit is the first player of the byte: a first byte of 5 turns on players 0 and 2,
    // a second byte of 5 turns on 8 and 10. Spare bits in the last byte are read but not stored.
    for (int first = 0; first < kPlayerFlagBytes * 8; first += 8) {
        const int flags = reader.ReadByte();
        for (int bit = 0; bit < 8 && first + bit < Main::maxPlayers; bit++) {
            // The local player's switch changes through SetEnabledState, which keeps the saved
            // field in step with it.
            if (first + bit != Main::myPlayer()) {
                _perPlayerIsEnabled[first + bit] = (flags >> bit & 1) != 0;
            }
        }
    }
}

void APerPlayerTogglePower::SetEnabledState(int playerIndex, bool state) {
    if (!_perPlayerIsEnabled.IndexInRange(playerIndex)) {
        return;
    }
    _perPlayerIsEnabled[playerIndex] = state;
    // The saved field follows the applied state and not the request, so a refused request leaves
    // the character's setting as it was.
    if (playerIndex == Main::myPlayer() && Main::LogicClient()) {
        Main::LocalPlayer().savedPerPlayerFieldsThatArentInThePlayerClass.*_savedState = state;
    }
    if (Main::NetHost()) {
        const NetPacket packet = NetCreativePowersModule::PreparePacket(PowerId, 3);
        packet.Writer().WriteByte(SyncOnePlayer);
        packet.Writer().WriteByte(playerIndex);
        packet.Writer().WriteBoolean(state);
        NetManager::Broadcast(packet);
    }
}

void APerPlayerTogglePower::OnPlayerJoining(int playerIndex) {
    const NetPacket packet = NetCreativePowersModule::PreparePacket(PowerId, 1 + kPlayerFlagBytes);
    packet.Writer().WriteByte(SyncEveryone);
    for (int first = 0; first < kPlayerFlagBytes * 8; first += 8) {
        int flags = 0;
        for (int bit = 0; bit < 8; bit++) {
            // IsEnabledForPlayer answers false beyond the last player, so the spare bits become 0
            // without a range test here.
            flags |= IsEnabledForPlayer(first + bit) ? 1 << bit : 0;
        }
        packet.Writer().WriteByte(flags);
    }
    NetManager::SendToClient(packet, playerIndex);
}

void APerPlayerTogglePower::Save(const Player& player, BinaryWriter& writer) const {
    writer.WriteBoolean(player.savedPerPlayerFieldsThatArentInThePlayerClass.*_savedState);
}

void APerPlayerTogglePower::Load(Player& player, BinaryReader& reader) const {
    player.savedPerPlayerFieldsThatArentInThePlayerClass.*_savedState = reader.ReadBoolean();
}

void APerPlayerTogglePower::ResetDataForNewPlayer(Player& player) const {
    player.savedPerPlayerFieldsThatArentInThePlayerClass.*_savedState = _defaultToggleState;
}

// RequestUse flips the local player's switch, so the player has to be the local one, and the
// request may go out only on a difference. Saved on and currently off asks for on; equal states
// send nothing.
void APerPlayerTogglePower::ApplyLoadedDataToOutOfPlayerFields(const Player& player) {
    if (player.savedPerPlayerFieldsThatArentInThePlayerClass.*_savedState != IsEnabledForPlayer(player.whoAmI)) {
        RequestUse();
    }
}

void ASharedButtonPower::RequestUse() {
    NetManager::SendToServerOrLoopback(NetCreativePowersModule::PreparePacket(PowerId, 0));
}

// The message has no payload to read. This handler only runs UsePower and passes nothing on to the
// clients itself.
void ASharedButtonPower::DeserializeNetMessage(BinaryReader&, int userId) {
    if (MayChange(*this, userId)) {
        UsePower();
    }
}

// On a client the waiting value hides the applied one, so the slider does not jump back before the
// change is sent. Elsewhere the applied value shows even while another waits.
float ASliderPower::GetSliderValue() const {
    return _needsToCommitChange && Main::NetClientOnly() ? _currentTargetValue : GetSliderValueInner();
}

void ASliderPower::SetValueKeyboard(float value) {
    // A waiting value counts as the current one. Moving from 0.2 to 0.5 and back before the push
    // thus replaces the waiting 0.5, where a comparison with the applied 0.2 would drop the second
    // move.
    const float current = _needsToCommitChange ? _currentTargetValue : GetSliderValueInner();
    if (value != current) {
        SetValueKeyboardForced(value);
    }
}

void ASliderPower::SetValueKeyboardForced(float value) {
    if (CreativePowersHelper::IsAvailableForPlayer(*this, Main::myPlayer())) {
        _currentTargetValue = value;
        _needsToCommitChange = true;
    }
}

void ASliderPower::AttemptPushingChange() {
    if (_needsToCommitChange) {
        _needsToCommitChange = false;
        // The cache takes the value before any answer arrives; otherwise a client's slider would
        // fall back to the old value as soon as the flag is down.
        _sliderCurrentValueCache = _currentTargetValue;
        PushChange(_currentTargetValue);
    }
}

void ASharedSliderPower::PushChange(float value) {
    NetManager::SendToServerOrLoopback(SliderPacket(*this, value));
}

void ASharedSliderPower::DeserializeNetMessage(BinaryReader& reader, int userId) {
    // A value that is not finite becomes the one already cached, so it moves nothing on the
    // receiver.
    const float value = ReadSliderValue(reader, _sliderCurrentValueCache);
    if (!MayChange(*this, userId)) {
        return;
    }
    _sliderCurrentValueCache = value;
    // This call gets no argument, so the cache must hold the new value first.
    UpdateInfoFromSliderValueCache();
    if (Main::NetHost()) {
        NetManager::Broadcast(SliderPacket(*this, value));
    }
}

void ASharedSliderPower::OnPlayerJoining(int playerIndex) {
    if (_syncToJoiningPlayers) {
        NetManager::SendToClient(SliderPacket(*this, _sliderCurrentValueCache), playerIndex);
    }
}

bool APerPlayerSliderPower::GetRemappedSliderValueFor(int playerIndex, float& value) const {
    // The array has one entry more than maxPlayers, so that index passes as well. For an index
    // outside it the value is 0.
    const bool isPlayer = _cachePerPlayer.IndexInRange(playerIndex);
    value = isPlayer ? RemapSliderValueToPowerValue(_cachePerPlayer[playerIndex]) : 0;
    return isPlayer;
}

void APerPlayerSliderPower::PushChange(float value) {
    const NetPacket packet = NetCreativePowersModule::PreparePacket(PowerId, 5);
    packet.Writer().WriteByte(Main::myPlayer());
    packet.Writer().WriteSingle(value);
    NetManager::SendToServerOrLoopback(packet);
    // A host sends no answer to a per-player slider, so the sender notes the value for the
    // character here.
    Main::LocalPlayer().savedPerPlayerFieldsThatArentInThePlayerClass.*_savedValue = value;
}

// Pushes even a value equal to the present one, which SetValueKeyboard would drop. After loading,
// the host thus learns the saved value although the local slider may already show it.
void APerPlayerSliderPower::PushChangeAndSetSlider(float value) {
    if (CreativePowersHelper::IsAvailableForPlayer(*this, Main::myPlayer())) {
        _currentTargetValue = Clamp(value, 0.0f, 1.0f);
        _needsToCommitChange = true;
        AttemptPushingChange();
    }
}

void APerPlayerSliderPower::DeserializeNetMessage(BinaryReader& reader, int userId) {
    const int named = reader.ReadByte();
    const int playerIndex = Main::NetHost() ? userId : named;
    const float value = ReadSliderValue(reader, _sliderDefaultValue);
    // Both fields have been read by now, so a refused message leaves nothing in the stream.
    if (!MayChange(*this, userId) || !_cachePerPlayer.IndexInRange(playerIndex)) {
        return;
    }
    _cachePerPlayer[playerIndex] = value;
    if (playerIndex == Main::myPlayer()) {
        _sliderCurrentValueCache = value;
    }
}

void APerPlayerSliderPower::ResetForPlayer(int playerIndex) {
    _cachePerPlayer[playerIndex] = _sliderDefaultValue;
    // The slider's own values go back with the array entry, or it would still show the old
    // setting. With the target reset too, a change that still waits would send the default.
    if (playerIndex == Main::myPlayer()) {
        _sliderCurrentValueCache = _sliderDefaultValue;
        _currentTargetValue = _sliderDefaultValue;
    }
}

void APerPlayerSliderPower::Reset() {
    for (int playerIndex = 0; playerIndex < _cachePerPlayer.Length(); playerIndex++) {
        ResetForPlayer(playerIndex);
    }
}

void APerPlayerSliderPower::Save(const Player& player, BinaryWriter& writer) const {
    writer.WriteSingle(player.savedPerPlayerFieldsThatArentInThePlayerClass.*_savedValue);
}

void APerPlayerSliderPower::Load(Player& player, BinaryReader& reader) const {
    player.savedPerPlayerFieldsThatArentInThePlayerClass.*_savedValue = ReadSliderValue(reader, _sliderDefaultValue);
}

void APerPlayerSliderPower::ResetDataForNewPlayer(Player& player) const {
    player.savedPerPlayerFieldsThatArentInThePlayerClass.*_savedValue = _sliderDefaultValue;
}

void APerPlayerSliderPower::ApplyLoadedDataToOutOfPlayerFields(const Player& player) {
    PushChangeAndSetSlider(player.savedPerPlayerFieldsThatArentInThePlayerClass.*_savedValue);
}

// The finite test comes first because NaN fails every ordered comparison, so a clamp cannot be
// relied on to bring it into range. 1.5 gives 1 and -2 gives 0, but infinity gives the default and
// not 1.
float CreativePowers::ReadSliderValue(BinaryReader& reader, float defaultValue) {
    const float value = reader.ReadSingle();
    return std::isfinite(value) ? Clamp(value, 0.0f, 1.0f) : defaultValue;
}

} // namespace sod
