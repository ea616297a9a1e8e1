// Single packets to everyone on the local network.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <span>
#include <string>

namespace sod::engine {

class BroadcastSender {
public:
    /// Throws when the device has no network.
    BroadcastSender();
    ~BroadcastSender();

    /// A failure is ignored: the next packet may get through.
    void Send(std::span<const std::uint8_t> packet, int port);

private:
    struct Socket;
    std::unique_ptr<Socket> _socket;
};

/// Hears what is sent to a port, alongside any other program that listens there.
class DatagramListener {
public:
    /// Called on the network thread with a packet and the address it came from.
    using Handler = std::function<void(std::span<const std::uint8_t> packet, const std::string& address)>;

    /// Throws when the port cannot be had.
    DatagramListener(int port, Handler handler);
    /// The handler is not called again.
    ~DatagramListener();

private:
    class Socket;
    std::shared_ptr<Socket> _socket;
};

} // namespace sod::engine
