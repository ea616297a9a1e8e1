#pragma once

namespace sod {

class TeleportPylonsSystem {
public:
    void Reset();
    void Update();
};

namespace Main {

inline TeleportPylonsSystem PylonSystem;

} // namespace Main

} // namespace sod
