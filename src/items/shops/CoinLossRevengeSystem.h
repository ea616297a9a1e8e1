#pragma once

namespace sod {

class CoinLossRevengeSystem {
public:
    void Update();
};

} // namespace sod
