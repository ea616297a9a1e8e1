#pragma once

namespace sod {

class TeleportPylonsSystem {
public:
    void Reset();
    void Update();
    static void SpawnInWorldDust(int tileStyle, Rectangle dustBox);
};

namespace Main {

inline TeleportPylonsSystem PylonSystem;

} // namespace Main

} // namespace sod
