#include "game/transfer/SaveSynchronisationOperation.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "base/core/Exceptions.h"
#include "content/localization/Language.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/SaveLists.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/transfer/SaveSummaries.h"
#include "game/transfer/TransferFiles.h"

namespace sod {
namespace {

std::string Progress(const char* key, std::int64_t done, std::int64_t total) {
    return Language::GetTextValue(key, total > 0 ? static_cast<int>(done * 100 / total) : 0);
}

} // namespace

void SaveSynchronisationState::RefreshFromFileSystem() {
    const auto isHere = [](const auto& save) { return !save->IsCloudSave; };
    Clear();
    Main::LoadPlayers();
    std::ranges::copy_if(Main::PlayerList(), std::back_inserter(playerFiles), isHere);
    Main::LoadWorlds();
    std::ranges::copy_if(Main::WorldList, std::back_inserter(worldFiles), isHere);
}

void SaveSynchronisationState::Clear() {
    playerFiles.Clear();
    worldFiles.Clear();
    IsSynchronised = false;
}

void SaveSynchronisationOperation::Send(const SendDataFunction& sendData, MessageId id, const WritePayload& payload) {
    BinaryWriter writer;
    writer.WriteUInt16(0);
    writer.WriteByte(id);
    if (payload) {
        payload(writer);
    }
    std::vector<std::uint8_t> message = writer.ToArray();
    message[0] = static_cast<std::uint8_t>(message.size());
    message[1] = static_cast<std::uint8_t>(message.size() >> 8);
    sendData(message);
}

// The list of saves.

void SaveSynchronisationOperation_SendFileList::Begin() {
    Send(SendData, BeginFileList);
    for (int count = 0; count < kWindow; count++) {
        SendNextFile();
    }
}

void SaveSynchronisationOperation_SendFileList::SendNextFile() {
    const int players = _local.playerFiles.Count();
    if (IsComplete) {
        return;
    }
    if (fileOffset < players) {
        const PlayerFileData& character = *_local.playerFiles[fileOffset++];
        Send(SendData, PlayerFileEntry, [&](BinaryWriter& writer) { SaveSummaries::Write(writer, character); });
    } else if (fileOffset < players + _local.worldFiles.Count()) {
        const WorldFileData& world = *_local.worldFiles[fileOffset++ - players];
        Send(SendData, WorldFileEntry, [&](BinaryWriter& writer) { SaveSummaries::Write(writer, world); });
    } else {
        Send(SendData, EndFileList);
        IsComplete = true;
    }
}

void SaveSynchronisationOperation_SendFileList::ProcessMessage(MessageId id, BinaryReader&) {
    if (id == FileEntryReceived) {
        SendNextFile();
    }
}

std::string SaveSynchronisationOperation_SendFileList::GetStatus() const {
    const int players = _local.playerFiles.Count();
    const int worlds = _local.worldFiles.Count();
    if (fileOffset < players) {
        return Progress("SaveTransfer.SendingPlayers", fileOffset, players);
    }
    return fileOffset < players + worlds ? Progress("SaveTransfer.SendingWorlds", fileOffset - players, worlds)
                                         : Language::GetTextValue("SaveTransfer.Finalising");
}

// Files.

SaveSynchronisationOperation_SendFile::SaveSynchronisationOperation_SendFile(SendDataFunction sendData,
                                                                             const std::string& path)
    : SaveSynchronisationOperation(std::move(sendData)), _files(TransferFiles::WithCompanions(path)) {}

void SaveSynchronisationOperation_SendFile::Begin() {
    const std::string& path = _files[_file];
    fileDataToSend = TransferFiles::Read(path);
    sendOffset = 0;
    if (fileDataToSend.empty()) {
        throw IOException("No Data " + path);
    }
    Send(SendData, BeginFileData, [&](BinaryWriter& writer) {
        writer.WriteString(path);
        writer.WriteInt32(static_cast<int>(fileDataToSend.size()));
    });
    for (int count = 0; count < kWindow; count++) {
        SendNextChunk();
    }
}

void SaveSynchronisationOperation_SendFile::SendNextChunk() {
    const std::span<const std::uint8_t> left = std::span(fileDataToSend).subspan(static_cast<std::size_t>(sendOffset));
    const std::span<const std::uint8_t> chunk = left.first(std::min<std::size_t>(left.size(), kChunkSize));
    if (!chunk.empty()) {
        Send(SendData, FileData, [&](BinaryWriter& writer) { writer.WriteBytes(chunk); });
        sendOffset += static_cast<int>(chunk.size());
        pendingChunks++;
    }
}

void SaveSynchronisationOperation_SendFile::ProcessMessage(MessageId id, BinaryReader&) {
    if (id != FileDataRecieved || pendingChunks == 0) {
        return;
    }
    pendingChunks--;
    SendNextChunk();
    if (pendingChunks > 0) {
        return;
    }
    if (++_file < _files.size()) {
        Begin();
    } else {
        IsComplete = true;
    }
}

std::string SaveSynchronisationOperation_SendFile::GetStatus() const {
    return Progress("SaveTransfer.SendingFile", sendOffset, fileDataToSend.size());
}

void SaveSynchronisationOperation_ReceiveFile::ProcessMessage(MessageId id, BinaryReader& payload) {
    if (id == BeginFileData) {
        filename = payload.ReadString();
        fileLength = payload.ReadInt32();
        if (fileLength <= 0 || fileLength > kLargestFile) {
            throw FormatException("a file of an impossible length");
        }
        return;
    }
    if (id != FileData || IsComplete) {
        return;
    }
    const int expected = Min(kChunkSize, fileLength - static_cast<int>(fileData.size()));
    const std::span<const std::uint8_t> chunk = payload.ReadSpan(expected);
    fileData.insert(fileData.end(), chunk.begin(), chunk.end());
    if (static_cast<int>(fileData.size()) == fileLength) {
        _store(filename, fileData);
        IsComplete = true;
    }
    Send(SendData, FileDataRecieved);
}

std::string SaveSynchronisationOperation_ReceiveFile::GetStatus() const {
    return Progress("SaveTransfer.ReceivingFile", fileData.size(), fileLength);
}

} // namespace sod
