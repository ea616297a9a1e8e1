#pragma once

namespace sod {

class GUIBuilderAccToggles {
public:
    void Close();
};

} // namespace sod
