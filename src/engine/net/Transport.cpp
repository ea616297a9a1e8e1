#include "engine/net/Transport.h"

#include <map>
#include <thread>

#include "base/core/Log.h"
#include "engine/net/Addresses.h"
#include "engine/net/Link.h"

namespace sod::Wickline {
namespace {

using asio::ip::tcp;
using ErrorCode = std::error_code;

/// How long `Stop` waits for the last words to its clients.
constexpr std::chrono::milliseconds kFarewellTime(500);

/// Connections that may wait for an id. Those beyond are closed.
constexpr std::size_t kMostWaiting = 256;

std::string NetworkOf(const tcp::socket& socket) {
    ErrorCode error;
    return engine::NetworkOf(socket.remote_endpoint(error).address().to_string());
}

/// How many of a list are of each network.
template <class Callers>
std::map<std::string, int> CountByNetwork(const Callers& callers) {
    std::map<std::string, int> counts;
    for (const auto& caller : callers) {
        counts[caller.network]++;
    }
    return counts;
}

void Listen(tcp::acceptor& acceptor, const tcp::endpoint& endpoint) {
    acceptor.open(endpoint.protocol());
    if (endpoint.protocol() == tcp::v6()) {
        acceptor.set_option(asio::ip::v6_only(false));
    }
    acceptor.set_option(tcp::acceptor::reuse_address(true));
    acceptor.bind(endpoint);
    acceptor.listen();
}

/// Throws when the port cannot be had.
void Listen(tcp::acceptor& acceptor, int port) {
    const auto number = static_cast<asio::ip::port_type>(port);
    try {
        Listen(acceptor, tcp::endpoint(tcp::v6(), number));
    } catch (const std::system_error& failure) {
        // A device may be without IPv6.
        if (failure.code() != asio::error::address_family_not_supported &&
            failure.code() != std::errc::address_not_available) {
            throw;
        }
        ErrorCode ignored;
        acceptor.close(ignored);
        Listen(acceptor, tcp::endpoint(tcp::v4(), number));
    }
}

} // namespace

Client::Client() = default;

Client::~Client() {
    Disconnect();
}

std::shared_ptr<Link> Client::Current() const {
    const std::scoped_lock lock(_mutex);
    return _link;
}

void Client::Connect(const std::string& ip, int port) {
    Log::Message("Connecting{}", ip);
    const std::scoped_lock lock(_mutex);
    if (_link && !_link->HasEnded()) {
        return;
    }
    _link = std::make_shared<Link>(0, Limits);
    _link->Connect(ip, port);
}

void Client::Abort() {
    if (const std::shared_ptr<Link> link = Current()) {
        link->Drop();
    }
}

void Client::Disconnect() {
    std::shared_ptr<Link> link;
    {
        const std::scoped_lock lock(_mutex);
        link.swap(_link);
    }
    if (link) {
        link->Close();
    }
}

bool Client::Connecting() const {
    const std::shared_ptr<Link> link = Current();
    return link && link->IsConnecting();
}

bool Client::Connected() const {
    const std::shared_ptr<Link> link = Current();
    return link && link->IsConnected();
}

bool Client::Send(std::span<const std::uint8_t> data) {
    const std::shared_ptr<Link> link = Current();
    if (!link || !link->IsConnected()) {
        Log::Warning("Client.Send: not connected!");
        return false;
    }
    if (data.size() > static_cast<std::size_t>(Limits.MaxMessageSize)) {
        Log::Error("Client.Send: message too big: {}. Limit: {}", data.size(), Limits.MaxMessageSize);
        return false;
    }
    return link->Send(data);
}

bool Client::GetNextMessage(Message& message) {
    const std::shared_ptr<Link> link = Current();
    return link && link->Take(message);
}

int Client::ReceiveQueueCount() const {
    const std::shared_ptr<Link> link = Current();
    return link ? link->UnreadCount() : 0;
}

/// The listening socket belongs to the network thread, the table of connections to whoever holds the lock.
class Acceptor : public std::enable_shared_from_this<Acceptor> {
public:
    explicit Acceptor(const Limits& limits) : _limits(limits) {}

    /// Throws when the port cannot be had.
    void Start(int port) {
        Listen(_socket, port);
        asio::post(engine::NetworkContext(), [self = shared_from_this()] { self->Accept(); });
    }

    void Stop() {
        _stopped = true;
        asio::post(engine::NetworkContext(), [self = shared_from_this()] {
            ErrorCode ignored;
            self->_socket.close(ignored);
            self->_waiting.clear();
        });
        const std::map<int, std::shared_ptr<Link>> links = Links();
        for (const auto& [id, link] : links) {
            link->Close();
        }
        const auto deadline = std::chrono::steady_clock::now() + kFarewellTime;
        const auto anyLeft = [&] {
            return std::ranges::any_of(links, [](auto& entry) { return !entry.second->HasEnded(); });
        };
        while (anyLeft() && std::chrono::steady_clock::now() < deadline) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    std::shared_ptr<Link> Find(int id) const {
        const std::scoped_lock lock(_mutex);
        const auto found = _links.find(id);
        return found == _links.end() ? nullptr : found->second;
    }

    bool GetNextMessage(Message& message, const std::function<bool(int)>& isHeard) {
        const std::scoped_lock lock(_mutex);
        auto next = _links.upper_bound(_lastServed);
        for (std::size_t tried = 0; tried < _links.size(); tried++, next++) {
            if (next == _links.end()) {
                next = _links.begin();
            }
            const bool isNext =
                next->second->HasOnlyEnded() || (!next->second->IsFarBehind() && (!isHeard || isHeard(next->first)));
            if (isNext && next->second->Take(message)) {
                _lastServed = next->first;
                if (message.eventType == EventType::Disconnected) {
                    Forget(next->first);
                    _links.erase(next);
                    CallWaiting();
                }
                return true;
            }
        }
        return false;
    }

    std::map<int, std::shared_ptr<Link>> Links() const {
        const std::scoped_lock lock(_mutex);
        return _links;
    }

    void CallKnown(int id) {
        const std::scoped_lock lock(_mutex);
        Forget(id);
        CallWaiting();
    }

private:
    void Accept() {
        _socket.async_accept([self = shared_from_this()](const ErrorCode& error, tcp::socket socket) {
            if (self->_stopped || error == asio::error::operation_aborted) {
                return;
            }
            if (!error) {
                self->Welcome(std::move(socket));
                return self->Accept();
            }
            // Out of descriptors, most likely: trying again at once would keep the thread busy.
            self->_pause.expires_after(std::chrono::milliseconds(100));
            self->_pause.async_wait([self](const ErrorCode&) { self->Accept(); });
        });
    }

    void Welcome(tcp::socket socket) {
        const std::string network = NetworkOf(socket);
        _waiting.push_back({std::move(socket), network});
        if (_waiting.size() > kMostWaiting) {
            std::map<std::string, int> counts = CountByNetwork(_waiting);
            const std::string busiest = std::ranges::max_element(_waiting, {}, [&](const Caller& caller) {
                                            return counts[caller.network];
                                        })->network;
            const auto last = std::ranges::find(_waiting.rbegin(), _waiting.rend(), busiest, &Caller::network);
            _waiting.erase(std::prev(last.base()));
        }
        LetIn();
        if (std::ranges::find(_waiting, network, &Caller::network) != _waiting.end()) {
            MakeRoomFor(network);
        }
    }

    /// Takes in those who wait as long as there is room, and first those of whose network the fewest are joining.
    void LetIn() {
        while (!_waiting.empty()) {
            std::shared_ptr<Link> link;
            auto next = _waiting.begin();
            {
                const std::scoped_lock lock(_mutex);
                std::map<std::string, int> joining = CountByNetwork(_strangers);
                next = std::ranges::min_element(_waiting, {},
                                                [&](const Caller& caller) { return joining[caller.network]; });
                const int id = FreeId();
                if (id > Server::kMaxConnections || joining[next->network] >= _limits.MaxStrangers) {
                    return;
                }
                link = std::make_shared<Link>(id, _limits);
                _links.emplace(id, link);
                _strangers.push_back({id, next->network});
            }
            link->Adopt(std::move(next->socket));
            _waiting.erase(next);
        }
    }

    /// Strangers who take every id without ever playing would keep everybody out. The network with the most of them
    /// gives up the one who has been joining longest, and nobody who goes on to introduce themselves makes way for
    /// those who only hold their place.
    void MakeRoomFor(const std::string& network) {
        const std::scoped_lock lock(_mutex);
        std::map<std::string, int> joining = CountByNetwork(_strangers);
        // Whoever has hung up leaves room soon.
        const bool isAnyGone = std::ranges::any_of(_links, [](const auto& entry) { return entry.second->HasEnded(); });
        if (FreeId() <= Server::kMaxConnections || joining.empty() || isAnyGone) {
            return;
        }
        const auto next = std::ranges::min_element(_strangers, {}, [&](const Stranger& stranger) {
            return std::pair(-joining[stranger.network], _links.at(stranger.id)->HasIntroducedItself());
        });
        if (joining[next->network] > joining[network]) {
            _links.at(next->id)->Drop();
            _strangers.erase(next);
        }
    }

    int FreeId() const {
        int id = 1;
        while (_links.contains(id)) {
            id++;
        }
        return id;
    }

    void Forget(int stranger) {
        std::erase_if(_strangers, [stranger](const Stranger& known) { return known.id == stranger; });
    }

    /// Some room has been made.
    void CallWaiting() {
        asio::post(engine::NetworkContext(), [self = shared_from_this()] { self->LetIn(); });
    }

    struct Stranger {
        int id;
        std::string network;
    };

    struct Caller {
        tcp::socket socket;
        std::string network;
    };

    const Limits _limits;
    std::atomic<bool> _stopped = false;
    tcp::acceptor _socket{engine::NetworkContext()};
    asio::steady_timer _pause{engine::NetworkContext()};
    mutable std::mutex _mutex;
    std::map<int, std::shared_ptr<Link>> _links;
    /// Those who are not known yet, in the order in which they came.
    std::vector<Stranger> _strangers;
    int _lastServed = 0;
    /// In the order in which they came; belongs to the network thread.
    std::vector<Caller> _waiting;
};

Server::Server() = default;

Server::~Server() {
    Stop();
}

std::shared_ptr<Acceptor> Server::Current() const {
    const std::scoped_lock lock(_mutex);
    return _acceptor;
}

bool Server::Start(int port) {
    if (Active()) {
        return false;
    }
    const auto acceptor = std::make_shared<Acceptor>(Limits);
    try {
        acceptor->Start(port);
    } catch (const std::exception& failure) {
        Log::Warning("Server: cannot listen on port {}: {}", port, failure.what());
        return false;
    }
    Log::Message("Server: listening port={}", port);
    Log::Message("Server: Start port={}", port);
    const std::scoped_lock lock(_mutex);
    _acceptor = acceptor;
    return true;
}

void Server::CheckPort(int port) {
    try {
        tcp::acceptor probe(engine::NetworkContext());
        Listen(probe, port);
    } catch (const std::system_error& failure) {
        throw IOException(fmt::format("Port {} cannot be used: {}", port, failure.code().message()));
    }
}

void Server::Stop() {
    std::shared_ptr<Acceptor> acceptor;
    {
        const std::scoped_lock lock(_mutex);
        acceptor.swap(_acceptor);
    }
    if (acceptor) {
        Log::Message("Server: stopping...");
        acceptor->Stop();
        Log::Message("Server: stopping listening...");
    }
}

bool Server::Active() const {
    return Current() != nullptr;
}

bool Server::Send(int connectionId, std::span<const std::uint8_t> data) {
    if (data.size() > static_cast<std::size_t>(Limits.MaxMessageSize)) {
        Log::Error("Server.Send: message too big: {}. Limit: {}", data.size(), Limits.MaxMessageSize);
        return false;
    }
    const std::shared_ptr<Acceptor> acceptor = Current();
    const std::shared_ptr<Link> link = acceptor ? acceptor->Find(connectionId) : nullptr;
    return link && link->Send(data);
}

bool Server::Disconnect(int connectionId) {
    const std::shared_ptr<Acceptor> acceptor = Current();
    const std::shared_ptr<Link> link = acceptor ? acceptor->Find(connectionId) : nullptr;
    if (link) {
        link->Close();
    }
    return link != nullptr;
}

void Server::ForgetIfGone(int connectionId) {
    const std::shared_ptr<Acceptor> acceptor = Current();
    if (const std::shared_ptr<Link> link = acceptor ? acceptor->Find(connectionId) : nullptr) {
        link->ForgetIfGone();
    }
}

std::size_t Server::UnsentBytes(int connectionId) const {
    const std::shared_ptr<Acceptor> acceptor = Current();
    const std::shared_ptr<Link> link = acceptor ? acceptor->Find(connectionId) : nullptr;
    return link ? link->UnsentBytes() : 0;
}

void Server::ShareLine(bool isFull) {
    // A tenth of a second on a line of 20 Mbit/s.
    constexpr int kForAll = 256 * 1024;
    constexpr int kLeast = 4 * 1024;
    constexpr int kMost = 16 * 1024;
    constexpr int kUsual = 1024 * 1024;
    if (const std::shared_ptr<Acceptor> acceptor = Current()) {
        const std::map<int, std::shared_ptr<Link>> links = acceptor->Links();
        const int share = std::clamp(kForAll / std::max(static_cast<int>(links.size()), 1), kLeast, kMost);
        for (const auto& [id, link] : links) {
            link->LimitUnderWay(isFull ? share : kUsual);
        }
    }
}

void Server::CallKnown(int connectionId) {
    if (const std::shared_ptr<Acceptor> acceptor = Current()) {
        acceptor->CallKnown(connectionId);
    }
}

std::string Server::GetClientAddress(int connectionId) const {
    const std::shared_ptr<Acceptor> acceptor = Current();
    const std::shared_ptr<Link> link = acceptor ? acceptor->Find(connectionId) : nullptr;
    return link ? link->RemoteAddress() : "";
}

bool Server::GetNextMessage(Message& message, const std::function<bool(int connectionId)>& isHeard) {
    const std::shared_ptr<Acceptor> acceptor = Current();
    return acceptor && acceptor->GetNextMessage(message, isHeard);
}

int Server::ReceiveQueueCount() const {
    const std::shared_ptr<Acceptor> acceptor = Current();
    int count = 0;
    if (acceptor) {
        for (const auto& [id, link] : acceptor->Links()) {
            count += link->UnreadCount();
        }
    }
    return count;
}

} // namespace sod::Wickline
