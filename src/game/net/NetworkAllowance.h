// What all who share a network, or are new together, may do between them.
#pragma once

#include "base/utils/Allowance.h"
#include "game/state/Netplay.h"
#include "game/state/Newcomers.h"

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
    /// For all of the guest's circle.
    bool TryTaking(int client) {
        const std::string& circle = CircleOf(Clients[client].Network);
        const bool isThere = !IsSpent(circle);
        if (isThere) {
            Take(circle);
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
/// Locks put on chests of others, who may have no key. Hardly anybody locks up more, and what a guest locks may be
/// anybody's.
inline NetworkAllowance locksForOthers({5, 0.5 / 60});

} // namespace sod::Netplay
