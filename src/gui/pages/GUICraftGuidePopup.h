/*
 * Declares a popup that can be closed and tested against a position.
 */
#pragma once

namespace sod {

class GUICraftGuidePopup {
public:
    bool IsOver(Vector2 position);
    void ClosePopup();
};

} // namespace sod
