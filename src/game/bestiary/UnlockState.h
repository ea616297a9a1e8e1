#pragma once

namespace sod {

class BestiaryEntry;

/// How much of an entry is known.
enum class BestiaryEntryUnlockState {
    NotKnownAtAll_0,
    CanShowPortraitOnly_1,
    CanShowStats_2,
    CanShowDropsWithoutDropRates_3,
    CanShowDropsWithDropRates_4
};

struct BestiaryUICollectionInfo {
    const BestiaryEntry* OwnerEntry = nullptr;
    BestiaryEntryUnlockState UnlockState = BestiaryEntryUnlockState::NotKnownAtAll_0;

    bool IsKnown() const { return UnlockState >= BestiaryEntryUnlockState::CanShowPortraitOnly_1; }
    bool ShowsStats() const { return UnlockState >= BestiaryEntryUnlockState::CanShowStats_2; }
    bool ShowsDrops() const { return UnlockState >= BestiaryEntryUnlockState::CanShowDropsWithoutDropRates_3; }
    bool ShowsDropRates() const { return UnlockState >= BestiaryEntryUnlockState::CanShowDropsWithDropRates_4; }
};

/// Works out an entry's state from what the world's trackers hold.
class IBestiaryUICollectionInfoProvider {
public:
    virtual ~IBestiaryUICollectionInfoProvider() = default;

    /// Without the owner.
    virtual BestiaryUICollectionInfo GetEntryUICollectionInfo() const = 0;
};

using InfoProvider = std::shared_ptr<const IBestiaryUICollectionInfoProvider>;

} // namespace sod
