// Blows, deaths and the marks they leave on players.
#include "base/utils/AnyOf.h"
#include "content/ids/BuffID.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "game/entities/PlayerPool.h"
#include "game/net/Reach.h"
#include "game/net/messages/Message.h"
#include "game/player/buffs/TeamBoosts.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/state/messages/Players.h"

namespace sod::NetMessage {
namespace {

constexpr int kCooldownKinds = 5;

/// The reason does not fit the numbers of a send, so it waits here for the writer, on the same thread.
thread_local const PlayerDeathReason* _currentPlayerDeathReason = nullptr;

void WriteHit(BinaryWriter& writer, const SendArguments& send) {
    writer.WriteByte(send.number);
    Deref(_currentPlayerDeathReason).WriteSelfTo(writer);
    writer.WriteInt16(ToInt(send.number2));
    writer.WriteByte(ToInt(send.number3) + 1);
    writer.WriteByte(ToInt(send.number4));
}

void WriteHurt(BinaryWriter& writer, const SendArguments& send) {
    WriteHit(writer, send);
    writer.WriteSByte(send.number5);
}

int ReadDirection(Received& message) {
    return message.ReadByteBelow(3, "an unknown direction") - 1;
}

/// No guest puts the news of a death into words of their own, or blames somebody who does not fight them.
PlayerDeathReason ReadReason(Received& message, int victim) {
    PlayerDeathReason reason = PlayerDeathReason::FromReader(message);
    const int killer = reason.SourcePlayer();
    const bool isSlander = killer >= 0 && killer < Main::maxPlayers && killer != victim;
    return Main::NetHost() && (reason.IsCustom() || (isSlander && !Netplay::AreFoes(killer, victim)))
               ? PlayerDeathReason::LegacyDefault()
               : reason;
}

void ReadHurt(Received& message) {
    const int target = message.ReadByteBelow(Main::maxPlayers, "an unknown player");
    const PlayerDeathReason reason = ReadReason(message, target);
    const int damage = message.ReadInt16();
    const int direction = ReadDirection(message);
    const BitsByte flags = message.ReadByte();
    const int cooldown = message.ReadSByte();
    Require(cooldown >= -1 && cooldown < kCooldownKinds, "an unknown kind of hit");
    if (Main::NetHost() ? target != message.sender && !Netplay::AreFoes(message.sender, target)
                        : IsOwnPlayer(target) && !Main::player[target].hostile) {
        return;
    }
    Main::player[target].Hurt(reason, damage, direction, flags[1], true, flags[0], cooldown, true);
    if (Main::NetHost()) {
        SendPlayerHurt(target, reason, damage, direction, flags[0], flags[1], cooldown, -1, message.sender);
    }
}

void ReadDeath(Received& message) {
    const int slot = message.ReadPlayer();
    const PlayerDeathReason reason = ReadReason(message, slot);
    const int damage = message.ReadInt16();
    const int direction = ReadDirection(message);
    const BitsByte flags = message.ReadByte();
    if (IsOwnPlayer(slot)) {
        return;
    }
    Main::player[slot].KillMe(reason, damage, direction, flags[0]);
    if (Main::NetHost()) {
        SendPlayerDeath(slot, reason, damage, direction, flags[0], -1, message.sender);
    }
}

void WriteNebula(BinaryWriter& writer, const TeamBoost& boost) {
    writer.WriteByte(boost.player);
    writer.WriteUInt16(boost.buff);
    Utils::WriteVector2(writer, boost.origin);
}

void ReadNebula(Received& message) {
    const int slot = message.ReadPlayer();
    const int buff = message.ReadUInt16();
    const Vector2 origin = message.ReadPosition();
    // Another would be taken from everybody there.
    Require(IsAnyOf(buff, {BuffID::NebulaUpLife1, BuffID::NebulaUpMana1, BuffID::NebulaUpDmg1}), "an unknown boost");
    message.Broadcast(TeamBoost{.player = slot, .buff = buff, .origin = origin});
    // The host's own player hears nothing of what is broadcast.
    if (Main::LogicClient()) {
        LevelUpAround(slot, buff, origin);
    }
}

constexpr MessageKind kMessages[] = {
    {MessageID::PlayerHurtV2, Direction::Both, WriteHurt, ReadHurt, Anywhere},
    {MessageID::PlayerDeathV2, Direction::Both, WriteHit, ReadDeath, Anywhere},
    {MessageID::NebulaLevelupRequest, Direction::Both, Named<WriteNebula>, ReadNebula, Anywhere},
};

} // namespace

const Family kCombat = kMessages;

void SendPlayerHurt(int playerIndex, const PlayerDeathReason& reason, int damage, int direction, bool critical,
                    bool pvp, int hitContext, int remoteClient, int ignoreClient) {
    const ScopedValue current(_currentPlayerDeathReason, &reason);
    SendData(MessageID::PlayerHurtV2, remoteClient, ignoreClient, {}, playerIndex, damage, direction,
             BitsByte(critical, pvp).value, hitContext);
}

void SendPlayerDeath(int playerIndex, const PlayerDeathReason& reason, int damage, int direction, bool pvp,
                     int remoteClient, int ignoreClient) {
    const ScopedValue current(_currentPlayerDeathReason, &reason);
    SendData(MessageID::PlayerDeathV2, remoteClient, ignoreClient, {}, playerIndex, damage, direction,
             BitsByte(pvp).value);
}

} // namespace sod::NetMessage
