#pragma once

namespace sod {

class TeleportPylonsSystem {
public:
    void Update();
};

namespace Main {

inline TeleportPylonsSystem PylonSystem;

} // namespace Main

} // namespace sod
