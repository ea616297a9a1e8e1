#pragma once

namespace sod {

class GUIResearch {
public:
    void Close();
};

} // namespace sod
