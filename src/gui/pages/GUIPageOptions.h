/*
 * Declares the page options for throwing, trashing and depositing, with refreshable strings.
 */
#pragma once

namespace sod {

class GUIPageOptions {
public:
    void RefreshLangStrings();
    void DrawRightThrow();
    void DrawRightTrash();
    void DrawRightDeposit();

    void ThrowItem(int additionalVelocity = 0);
};

} // namespace sod
