// The one thread that all sockets are served on. Started by the first of them.
#pragma once

#define ASIO_STANDALONE
#define ASIO_NO_DEPRECATED
#include <asio.hpp>

namespace sod::engine {

asio::io_context& NetworkContext();

} // namespace sod::engine
