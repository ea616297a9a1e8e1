#pragma once

namespace sod {

class GUIWorldLoadBackup {
public:
    void Draw();
};

} // namespace sod
