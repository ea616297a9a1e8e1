#pragma once

namespace sod {

/// The parts of one user's screen that the interface takes input from.
class GUIInputRegionManager {
public:
    static inline GUIInputRegionManager* Instance = nullptr;

    /// Forgets every region, so that the frame's drawing registers them anew.
    void Clear();
    /// Sets the interface's pointer, from the world camera's pixels unless `inUISpace`.
    void SetMousePosition(int x, int y, bool inUISpace);
};

} // namespace sod
