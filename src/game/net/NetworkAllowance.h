// What all who share a network may do between them.
#pragma once

#include "base/utils/Allowance.h"

namespace sod::Netplay {

class NetworkAllowance {
public:
    explicit NetworkAllowance(Utils::Allowance fresh) : _fresh(fresh) {}

    bool IsSpent(const std::string& network) const {
        const auto found = _left.find(network);
        return found != _left.end() && found->second.Left() < 1;
    }
    void Take(const std::string& network, double amount = 1) {
        std::erase_if(_left, [](const auto& entry) { return entry.second.IsUntouched(); });
        _left.try_emplace(network, _fresh).first->second.Take(amount);
    }
    bool TryTaking(const std::string& network) {
        const bool isThere = !IsSpent(network);
        if (isThere) {
            Take(network);
        }
        return isThere;
    }
    void Forget() { _left.clear(); }

private:
    Utils::Allowance _fresh;
    std::map<std::string, Utils::Allowance> _left;
};

/// Wrong passwords, and worlds sent to whoever has yet to play. Many may come from one address at once. After that it
/// is one in half a minute, and so the ten thousand passwords of four digits take days.
inline NetworkAllowance joinAttempts({20, 1.0 / 30});
/// How often everybody is told that somebody has come or gone. Some do nothing else.
inline NetworkAllowance visitsTold({60, 0.5});

} // namespace sod::Netplay
