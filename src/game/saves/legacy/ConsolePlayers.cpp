// The characters of the earlier console and Switch editions, which share one record. The numbers compared with
// `_version` are those that added a field; both editions numbered their own releases from 1000.

#include "framework/services/FileUtilities.h"
#include "game/player/files/PlayerFileData.h"
#include "game/player/files/PlayerFormat.h"
#include "game/player/inventory/Slots.h"
#include "game/saves/legacy/ConsoleEdition.h"
#include "game/saves/legacy/ItemRemapUtility.h"
#include "game/saves/legacy/LegacyCharacterReader.h"
#include "game/saves/legacy/LegacyPlayers.h"

namespace sod {
namespace {

constexpr int PlayerFileVersion_GUID = 1000;
constexpr int PlayerFileVersion_1_3_1 = 1001;
constexpr int PlayerFileVersion_1_3_4 = 1002;
constexpr int PlayerFileVersion_RemapENGINEItems = 1003;
constexpr int PlayerFileVersion_RememberDPadShortcut = 1004;

constexpr int kHighestBuilderStatus = 2;

enum class ItemRecord { Equipment, Stack, StackWithFavorite };

class ConsoleCharacterReader {
public:
    ConsoleCharacterReader(BinaryReader& reader, ConsoleEdition edition, PlayerFileData& file)
        : _reader(reader), _edition(edition), _file(file), _player(Deref(file.Player())) {}

    /// False for a later release's character, of which only the name is read.
    bool Read();

private:
    void ReadFlagByte(std::span<bool> flags);
    void ReadItem(Item& slot, ItemRecord record);
    void ReadItems(std::span<Item> slots, int count, ItemRecord record);

    void ReadAppearance();
    void ReadProgress();
    void ReadColors();
    void ReadEquipment();
    void ReadInventory();
    void ReadBanks();
    void ReadBuffs();
    void ReadSpawnPoints();
    void ReadSettings();

    BinaryReader& _reader;
    ConsoleEdition _edition;
    PlayerFileData& _file;
    Player& _player;
    int _version = 0;
};

void ConsoleCharacterReader::ReadFlagByte(std::span<bool> flags) {
    const int bits = _reader.ReadByte();
    for (int bit = 0; bit < std::ssize(flags); bit++) {
        flags[bit] = (bits >> bit & 1) != 0;
    }
}

void ConsoleCharacterReader::ReadItem(Item& slot, ItemRecord record) {
    const bool isNamed = _version <= 37;
    LegacyItem stored{isNamed ? ItemID::FromLegacyName(_reader.ReadString(), _version) : _reader.ReadInt32()};
    if (record != ItemRecord::Equipment) {
        stored.stack = _reader.ReadInt32();
    }
    stored.prefix = _version >= 36 ? _reader.ReadByte() : 0;
    const bool favorited = record == ItemRecord::StackWithFavorite && _reader.ReadBoolean();

    bool isKept = true;
    if (_edition == ConsoleEdition::Console && !isNamed) {
        stored.type = ItemRemapUtility::RemapItemID(stored.type, _version < PlayerFileVersion_RemapENGINEItems);
        isKept = ItemConversion_OldConsole::ModifyItem(stored, false);
    } else if (stored.type < 0) {
        stored.type = ItemRemapUtility::RemapNegativeItemID(stored.type);
    }
    if (isKept) {
        LegacyCharacter::Fill(slot, stored);
    }
    slot.favorited = favorited && !slot.IsAir();
}

void ConsoleCharacterReader::ReadItems(std::span<Item> slots, int count, ItemRecord record) {
    for (Item& slot : slots.first(count)) {
        ReadItem(slot, record);
    }
}

void ConsoleCharacterReader::ReadAppearance() {
    _player.hair = _reader.ReadInt32();
    if (_player.hair < 0 || _player.hair >= Main::maxHairStyles) {
        _player.hair = 0;
    }
    if (_version >= 82) {
        _player.hairDye = _reader.ReadByte();
    }
    const std::span<bool> hidden = _player.hideVisibleAccessory;
    if (_version >= 83) {
        ReadFlagByte(hidden.first(8));
    }
    if (_version >= 124) {
        ReadFlagByte(hidden.subspan(8));
    }
    if (_version >= 119) {
        _player.hideMisc = _reader.ReadByte();
    }
    if (_version >= 107) {
        _player.skinVariant = Clamp<int>(_reader.ReadByte(), 0, PlayerVariantID::Count - 1);
    } else if (_version >= 18) {
        _player.SetMale(_reader.ReadBoolean());
    } else {
        // The first releases told the sexes apart by the hair.
        _player.SetMale(!Array{5, 6, 9, 11}.Contains(_player.hair));
    }
}

void ConsoleCharacterReader::ReadProgress() {
    _player.statLife = _reader.ReadInt32();
    _player.statLifeMax = Min(_reader.ReadInt32(), 500);
    _player.statMana = Min(_reader.ReadInt32(), 400);
    _player.statManaMax = Min(_reader.ReadInt32(), 200);
    if (_version >= 125) {
        _player.extraAccessory = _reader.ReadBoolean();
    }
    if (_version >= PlayerFileVersion_1_3_4 && _edition == ConsoleEdition::Console) {
        _player.downedSiegeEventAnyDifficulty = _reader.ReadBoolean();
    }
    if (_version >= 128) {
        _player.taxMoney = _reader.ReadInt32();
    }
}

void ConsoleCharacterReader::ReadColors() {
    for (Color* color : {&_player.hairColor, &_player.skinColor, &_player.eyeColor, &_player.shirtColor,
                         &_player.underShirtColor, &_player.pantsColor, &_player.shoeColor}) {
        const std::span<const uint8_t> rgb = _reader.ReadSpan(3);
        *color = Color(int{rgb[0]}, int{rgb[1]}, int{rgb[2]});
    }
}

void ConsoleCharacterReader::ReadEquipment() {
    if (_version >= 124) {
        ReadItems(_player.armor, 20, ItemRecord::Equipment);
        ReadItems(_player.dye, 10, ItemRecord::Equipment);
        return;
    }
    // Before there were ten slots to a set, the vanity slots came straight after the eighth.
    ReadItems(_player.armor, 8, ItemRecord::Equipment);
    const int vanitySlots = _version >= 81 ? 8 : _version >= 6 ? 3 : 0;
    ReadItems(std::span(_player.armor).subspan(_version <= 37 ? 8 : 10), vanitySlots, ItemRecord::Equipment);
    ReadItems(_player.dye, _version >= 81 ? 8 : _version >= 47 ? 3 : 0, ItemRecord::Equipment);
}

void ConsoleCharacterReader::ReadInventory() {
    const int slots = _version >= 58 ? kCursorSlot : _version >= 15 ? 48 : 44;
    ReadItems(_player.inventory, slots, _version >= 114 ? ItemRecord::StackWithFavorite : ItemRecord::Stack);
    if (_version <= 57) {
        // The bag had four rows, with the coins and the ammunition behind them.
        for (int slot = 0; slot < 8; slot++) {
            _player.inventory[kFirstCoinSlot + slot] = std::exchange(_player.inventory[40 + slot], {});
        }
    }
    for (int slot = 0; _version >= 117 && slot < Player::SupportedMiscSlotCount; slot++) {
        if (slot != Player::miscSlotLight || _version >= 136) {
            ReadItem(_player.miscEquips[slot], ItemRecord::Equipment);
            ReadItem(_player.miscDyes[slot], ItemRecord::Equipment);
        }
    }
}

void ConsoleCharacterReader::ReadBanks() {
    const int slots = _version >= 58 ? Chest::maxItems : 20;
    ReadItems(_player.bank.item, slots, ItemRecord::Stack);
    if (_version >= 20) {
        ReadItems(_player.bank2.item, slots, ItemRecord::Stack);
    }
    if (_version >= PlayerFileVersion_1_3_4) {
        ReadItems(_player.bank3.item, slots, ItemRecord::Stack);
    }
}

void ConsoleCharacterReader::ReadBuffs() {
    LegacyCharacter::BuffList buffs(_player);
    const int pairs = _version >= 74 ? 22 : _version >= 11 ? 10 : 0;
    for (int pair = 0; pair < pairs; pair++) {
        const int type = _reader.ReadInt32();
        buffs.Add(type, _reader.ReadInt32());
    }
}

void ConsoleCharacterReader::ReadSpawnPoints() {
    for (int point = 0; point < _player.spN.Length(); point++) {
        const int x = _reader.ReadInt32();
        if (x == -1) {
            return;
        }
        _player.spX[point] = x;
        _player.spY[point] = _reader.ReadInt32();
        _player.spI[point] = _reader.ReadInt32();
        _player.spN[point] = _reader.ReadString();
    }
}

void ConsoleCharacterReader::ReadSettings() {
    if (_version >= 16) {
        _player.hbLocked = _reader.ReadBoolean();
    }
    for (int display = 0; _version >= 115 && display < 12; display++) {
        _player.hideInfo[display] = _reader.ReadBoolean();
    }
    if (_version >= 98) {
        _player.anglerQuestsFinished = _reader.ReadInt32();
    }
    for (int toggle = 0; _version >= PlayerFileVersion_1_3_1 && toggle < 10; toggle++) {
        _player.builderAccStatus[toggle] = Clamp(_reader.ReadInt32(), 0, kHighestBuilderStatus);
    }
    _player.builderAccStatus[Player::BuilderAccToggleIDs::RulerLine] = 1;
    if (_version >= PlayerFileVersion_1_3_4) {
        _player.bartenderQuestLog = _reader.ReadInt32();
    }
    if (_version >= PlayerFileVersion_RememberDPadShortcut) {
        _reader.Skip(4 * sizeof(std::int32_t));
    }
}

bool ConsoleCharacterReader::Read() {
    _version = _reader.ReadInt32();
    if (_version < 1) {
        throw FileFormatException("The character file has no version.");
    }
    if (_version >= 135) {
        _file.Metadata = FileMetadata::Read(_reader, FileType::Player);
    }
    if (_version >= PlayerFileVersion_GUID) {
        _reader.ReadString();
    }
    _player.name = _reader.ReadString();
    if (_version > PlayerFileVersion_RememberDPadShortcut) {
        _player.loadStatus = PlayerLoadStatus::LaterVersion;
        return false;
    }
    if (_version >= 17) {
        _player.difficulty = _reader.ReadByte();
        if (_player.difficulty > PlayerDifficultyID::Hardcore) {
            throw FileFormatException("The character's difficulty is unknown.");
        }
    } else if (_version >= 10 && _reader.ReadBoolean()) {
        _player.difficulty = PlayerDifficultyID::Hardcore;
    }
    _file.SetPlayTime(TimeSpan(_version >= 138 ? _reader.ReadInt64() : 0));
    ReadAppearance();
    ReadProgress();
    ReadColors();
    ReadEquipment();
    ReadInventory();
    ReadBanks();
    ReadBuffs();
    ReadSpawnPoints();
    ReadSettings();
    return true;
}

bool Load(const std::string& playerPath, PlayerFileData& playerFileData, ConsoleEdition edition) {
    const std::vector<std::uint8_t> file = FileUtilities::ReadAllBytes(playerPath, false);
    if (file.size() % sizeof(Aes::Key) != 0) {
        Log::Warning("{} does not end where a character file can.", playerPath);
        return false;
    }
    try {
        ItemConversion_OldConsole::CompensatedCurrency = 0;
        BinaryReader reader(Aes::DecryptBlocks(file, PlayerFormat::ENCRYPTION_KEY()));
        const bool wasRead = ConsoleCharacterReader(reader, edition, playerFileData).Read();
        const std::shared_ptr<Player>& player = playerFileData.Player();
        playerFileData.SetPlayer(player);
        if (wasRead) {
            GivePlayerCoins(*player, ItemConversion_OldConsole::CompensatedCurrency);
            player->PlayerFrame();
        }
        return wasRead;
    } catch (const std::exception& error) {
        Log::Warning("{}: {}", playerPath, error.what());
        return false;
    }
}

} // namespace

bool Player_OldConsole::LoadPlayer(const std::string& playerPath, PlayerFileData& playerFileData) {
    return Load(playerPath, playerFileData, ConsoleEdition::Console);
}

bool Player_OldSwitch::LoadPlayer(const std::string& playerPath, PlayerFileData& playerFileData) {
    return Load(playerPath, playerFileData, ConsoleEdition::Switch);
}

} // namespace sod
