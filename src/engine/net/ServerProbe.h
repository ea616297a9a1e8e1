// Whether a server still runs. A broken connection alone does not tell.
#pragma once

#include <memory>
#include <string>

namespace sod::engine {

/// Calls once at the address of a server that greets whoever connects. Nothing here blocks.
class ServerProbe {
public:
    enum class Answer { Pending, Runs, IsGone, Unknown };

    ServerProbe(const std::string& address, int port);
    ~ServerProbe();
    ServerProbe(const ServerProbe&) = delete;
    ServerProbe& operator=(const ServerProbe&) = delete;

    /// Comes within three seconds.
    Answer Result() const;

private:
    class Call;

    std::shared_ptr<Call> _call;
};

} // namespace sod::engine
