#pragma once

namespace sod {

class GUIMap {
public:
    void Draw();

    std::string BackingLargeTextureId;
    std::string BackingMiniTextureId;
};

} // namespace sod
