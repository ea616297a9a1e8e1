#pragma once

namespace sod {

class GUIWorldNoBackup {
public:
    void Draw();
};

} // namespace sod
