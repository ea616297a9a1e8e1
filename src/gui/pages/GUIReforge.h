#pragma once

namespace sod {

class GUIReforge {
public:
    bool Collapsed() const;
};

} // namespace sod
