#pragma once

namespace sod {

class GUICraftGuide {
public:
    bool Collapsed() const;
};

} // namespace sod
