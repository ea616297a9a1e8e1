#pragma once

namespace sod {

class GUIProfileSwitch {
public:
    void CycleNextProfile();
    void Draw();
    bool IsOver(Vector2 position);
};

} // namespace sod
