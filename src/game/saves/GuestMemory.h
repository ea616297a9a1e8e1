#pragma once

#include <chrono>
#include <map>
#include <string>

namespace sod {

/// How many changes a host has heard of each guest, in the game that they are in or were in last.
class GuestMemory {
public:
    void Note(const std::string& guest, const std::string& network, int heard);
    /// 0 for those whom it does not know.
    int HeardOf(const std::string& guest) const;

private:
    struct Entry {
        std::string network;
        int heard = 0;
        std::chrono::steady_clock::time_point last;
    };

    void ForgetOne();

    std::map<std::string, Entry> _guests;
};

} // namespace sod
