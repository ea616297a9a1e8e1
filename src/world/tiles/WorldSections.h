#pragma once

namespace sod {

/// Which sections of the world one local user has loaded, framed and mapped.
class WorldSections {
public:
    WorldSections(int numSectionsX, int numSectionsY);
};

} // namespace sod
