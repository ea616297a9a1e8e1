#pragma once

namespace sod {

class GUIClothesWindow {
public:
    std::string GetTitle() const;
    void Draw();
};

} // namespace sod
