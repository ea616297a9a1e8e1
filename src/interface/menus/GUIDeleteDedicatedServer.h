#pragma once

namespace sod {

class GUIDeleteDedicatedServer {
public:
    void Draw();
};

} // namespace sod
