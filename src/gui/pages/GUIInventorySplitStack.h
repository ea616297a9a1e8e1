#pragma once

namespace sod {

class GUIInventorySplitStack {
public:
    void Close();
};

} // namespace sod
