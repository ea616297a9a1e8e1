/*
 * Declares a chest stack splitter with a right-click split and a close.
 */
#pragma once

namespace sod {

class GUIChestSplitStack {
public:
    void Close();

    void RightClickSplit();
};

} // namespace sod
