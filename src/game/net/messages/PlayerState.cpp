// What shows of a player's state: mana, buffs, biomes, luck, team and talk.
#include "base/utils/AnyOf.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/net/Reach.h"
#include "game/net/messages/Message.h"
#include "game/state/AudioState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/TypeProperties.h"
#include "game/state/messages/Players.h"

namespace sod::NetMessage {
namespace {

void WritePlayer(BinaryWriter& writer, const SendArguments& send) {
    writer.WriteByte(send.number);
}

void WritePvp(BinaryWriter& writer, const SendArguments& send) {
    WritePlayer(writer, send);
    writer.WriteBoolean(Main::player[send.number].hostile);
}

void ReadPvp(Received& message) {
    const int slot = message.ReadPlayer();
    const bool hostile = message.ReadBoolean();
    if (IsOwnPlayer(slot)) {
        return;
    }
    Player& player = Main::player[slot];
    player.hostile = hostile;
    message.RelayState(MessageID::TogglePVP);
    if (Main::NetHost()) {
        ChatHelper::AnnounceStance(player);
    }
}

void ReadHeal(Received& message) {
    const int slot = message.ReadPlayer();
    const int amount = message.ReadInt16();
    if (slot != Main::myPlayer() || Main::ServerSideCharacter) {
        Main::player[slot].HealEffect(amount);
    }
    message.Relay(MessageID::PlayerHeal, slot, amount);
}

void WriteZones(BinaryWriter& writer, const SendArguments& send) {
    const Player& player = Main::player[send.number];
    WritePlayer(writer, send);
    for (const BitsByte zone : {player.zone1, player.zone2, player.zone3, player.zone4, player.zone5}) {
        writer.WriteByte(zone);
    }
}

void ReadZones(Received& message) {
    Player& player = Main::player[message.ReadPlayer()];
    std::array<std::uint8_t, 5> zones{};
    message.ReadBytes(zones);
    player.zone1 = zones[0];
    player.zone2 = zones[1];
    player.zone3 = zones[2];
    player.zone4 = zones[3];
    player.zone5 = zones[4];
    message.RelayState(MessageID::SyncPlayerZone);
}

void WriteTalk(BinaryWriter& writer, const SendArguments& send) {
    WritePlayer(writer, send);
    writer.WriteInt16(Main::player[send.number].talkNPC);
}

void ReadTalk(Received& message) {
    const int slot = message.ReadPlayer();
    const int npc = message.ReadInt16();
    Require(npc >= -1 && npc < Main::maxNPCs, "an unknown creature");
    Main::player[slot].SetTalkNPC(npc, true);
    message.RelayState(MessageID::SyncTalkNPC);
}

void WriteItemAnimation(BinaryWriter& writer, const SendArguments& send) {
    const Player& player = Main::player[send.number];
    WritePlayer(writer, send);
    writer.WriteSingle(player.itemRotation);
    writer.WriteInt16(player.itemAnimation);
}

void ReadItemAnimation(Received& message) {
    const int slot = message.ReadPlayer();
    const float rotation = message.ReadFinite();
    const int animation = message.ReadInt16();
    Player& player = Main::player[slot];
    player.itemRotation = rotation;
    player.itemAnimation = animation;
    player.itemAnimationMax = animation + 1;
    const Item& held = player.HeldItem();
    player.channel = held.channel;
    message.RelayState(MessageID::ShotAnimationAndSound);
    if (Main::LogicClient() && held.UseSound != nullptr) {
        SoundEngine::PlaySound(held.UseSound, player.Center());
    }
}

void WriteMana(BinaryWriter& writer, const SendArguments& send) {
    const Player& player = Main::player[send.number];
    WritePlayer(writer, send);
    writer.WriteInt16(player.statMana);
    writer.WriteInt16(player.statManaMax);
}

void ReadMana(Received& message) {
    const int slot = message.ReadPlayer();
    const int mana = message.ReadInt16();
    const int maximum = message.ReadInt16();
    if (!IsOwnPlayer(slot)) {
        Main::player[slot].statMana = mana;
        Main::player[slot].statManaMax = maximum;
    }
    // Without mana, a player is not seen to cast anything.
    message.RelayState(MessageID::PlayerMana);
}

void ReadManaEffect(Received& message) {
    const int slot = message.ReadPlayer();
    const int amount = message.ReadInt16();
    if (slot != Main::myPlayer()) {
        Main::player[slot].ManaEffect(amount);
    }
    message.Relay(MessageID::ManaEffect, slot, amount);
}

void WriteTeam(BinaryWriter& writer, const SendArguments& send) {
    WritePlayer(writer, send);
    writer.WriteByte(Main::player[send.number].team);
}

void ReadTeam(Received& message) {
    constexpr int kLastTeam = 5;
    const int slot = message.ReadPlayer();
    const int team = message.ReadByteBelow(kLastTeam + 1, "an unknown team");
    Player& player = Main::player[slot];
    const int formerTeam = std::exchange(player.team, team);
    message.RelayState(MessageID::PlayerTeam);
    if (Main::NetHost()) {
        ChatHelper::AnnounceTeam(player, formerTeam);
    }
}

void WriteBuffs(BinaryWriter& writer, const SendArguments& send) {
    WritePlayer(writer, send);
    for (const int buff : Main::player[send.number].buffType) {
        writer.WriteUInt16(buff);
    }
}

void ReadBuffs(Received& message) {
    constexpr int kUntilNextMessage = 60;
    const int slot = message.ReadPlayer();
    Player& player = Main::player[slot];
    std::remove_cvref_t<decltype(player.buffType)> types{};
    for (int& type : types) {
        type = message.ReadUInt16();
        Require(type < BuffID::Count, "an unknown buff");
    }
    if (IsOwnPlayer(slot)) {
        return;
    }
    for (int index = 0; index < types.Length(); index++) {
        player.buffType[index] = types[index];
        player.buffTime[index] = types[index] > 0 ? kUntilNextMessage : 0;
    }
    message.RelayState(MessageID::PlayerBuffs);
}

void WriteAddBuff(BinaryWriter& writer, const PlayerBuff& added) {
    writer.WriteByte(added.player);
    writer.WriteUInt16(added.buff);
    writer.WriteInt32(added.ticks);
}

/// What players may do to each other without having agreed to fight.
bool IsHarmless(int buff) {
    return IsAnyOf(buff, {BuffID::Wet, BuffID::Slimed, BuffID::Lovestruck, BuffID::Stinky, BuffID::GelBalloonBuff});
}

bool MayInflict(int sender, int target, int buff) {
    return target == sender || IsHarmless(buff) || (Main::pvpBuff[buff] && Netplay::AreFoes(sender, target));
}

void ReadAddBuff(Received& message) {
    const int target = message.ReadByteBelow(Main::maxPlayers, "an unknown player");
    const int type = message.ReadUInt16();
    // Longer than any lasts, and than any that a player gives to another. It is saved with the character.
    constexpr int kLongestTime = 60 * 60 * 60;
    constexpr int kLongestGift = 2 * 60 * 60;
    const int given = message.ReadInt32();
    Require(type < BuffID::Count, "an unknown buff");
    const int time = Min(given, target == message.sender ? kLongestTime : kLongestGift);
    if (Main::NetHost()) {
        if (!MayInflict(message.sender, target, type)) {
            return;
        }
        message.Broadcast(PlayerBuff{.player = target, .buff = type, .ticks = time});
    }
    if (IsOwnPlayer(target) && !IsHarmless(type) && !(Main::pvpBuff[type] && Main::player[target].hostile)) {
        return;
    }
    // The host's own player hears nothing of what is broadcast.
    if (target == Main::myPlayer()) {
        Main::player[target].AddBuff(type, time);
    }
}

void PlayNote(Player& player, float note) {
    const int instrument = player.HeldItem().type;
    if (instrument == ItemID::DrumStick) {
        player.PlayDrums(note);
    } else if (IsAnyOf(instrument, {ItemID::IvyGuitar, ItemID::CarbonGuitar, ItemID::SparkleGuitar})) {
        player.PlayGuitarChord(note);
    } else {
        Main::musicPitch = note;
        SoundEngine::PlaySound(instrument == ItemID::TheAxe ? SoundID::Item47
                               : instrument == ItemID::Bell ? SoundID::Item35
                                                            : SoundID::Item26,
                               player.position);
    }
}

void ReadNote(Received& message) {
    const int slot = message.ReadPlayer();
    const float note = message.ReadFinite();
    message.Relay(MessageID::InstrumentSound, slot, note);
    if (Main::LogicClient()) {
        PlayNote(Main::player[slot], note);
    }
}

void ReadDodge(Received& message) {
    const int slot = message.ReadPlayer();
    const int kind = message.ReadByte();
    Player& player = Main::player[slot];
    if (kind == 1) {
        player.NinjaDodge();
    } else if (kind == 2) {
        player.ShadowDodge();
    } else if (kind == 4) {
        player.BrainOfConfusionDodge();
    }
    message.Relay(MessageID::PlayerDodge, slot, kind);
}

/// Healing may be for another player, as from a weapon that shares what it drains.
void ReadHealOther(Received& message) {
    const int slot = message.ReadByteBelow(Main::maxPlayers, "an unknown player");
    const int amount = message.ReadInt16();
    if (amount <= 0) {
        return;
    }
    Player& player = Main::player[slot];
    player.statLife = Min(player.statLife + amount, player.statLifeMax2);
    player.HealEffect(amount, false);
    message.Relay(MessageID::HealOther, slot, amount);
}

void WriteStealth(BinaryWriter& writer, const SendArguments& send) {
    WritePlayer(writer, send);
    writer.WriteSingle(Main::player[send.number].stealth);
}

void ReadStealth(Received& message) {
    const int slot = message.ReadPlayer();
    Main::player[slot].stealth = message.ReadFinite();
    message.RelayState(MessageID::PlayerStealth);
}

void WriteRestTarget(BinaryWriter& writer, const SendArguments& send) {
    WritePlayer(writer, send);
    Utils::WriteVector2(writer, Main::player[send.number].MinionRestTargetPoint);
}

void ReadRestTarget(Received& message) {
    const int slot = message.ReadPlayer();
    Main::player[slot].MinionRestTargetPoint = message.ReadPosition();
    message.RelayState(MessageID::MinionRestTargetUpdate);
}

void WriteAttackTarget(BinaryWriter& writer, const SendArguments& send) {
    WritePlayer(writer, send);
    writer.WriteInt16(Main::player[send.number].MinionAttackTargetNPC);
}

void ReadAttackTarget(Received& message) {
    const int slot = message.ReadPlayer();
    const int npc = message.ReadInt16();
    Require(npc >= -1 && npc < Main::maxNPCs, "an unknown creature");
    Main::player[slot].MinionAttackTargetNPC = npc;
    message.RelayState(MessageID::MinionAttackTargetUpdate);
}

void WriteLuck(BinaryWriter& writer, const SendArguments& send) {
    const Player& player = Main::player[send.number];
    WritePlayer(writer, send);
    writer.WriteInt32(player.ladyBugLuckTimeLeft);
    writer.WriteSingle(player.torchLuck);
    writer.WriteByte(player.luckPotion);
    writer.WriteBoolean(player.HasGardenGnomeNearby);
    writer.WriteSingle(player.equipmentBasedLuckBonus);
    writer.WriteSingle(player.coinLuck);
}

void ReadLuck(Received& message) {
    const int slot = message.ReadPlayer();
    const int ladyBugTime = message.ReadInt32();
    const float torchLuck = message.ReadFinite();
    const std::uint8_t luckPotion = message.ReadByte();
    const bool hasGnome = message.ReadBoolean();
    const float equipmentLuck = message.ReadFinite();
    const float coinLuck = message.ReadFinite();
    Player& player = Main::player[slot];
    player.ladyBugLuckTimeLeft = ladyBugTime;
    player.torchLuck = torchLuck;
    player.luckPotion = luckPotion;
    player.HasGardenGnomeNearby = hasGnome;
    player.equipmentBasedLuckBonus = equipmentLuck;
    player.coinLuck = coinLuck;
    player.RecalculateLuck();
    message.RelayState(MessageID::UpdatePlayerLuckFactors);
}

void WriteTrackers(BinaryWriter& writer, const SendArguments& send) {
    const Player& player = Main::player[send.number];
    WritePlayer(writer, send);
    player.piggyBankProjTracker.Write(writer);
    player.voidLensChest.Write(writer);
}

void ReadTrackers(Received& message) {
    const int slot = message.ReadPlayer();
    TrackedProjectileReference piggyBank;
    TrackedProjectileReference voidLens;
    piggyBank.TryReading(message);
    voidLens.TryReading(message);
    Main::player[slot].piggyBankProjTracker = piggyBank;
    Main::player[slot].voidLensChest = voidLens;
    message.RelayState(MessageID::SyncProjectileTrackers);
}

void ReadDead(Received& message) {
    constexpr int kHidden = 255;
    Main::player[message.ReadByte()].immuneAlpha = kHidden;
}

void ReadCountsAsHost(Received& message) {
    const int slot = message.ReadByte();
    Main::countsAsHostForGameplay[slot] = message.ReadBoolean();
}

constexpr MessageKind kMessages[] = {
    {MessageID::TogglePVP, Direction::Both, WritePvp, ReadPvp, Anywhere},
    {MessageID::PlayerHeal, Direction::Both, Numbers<std::uint8_t, std::int16_t>, ReadHeal, Anywhere},
    {MessageID::SyncPlayerZone, Direction::Both, WriteZones, ReadZones, Anywhere},
    {MessageID::SyncTalkNPC, Direction::Both, WriteTalk, ReadTalk, Anywhere},
    {MessageID::ShotAnimationAndSound, Direction::Both, WriteItemAnimation, ReadItemAnimation, Anywhere},
    {MessageID::PlayerMana, Direction::Both, WriteMana, ReadMana, Anywhere, Joining},
    {MessageID::ManaEffect, Direction::Both, Numbers<std::uint8_t, std::int16_t>, ReadManaEffect, Anywhere},
    {MessageID::PlayerTeam, Direction::Both, WriteTeam, ReadTeam, Anywhere},
    {MessageID::PlayerBuffs, Direction::Both, WriteBuffs, ReadBuffs, Anywhere, Joining},
    {MessageID::AddPlayerBuff, Direction::Both, Named<WriteAddBuff>, ReadAddBuff, Anywhere},
    {MessageID::InstrumentSound, Direction::Both, Numbers<std::uint8_t, float>, ReadNote, Anywhere},
    {MessageID::PlayerDodge, Direction::Both, Numbers<std::uint8_t, std::uint8_t>, ReadDodge, Anywhere},
    {MessageID::HealOther, Direction::Both, Numbers<std::uint8_t, std::int16_t>, ReadHealOther, Anywhere},
    {MessageID::PlayerStealth, Direction::Both, WriteStealth, ReadStealth, Anywhere},
    {MessageID::MinionRestTargetUpdate, Direction::Both, WriteRestTarget, ReadRestTarget, Anywhere},
    {MessageID::MinionAttackTargetUpdate, Direction::Both, WriteAttackTarget, ReadAttackTarget, Anywhere},
    {MessageID::UpdatePlayerLuckFactors, Direction::Both, WriteLuck, ReadLuck, Anywhere},
    {MessageID::DeadPlayer, Direction::ToClient, WritePlayer, ReadDead},
    {MessageID::SetCountsAsHostForGameplay, Direction::ToClient, Numbers<std::uint8_t, bool>, ReadCountsAsHost},
    {MessageID::SyncProjectileTrackers, Direction::Both, WriteTrackers, ReadTrackers, Anywhere},
};

} // namespace

const Family kPlayerState = kMessages;

} // namespace sod::NetMessage
