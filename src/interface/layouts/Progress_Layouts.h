// The boss bar, the event panel and the status texts. A record with "Mobile" in its name is the one for touch.
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

// Keeps two records of one layout type, a normal one and a touch one. Each record files itself in
// a slot on Awake, judged by its own name, and readers then pick a slot with a flag.
template <class T>
struct TouchVariantLayoutDefinition : LayoutDefinition {
    // Both slots belong to T, so BossBar_Layout and Events_Layout do not share them. They hold
    // plain pointers that own nothing.
    static inline T* InstanceNormal = nullptr;
    static inline T* InstanceMobile = nullptr;

    // The record of the requested kind must have had its Awake first. The other variant is not
    // used as a fallback.
    static T& Instance(bool touch) { return Deref(touch ? InstanceMobile : InstanceNormal); }

    static constexpr int VariantCount = 2;
    // The bool turns into 0 or 1. The match is case-sensitive and may stand anywhere in the name:
    // "BossBarMobile" gives 1, "BossBar" gives 0.
    static int VariantOf(std::string_view recordName) { return recordName.find("Mobile") != std::string_view::npos; }
    // Goes the other way from VariantOf: stem "BossBar" with variant 1 gives "BossBarMobile", and
    // other variants give the bare stem. The round trip holds only while the stem itself lacks
    // "Mobile".
    static std::string VariantName(std::string_view stem, int variant) {
        return std::string(stem) + (variant == 1 ? "Mobile" : "");
    }
    // The cast is valid only because T derives from this template with itself as the argument. A
    // second record of the same variant replaces the first.
    void Awake() { (VariantOf(name) == 1 ? InstanceMobile : InstanceNormal) = static_cast<T*>(this); }
};

struct BossBar_Layout : TouchVariantLayoutDefinition<BossBar_Layout> {
    Panel_Layout BarBacking;
    Panel_Layout BarFrame;
    TransactionButton_Layout BossIcon;
    // The controller has its own backing, frame and icon, while the life and shield textures below
    // have no controller counterpart.
    Panel_Layout ControllerBarBacking;
    Panel_Layout ControllerBarFrame;
    TransactionButton_Layout ControllerBossIcon;
    Texture_Layout LifeCap;
    Texture_Layout LifeFill;
    Texture_Layout ShieldCap;
    Texture_Layout ShieldFill;
    /// The maximum is left out of the text.
    bool RemainingOnly = false;
    String_Layout HealthAmount;

    LAYOUT_FIELDS(BarBacking, BarFrame, BossIcon, ControllerBarBacking, ControllerBarFrame, ControllerBossIcon, LifeCap,
                  LifeFill, ShieldCap, ShieldFill, RemainingOnly, HealthAmount)
};

struct Events_Layout : TouchVariantLayoutDefinition<Events_Layout> {
    Panel_Layout Backing;
    String_Layout InvasionTitle;
    TransactionButton_Layout InvasionIcon;
    Panel_Layout BarBacking;
    Panel_Layout BarFill;
    // The infinite bar is a separate pair of panels, so it can be placed and styled without
    // touching the ordinary bar.
    Panel_Layout InfiniteBarBacking;
    Panel_Layout InfiniteBarFill;
    String_Layout Waves;
    Color MaxWaveColour = Color::White;
    String_Layout Progress;

    LAYOUT_FIELDS(Backing, InvasionTitle, InvasionIcon, BarBacking, BarFill, InfiniteBarBacking, InfiniteBarFill, Waves,
                  MaxWaveColour, Progress)
};

struct TalkersList_Layout : SingleLayoutDefinition<TalkersList_Layout> {
    ItemGrid_Layout IconGrid;
    String_Layout ItemText;
    float ItemScale = 1;
    Color IconColour = Color::White;
    Texture_Layout Icon;
    Panel_Layout Backing;
    Vector2 BackingTLOffset;
    Vector2 BackingBROffset;

    LAYOUT_FIELDS(IconGrid, ItemText, ItemScale, IconColour, Icon, Backing, BackingTLOffset, BackingBROffset)
};

struct NetplayStatusText_Layout : SingleLayoutDefinition<NetplayStatusText_Layout> {
    String_Layout StatusText;
    std::string TestString;

    LAYOUT_FIELDS(StatusText, TestString)
};

} // namespace sod
