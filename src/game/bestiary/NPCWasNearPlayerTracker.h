#pragma once

namespace sod {

class NPCWasNearPlayerTracker {
public:
    void ScanWorldForFinds();
    /// Notes what a host knows.
    void SetWasSeenDirectly(const std::string& creditId);
};

} // namespace sod
