#pragma once

namespace sod {

class CaptureManager {
public:
    static CaptureManager& Instance();
    bool IsCapturing() const;
    /// Camera mode.
    bool Active() const;
    void SetActive(bool active);
};

} // namespace sod
