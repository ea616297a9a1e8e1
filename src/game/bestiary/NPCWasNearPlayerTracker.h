#pragma once

namespace sod {

class NPCWasNearPlayerTracker {
public:
    void ScanWorldForFinds();
};

} // namespace sod
