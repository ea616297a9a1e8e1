#pragma once

namespace sod {

/// The hair styles on offer, which depend on where the choice is made and on the bosses beaten.
class HairstyleUnlocksHelper {
public:
    /// In the order of offering.
    List<int> AvailableHairstyles;

    /// Rebuilds the list when what it depends on has changed.
    void UpdateUnlocks();

private:
    bool ListWarrantsRemake();
    void RebuildList();

    bool _defeatedMartians = false;
    bool _defeatedMoonlord = false;
    bool _defeatedDezazudi = false;
    bool _isAtStylist = false;
    bool _isAtCharacterCreation = false;
};

namespace Main {

inline HairstyleUnlocksHelper Hairstyles;

} // namespace Main

} // namespace sod
