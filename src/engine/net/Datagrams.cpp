/*
 * Sends UDP packets to the IPv4 broadcast address and listens for packets on a port. Sending
 * happens directly on the caller's thread. Listening is a chain of asynchronous receives, each
 * started once the handler is done with the packet before. Pending receives share ownership of the
 * socket object, so it outlives the listener until the last one has finished.
 */
#include "engine/net/Datagrams.h"

#include <array>
#include <mutex>

#include "engine/net/IoThread.h"

namespace sod::engine {

using asio::ip::udp;

struct BroadcastSender::Socket {
    udp::socket socket{NetworkContext()};
};

BroadcastSender::BroadcastSender() : _socket(std::make_unique<Socket>()) {
    _socket->socket.open(udp::v4());
    // Without this option the system refuses to send to the broadcast address.
    _socket->socket.set_option(asio::socket_base::broadcast(true));
    // When the send buffer is full, the packet is lost and the caller does not wait.
    _socket->socket.non_blocking(true);
}

BroadcastSender::~BroadcastSender() = default;

void BroadcastSender::Send(std::span<const std::uint8_t> packet, int port) {
    std::error_code ignored;
    const udp::endpoint everyone(asio::ip::address_v4::broadcast(), static_cast<asio::ip::port_type>(port));
    _socket->socket.send_to(asio::buffer(packet.data(), packet.size()), everyone, 0, ignored);
}

class DatagramListener::Socket : public std::enable_shared_from_this<Socket> {
public:
    Socket(int port, Handler handler) : _handler(std::move(handler)) {
        _socket.open(udp::v4());
        // Has to be set before binding, or a port that another program shares could not be bound.
        _socket.set_option(udp::socket::reuse_address(true));
        _socket.bind(udp::endpoint(udp::v4(), static_cast<asio::ip::port_type>(port)));
    }

    // Cannot be called from the constructor, since shared_from_this needs a shared_ptr that
    // already owns the object.
    void Receive() {
        _socket.async_receive_from(asio::buffer(_packet), _sender,
                                   [self = shared_from_this()](const std::error_code& error, std::size_t length) {
                                       if (error == asio::error::operation_aborted || !self->Handle(error, length)) {
                                           return;
                                       }
                                       self->Receive();
                                   });
    }

    void Close() {
        {
            // Waits for a handler that is running, so none runs after this. The handler must
            // therefore not destroy its own listener: it is called with this mutex held.
            const std::scoped_lock lock(_mutex);
            _handler = nullptr;
        }
        // The socket is closed on the network thread, where receives are started again, so the two
        // cannot collide.
        asio::post(NetworkContext(), [self = shared_from_this()] {
            std::error_code ignored;
            self->_socket.close(ignored);
        });
    }

private:
    /// False once nobody listens any more.
    bool Handle(const std::error_code& error, std::size_t length) {
        const std::scoped_lock lock(_mutex);
        if (_handler && !error) {
            _handler(std::span(_packet).first(length), _sender.address().to_string());
        }
        // Errors other than an abort do not end the chain; only a cleared handler does.
        return _handler != nullptr;
    }

    udp::socket _socket{NetworkContext()};
    udp::endpoint _sender;
    std::array<std::uint8_t, 2048> _packet{};
    std::mutex _mutex;
    Handler _handler;
};

DatagramListener::DatagramListener(int port, Handler handler)
    : _socket(std::make_shared<Socket>(port, std::move(handler))) {
    _socket->Receive();
}

DatagramListener::~DatagramListener() {
    _socket->Close();
}

} // namespace sod::engine
