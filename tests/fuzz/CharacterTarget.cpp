// The character file and the compressed wrapper. Inputs are plain, since a change to enciphered bytes is only noise.
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/PlayerIDs.h"
#include "framework/platform/files/SavePaths.h"
#include "fuzz/FuzzTarget.h"
#include "game/entities/Chest.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerItems.h"
#include "game/saves/characters/PlayerFormat.h"
#include "unwired/framework/platform/files/FileCompressor.h"

namespace sod::fuzz {
namespace {

Bytes PlainFileOf(std::shared_ptr<Player> player) {
    PlayerFileData entry;
    entry.Metadata = FileMetadata::FromCurrentSettings(FileType::Player);
    entry.SetPlayer(std::move(player));
    return Aes::Decrypt(PlayerFormat::Encode(entry), PlayerFormat::ENCRYPTION_KEY());
}

std::shared_ptr<Player> Veteran() {
    const auto player = std::make_shared<Player>();
    player->name = "Ann";
    player->difficulty = PlayerDifficultyID::Creative;
    player->dead = true;
    player->buffType[0] = BuffID::Ironskin;
    player->buffTime[0] = 500;
    player->spN[0] = "Meadow";
    int type = ItemID::IronPickaxe;
    for (const std::span<Item> slots : std::initializer_list<std::span<Item>>{
             player->armor, player->dye, player->inventory, player->miscEquips, player->bank4.item,
             player->_temporaryItemSlots, player->Loadouts[1].Armor}) {
        for (Item& slot : slots) {
            slot.SetDefaults(type += 29);
        }
    }
    return player;
}

List<Bytes> MakeCharacters() {
    List<Bytes> seeds{PlainFileOf(std::make_shared<Player>()), PlainFileOf(Veteran())};
    // Nothing writes the old layouts, but zeros are a sound character in each of them.
    for (const int version : {9, 37, 57, 134}) {
        seeds.Emplace(Bytes(7000))[0] = ToByte(version);
    }
    return seeds;
}

std::shared_ptr<PlayerFileData> LoadCharacter(Input file) {
    const std::string path = Main::PlayerPath() + "/Fuzz.plr";
    PutFile(path, file);
    const std::shared_ptr<PlayerFileData> entry = Player::GetFileData(path, false);
    return entry->Player()->loadStatus == PlayerLoadStatus::Ok ? entry : nullptr;
}

bool GoTheWholeWay(Input input) {
    const std::shared_ptr<PlayerFileData> entry = LoadCharacter(Aes::Encrypt(input, PlayerFormat::ENCRYPTION_KEY()));
    if (!entry) {
        // This also tries lengths that the cipher never gives.
        LoadCharacter(input);
        return false;
    }
    entry->PreparePetProjectiles();
    Require(LoadCharacter(PlayerFormat::Encode(*entry)) != nullptr, "The character loaded, but its next save does not");
    return true;
}

bool ReadCharacter(BootedGame&, Input input) {
    if (GoesTheWholeWay(input)) {
        return GoTheWholeWay(input);
    }
    const Aes::Key key = PlayerFormat::ENCRYPTION_KEY();
    PlayerFileData entry;
    const std::shared_ptr<Player> character = NewCharacter();
    try {
        PlayerFormat::Decode(Aes::Encrypt(input, key), key, entry, *character);
    } catch (const std::exception&) {
        return false;
    }
    return character->loadStatus == PlayerLoadStatus::Ok;
}

List<Bytes> MakeWrappers() {
    List<Bytes> seeds;
    for (const Bytes& plain : {PlainFileOf(Veteran()), Bytes(100), Bytes(100'000, 7)}) {
        seeds.Add(FileCompressor::Compress(plain).value());
    }
    return seeds;
}

bool ReadWrapper(BootedGame&, Input input) {
    constexpr std::string_view kName = "Fuzz.wld";
    const Bytes bytes(input.begin(), input.end());
    if (int length = 0; !FileCompressor::HasCompressionHeader(bytes, length)) {
        Require(FileCompressor::DecompressFile(kName, FileCompressor::CompressFile(kName, bytes)) == bytes,
                "Wrapping and unwrapping changed the bytes");
    }
    return FileCompressor::DecompressFile(kName, bytes).has_value();
}

} // namespace

const Target kCharacter{"character", MakeCharacters, ReadCharacter};
const Target kWrapper{"wrapper", MakeWrappers, ReadWrapper};

} // namespace sod::fuzz
