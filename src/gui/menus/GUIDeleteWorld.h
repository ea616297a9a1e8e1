#pragma once

namespace sod {

class GUIDeleteWorld {
public:
    void Draw();
};

} // namespace sod
