#pragma once

namespace sod {

class AmbientWindSystem {
public:
    void Update();
};

namespace Main {

inline AmbientWindSystem _ambientWindSys;

} // namespace Main

} // namespace sod
