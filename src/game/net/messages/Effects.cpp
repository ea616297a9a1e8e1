// Sights and sounds without consequences.
#include "game/state/messages/Effects.h"
#include "base/utils/PlainText.h"
#include "content/ids/AllGores.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/EmoteBubble.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/items/CombatText.h"
#include "game/items/LucyAxeMessage.h"
#include "game/items/chests/Sign.h"
#include "game/net/HostInformation.h"
#include "game/net/MessageBuffer.h"
#include "game/net/messages/Message.h"
#include "game/particles/PoofOfSmoke.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/requests/InterfaceRequests.h"
#include "game/world/growth/TreeFoliage.h"

namespace sod::NetMessage {
namespace {

void WriteCombatNumber(BinaryWriter& writer, const RisingNumber& text) {
    Utils::WriteVector2(writer, text.place.ToVector2());
    Utils::WriteRGB(writer, text.color);
    writer.WriteInt32(text.number);
}

void WriteCombatWords(BinaryWriter& writer, const SendArguments& send) {
    writer.WriteSingle(send.number2);
    writer.WriteSingle(send.number3);
    Utils::WriteRGB(writer, Color::FromPackedValue(static_cast<std::uint32_t>(send.number)));
    send.text.Serialize(writer);
}

Rectangle PointAt(Vector2 position) {
    return {ToInt(position.X), ToInt(position.Y), 0, 0};
}

void ReadCombatNumber(Received& message) {
    const Vector2 position = message.ReadPosition();
    const Color color = Utils::ReadRGB(message);
    CombatText::NewText(PointAt(position), color, message.ReadInt32());
}

void ReadCombatWords(Received& message) {
    constexpr int kLongestText = 200;
    const Vector2 position = message.ReadPosition();
    const Color color = Utils::ReadRGB(message);
    const std::string words = Utils::PlainText(NetworkText::Deserialize(message).ToString(), kLongestText);
    CombatText::NewText(PointAt(position), color, words);
}

constexpr int kNoAnchor = 255;

void WriteEmoteBubble(BinaryWriter& writer, const SendArguments& send) {
    const int anchorType = ToInt(send.number2);
    writer.WriteInt32(send.number);
    writer.WriteByte(anchorType);
    if (anchorType == kNoAnchor) {
        return;
    }
    writer.WriteUInt16(ToInt(send.number3));
    writer.WriteUInt16(ToInt(send.number4));
    writer.WriteByte(send.number5);
    if (send.number5 < 0) {
        writer.WriteInt16(send.number6);
    }
}

void ReadEmoteBubble(Received& message) {
    const int id = message.ReadInt32();
    const int anchorType = message.ReadByte();
    if (anchorType == kNoAnchor) {
        EmoteBubble::Remove(id);
        return;
    }
    const WorldUIAnchor anchor(static_cast<WorldUIAnchor::EntityKind>(anchorType), message.ReadUInt16());
    // Refuses a slot that does not exist.
    anchor.entity();
    const int lifetime = message.ReadUInt16();
    EmoteBubble::Receive(id, anchor, lifetime, message.ReadByte());
}

void ReadEmoji(Received& message) {
    constexpr int kLastEmote = 150;
    const int player = message.ReadPlayer();
    if (const int emote = message.ReadByte(); emote <= kLastEmote) {
        EmoteBubble::MakePlayerEmote(Main::player[player], emote);
    }
}

void WriteSmoke(BinaryWriter& writer, const SendArguments& send) {
    Utils::WritePackedVector2(writer, {static_cast<float>(send.number), send.number2});
}

void ReadSmoke(Received& message) {
    Utils::PoofOfSmoke(Utils::ReadPackedVector2(message));
}

void WriteChatText(BinaryWriter& writer, const SendArguments& send) {
    // Everybody's game takes longer to lay it out than this one to say it.
    constexpr int kBytesForLine = 2000;
    bytesAnswered += kBytesForLine;
    writer.WriteByte(ToInt(send.number2));
    writer.WriteByte(ToInt(send.number3));
    writer.WriteByte(ToInt(send.number4));
    send.text.Serialize(writer);
    writer.WriteInt16(send.number5);
}

void ReadChatText(Received& message) {
    const Color color = Utils::ReadRGB(message);
    const NetworkText text = NetworkText::Deserialize(message);
    Main::NewTextMultiline(Utils::Shorten(text.ToString(), Sign::kLongestText), false, color, message.ReadInt16());
}

void WriteSight(BinaryWriter& writer, const SightSeen& seen) {
    writer.WriteByte(static_cast<int>(seen.sight));
    writer.WriteInt32(seen.place.X);
    writer.WriteInt32(seen.place.Y);
    writer.WriteByte(seen.extent);
    writer.WriteInt16(seen.gore);
}

void ReadSight(Received& message) {
    const auto sight = static_cast<Sight>(message.ReadByte());
    const int x = message.ReadInt32();
    const int y = message.ReadInt32();
    const int extent = message.ReadByte();
    const int gore = message.ReadInt16Below(GoreID::Count, "unknown debris");
    if (sight == Sight::GrowingTree) {
        WorldGen::TreeGrowFX(x, y, extent, gore);
    } else if (sight == Sight::Fairy) {
        NPC::FairyEffects({ToFloat(x), ToFloat(y)}, extent);
    }
}

/// The sound does not fit the numbers of a send, so it waits here for the writer, on the same thread.
thread_local const NetSoundInfo* _currentNetSoundInfo = nullptr;

void WriteSound(BinaryWriter& writer, const SendArguments&) {
    const NetSoundInfo& sound = Deref(_currentNetSoundInfo);
    const BitsByte given(sound.style != -1, sound.volume != -1, sound.pitchOffset != -1);
    Utils::WriteVector2(writer, sound.position);
    writer.WriteUInt16(sound.soundIndex);
    writer.WriteByte(given);
    if (given[0]) {
        writer.WriteInt32(sound.style);
    }
    if (given[1]) {
        writer.WriteSingle(sound.volume);
    }
    if (given[2]) {
        writer.WriteSingle(sound.pitchOffset);
    }
}

void ReadSound(Received& message) {
    const Vector2 position = message.ReadPosition();
    const int index = message.ReadUInt16();
    const BitsByte given = message.ReadByte();
    const std::optional<int> style = given[0] ? std::optional(message.ReadInt32()) : std::nullopt;
    const std::optional<float> volume = given[1] ? std::optional(message.ReadFinite()) : std::nullopt;
    const std::optional<float> pitch = given[2] ? std::optional(message.ReadFinite()) : std::nullopt;
    const LegacySoundStyle& sound = Deref(SoundID::SoundByIndex.at(index));
    SoundEngine::PlaySound(sound.SoundId, ToInt(position.X), ToInt(position.Y), style.value_or(sound.Style()),
                           Clamp(volume.value_or(sound.Volume()), 0.0f, 1.0f),
                           pitch ? Clamp(*pitch, -1.0f, 1.0f) : sound.GetRandomPitch());
}

void WriteLucy(BinaryWriter& writer, const AxeRemark& remark) {
    writer.WriteByte(remark.source);
    writer.WriteByte(remark.variation);
    Utils::WriteVector2(writer, remark.velocity);
    writer.WriteInt32(remark.place.X);
    writer.WriteInt32(remark.place.Y);
}

void ReadLucy(Received& message) {
    const int source = message.ReadByte();
    const std::uint8_t variation = message.ReadByte();
    const Vector2 velocity = message.ReadPosition();
    const int x = message.ReadInt32();
    const int y = message.ReadInt32();
    message.Relay(AxeRemark{.source = source, .variation = variation, .velocity = velocity, .place = {x, y}});
    if (Main::LogicClient()) {
        LucyAxeMessage::CreateFromNet(static_cast<LucyAxeMessage::MessageSource>(source), variation,
                                      {ToFloat(x), ToFloat(y)}, velocity);
    }
}

namespace Shimmer {
enum : int { Splash, CoinLuck, Creature };
} // namespace Shimmer

void WriteShimmer(BinaryWriter& writer, const SendArguments& send) {
    writer.WriteByte(send.number);
    if (send.number == Shimmer::Splash || send.number == Shimmer::CoinLuck) {
        writer.WriteSingle(std::trunc(send.number2));
        writer.WriteSingle(std::trunc(send.number3));
    }
    if (send.number == Shimmer::CoinLuck) {
        writer.WriteInt32(ToInt(send.number4));
    } else if (send.number == Shimmer::Creature) {
        writer.WriteInt32(ToInt(send.number2));
    }
}

void ReadShimmer(Received& message) {
    switch (message.ReadByte()) {
    case Shimmer::Splash:
        Item::ShimmerEffect(message.ReadPosition());
        break;
    case Shimmer::CoinLuck: {
        const Vector2 position = message.ReadPosition();
        Main::LocalPlayer().AddCoinLuck(position, message.ReadInt32());
        break;
    }
    case Shimmer::Creature:
        Main::npc[CheckIndex(message.ReadInt32(), Main::maxNPCs)].SetNetShimmerEffect();
        break;
    default:
        break;
    }
}

void WriteServerInfo(BinaryWriter& writer, const SendArguments&) {
    if (Main::NetHost()) {
        HostInformation::Current().Write(writer);
    }
}

void ReadServerInfo(Received& message) {
    if (Main::NetHost()) {
        message.Reply(MessageID::ServerInfo);
    } else {
        Main::maxNetPlayers = Clamp(HostInformation::Read(message).maxPlayers, 1, Main::maxPlayers);
    }
}

void ReadFinishedConnecting(Received&) {
    // Before that there is no world to show.
    Require(Netplay::Connection.State == RemoteServer::kPlaying, "a world that was not joined");
    NetRequests::OnFinishedConnecting();
}

constexpr MessageKind kMessages[] = {
    {MessageID::CombatTextInt, Direction::ToClient, Named<WriteCombatNumber>, ReadCombatNumber},
    {MessageID::CombatTextString, Direction::ToClient, WriteCombatWords, ReadCombatWords},
    {MessageID::SyncEmoteBubble, Direction::ToClient, WriteEmoteBubble, ReadEmoteBubble},
    {MessageID::Emoji, Direction::ToServer, Numbers<std::uint8_t, std::uint8_t>, ReadEmoji, Anywhere},
    {MessageID::PoofOfSmoke, Direction::ToClient, WriteSmoke, ReadSmoke},
    {MessageID::SmartTextMessage, Direction::ToClient, WriteChatText, ReadChatText},
    {MessageID::SpecialFX, Direction::ToClient, Named<WriteSight>, ReadSight},
    {MessageID::PlayLegacySound, Direction::ToClient, WriteSound, ReadSound},
    {MessageID::RequestLucyPopup, Direction::Both, Named<WriteLucy>, ReadLucy, Anywhere},
    {MessageID::ShimmerActions, Direction::ToClient, WriteShimmer, ReadShimmer},
    {MessageID::ServerInfo, Direction::Both, WriteServerInfo, ReadServerInfo, Anywhere},
    {MessageID::FinishedConnectingToServer, Direction::ToClient, nullptr, ReadFinishedConnecting},
};

} // namespace

const Family kEffects = kMessages;

void PlayNetSound(const NetSoundInfo& info, int remoteClient, int ignoreClient) {
    const ScopedValue current(_currentNetSoundInfo, &info);
    SendData(MessageID::PlayLegacySound, remoteClient, ignoreClient);
}

} // namespace sod::NetMessage
