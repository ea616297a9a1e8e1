#pragma once

namespace sod {

class GUIBestiary {
public:
    static void LoadContent();
};

} // namespace sod
