// The characters of the earlier mobile edition.

#include "content/ids/PlayerIDs.h"
#include "framework/platform/QelPlayerPrefs.h"
#include "framework/services/FileUtilities.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/Slots.h"
#include "game/saves/legacy/LegacyCharacterReader.h"
#include "game/saves/legacy/LegacyPlayers.h"
#include "game/saves/legacy/MobileCipher.h"
#include "game/saves/legacy/MobileStrings.h"

namespace sod {
namespace {

constexpr int PLAYER_DATA_VERSION = 24;
constexpr int kFirstNewLayout = 14;
constexpr int kFirstEnciphered = 22;
constexpr std::string_view kDefaultKey = "c41b07f5e2a98d3c6b10f7e4a5d29c81";

enum class ItemRecord { Dye, Equipment, Stack };

bool IsValidBuff(int type) {
    constexpr Array kDropped{19, 27, 41, 42, 45, 50, 51, 52, 53, 54, 55,  56,
                             57, 61, 65, 66, 81, 82, 84, 85, 91, 92, 127, 136};
    return type <= 139 && !kDropped.Contains(type);
}

class MobileCharacterReader {
public:
    MobileCharacterReader(BinaryReader& reader, int version, Player& player)
        : _reader(reader), _version(version), _player(player) {}

    void Load();
    void LoadOld();

private:
    void ReadItem(Item& slot, ItemRecord record);
    void ReadItems(std::span<Item> slots, ItemRecord record);
    void SkipBlocks(int count);
    void SkipWordList();

    void ReadIdentity();
    void ReadVitals();
    void ReadColors();
    void ReadEquipment();
    void ReadInventory();
    void ReadBanks(int slots);
    void ReadSpawnPoints();

    BinaryReader& _reader;
    int _version;
    Player& _player;
};

void MobileCharacterReader::ReadItem(Item& slot, ItemRecord record) {
    LegacyItem stored{_reader.ReadInt16()};
    if (record == ItemRecord::Stack) {
        stored.stack = _reader.ReadInt16();
    }
    if (record != ItemRecord::Dye) {
        stored.prefix = _reader.ReadByte();
    }
    if (ItemConversion_OldMobile::ModifyItem(stored, false)) {
        LegacyCharacter::Fill(slot, stored);
    }
}

void MobileCharacterReader::ReadItems(std::span<Item> slots, ItemRecord record) {
    for (Item& slot : slots) {
        ReadItem(slot, record);
    }
}

void MobileCharacterReader::SkipBlocks(int count) {
    for (int block = 0; block < count; block++) {
        _reader.Skip(_reader.ReadUInt16());
    }
}

void MobileCharacterReader::SkipWordList() {
    _reader.Skip(std::int64_t{_reader.ReadInt32()} * 4);
}

void MobileCharacterReader::ReadIdentity() {
    _player.name = _version < 8 ? ReadOldNetString(_reader) : ReadNetString(_reader);
    _player.difficulty = _reader.ReadByte();
    if (_player.difficulty > PlayerDifficultyID::Hardcore) {
        throw FileFormatException("The character's difficulty is unknown.");
    }
    _player.hair = _reader.ReadByte();
    if (_player.hair >= Main::maxHairStyles) {
        _player.hair = 0;
    }
    if (_version >= 23) {
        _player.hairDye = _reader.ReadByte();
    }
    _player.SetMale(_reader.ReadBoolean());
}

void MobileCharacterReader::ReadVitals() {
    const int life = _reader.ReadInt16();
    _player.statLifeMax = Min<int>(_reader.ReadInt16(), 500);
    _player.statLife = Min(life, _player.statLifeMax);
    _player.statMana = Min<int>(_reader.ReadInt16(), 400);
    _player.statManaMax = Min<int>(_reader.ReadInt16(), 200);
}

void MobileCharacterReader::ReadColors() {
    for (Color* color : {&_player.hairColor, &_player.skinColor, &_player.eyeColor, &_player.shirtColor,
                         &_player.underShirtColor, &_player.pantsColor, &_player.shoeColor}) {
        const std::span<const uint8_t> rgb = _reader.ReadSpan(3);
        *color = Color(int{rgb[0]}, int{rgb[1]}, int{rgb[2]}, int{color->A});
    }
}

void MobileCharacterReader::ReadEquipment() {
    const std::span<Item> armor = _player.armor;
    ReadItems(armor.first(8), ItemRecord::Equipment);
    ReadItems(armor.subspan(10, 3), ItemRecord::Equipment);
}

void MobileCharacterReader::ReadInventory() {
    const std::span<Item> bag = _player.inventory;
    ReadItems(bag.first(40), ItemRecord::Stack);
    ReadItems(bag.subspan(kFirstCoinSlot, 8), ItemRecord::Stack);
}

void MobileCharacterReader::ReadBanks(int slots) {
    ReadItems(std::span<Item>(_player.bank.item).first(slots), ItemRecord::Stack);
    ReadItems(std::span<Item>(_player.bank2.item).first(slots), ItemRecord::Stack);
    GivePlayerCoins(_player, ItemConversion_OldMobile::CompensatedCurrency);
}

void MobileCharacterReader::ReadSpawnPoints() {
    for (int point = 0; point < _player.spN.Length(); point++) {
        _player.spX[point] = _reader.ReadInt16();
        _player.spY[point] = _reader.ReadInt16();
        _player.spI[point] = _reader.ReadInt32();
    }
}

void MobileCharacterReader::Load() {
    ReadIdentity();
    ReadVitals();
    ReadColors();
    ReadEquipment();
    if (_version >= 16) {
        ReadItems(std::span<Item>(_player.dye).first(3), ItemRecord::Dye);
    }
    ReadInventory();
    if (_version >= 17) {
        ReadOldNetString(_reader);
    }
    ReadBanks(40);
    LegacyCharacter::BuffList buffs(_player);
    for (int stored = 0; stored < 10; stored++) {
        const int type = _reader.ReadUInt16();
        const int time = _reader.ReadUInt16();
        buffs.Add(IsValidBuff(type) ? type : 0, time);
        _reader.Skip(_version == kFirstNewLayout ? 0 : 2);
    }
    _reader.Skip(1);
    SkipBlocks(3);
    ReadSpawnPoints();
    _reader.Skip(2);
    SkipWordList();
    SkipBlocks(1);
    if (_version >= 21) {
        _player.anglerQuestsFinished = _reader.ReadInt32();
    }
}

void MobileCharacterReader::LoadOld() {
    ReadIdentity();
    ReadVitals();
    _reader.Skip(_version == 4 ? 4 : 0);
    ReadColors();
    ReadEquipment();
    ReadInventory();
    ReadBanks(20);
    LegacyCharacter::BuffList buffs(_player);
    for (int stored = 0; stored < 10; stored++) {
        const int number = _reader.ReadByte();
        const int type = number >= 40 ? number + 160 : number;
        const int time = _reader.ReadUInt16();
        buffs.Add(IsValidBuff(type) ? type : 0, time);
        _reader.Skip(2);
    }
    _reader.Skip(_version > 0 ? 1 : 0);
    SkipBlocks(_version > 2 ? 3 : _version > 1 ? 2 : 0);
    if (_version > 6) {
        ReadSpawnPoints();
    }
    _reader.Skip(_version > 8 ? 1 : 0);
    _reader.Skip(_version == 10 || _version == 11 ? 4 : 0);
    _reader.Skip(_version > 10 ? 1 : 0);
    if (_version > 11) {
        SkipWordList();
    }
    SkipBlocks(_version > 12 ? 1 : 0);
}

} // namespace

bool Player_OldMobile::LoadPlayer(const std::string& playerPath, PlayerFileData& playerFileData) {
    std::vector<std::uint8_t> file = FileUtilities::ReadAllBytes(playerPath, false);
    BinaryReader reader(file);
    const int version = reader.ReadInt16();
    if (version < 0 || version > PLAYER_DATA_VERSION) {
        return false;
    }
    if (version >= kFirstEnciphered) {
        DecipherMobileData(std::span(file).subspan(reader.Position()),
                           QelPlayerPrefs::GetString("OldMobilePlayerKey", std::string(kDefaultKey)));
    }
    ItemConversion_OldMobile::CompensatedCurrency = 0;
    Player& player = Deref(playerFileData.Player());
    MobileCharacterReader character(reader, version, player);
    if (version < kFirstNewLayout) {
        character.LoadOld();
    } else {
        character.Load();
    }
    player.PlayerFrame();
    return true;
}

} // namespace sod
