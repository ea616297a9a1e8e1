// The steps of a transfer. Each works for one side of a connection, and answers the other side's messages.
#pragma once

namespace sod {

class BinaryReader;
class BinaryWriter;
class PlayerFileData;
class WorldFileData;

/// A device's characters and worlds.
struct SaveSynchronisationState {
    /// Lists this device's own saves.
    void RefreshFromFileSystem();
    void Clear();

    List<std::shared_ptr<PlayerFileData>> playerFiles;
    List<std::shared_ptr<WorldFileData>> worldFiles;
    /// The other side has told all.
    bool IsSynchronised = false;
};

class SaveSynchronisationOperation {
public:
    enum MessageId : std::uint8_t {
        BeginFileList,
        PlayerFileEntry,
        WorldFileEntry,
        FileEntryReceived,
        EndFileList,
        RequestFileData,
        BeginFileData,
        FileData,
        FileDataRecieved
    };
    /// Takes a whole message, with its length.
    using SendDataFunction = std::function<void(std::span<const std::uint8_t> message)>;
    using WritePayload = std::function<void(BinaryWriter& writer)>;

    static constexpr int kChunkSize = 4096;
    /// How many messages may be on their way unanswered.
    static constexpr int kWindow = 4;

    static void Send(const SendDataFunction& sendData, MessageId id, const WritePayload& payload = {});

    explicit SaveSynchronisationOperation(SendDataFunction sendData) : SendData(std::move(sendData)) {}
    virtual ~SaveSynchronisationOperation() = default;

    virtual void Begin() {}
    /// Throws for a message that cannot be right.
    virtual void ProcessMessage(MessageId id, BinaryReader& payload) = 0;
    /// What the player reads meanwhile.
    virtual std::string GetStatus() const = 0;

    bool IsComplete = false;

protected:
    SendDataFunction SendData;
};

class SaveSynchronisationOperation_SendFileList final : public SaveSynchronisationOperation {
public:
    SaveSynchronisationOperation_SendFileList(SendDataFunction sendData, const SaveSynchronisationState& local)
        : SaveSynchronisationOperation(std::move(sendData)), _local(local) {}

    void Begin() override;
    void ProcessMessage(MessageId id, BinaryReader& payload) override;
    std::string GetStatus() const override;

private:
    void SendNextFile();

    const SaveSynchronisationState& _local;
    /// Over the characters, then the worlds.
    int fileOffset = 0;
};

/// Sends a file, and then those that go with it.
class SaveSynchronisationOperation_SendFile final : public SaveSynchronisationOperation {
public:
    SaveSynchronisationOperation_SendFile(SendDataFunction sendData, const std::string& path);

    void Begin() override;
    void ProcessMessage(MessageId id, BinaryReader& payload) override;
    std::string GetStatus() const override;

private:
    void SendNextChunk();

    std::vector<std::string> _files;
    std::size_t _file = 0;
    std::vector<std::uint8_t> fileDataToSend;
    int sendOffset = 0;
    int pendingChunks = 0;
};

class SaveSynchronisationOperation_ReceiveFile final : public SaveSynchronisationOperation {
public:
    /// Is given the whole file before its last part is acknowledged. What it throws ends the transfer.
    using StoreFile = std::function<void(const std::string& path, std::span<const std::uint8_t> bytes)>;

    static constexpr int kLargestFile = 256 << 20;

    SaveSynchronisationOperation_ReceiveFile(SendDataFunction sendData, StoreFile store)
        : SaveSynchronisationOperation(std::move(sendData)), _store(std::move(store)) {}

    void ProcessMessage(MessageId id, BinaryReader& payload) override;
    std::string GetStatus() const override;

private:
    StoreFile _store;
    std::string filename;
    int fileLength = 0;
    std::vector<std::uint8_t> fileData;
};

} // namespace sod
