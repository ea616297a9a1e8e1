// A platform's record of a network game: who hosts it, where, and what there is to know of its world. The game itself
// goes over the game's own connections.
#pragma once

#include "framework/platform/users/PlatformUser.h"
#include <memory>
#include <string>
#include <vector>

namespace sod {

enum class LobbyState {
    None,
    MenuLobby,  ///< The host is still in the menus.
    InProgress, ///< The game runs and can be joined.
    Shutdown
};

struct MPSessionMetaData {
    std::string WorldName;
    std::string ServerAddress;
    int ServerPort = 0;
    /// In tiles.
    int WorldXSize = 0;
    int NumberOfPlayers = 0;
    int MaxPlayers = 0;
    int GameMode = 0;
    /// The world's evil is the corruption, not the crimson.
    bool Corruption = false;
    bool HardMode = false;
    std::string HostName;
    bool InviteOnly = true;
};

struct ServerConnection {
    std::string address;
    int port = 0;
};

/// A session that no online service knows of, which is all that a platform without one has. One with a service
/// overrides what it must tell it.
class MPSession {
public:
    MPSession(PlatformUser host, LobbyState state, ServerConnection server = {"127.0.0.1", 0})
        : _host(std::move(host)), _state(state), _server(std::move(server)) {}
    virtual ~MPSession() = default;

    const PlatformUser& GetHost() const { return _host; }
    LobbyState GetState() const { return _state; }
    const ServerConnection& GetServerConnection() const { return _server; }
    virtual void SetState(LobbyState state) { _state = state; }
    /// The local client is in the running game.
    bool ClientInSession() const { return _isClientIn; }
    virtual void SetClientInSession(bool isIn);
    const MPSessionMetaData& GetMetaData() const { return _metaData; }
    virtual void SetMetaData(MPSessionMetaData metaData) { _metaData = std::move(metaData); }
    virtual void UpdatePlayerCount(int players) { _metaData.NumberOfPlayers = players; }
    virtual bool CanInvite() const { return false; }
    virtual void Leave(const PlatformUser& /*user*/) { SetClientInSession(false); }
    virtual void Join(const PlatformUser& /*user*/) {}
    /// It joins the world that the primary user of this device is in.
    virtual bool IsOnThisDevice() const { return false; }

private:
    PlatformUser _host;
    LobbyState _state;
    ServerConnection _server;
    bool _isClientIn = false;
    MPSessionMetaData _metaData;
};

using MPSessionPtr = std::shared_ptr<MPSession>;

/// A further local user's way into the primary user's world.
class MPSession_Local final : public MPSession {
public:
    explicit MPSession_Local(PlatformUser primaryUser) : MPSession(std::move(primaryUser), LobbyState::InProgress) {}

    void UpdatePlayerCount(int) override {}
    bool IsOnThisDevice() const override { return true; }
};

/// A platform's session service. This one, for platforms without any, makes sessions that nobody else sees.
class MPSessionAPI {
public:
    virtual ~MPSessionAPI() = default;

    virtual void OpenInviteOverlay(MPSession& /*session*/, const PlatformUser& /*user*/, int /*freeSlots*/) {}
    virtual MPSessionPtr CreateNewSession(const PlatformUser& host, LobbyState state);
    virtual MPSessionPtr CreateNewDirectSession(const PlatformUser& host, LobbyState state, ServerConnection server);
    virtual std::vector<MPSessionPtr> FindUserSessions(const std::vector<PlatformUser>& /*users*/) { return {}; }
    /// Once a frame.
    virtual void Update() {}
};

} // namespace sod
