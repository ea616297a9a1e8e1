#pragma once

namespace sod {

class ChatMonitor {
public:
    void Update();
    void Clear();
    void OnResolutionChange();
};

namespace Main {

inline ChatMonitor chatMonitor;

} // namespace Main

} // namespace sod
