/*
 * Describes how the rows of a settings list look: links, list options, cycles, pulldowns, sliders,
 * toggles and a set of video buttons. These are plain data structs with no layout base class, so
 * they serve as parts of a larger layout; SettingsOverlay_Layout holds most of them as templates.
 * Each struct names its own fields in LAYOUT_FIELDS, in the order of their declaration, and a new
 * field has to be added in both places. The pulldown alone adds a method, which turns an index
 * into one of its option buttons.
 */
#pragma once

#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/Slider_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

// Eleven target strings stand beside a single LinkButton and Caption, so one look serves every
// link. Another target needs a string and an entry in the field list, but no further button.
struct SettingsOverlayLink_Layout {
    std::string WikiLink;
    std::string ForumLink;
    std::string DiscordLink;
    std::string SupportLink;
    std::string YoutubeLink;
    std::string TwitterLink;
    std::string PrivacyLink;
    std::string FacebookLink;
    std::string BugReportLink;
    std::string RedditLink;
    std::string CreditsLink;
    TransactionButton_Layout LinkButton;
    TransactionButton_Layout Caption;
    // The zero matters for a layout that nothing has filled in yet: a float member without an
    // initialiser could hold any value.
    float ElementSpacing = 0;

    LAYOUT_FIELDS(WikiLink, ForumLink, DiscordLink, SupportLink, YoutubeLink, TwitterLink, PrivacyLink, FacebookLink,
                  BugReportLink, RedditLink, CreditsLink, LinkButton, Caption, ElementSpacing)
};

struct SettingsOverlayListOption_Layout {
    TransactionButton_Layout Option;
    TransactionButton_Layout Caption;
    float ElementSpacing = 0;

    LAYOUT_FIELDS(Option, Caption, ElementSpacing)
};

struct SettingsOverlayCycle_Layout {
    TransactionButton_Layout CycleButton;
    float ElementSpacing = 0;

    LAYOUT_FIELDS(CycleButton, ElementSpacing)
};

struct SettingsOverlayPulldown_Layout {
    /// `Option1` for 0, and so on; null past the twelfth.
    TransactionButton_Layout* GetOption(int index);

    TransactionButton_Layout PulldownButton;
    String_Layout PulldownTitle;
    Color DisabledPulldownLabelColour;
    Panel_Layout PulldownGreyout;
    Panel_Layout PulldownBacking;
    Vector2 PulldownBackingTLOffset;
    Vector2 PulldownBackingBROffset;
    float PulldownButtonExtraPadding = 0;
    // GetOption counts from zero, so index 0 means Option1 and index 11 means Option12. The
    // options are separate members and not an array, so a thirteenth would need a field, a list
    // entry and a change to that lookup.
    TransactionButton_Layout Option1;
    TransactionButton_Layout Option2;
    TransactionButton_Layout Option3;
    TransactionButton_Layout Option4;
    TransactionButton_Layout Option5;
    TransactionButton_Layout Option6;
    TransactionButton_Layout Option7;
    TransactionButton_Layout Option8;
    TransactionButton_Layout Option9;
    TransactionButton_Layout Option10;
    TransactionButton_Layout Option11;
    TransactionButton_Layout Option12;
    float ElementSpacing = 0;

    LAYOUT_FIELDS(PulldownButton, PulldownTitle, DisabledPulldownLabelColour, PulldownGreyout, PulldownBacking,
                  PulldownBackingTLOffset, PulldownBackingBROffset, PulldownButtonExtraPadding, Option1, Option2,
                  Option3, Option4, Option5, Option6, Option7, Option8, Option9, Option10, Option11, Option12,
                  ElementSpacing)
};

// Title and Value are shared by four sliders: the single Option, and one each for hue, saturation
// and light.
struct SettingsOverlaySlider_Layout {
    TransactionButton_Layout Title;
    Slider_Layout Option;
    Slider_Layout HueOption;
    Slider_Layout SaturationOption;
    Slider_Layout LightOption;
    String_Layout Value;
    Color DisabledNotchColor;
    Color DisabledValueColor;
    float ElementSpacing = 0;

    LAYOUT_FIELDS(Title, Option, HueOption, SaturationOption, LightOption, Value, DisabledNotchColor,
                  DisabledValueColor, ElementSpacing)
};

// The two options mirror each other: each has a panel for either state, a label and a label colour
// for when it is disabled. A field added to one side usually needs its twin on the other.
struct SettingsOverlayToggle_Layout {
    TransactionButton_Layout ToggleButton;
    Panel_Layout Option1Enabled;
    Panel_Layout Option1Disabled;
    String_Layout Option1Label;
    Color Option1DisabledLabelColour;
    Panel_Layout Option2Enabled;
    Panel_Layout Option2Disabled;
    String_Layout Option2Label;
    Color Option2DisabledLabelColour;
    float ElementSpacing = 0;

    LAYOUT_FIELDS(ToggleButton, Option1Enabled, Option1Disabled, Option1Label, Option1DisabledLabelColour,
                  Option2Enabled, Option2Disabled, Option2Label, Option2DisabledLabelColour, ElementSpacing)
};

struct SettingsOverlayVideo_Layout {
    StringButton_Layout FrameSkip;
    StringButton_Layout BatterySavingMode;
    StringButton_Layout ScreenEffects;
    StringButton_Layout ShowFPS;

    LAYOUT_FIELDS(FrameSkip, BatterySavingMode, ScreenEffects, ShowFPS)
};

} // namespace sod
