/*
 * Relays TCP connections between two ports of this machine and holds the data back on the way.
 * Accept takes a caller, PassOn connects it to the target, and two pipes then carry the bytes, one
 * for each direction. A pipe reads without pause, stamps each parcel with its arrival time and
 * writes the parcels one after another when they are due. Nothing here waits: the handlers on the
 * network context keep their line and pipes alive.
 */
#include "playtest/SlowLine.h"

#include <deque>

#include "engine/net/IoThread.h"

namespace sod::playtest {
namespace {

using asio::ip::tcp;
using Clock = std::chrono::steady_clock;

constexpr Clock::duration kStall = std::chrono::milliseconds(500);

/// When what is sent now arrives, if nothing overtakes it.
Clock::time_point ArrivalTime(LineQuality quality) {
    const Clock::time_point due = Clock::now() + quality.delay;
    if (quality.stallPercent <= 0) {
        return due;
    }
    // Stalls recur at fixed times of the clock. At 10 percent the period is 5000 ms: what is due
    // at 5200 lies 200 ms into a stall and arrives at 5500, while what is due at 5600 is not held
    // up.
    const Clock::duration sinceStall = due.time_since_epoch() % (kStall * 100 / quality.stallPercent);
    return sinceStall < kStall ? due + kStall - sinceStall : due;
}

/// One direction of a connection. Lives on the network thread, and each pending operation keeps it alive.
class Pipe : public std::enable_shared_from_this<Pipe> {
public:
    Pipe(std::shared_ptr<tcp::socket> from, std::shared_ptr<tcp::socket> to, LineQuality quality)
        : _from(std::move(from)), _to(std::move(to)), _quality(quality) {}

    void Read() {
        _from->async_read_some(asio::buffer(_buffer),
                               [self = shared_from_this()](std::error_code error, std::size_t size) {
                                   // An empty parcel tells that the sender has hung up.
                                   self->_parcels.push_back({ArrivalTime(self->_quality),
                                                             {self->_buffer.begin(), self->_buffer.begin() + size}});
                                   // Only the first parcel of an empty queue starts the timer;
                                   // with more waiting, Write goes on to the next by itself.
                                   if (self->_parcels.size() == 1) {
                                       self->Deliver();
                                   }
                                   if (!error) {
                                       // The buffer may be reused now, as the parcel holds a copy.
                                       self->Read();
                                   }
                               });
    }

private:
    struct Parcel {
        Clock::time_point due;
        std::vector<std::uint8_t> data;
    };

    void Deliver() {
        _timer.expires_at(_parcels.front().due);
        _timer.async_wait([self = shared_from_this()](std::error_code) { self->Write(); });
    }

    void Write() {
        if (_parcels.front().data.empty()) {
            std::error_code alreadyClosed;
            // Closes this direction alone, after all earlier parcels, so that the other one can
            // still finish. The empty parcel stays queued.
            _to->shutdown(tcp::socket::shutdown_send, alreadyClosed);
            return;
        }
        // The parcel must stay in the queue until the write is complete, since asio only refers to
        // its bytes. Parcels added behind it do not move it.
        asio::async_write(*_to, asio::buffer(_parcels.front().data),
                          [self = shared_from_this()](std::error_code error, std::size_t) {
                              self->_parcels.pop_front();
                              if (!error && !self->_parcels.empty()) {
                                  self->Deliver();
                              }
                          });
    }

    std::shared_ptr<tcp::socket> _from;
    std::shared_ptr<tcp::socket> _to;
    LineQuality _quality;
    std::array<std::uint8_t, 65536> _buffer{};
    std::deque<Parcel> _parcels;
    asio::steady_timer _timer{engine::NetworkContext()};
};

tcp::endpoint Here(int port) {
    return {asio::ip::address_v4::loopback(), static_cast<asio::ip::port_type>(port)};
}

/// What the callers reach. Once nobody listens there any more, further calls are refused, as they would be there.
struct Line {
    tcp::acceptor door;
    tcp::endpoint target;
    LineQuality quality;
};

void PassOn(const std::shared_ptr<Line>& line, std::shared_ptr<tcp::socket> guest) {
    const auto host = std::make_shared<tcp::socket>(engine::NetworkContext());
    host->async_connect(line->target, [=](std::error_code error) {
        if (error) {
            // Closing also ends the pending accept with an error, so Accept does not renew itself.
            line->door.close(error);
            return;
        }
        for (const auto& end : {guest, host}) {
            // Otherwise small writes might be held back to be joined, which would add to the
            // chosen delay.
            end->set_option(tcp::no_delay(true));
        }
        std::make_shared<Pipe>(guest, host, line->quality)->Read();
        std::make_shared<Pipe>(host, guest, line->quality)->Read();
    });
}

void Accept(const std::shared_ptr<Line>& line) {
    line->door.async_accept([=](std::error_code error, tcp::socket guest) {
        if (!error) {
            PassOn(line, std::make_shared<tcp::socket>(std::move(guest)));
            // Each accept takes one caller, so it has to be asked for again.
            Accept(line);
        }
    });
}

} // namespace

// Returns at once. A port that cannot be bound makes the acceptor throw here, in the caller.
void OpenSlowLine(int port, int target, LineQuality quality) {
    Accept(std::make_shared<Line>(tcp::acceptor(engine::NetworkContext(), Here(port)), Here(target), quality));
}

} // namespace sod::playtest
