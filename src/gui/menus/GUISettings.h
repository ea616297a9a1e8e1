#pragma once

namespace sod {

class GUISettings {
public:
    bool Visible() const;
};

} // namespace sod
