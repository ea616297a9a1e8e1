#pragma once

namespace sod {

class ItemsSacrificedUnlocksTracker {
public:
    static int GetLocalSacrificeCount(int itemId);
};

} // namespace sod
