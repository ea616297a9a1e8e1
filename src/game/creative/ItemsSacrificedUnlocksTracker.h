#pragma once

namespace sod {

class ItemsSacrificedUnlocksTracker {
public:
    static int GetLocalSacrificeCount(int itemId);
    /// Notes what the server knows of the local player's research.
    static void SetSacrificeCountDirectly(const std::string& persistentId, int sacrificeCount);
};

} // namespace sod
