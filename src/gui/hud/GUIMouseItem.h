#pragma once

namespace sod {

class GUIMouseItem {
public:
    bool BeingDragged() const;
};

} // namespace sod
