#pragma once

namespace sod {

class GUIChestSplitStack {
public:
    void Close();
};

} // namespace sod
