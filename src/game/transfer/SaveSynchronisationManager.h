// Copies characters and worlds between two devices on one network. Main thread only.
#pragma once

#include "engine/net/Transport.h"
#include "game/transfer/SaveSynchronisationOperation.h"

namespace sod {

class SaveSynchronisationManager;

/// One side of a connection: this device either waits for another, or goes to it.
class SaveSynchronisationPeer {
public:
    explicit SaveSynchronisationPeer(SaveSynchronisationManager& manager) : _manager(manager) {}
    virtual ~SaveSynchronisationPeer() = default;

    /// Handles what has arrived.
    void Update();
    // By the path within the save folder.
    void SendFile(const std::string& path);
    void RequestFile(const std::string& path);

    std::unique_ptr<SaveSynchronisationOperation> CurrentOperation;

protected:
    virtual bool GetNextMessage(Wickline::Message& message) = 0;
    /// Whether the peer that has connected is the one to deal with.
    virtual bool Accept(int connection) = 0;
    virtual bool IsFromPeer(int connection) const = 0;
    virtual void SendMessage(std::span<const std::uint8_t> message) = 0;

    SaveSynchronisationManager& _manager;

private:
    void Begin(std::unique_ptr<SaveSynchronisationOperation> operation);
    void Handle(std::span<const std::uint8_t> data);
    void Answer(SaveSynchronisationOperation::MessageId id, BinaryReader& payload);
    SaveSynchronisationOperation::SendDataFunction Sender();
};

class SaveSynchronisationHost final : public SaveSynchronisationPeer {
public:
    using SaveSynchronisationPeer::SaveSynchronisationPeer;

    void Start();
    void Close();

private:
    bool GetNextMessage(Wickline::Message& message) override { return Server.GetNextMessage(message); }
    bool Accept(int connection) override;
    bool IsFromPeer(int connection) const override { return connection == connectedClient; }
    void SendMessage(std::span<const std::uint8_t> message) override { Server.Send(connectedClient, message); }

    Wickline::Server Server;
    /// 0 for none.
    int connectedClient = 0;
};

class SaveSynchronisationClient final : public SaveSynchronisationPeer {
public:
    using SaveSynchronisationPeer::SaveSynchronisationPeer;

    void Connect(const std::string& address);
    void Close();

private:
    bool GetNextMessage(Wickline::Message& message) override { return Client->GetNextMessage(message); }
    bool Accept(int connection) override;
    bool IsFromPeer(int) const override { return true; }
    void SendMessage(std::span<const std::uint8_t> message) override { Client->Send(message); }

    /// A new one for each session, so that nothing of the last arrives in the next.
    std::unique_ptr<Wickline::Client> Client = std::make_unique<Wickline::Client>();
};

class SaveSynchronisationManager {
public:
    enum class ConnectionState { Waiting, Connecting, Connected };

    static constexpr int kPort = 5555;

    static inline std::unique_ptr<SaveSynchronisationManager> Instance;

    /// Makes this device known, and ready for another to connect.
    void Startup();
    void Shutdown();
    void Restart();
    /// Once a frame.
    void Update();
    void Connect(const std::string& address);

    bool IsLookingForConnection() const {
        return ClientState == ConnectionState::Waiting && HostState == ConnectionState::Waiting;
    }
    /// The side that the player's wishes go through.
    SaveSynchronisationPeer& ActivePeer();

    // For the two sides.
    bool AttemptHostConnection(const std::string& address);
    bool AttemptClientConnection();
    void ProcessListMessage(const SaveSynchronisationPeer& peer, SaveSynchronisationOperation::MessageId id,
                            BinaryReader& payload);
    void StoreFile(const std::string& path, std::span<const std::uint8_t> bytes);
    /// Ends the session.
    void Fail() { _hasFailed = true; }

    SaveSynchronisationState LocalState;
    SaveSynchronisationState RemoteState;
    ConnectionState ClientState = ConnectionState::Waiting;
    ConnectionState HostState = ConnectionState::Waiting;
    /// This device has connected to itself, and compares what it would otherwise store.
    bool HostIsConnectedToLocal = false;

private:
    SaveSynchronisationHost server{*this};
    SaveSynchronisationClient client{*this};
    bool _connectsToSelf = false;
    bool _hasFailed = false;
};

} // namespace sod
