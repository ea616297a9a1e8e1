#include "engine/net/ServerProbe.h"

#include <array>
#include <atomic>

#include "engine/net/IoThread.h"

namespace sod::engine {

using asio::ip::tcp;

class ServerProbe::Call : public std::enable_shared_from_this<Call> {
public:
    void Begin(const std::string& address, int port) {
        _patience.expires_after(std::chrono::seconds(3));
        _patience.async_wait([self = shared_from_this()](const std::error_code& error) {
            if (!error) {
                self->End(Answer::Unknown);
            }
        });
        _resolver.async_resolve(
            address, std::to_string(port),
            [self = shared_from_this()](const std::error_code& error, const tcp::resolver::results_type& found) {
                error ? self->End(Answer::Unknown) : self->Connect(found);
            });
    }

    void End(Answer answer) {
        Answer pending = Answer::Pending;
        result.compare_exchange_strong(pending, answer);
        std::error_code ignored;
        _patience.cancel();
        _resolver.cancel();
        _socket.close(ignored);
    }

    std::atomic<Answer> result = Answer::Pending;

private:
    void Connect(const tcp::resolver::results_type& found) {
        asio::async_connect(
            _socket, found, [self = shared_from_this()](const std::error_code& error, const tcp::endpoint&) {
                if (error) {
                    self->End(error == asio::error::connection_refused ? Answer::IsGone : Answer::Unknown);
                } else {
                    self->AwaitGreeting();
                }
            });
    }

    /// Something on the way, such as a tunnel, may accept the call although nobody is there any more.
    void AwaitGreeting() {
        _socket.async_read_some(asio::buffer(_greeting),
                                [self = shared_from_this()](const std::error_code& error, std::size_t) {
                                    self->End(error ? Answer::IsGone : Answer::Runs);
                                });
    }

    tcp::resolver _resolver{NetworkContext()};
    tcp::socket _socket{NetworkContext()};
    asio::steady_timer _patience{NetworkContext()};
    std::array<char, 1> _greeting{};
};

ServerProbe::ServerProbe(const std::string& address, int port) : _call(std::make_shared<Call>()) {
    asio::post(NetworkContext(), [call = _call, address, port] { call->Begin(address, port); });
}

ServerProbe::~ServerProbe() {
    asio::post(NetworkContext(), [call = _call] { call->End(Answer::Unknown); });
}

ServerProbe::Answer ServerProbe::Result() const {
    return _call->result;
}

} // namespace sod::engine
