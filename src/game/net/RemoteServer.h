#pragma once

namespace sod {

class RemoteServer {
public:
    bool IsActive = false;
    int State = 0;
    int TimeOutTimer = 0;
    /// The steps of the transfer under way; 0 for none.
    int StatusMax = 0;
};

} // namespace sod
