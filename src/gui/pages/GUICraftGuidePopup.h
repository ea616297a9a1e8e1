#pragma once

namespace sod {

class GUICraftGuidePopup {
public:
    void ClosePopup();
};

} // namespace sod
