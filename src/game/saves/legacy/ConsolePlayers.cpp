// The characters of the earlier console and Switch editions, which share one record. The numbers compared with
// `_version` are those that added a field; both editions numbered their own releases from 1000.

#include "base/utils/PlainText.h"
#include "content/ids/ItemID.h"
#include "content/ids/PlayerIDs.h"
#include "framework/services/FileUtilities.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/Slots.h"
#include "game/saves/characters/CharacterReader.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/saves/legacy/ConsoleEdition.h"
#include "game/saves/legacy/ItemRemapUtility.h"
#include "game/saves/legacy/LegacyCharacterReader.h"
#include "game/saves/legacy/LegacyPlayers.h"

namespace sod {
namespace {

// Being higher than the older numbers, these also pass the tests for them: release 1002 has the
// fields added at 125 and 128.
constexpr int PlayerFileVersion_GUID = 1000;
constexpr int PlayerFileVersion_1_3_1 = 1001;
constexpr int PlayerFileVersion_1_3_4 = 1002;
constexpr int PlayerFileVersion_RemapENGINEItems = 1003;
// Also the newest layout that Read understands. Raising it requires reading whatever the newer
// release added.
constexpr int PlayerFileVersion_RememberDPadShortcut = 1004;

// Stored values are clamped to 0 through 3, so a damaged file cannot set a status beyond them.
constexpr int kHighestBuilderStatus = 3;

// Reads the record front to back into the player that the file entry already holds, which must
// exist. The base class supplies the shared sections; the overridden ReadItem gives them this
// edition's form of an item.
class ConsoleCharacterReader : CharacterReader {
public:
    ConsoleCharacterReader(BinaryReader& reader, ConsoleEdition edition, PlayerFileData& file)
        : CharacterReader(reader, file, Deref(file.Player())), _edition(edition) {}

    /// False for a later release's character, of which only the name is read.
    bool Read();

private:
    void ReadItem(Item& slot, ItemRecord record) override;

    void ReadProgress();
    void ReadBuffs();
    void ReadSettings();

    ConsoleEdition _edition;
};

// The whole record is read before deciding whether to keep the item, since a dropped one must
// still leave the reader at the start of the next.
void ConsoleCharacterReader::ReadItem(Item& slot, ItemRecord record) {
    // Up to release 37 items were stored by name, later by number.
    const bool isNamed = _version <= 37;
    LegacyItem stored{isNamed ? ItemID::FromLegacyName(_reader.ReadString(), _version) : _reader.ReadInt32()};
    if (record != ItemRecord::Equipment) {
        stored.stack = _reader.ReadInt32();
    }
    stored.prefix = _version >= 36 ? _reader.ReadByte() : 0;
    const bool favorited = record == ItemRecord::StackWithFavorite && _reader.ReadBoolean();

    bool isKept = true;
    // Only the Console edition's numbers need its own remapping, and its rules may reject the
    // item. Names have already been translated, so they and the Switch numbers are changed only
    // where the type is negative.
    if (_edition == ConsoleEdition::Console && !isNamed) {
        stored.type = ItemRemapUtility::RemapItemID(stored.type, _version < PlayerFileVersion_RemapENGINEItems);
        isKept = ItemConversion_OldConsole::ModifyItem(stored, false);
    } else if (stored.type < 0) {
        stored.type = ItemRemapUtility::RemapNegativeItemID(stored.type);
    }
    if (isKept) {
        LegacyCharacter::Fill(slot, stored);
    }
    // A slot that ends up empty must not remain marked as a favourite.
    slot.favorited = favorited && !slot.IsAir();
}

void ConsoleCharacterReader::ReadProgress() {
    if (_version >= 125) {
        _player.extraAccessory = _reader.ReadBoolean();
    }
    // A Switch file with the same release number lacks this flag. Reading it there would shift the
    // following fields by a byte.
    if (_version >= PlayerFileVersion_1_3_4 && _edition == ConsoleEdition::Console) {
        _player.downedSiegeEventAnyDifficulty = _reader.ReadBoolean();
    }
    if (_version >= 128) {
        _player.taxMoney = _reader.ReadInt32();
    }
}

void ConsoleCharacterReader::ReadBuffs() {
    LegacyCharacter::BuffList buffs(_player);
    // Release 50, for example, has 10 pairs, which is 80 bytes.
    const int pairs = _version >= 74 ? 22 : _version >= 11 ? 10 : 0;
    for (int pair = 0; pair < pairs; pair++) {
        // The type is read in a statement of its own because the order in which arguments are
        // evaluated is not fixed.
        const int type = _reader.ReadInt32();
        buffs.Add(type, _reader.ReadInt32());
    }
}

void ConsoleCharacterReader::ReadSettings() {
    if (_version >= 16) {
        _player.hbLocked = _reader.ReadBoolean();
    }
    // The release is part of the loop condition, so for an older file the loop ends before reading
    // anything.
    for (int display = 0; _version >= 115 && display < 12; display++) {
        _player.hideInfo[display] = _reader.ReadBoolean();
    }
    if (_version >= 98) {
        _player.anglerQuestsFinished = _reader.ReadInt32();
    }
    for (int toggle = 0; _version >= PlayerFileVersion_1_3_1 && toggle < 10; toggle++) {
        _player.builderAccStatus[toggle] = Clamp(_reader.ReadInt32(), 0, kHighestBuilderStatus);
    }
    // Set after the loop, so it overrides what the file says about this toggle.
    _player.builderAccStatus[Player::BuilderAccToggleIDs::RulerLine] = 1;
    if (_version >= PlayerFileVersion_1_3_4) {
        _player.bartenderQuestLog = _reader.ReadInt32();
    }
    if (_version >= PlayerFileVersion_RememberDPadShortcut) {
        // The four stored shortcuts are passed over and not taken into the player.
        _reader.Skip(4 * sizeof(std::int32_t));
    }
}

bool ConsoleCharacterReader::Read() {
    // The release comes first because it decides which of the later fields exist.
    _version = _reader.ReadInt32();
    if (_version < 1) {
        throw FileFormatException("The character file has no version.");
    }
    if (_version >= 135) {
        _file.Metadata = FileMetadata::Read(_reader, FileType::Player);
    }
    if (_version >= PlayerFileVersion_GUID) {
        // The string is dropped, but it has to be read to reach the name behind it.
        _reader.ReadString();
    }
    _player.name = Utils::ReadName(_reader);
    if (_version > PlayerFileVersion_RememberDPadShortcut) {
        // This status also keeps the file from being overwritten, because SaveWithCompanions
        // refuses a character that is not Ok.
        _player.loadStatus = PlayerLoadStatus::LaterVersion;
        return false;
    }
    ReadDifficultyAndPlayTime(PlayerDifficultyID::Hardcore);
    ReadAppearance();
    _player.skinVariant = Clamp(_player.skinVariant, 0, PlayerVariantID::Count - 1);
    ReadVitals();
    ReadProgress();
    ReadColors();
    ReadEquipment();
    ReadInventory();
    ReadBanks(PlayerFileVersion_1_3_4);
    ReadBuffs();
    ReadSpawnPoints();
    ReadSettings();
    return true;
}

bool Load(const std::string& playerPath, PlayerFileData& playerFileData, ConsoleEdition edition) {
    const std::vector<std::uint8_t> file = FileUtilities::ReadAllBytes(playerPath, false);
    // Encrypted data consists of whole blocks, so any other length means that the file is cut off
    // or is something else.
    if (file.size() % sizeof(Aes::Key) != 0) {
        Log::Warning("{} does not end where a character file can.", playerPath);
        return false;
    }
    try {
        // The sum is shared by all loads and builds up while items are read. It starts at zero so
        // that this character is not paid for an earlier one's items, and two loads must not
        // overlap.
        ItemConversion_OldConsole::CompensatedCurrency = 0;
        BinaryReader reader(Aes::DecryptBlocks(file, PlayerFormat::ENCRYPTION_KEY()));
        // False for a later release is no error: the entry still has the name and the status, but
        // the coins and the frame are left out.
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
