#pragma once

namespace sod {

class GUIPageOptions {
public:
    void RefreshLangStrings();
    void DrawRightThrow();
    void DrawRightTrash();
    void DrawRightDeposit();
};

} // namespace sod
