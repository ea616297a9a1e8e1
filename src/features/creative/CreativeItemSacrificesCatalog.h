#pragma once

namespace sod {

class CreativeItemSacrificesCatalog {
public:
    static CreativeItemSacrificesCatalog& Instance();
    void Initialize();
};

} // namespace sod
