/*
 * Turns a character into the bytes of its file. Write lays the fields out one after another in a
 * plain buffer and notes where the carried stacks and the void vault begin; Encode encrypts that
 * buffer. ReduceStack uses the noted places to change one stack in the plain bytes without writing
 * the character again. The fields carry no names, so their order and widths are the format, and
 * whatever reads the file must follow them exactly.
 */
#include "base/core/BinaryReader.h"
#include "base/core/DateTime.h"
#include "content/ids/PlayerIDs.h"
#include "framework/platform/QelPlayerPrefs.h"
#include "framework/services/Release.h"
#include "game/creative/CreativePowerManager.h"
#include "game/creative/CreativeUnlocksTracker.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/Slots.h"
#include "game/entities/UnderWay.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/saves/characters/TemporarySlots.h"
#include "game/state/LookWindows.h"
#include "game/state/TypeProperties.h"

namespace sod {
namespace {

// The first flag goes into the lowest bit: true, false, true gives 1 + 4 = 5. One byte is written,
// so no more than eight flags may be passed.
void WriteFlagByte(BinaryWriter& writer, std::span<const bool> flags) {
    int bits = 0;
    for (int bit = 0; bit < std::ssize(flags); bit++) {
        bits |= flags[bit] << bit;
    }
    writer.WriteByte(bits);
}

void WriteEquipment(BinaryWriter& writer, const Item& item) {
    writer.WriteInt32(item.netID);
    writer.WriteByte(item.prefix);
}

void WriteStacks(BinaryWriter& writer, std::span<const Item> items, bool withFavorites) {
    for (const Item& item : items) {
        item.Serialize(writer, ItemSerializationContext::SavingAndLoading);
        if (withFavorites) {
            writer.WriteBoolean(item.favorited);
        }
    }
}

void WriteAppearance(BinaryWriter& writer, const Player& player) {
    writer.WriteInt32(player.hair);
    writer.WriteByte(player.hairDye);
    const std::span<const bool> hidden = player.hideVisibleAccessory;
    WriteFlagByte(writer, hidden.first(8));
    // The flags after the first eight go into a second byte, which holds up to eight more.
    WriteFlagByte(writer, hidden.subspan(8));
    writer.WriteByte(player.hideMisc);
    writer.WriteByte(player.skinVariant);
}

void WriteProgress(BinaryWriter& writer, const Player& player) {
    for (const int stat : {player.statLife, player.statLifeMax, player.statMana, player.statManaMax}) {
        writer.WriteInt32(stat);
    }
    for (const bool flag :
         {player.extraAccessory, player.unlockedBiomeTorches, player.UsingBiomeTorches(), player.ateArtisanBread,
          player.usedAegisCrystal, player.usedAegisFruit, player.usedArcaneCrystal, player.usedGalaxyPearl,
          player.usedGummyWorm, player.usedAmbrosia, player.downedSiegeEventAnyDifficulty}) {
        writer.WriteBoolean(flag);
    }
    writer.WriteInt32(player.taxMoney);
    writer.WriteInt32(player.numberOfDeathsPVE);
    writer.WriteInt32(player.numberOfDeathsPVP);
}

// Three bytes for each colour; the alpha value is not kept.
void WriteColors(BinaryWriter& writer, const Player& player) {
    for (const Color color : {player.hairColor, player.skinColor, player.eyeColor, player.shirtColor,
                              player.underShirtColor, player.pantsColor, player.shoeColor}) {
        writer.WriteByte(color.R);
        writer.WriteByte(color.G);
        writer.WriteByte(color.B);
    }
}

/// A stack's type, count, prefix and whether it is a favourite.
constexpr std::size_t kStackSize = 10;

// The favourite flag is missing here because WriteStacks adds it after the item. A comparison with
// these bytes therefore ignores it, and copying them over a stack leaves it alone.
std::vector<uint8_t> Bytes(const Item& item) {
    BinaryWriter writer;
    item.Serialize(writer, ItemSerializationContext::SavingAndLoading);
    return {writer.Bytes().begin(), writer.Bytes().end()};
}

void WriteItems(BinaryWriter& writer, const Player& player, PlayerFormat::PlainFile& places) {
    for (const Item& item : player.armor) {
        WriteEquipment(writer, item);
    }
    for (const Item& item : player.dye) {
        WriteEquipment(writer, item);
    }
    // Must be taken right before the carried stacks are written, since ReduceStack counts slots
    // from here in steps of kStackSize.
    places.inventory = writer.Bytes().size();
    WriteStacks(writer, CarriedItems(player), true);
    // Equipment and dye alternate slot by slot here, unlike the armour and its dyes above, which
    // are two separate runs.
    for (int slot = 0; slot < player.miscEquips.Length(); slot++) {
        WriteEquipment(writer, player.miscEquips[slot]);
        WriteEquipment(writer, player.miscDyes[slot]);
    }
    WriteStacks(writer, player.bank.item, false);
    WriteStacks(writer, player.bank2.item, false);
    WriteStacks(writer, player.bank3.item, false);
    places.voidVault = writer.Bytes().size();
    // This bank is written with favourites, unlike the three before it, so its stacks have the
    // same size as the carried ones and ReduceStack can use one step for both.
    WriteStacks(writer, player.bank4.item, true);
    writer.WriteByte(player.voidVaultInfo);
}

void WriteBuffs(BinaryWriter& writer, const Player& player) {
    for (int slot = 0; slot < Player::maxBuffs; slot++) {
        // A buff that is not to be saved leaves a pair of zeros in its slot, so the section has
        // the same length for every character.
        const bool saved = !Main::buffNoSave[player.buffType[slot]];
        writer.WriteInt32(saved ? player.buffType[slot] : 0);
        writer.WriteInt32(saved ? player.buffTime[slot] : 0);
    }
}

void WriteSpawnPoints(BinaryWriter& writer, const Player& player) {
    for (int point = 0; point < player.spN.Length(); point++) {
        // The first empty name ends the list, and -1 stands where the next X would be. A full list
        // has no such mark, so a reader must also stop at the array's length.
        if (player.spN[point].empty()) {
            writer.WriteInt32(-1);
            return;
        }
        writer.WriteInt32(player.spX[point]);
        writer.WriteInt32(player.spY[point]);
        writer.WriteInt32(player.spI[point]);
        writer.WriteString(player.spN[point]);
    }
}

void WriteSettingsAndQuests(BinaryWriter& writer, const Player& player) {
    writer.WriteBoolean(player.hbLocked);
    for (const bool hidden : player.hideInfo) {
        writer.WriteBoolean(hidden);
    }
    writer.WriteInt32(player.anglerQuestsFinished);
    for (const int binding : player.DpadRadial.Bindings) {
        writer.WriteInt32(binding);
    }
    for (const int status : player.builderAccStatus) {
        writer.WriteInt32(status);
    }
    writer.WriteInt32(player.bartenderQuestLog);
    writer.WriteBoolean(player.dead);
    // The timer is in the file only for a dead character, so the flag before it decides where the
    // next field begins.
    if (player.dead) {
        writer.WriteInt32(player.respawnTimer);
    }
    // The time of saving is part of the content, so encoding an unchanged character again later
    // gives other bytes.
    writer.WriteInt64(DateTime::UtcNow().ToBinary());
    writer.WriteInt32(player.golferScoreAccumulated);
}

} // namespace

// The key is derived anew from the stored preference on each call, with the default text as the
// fallback. The loader of the console characters uses it as well.
Aes::Key PlayerFormat::ENCRYPTION_KEY() {
    return KeyFromText(QelPlayerPrefs::GetString("PlayerFileKey", std::string(kDefaultKeyText)));
}

PlayerFormat::PlainFile PlayerFormat::Write(const PlayerFileData& playerFile) {
    PlainFile file;
    Player& player = Deref(playerFile.Player());
    const StacksInPlace inPlace(player);
    Main::SwapTriedLooks(player);
    // Swapping a second time restores the looks, even if writing throws. The player is thus
    // changed for a while although the entry is const, so nothing else should use it meanwhile.
    const ScopeGuard tryOnAgain([&player] { Main::SwapTriedLooks(player); });
    BinaryWriter writer;
    writer.WriteInt32(Main::curRelease);
    playerFile.Metadata.Write(writer);
    writer.WriteString(player.name);
    writer.WriteByte(player.difficulty);
    writer.WriteInt64(playerFile.GetPlayTime().Ticks);
    WriteAppearance(writer, player);
    WriteProgress(writer, player);
    WriteColors(writer, player);
    WriteItems(writer, player, file);
    WriteBuffs(writer, player);
    WriteSpawnPoints(writer, player);
    WriteSettingsAndQuests(writer, player);
    player.creativeTracker.Save(writer);
    SaveTemporaryItemSlotContents(player, writer);
    CreativePowerManager::Instance().SaveToPlayer(player, writer);
    WriteFlagByte(writer, std::array{player.unlockedSuperCart, player.enabledSuperCart});
    writer.WriteInt32(player.CurrentLoadoutIndex);
    for (const EquipmentLoadout& loadout : player.Loadouts) {
        loadout.Serialize(writer);
    }
    file.bytes.assign(writer.Bytes().begin(), writer.Bytes().end());
    return file;
}

std::vector<uint8_t> PlayerFormat::Encode(const PlayerFileData& playerFile) {
    return Aes::Encrypt(Write(playerFile).bytes, ENCRYPTION_KEY());
}

// Finds the given stack in the plain bytes and leaves only the rest of it, without changing the
// length of the file. This has to happen before encryption.
void PlayerFormat::PlainFile::ReduceStack(int slotId, const Item& stack, int rest) {
    const auto wanted = Bytes(stack);
    // Compared over the full length, type, count and prefix must agree; over the first four bytes,
    // only the type.
    const auto holds = [&](std::size_t place, std::size_t length) {
        return std::ranges::equal(std::span(wanted).first(length), std::span(bytes).subspan(place, length));
    };
    // The fourth inventory slot, for example, lies 3 * 10 = 30 bytes after the start of the
    // inventory. Ids from Bank4_0 on count from the void vault instead; lower ones must not lie
    // before Inventory0, or the unsigned offset would wrap.
    const std::size_t home =
        slotId >= PlayerItemSlotID::Bank4_0
            ? voidVault + kStackSize * static_cast<std::size_t>(slotId - PlayerItemSlotID::Bank4_0)
            : inventory + kStackSize * static_cast<std::size_t>(slotId - PlayerItemSlotID::Inventory0);
    std::size_t place = home;
    // If the stack is no longer at home, the inventory slots before the cursor's are tried in
    // turn. Each place is tested on the next round, so the last one is left to the check after the
    // loop.
    for (std::size_t slot = 0; slot < kCursorSlot && !holds(place, wanted.size()); slot++) {
        place = inventory + kStackSize * slot;
    }
    if (!holds(place, wanted.size())) {
        // There may have been fewer.
        place = home;
        if (!holds(place, sizeof(std::int32_t))) {
            return;
        }
    }
    Item left = stack;
    left.stack = rest;
    // With nothing left, an empty item is written over the stack, so the slot stays and the places
    // behind it do not shift.
    std::ranges::copy(Bytes(rest > 0 ? left : Item()), bytes.begin() + static_cast<std::ptrdiff_t>(place));
}

} // namespace sod
