// What an entry is made of: one fact about the creature each. Most facts show, and can be searched for, only once
// enough is known.
#pragma once

#include "game/bestiary/UnlockState.h"
#include "game/entities/NPC.h"
#include "game/npc/loot/rules/DropRule.h"

namespace sod {

// Has no methods of its own. What an element can do beyond being listed comes from the interfaces
// below, which callers find with dynamic_cast.
class IBestiaryInfoElement {
public:
    // Being virtual, it also makes the type polymorphic, which dynamic_cast from an InfoElement
    // needs.
    virtual ~IBestiaryInfoElement() = default;
};

using InfoElement = std::shared_ptr<IBestiaryInfoElement>;

// Stands apart from IBestiaryInfoElement, as the other interfaces here do. If they derived from
// it, an element with two of them would hold that base twice and no longer convert to an
// InfoElement.
class IProvideSearchFilterString {
public:
    virtual ~IProvideSearchFilterString() = default;
    /// Empty while there is nothing to find.
    virtual std::string GetSearchString(const BestiaryUICollectionInfo& info) const = 0;
};

/// One frame of a sheet of icons.
struct BestiaryIconDisplay {
    // A pointer that is not owned, so the path must outlive the display; literals do. The defaults
    // describe a picture that is a single frame.
    const char* texture = "";
    int columns = 1;
    int rows = 1;
    Point frame{};
};

// Lets Filters::ByInfoElement name and draw a filter from the tag itself. An element without it
// gets an empty name and a default icon there.
class IFilterInfoProvider {
public:
    virtual ~IFilterInfoProvider() = default;
    virtual std::string GetDisplayNameKey() const = 0;
    virtual BestiaryIconDisplay GetDisplay() const = 0;
};

// An entry may hold several of these, and an IPreferenceProviderElement points out one of them.
class IBestiaryBackgroundImagePathAndColorProvider {
public:
    virtual ~IBestiaryBackgroundImagePathAndColorProvider() = default;
    /// The path of the portrait's background, or empty.
    virtual std::string GetBackgroundImage() const = 0;
    // No value means that the provider names no color, which differs from naming black.
    virtual std::optional<Color> GetBackgroundColor() const = 0;
};

class IBestiaryBackgroundOverlayAndColorProvider {
public:
    virtual ~IBestiaryBackgroundOverlayAndColorProvider() = default;
    /// The path of a picture that lies over the background, or empty.
    virtual std::string GetBackgroundOverlayImage() const = 0;
    virtual std::optional<Color> GetBackgroundOverlayColor() const = 0;
    // Lets overlays be ranked against each other when an entry has more than one.
    virtual float DisplayPriority() const = 0;
};

/// Picks one of an entry's backgrounds.
class IPreferenceProviderElement {
public:
    virtual ~IPreferenceProviderElement() = default;
    // Returns a shared pointer, so the element stays alive while the caller uses it, even if it
    // was picked just for this call.
    virtual InfoElement GetPreferredProvider() const = 0;
    // True only for the same object as the preferred one, so the entry and the preference must
    // share one element and not hold equal copies.
    bool Matches(const IBestiaryBackgroundImagePathAndColorProvider& provider) const;
};

// For elements that keep copies of changeable values. Sort steps read those copies directly, so
// this has to run before entries are compared.
class IUpdateBeforeSorting {
public:
    virtual ~IUpdateBeforeSorting() = default;
    virtual void UpdateBeforeSorting() = 0;
};

// Ties an entry to its creature. The sort steps by number, name, net id and rarity read it, and
// entries without it go last in them.
class NPCNetIdBestiaryInfoElement : public IBestiaryInfoElement {
public:
    explicit NPCNetIdBestiaryInfoElement(int netId) : NetId(netId) {}

    /// The entry's number in the bestiary.
    int BestiaryDisplayIndex() const;

    // Constant, because the sorting tables are looked up by it and an order already made depends
    // on it.
    const int NetId;
};

// Holds a key and not the text, so the name is looked up anew at each call.
class NamePlateInfoElement : public IBestiaryInfoElement, public IProvideSearchFilterString {
public:
    explicit NamePlateInfoElement(std::string key) : _key(std::move(key)) {}

    // Gives the name whether or not the entry is known; only GetSearchString holds it back, so a
    // caller that displays it must check for itself.
    std::string GetName() const;
    std::string GetSearchString(const BestiaryUICollectionInfo& info) const override;

private:
    std::string _key;
};

// The star count is passed in and kept, whereas the sort by rarity reads its own table by net id.
// The two have to agree for the order to fit the stars shown.
class NPCPortraitInfoElement : public IBestiaryInfoElement {
public:
    explicit NPCPortraitInfoElement(int filledStarsCount) : _filledStarsCount(filledStarsCount) {}

    int GetStarCount() const { return _filledStarsCount; }

private:
    int _filledStarsCount;
};

// Stores no count, only whose kills to ask the tracker for, so the number is current at each call.
class NPCKillCounterInfoElement : public IBestiaryInfoElement {
public:
    explicit NPCKillCounterInfoElement(int netId) : _netId(netId) {}

    int GetKillCount() const;

private:
    int _netId;
};

/// The creature's stats in the game mode that is being played.
class NPCStatsReportInfoElement : public IBestiaryInfoElement, public IUpdateBeforeSorting {
public:
    using StatAdjustmentStep = std::function<void(NPCStatsReportInfoElement&)>;

    // Fills the stats at once. OnRefreshStats is still empty then, so steps added later take
    // effect only at the next Refresh.
    explicit NPCStatsReportInfoElement(int netId) : NpcId(netId) { Refresh(); }

    void Refresh();
    void UpdateBeforeSorting() override { Refresh(); }

    // Declared before the stats and set first, since the Refresh in the constructor's body reads
    // it.
    const int NpcId;
    int Damage = 0;
    int LifeMax = 0;
    float MonetaryValue = 0;
    int Defense = 0;
    float KnockbackResist = 0;
    /// Run after every refresh.
    List<StatAdjustmentStep> OnRefreshStats;
};

// Its presence alone makes an entry fit ByRareCreature; the level plays no part in that.
class RareSpawnBestiaryInfoElement : public IBestiaryInfoElement, public IProvideSearchFilterString {
public:
    explicit RareSpawnBestiaryInfoElement(int rarityLevel) : RarityLevel(rarityLevel) {}

    std::string GetSearchString(const BestiaryUICollectionInfo& info) const override;

    const int RarityLevel;
};

// A bare marker: ByBoss only asks whether the entry has one. The word it can be found by is the
// filter's own name.
class BossBestiaryInfoElement : public IBestiaryInfoElement, public IProvideSearchFilterString {
public:
    std::string GetSearchString(const BestiaryUICollectionInfo& info) const override;
};

// Offers no search string, so a search does not look through the flavor text.
class FlavorTextBestiaryInfoElement : public IBestiaryInfoElement {
public:
    explicit FlavorTextBestiaryInfoElement(std::string key) : Key(std::move(key)) {}

    const std::string Key;
};

class ItemDropBestiaryInfoElement : public IBestiaryInfoElement, public IProvideSearchFilterString {
public:
    // Takes the drop by value and moves it in, so a caller can hand over a temporary without a
    // copy.
    explicit ItemDropBestiaryInfoElement(DropRateInfo info) : DroprateInfo(std::move(info)) {}

    /// Whether the drop can happen in this world.
    bool ShouldShowItem() const;
    std::string GetSearchString(const BestiaryUICollectionInfo& info) const override;

    // The conditions in here are asked again at each call, so whether the drop shows can change
    // while the element does not.
    const DropRateInfo DroprateInfo;
};

/// What a net makes of the creature.
class ItemFromCatchingNPCBestiaryInfoElement : public IBestiaryInfoElement, public IProvideSearchFilterString {
public:
    explicit ItemFromCatchingNPCBestiaryInfoElement(int itemType) : ItemType(itemType) {}

    std::string GetSearchString(const BestiaryUICollectionInfo& info) const override;

    const int ItemType;
};

/// How much of the entry, and of the whole bestiary, is known.
class UnlockProgressDisplayBestiaryInfoElement : public IBestiaryInfoElement {
public:
    explicit UnlockProgressDisplayBestiaryInfoElement(float shareOfBestiary) : ShareOfBestiary(shareOfBestiary) {}

    // Constant, so a changed share takes a new element.
    const float ShareOfBestiary;
};

/// Another word by which players may look for the creature.
class SearchAliasInfoElement : public IBestiaryInfoElement, public IProvideSearchFilterString {
public:
    explicit SearchAliasInfoElement(std::string alias) : _alias(std::move(alias)) {}

    std::string GetSearchString(const BestiaryUICollectionInfo& info) const override;

private:
    // The literal word and not a key, so it is the same in every language.
    std::string _alias;
};

/// A tag that the entry list can be filtered by.
class FilterProviderInfoElement : public IBestiaryInfoElement,
                                  public IFilterInfoProvider,
                                  public IProvideSearchFilterString {
public:
    // Kept together so that the classes derived from this one can pass them through their
    // constructors as one value.
    struct Traits {
        int DisplayTextPriority = 0;
        bool HideInPortraitInfo = false;
        float OrderPriority = 0;
    };

    // The key serves both as the name of the filter and as the text a search finds. A frame number
    // from 0 to 79 lies within the icon sheet.
    FilterProviderInfoElement(std::string key, int iconFrame, Traits traits)
        : traits(traits), _key(std::move(key)), _iconFrame(iconFrame) {}

    std::string GetDisplayNameKey() const override { return _key; }
    BestiaryIconDisplay GetDisplay() const override;
    std::string GetSearchString(const BestiaryUICollectionInfo& info) const override;

    const Traits traits;

private:
    std::string _key;
    int _iconFrame;
};

// A tag that also brings a background. It gets IBestiaryInfoElement through the tag alone, and so
// converts to an InfoElement without ambiguity.
class SpawnConditionBestiaryInfoElement : public FilterProviderInfoElement,
                                          public IBestiaryBackgroundImagePathAndColorProvider {
public:
    // The key and icon go to the tag, and the path and color stay here. An empty path stands for
    // no picture.
    SpawnConditionBestiaryInfoElement(std::string key, int iconFrame, std::string backgroundImagePath,
                                      std::optional<Color> backgroundColor, Traits traits)
        : FilterProviderInfoElement(std::move(key), iconFrame, traits),
          _backgroundImagePath(std::move(backgroundImagePath)), _backgroundColor(backgroundColor) {}

    std::string GetBackgroundImage() const override { return _backgroundImagePath; }
    std::optional<Color> GetBackgroundColor() const override { return _backgroundColor; }

private:
    std::string _backgroundImagePath;
    std::optional<Color> _backgroundColor;
};

// The same kind of tag, but its picture lies over a background and does not replace it, so a
// preference for a background cannot choose it.
class SpawnConditionBestiaryOverlayInfoElement : public FilterProviderInfoElement,
                                                 public IBestiaryBackgroundOverlayAndColorProvider {
public:
    SpawnConditionBestiaryOverlayInfoElement(std::string key, int iconFrame, std::string overlayImagePath,
                                             std::optional<Color> overlayColor, Traits traits)
        : FilterProviderInfoElement(std::move(key), iconFrame, traits), _overlayImagePath(std::move(overlayImagePath)),
          _overlayColor(overlayColor) {}

    std::string GetBackgroundOverlayImage() const override { return _overlayImagePath; }
    std::optional<Color> GetBackgroundOverlayColor() const override { return _overlayColor; }
    // The same for all of these tags, so a decorative overlay ranks above them with a positive
    // priority and below them with a negative one.
    float DisplayPriority() const override { return 0; }

private:
    std::string _overlayImagePath;
    std::optional<Color> _overlayColor;
};

// An overlay that is no tag: it has no name or icon, gives no filter and cannot be searched for.
class SpawnConditionDecorativeOverlayInfoElement : public IBestiaryInfoElement,
                                                   public IBestiaryBackgroundOverlayAndColorProvider {
public:
    SpawnConditionDecorativeOverlayInfoElement(std::string overlayImagePath, std::optional<Color> overlayColor,
                                               float displayPriority)
        : _overlayImagePath(std::move(overlayImagePath)), _overlayColor(overlayColor),
          _displayPriority(displayPriority) {}

    std::string GetBackgroundOverlayImage() const override { return _overlayImagePath; }
    std::optional<Color> GetBackgroundOverlayColor() const override { return _overlayColor; }
    float DisplayPriority() const override { return _displayPriority; }

private:
    std::string _overlayImagePath;
    std::optional<Color> _overlayColor;
    float _displayPriority;
};

// Always prefers the same element, whatever the world. That element should be one the entry also
// holds, since Matches compares addresses.
class BestiaryPortraitBackgroundProviderPreferenceInfoElement : public IBestiaryInfoElement,
                                                                public IPreferenceProviderElement {
public:
    explicit BestiaryPortraitBackgroundProviderPreferenceInfoElement(InfoElement preferredProvider)
        : _preferredProvider(std::move(preferredProvider)) {}

    InfoElement GetPreferredProvider() const override { return _preferredProvider; }

private:
    InfoElement _preferredProvider;
};

// Holds both candidates and chooses at each call, so the same entry can show another background
// after a different world is loaded.
class BestiaryPortraitBackgroundBasedOnWorldEvilProviderPreferenceInfoElement : public IBestiaryInfoElement,
                                                                                public IPreferenceProviderElement {
public:
    BestiaryPortraitBackgroundBasedOnWorldEvilProviderPreferenceInfoElement(InfoElement corrupt, InfoElement crimson)
        : _preferredProviderCorrupt(std::move(corrupt)), _preferredProviderCrimson(std::move(crimson)) {}

    InfoElement GetPreferredProvider() const override;

private:
    InfoElement _preferredProviderCorrupt;
    InfoElement _preferredProviderCrimson;
};

// Only a background, with no tag to filter by. It keeps no data, so all instances give the same
// picture and color.
class MoonLordPortraitBackgroundProviderBestiaryInfoElement : public IBestiaryInfoElement,
                                                              public IBestiaryBackgroundImagePathAndColorProvider {
public:
    std::string GetBackgroundImage() const override { return "Images/MapBG1"; }
    std::optional<Color> GetBackgroundColor() const override { return Color::Black; }
};

} // namespace sod
