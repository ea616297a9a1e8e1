#pragma once

namespace sod {

class GUIResearch {
public:
    void Close();

    static void LoadContent();
};

} // namespace sod
