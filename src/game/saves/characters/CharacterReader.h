#pragma once

#include "game/entities/Player.h"

namespace sod {

class BinaryReader;
class PlayerFileData;

/// What the character files of this game and of its earlier console editions have alike. The numbers compared with
/// `_version` are those that added a field; the console editions' own releases count from 1000.
class CharacterReader {
protected:
    enum class ItemRecord { Equipment, Stack, StackWithFavorite };

    CharacterReader(BinaryReader& reader, PlayerFileData& file, Player& player)
        : _reader(reader), _file(file), _player(player) {}
    ~CharacterReader() = default;

    virtual void ReadItem(Item& slot, ItemRecord record) = 0;
    void ReadItems(std::span<Item> slots, int count, ItemRecord record);

    /// Refuses a difficulty beyond `hardest`.
    void ReadDifficultyAndPlayTime(int hardest);
    void ReadAppearance();
    void ReadVitals();
    void ReadColors();
    void ReadEquipment();
    void ReadInventory();
    /// The first three banks; `thirdSince` is the version that added the third.
    void ReadBanks(int thirdSince);
    void ReadSpawnPoints();

    BinaryReader& _reader;
    PlayerFileData& _file;
    Player& _player;
    int _version = 0;

private:
    void ReadFlagByte(std::span<bool> flags);
};

} // namespace sod
