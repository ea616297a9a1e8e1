#pragma once

namespace sod {

class CoinLossRevengeSystem {
public:
    void Reset();
    void Update();
};

} // namespace sod
