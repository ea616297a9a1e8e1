#pragma once

namespace sod {

class GUIFileSyncInProgress {
public:
    void Draw();
};

} // namespace sod
