#pragma once

namespace sod {

class GUIHousingMenu {
public:
    bool collapsed() const;
};

} // namespace sod
