#include "game/transfer/SaveSynchronisationManager.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "engine/net/Addresses.h"
#include "framework/platform/QelPlatform.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/state/MenuState.h"
#include "game/state/Netplay.h"
#include "game/transfer/SaveSummaries.h"
#include "game/transfer/SaveSynchronisationFinder.h"
#include "game/transfer/TransferFiles.h"

namespace sod {

using Operation = SaveSynchronisationOperation;

// One side of a connection.

Operation::SendDataFunction SaveSynchronisationPeer::Sender() {
    return [this](std::span<const std::uint8_t> message) { SendMessage(message); };
}

void SaveSynchronisationPeer::Begin(std::unique_ptr<Operation> operation) {
    CurrentOperation = std::move(operation);
    CurrentOperation->Begin();
}

void SaveSynchronisationPeer::SendFile(const std::string& path) {
    try {
        Begin(std::make_unique<SaveSynchronisationOperation_SendFile>(Sender(), path));
    } catch (const std::exception& failure) {
        Log::Error("{}", failure.what());
        _manager.Fail();
    }
}

void SaveSynchronisationPeer::RequestFile(const std::string& path) {
    Operation::Send(Sender(), Operation::RequestFileData, [&](BinaryWriter& writer) { writer.WriteString(path); });
    // It waits for the first message of the file, which replaces it.
    CurrentOperation = std::make_unique<SaveSynchronisationOperation_ReceiveFile>(
        Sender(), [](const std::string&, std::span<const std::uint8_t>) {});
}

void SaveSynchronisationPeer::Update() {
    Wickline::Message message;
    while (GetNextMessage(message)) {
        if (message.eventType == Wickline::EventType::Connected) {
            if (Accept(message.connectionId)) {
                Begin(std::make_unique<SaveSynchronisationOperation_SendFileList>(Sender(), _manager.LocalState));
            }
        } else if (!IsFromPeer(message.connectionId)) {
            continue;
        } else if (message.eventType == Wickline::EventType::Disconnected) {
            return _manager.Fail();
        } else {
            constexpr std::size_t kPadding = 2;
            try {
                Handle(std::span(message.data).first(message.data.size() - Min(message.data.size(), kPadding)));
            } catch (const std::exception& failure) {
                Log::Warning("The transfer was given up: {}", failure.what());
                return _manager.Fail();
            }
        }
    }
}

void SaveSynchronisationPeer::Handle(std::span<const std::uint8_t> data) {
    BinaryReader payload(data);
    const auto id = static_cast<Operation::MessageId>(payload.ReadByte());
    Answer(id, payload);
}

void SaveSynchronisationPeer::Answer(Operation::MessageId id, BinaryReader& payload) {
    const bool isBusy = CurrentOperation && !CurrentOperation->IsComplete;
    switch (id) {
    case Operation::BeginFileList:
    case Operation::PlayerFileEntry:
    case Operation::WorldFileEntry:
    case Operation::EndFileList:
        _manager.ProcessListMessage(*this, id, payload);
        if (id == Operation::PlayerFileEntry || id == Operation::WorldFileEntry) {
            Operation::Send(Sender(), Operation::FileEntryReceived);
        }
        break;
    case Operation::RequestFileData:
        if (const std::string path = payload.ReadString(); !isBusy && TransferFiles::IsOffered(path)) {
            SendFile(path);
        }
        break;
    case Operation::BeginFileData:
        CurrentOperation = std::make_unique<SaveSynchronisationOperation_ReceiveFile>(
            Sender(),
            [this](const std::string& path, std::span<const std::uint8_t> bytes) { _manager.StoreFile(path, bytes); });
        [[fallthrough]];
    default:
        if (CurrentOperation) {
            CurrentOperation->ProcessMessage(id, payload);
        }
        break;
    }
}

void SaveSynchronisationHost::Start() {
    connectedClient = 0;
    if (!Server.Start(SaveSynchronisationManager::kPort)) {
        Log::Warning("No other device can connect: port {} is taken", SaveSynchronisationManager::kPort);
    }
}

void SaveSynchronisationHost::Close() {
    Server.Stop();
    CurrentOperation.reset();
    connectedClient = 0;
}

bool SaveSynchronisationHost::Accept(int connection) {
    if (connectedClient != 0 || !_manager.AttemptHostConnection(Server.GetClientAddress(connection))) {
        Server.Disconnect(connection);
        return false;
    }
    connectedClient = connection;
    return true;
}

void SaveSynchronisationClient::Connect(const std::string& address) {
    Client->Connect(address, SaveSynchronisationManager::kPort);
}

void SaveSynchronisationClient::Close() {
    Client->Disconnect();
    Client = std::make_unique<Wickline::Client>();
    CurrentOperation.reset();
}

bool SaveSynchronisationClient::Accept(int) {
    return _manager.AttemptClientConnection();
}

// The whole.

void SaveSynchronisationManager::Startup() {
    LocalState.RefreshFromFileSystem();
    RemoteState.Clear();
    server.Start();
    SaveSynchronisationFinder::Start({.HostName = Netplay::HostDisplayName(),
                                      .Platform = static_cast<int>(QelPlatform::CurrentPlatform),
                                      .PlayerFileCount = LocalState.playerFiles.Count(),
                                      .WorldFileCount = LocalState.worldFiles.Count()});
    ClientState = HostState = ConnectionState::Waiting;
    HostIsConnectedToLocal = false;
}

void SaveSynchronisationManager::Shutdown() {
    SaveSynchronisationFinder::Stop();
    server.Close();
    client.Close();
    ClientState = HostState = ConnectionState::Waiting;
}

void SaveSynchronisationManager::Restart() {
    Shutdown();
    Startup();
}

void SaveSynchronisationManager::Update() {
    SaveSynchronisationFinder::Update();
    server.Update();
    client.Update();
    // A session ends between frames, when neither side is handling its messages.
    if (std::exchange(_hasFailed, false)) {
        Restart();
    }
}

SaveSynchronisationPeer& SaveSynchronisationManager::ActivePeer() {
    const bool hosts = HostState == ConnectionState::Connected && !HostIsConnectedToLocal;
    return hosts ? static_cast<SaveSynchronisationPeer&>(server) : client;
}

void SaveSynchronisationManager::Connect(const std::string& address) {
    if (IsLookingForConnection()) {
        ClientState = ConnectionState::Connecting;
        _connectsToSelf = engine::IsOwnAddress(address);
        client.Connect(address);
    }
}

bool SaveSynchronisationManager::AttemptHostConnection(const std::string& address) {
    if (ClientState != ConnectionState::Waiting && !(_connectsToSelf && engine::IsOwnAddress(address))) {
        return false;
    }
    HostIsConnectedToLocal = ClientState != ConnectionState::Waiting;
    HostState = ConnectionState::Connected;
    return true;
}

bool SaveSynchronisationManager::AttemptClientConnection() {
    const bool granted =
        ClientState == ConnectionState::Connecting && (HostState == ConnectionState::Waiting || HostIsConnectedToLocal);
    ClientState = granted ? ConnectionState::Connected : ClientState;
    return granted;
}

void SaveSynchronisationManager::ProcessListMessage(const SaveSynchronisationPeer& peer, Operation::MessageId id,
                                                    BinaryReader& payload) {
    if (HostIsConnectedToLocal && &peer == &server) {
        // The other side of this device writes the same list down.
        return;
    }
    if (id == Operation::BeginFileList) {
        RemoteState.Clear();
    } else if (id == Operation::EndFileList) {
        RemoteState.IsSynchronised = true;
    } else if (id == Operation::PlayerFileEntry && RemoteState.playerFiles.Count() < Main::maxLoadPlayer) {
        RemoteState.playerFiles.Add(SaveSummaries::ReadCharacter(payload));
    } else if (id == Operation::WorldFileEntry && RemoteState.worldFiles.Count() < Main::maxLoadWorld) {
        RemoteState.worldFiles.Add(SaveSummaries::ReadWorld(payload));
    }
}

void SaveSynchronisationManager::StoreFile(const std::string& path, std::span<const std::uint8_t> bytes) {
    if (HostIsConnectedToLocal) {
        if (!TransferFiles::IsOffered(path) || !std::ranges::equal(TransferFiles::Read(path), bytes)) {
            Log::Error("Error in transfer");
        }
        return;
    }
    TransferFiles::Store(path, bytes);
    LocalState.RefreshFromFileSystem();
}

} // namespace sod
