// What another device sends of its saves: the summary of a character or a world, or a whole file.
#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "framework/platform/files/SavePaths.h"
#include "fuzz/FuzzTarget.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/transfer/SaveSummaries.h"
#include "game/transfer/SaveSynchronisationOperation.h"
#include "game/transfer/TransferFiles.h"

namespace sod::fuzz {
namespace {

using Operation = SaveSynchronisationOperation;

/// The first byte of an input: what the rest is.
enum Kind : std::uint8_t { kCharacterSummary, kWorldSummary, kFile };

// One seed per kind, each led by the byte that ReadTransfer switches on. The file seed holds the
// name, the content's length and then the content, so that one reader can serve both messages in
// ReceiveFile.
List<Bytes> MakeTransfers() {
    PlayerFileData character;
    character.Metadata = FileMetadata::FromCurrentSettings(FileType::Player);
    character.Path = Main::PlayerPath() + "/Ann.plr";
    character.SetPlayer(std::make_shared<Player>());
    WorldFileData world;
    world.Metadata = FileMetadata::FromCurrentSettings(FileType::World);
    world.SetWorldSize(4200, 1200);

    BinaryWriter summary;
    summary.WriteByte(kCharacterSummary);
    SaveSummaries::Write(summary, character);
    BinaryWriter map;
    map.WriteByte(kWorldSummary);
    SaveSummaries::Write(map, world);
    const Bytes content = PlayerFormat::Encode(character);
    BinaryWriter file;
    file.WriteByte(kFile);
    file.WriteString("/Players/Ann.plr");
    file.WriteInt32(ToInt(content.size()));
    file.WriteBytes(content);
    return {summary.ToArray(), map.ToArray(), file.ToArray()};
}

bool ReceiveFile(BinaryReader& reader) {
    // The first callback discards the bytes it is handed; the second is the real Store.
    SaveSynchronisationOperation_ReceiveFile operation([](Input) {}, TransferFiles::Store);
    operation.ProcessMessage(Operation::BeginFileData, reader);
    // The same reader goes into each message and carries on where the last one stopped. The loop
    // has two ways out: the operation completes, or an exception leaves it for ReadTransfer to
    // catch.
    while (!operation.IsComplete) {
        operation.ProcessMessage(Operation::FileData, reader);
    }
    return true;
}

// The reader is built and used inside the try, so a std::exception from a short or damaged input
// becomes a plain refusal.
bool ReadTransfer(BootedGame&, Input input) {
    try {
        BinaryReader reader(input);
        switch (reader.ReadByte()) {
        case kCharacterSummary:
            return SaveSummaries::ReadCharacter(reader)->Player() != nullptr;
        case kWorldSummary:
            return SaveSummaries::ReadWorld(reader) != nullptr;
        // This takes in more than kFile, which is 2: a first byte from 3 to 255 is read as a file
        // too, so a changed byte still leads somewhere.
        default:
            return ReceiveFile(reader);
        }
    } catch (const std::exception&) {
        return false;
    }
}

} // namespace

const Target kTransfer{"transfer", MakeTransfers, ReadTransfer};

} // namespace sod::fuzz
