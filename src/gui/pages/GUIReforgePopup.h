#pragma once

namespace sod {

class GUIReforgePopup {
public:
    void ClosePopup();
};

} // namespace sod
