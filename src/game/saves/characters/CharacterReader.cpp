#include "game/saves/characters/CharacterReader.h"

#include "content/ids/PlayerIDs.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/Slots.h"

namespace sod {

void CharacterReader::ReadFlagByte(std::span<bool> flags) {
    const int bits = _reader.ReadByte();
    for (int bit = 0; bit < std::ssize(flags); bit++) {
        flags[bit] = (bits >> bit & 1) != 0;
    }
}

void CharacterReader::ReadItems(std::span<Item> slots, int count, ItemRecord record) {
    for (Item& slot : slots.first(count)) {
        ReadItem(slot, record);
    }
}

void CharacterReader::ReadDifficultyAndPlayTime(int hardest) {
    if (_version >= 17) {
        _player.difficulty = _reader.ReadByte();
        if (_player.difficulty > hardest) {
            throw FileFormatException("The character's difficulty is unknown.");
        }
    } else if (_version >= 10 && _reader.ReadBoolean()) {
        _player.difficulty = PlayerDifficultyID::Hardcore;
    }
    _file.SetPlayTime(TimeSpan(_version >= 138 ? _reader.ReadInt64() : 0));
}

void CharacterReader::ReadAppearance() {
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
        _player.skinVariant = _reader.ReadByte();
    } else if (_version >= 18) {
        _player.SetMale(_reader.ReadBoolean());
    } else {
        // The first releases told the sexes apart by the hair.
        _player.SetMale(!Array{5, 6, 9, 11}.Contains(_player.hair));
    }
}

void CharacterReader::ReadVitals() {
    _player.statLife = _reader.ReadInt32();
    _player.statLifeMax = Min(_reader.ReadInt32(), 500);
    _player.statMana = Min(_reader.ReadInt32(), 400);
    _player.statManaMax = Min(_reader.ReadInt32(), 200);
}

void CharacterReader::ReadColors() {
    for (Color* color : {&_player.hairColor, &_player.skinColor, &_player.eyeColor, &_player.shirtColor,
                         &_player.underShirtColor, &_player.pantsColor, &_player.shoeColor}) {
        const std::span<const uint8_t> rgb = _reader.ReadSpan(3);
        *color = Color(int{rgb[0]}, int{rgb[1]}, int{rgb[2]});
    }
}

void CharacterReader::ReadEquipment() {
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

void CharacterReader::ReadInventory() {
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

void CharacterReader::ReadBanks(int thirdSince) {
    const int slots = _version >= 58 ? Chest::maxItems : 20;
    ReadItems(_player.bank.item, slots, ItemRecord::Stack);
    if (_version >= 20) {
        ReadItems(_player.bank2.item, slots, ItemRecord::Stack);
    }
    if (_version >= thirdSince) {
        ReadItems(_player.bank3.item, slots, ItemRecord::Stack);
    }
}

void CharacterReader::ReadSpawnPoints() {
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

} // namespace sod
