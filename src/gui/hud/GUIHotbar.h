#pragma once

namespace sod {

class GUIHotbar {
public:
    bool IsOver(Vector2 position);
};

} // namespace sod
