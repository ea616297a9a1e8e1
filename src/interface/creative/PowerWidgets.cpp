/*
 * Builds the buttons, slider panels and tooltips through which the local player sees and sets
 * powers. The kind of power decides the widget: SwitchOf finds out whether a power can be flipped,
 * and LookOf picks a slider's scale by the identity of the power. The handlers read the power's
 * state anew in each update, so the widgets follow changes made elsewhere. They capture the power
 * by reference, so it must outlive the widgets made for it.
 */
#include "interface/creative/PowerWidgets.h"

#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/DecimalSign.h"
#include "game/audio/SoundEngine.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "interface/elements/UIPanel.h"
#include "interface/elements/UIText.h"
#include "interface/elements/UIVerticalSlider.h"
#include "interface/overlays/MouseText.h"

namespace sod {

using namespace CreativePowers;
using Language::GetTextValue;

namespace {

/// By the powers' ids.
constexpr Array kIcons{PowerIcon::FreezeTime,
                       PowerIcon::TimeDawn,
                       PowerIcon::TimeNoon,
                       PowerIcon::TimeDusk,
                       PowerIcon::TimeMidnight,
                       PowerIcon::Godmode,
                       PowerIcon::WindDirection,
                       PowerIcon::RainStrength,
                       PowerIcon::ModifyTime,
                       PowerIcon::RainFreeze,
                       PowerIcon::WindFreeze,
                       PowerIcon::BlockPlacementRange,
                       PowerIcon::EnemyStrengthSlider,
                       PowerIcon::StopBiomeSpread,
                       PowerIcon::EnemySpawnRate};

/// A named value beside a slider: a text, or a picture with the text as its tooltip.
struct Mark {
    // Vertical alignment in the panel, from 0 at the top to 1 at the bottom.
    float place;
    // A localization key, or the text itself if there is no such key.
    const char* text;
    // What a click on the mark sets. It runs against place: the mark at the top sets 1, the one at
    // the bottom 0.
    float value;
    const char* picture = nullptr;
};

struct SliderLook {
    float width = 0;
    std::vector<Mark> marks;
    // A plain function pointer, so a lambda given here can't capture anything and has to find its
    // power through Get.
    std::string (*tooltip)() = nullptr;
};

// Gives the manager's own instance, so that LookOf can tell by address which power it was handed.
template <class Power>
Power& Get() {
    return CreativePowerManager::Instance().GetPower<Power>();
}

// The sign picks the direction and the text gets the size: -0.5 becomes -25, shown as an east wind
// of 25. A speed that comes to 0 gives an empty text.
std::string WindTooltip() {
    const int speed = ToInt(Main::windSpeedCurrent * 50);
    return speed == 0 ? "" : GetTextValue(speed < 0 ? "GameUI.EastWind" : "GameUI.WestWind", Abs(speed));
}

// Keeps two decimals even for round factors: 1.5 becomes x1.50, and then gets the language's
// decimal sign.
std::string Times(float factor) {
    return Language::WithDecimalSign(fmt::format("x{:.2f}", factor));
}

// The slider's value is a position on the scale, so it is turned into a factor before it is shown.
// While spawns are disabled for the player, a text takes the factor's place.
std::string SpawnTooltip() {
    const auto& power = Get<SpawnRateSliderPerPlayerPower>();
    return power.GetShouldDisableSpawnsFor(Main::myPlayer())
               ? GetTextValue("CreativePowers.NPCSpawnRateSliderEnemySpawnsDisabled")
               : Times(power.RemapSliderValueToPowerValue(power.GetSliderValue()));
}

// Compares addresses, so it works only for the manager's own instances. A power that matches none
// of the branches gets the look of the difficulty slider at the end, so a new kind of slider needs
// a branch of its own.
SliderLook LookOf(const ASliderPower& power) {
    constexpr float kThird = 1 / 3.0f;
    if (&power == &Get<ModifyTimeRate>()) {
        return {87, {{0, "x24", 1}, {0.5f, "x12", 0.5f}, {1, "x1", 0}}, [] {
                    return fmt::format("x{}", Get<ModifyTimeRate>().TargetTimeRate);
                }};
    }
    if (&power == &Get<ModifyWindDirectionAndStrength>()) {
        return {132,
                {{0, "CreativePowers.WindWest", 1},
                 {0.5f, "CreativePowers.WindNone", 0.5f},
                 {1, "CreativePowers.WindEast", 0}},
                WindTooltip};
    }
    // The tooltip rounds to whole percents: 0.456 is shown as 46%.
    if (&power == &Get<ModifyRainPower>()) {
        return {132,
                {{0, "CreativePowers.WeatherMonsoon", 1},
                 {0.5f, "CreativePowers.WeatherDrizzle", 0.5f},
                 {1, "CreativePowers.WeatherClearSky", 0}},
                [] { return fmt::format("{}%", ToInt(Round(Main::maxRaining * 100))); }};
    }
    // The marks are not evenly scaled, with x1 in the middle and x10 at the top, which is why
    // SpawnTooltip has to remap the value.
    if (&power == &Get<SpawnRateSliderPerPlayerPower>()) {
        return {77, {{0, "x10", 1}, {0.5f, "x1", 0.5f}, {1, "x0", 0}}, SpawnTooltip};
    }
    return {82,
            {{0, "UI.Master", 1, "UI/WorldCreation/IconDifficultyMaster"},
             {kThird, "UI.Expert", 0.66f, "UI/WorldCreation/IconDifficultyExpert"},
             {2 * kThird, "UI.Normal", 0.33f, "UI/WorldCreation/IconDifficultyNormal"},
             {1, "UI.Creative", 0, "UI/WorldCreation/IconDifficultyCreative"}},
            [] { return Times(Get<DifficultySliderPower>().StrengthMultiplierToGiveNPCs); }};
}

// Asked again at each use and not stored, so a change of permission takes effect without
// rebuilding the widgets.
bool MayUse(const ICreativePower& power) {
    return CreativePowersHelper::IsAvailableForPlayer(power, Main::myPlayer());
}

/// Shows every frame whether the local player may use the power.
void ColourByPermission(const ICreativePower& power, IGroupOptionButton& button, Color selected) {
    // The button owns this handler, so the reference to the button holds for as long as the
    // handler can run.
    button.OnUpdate.Add([&power, &button, selected](UIElement&) {
        constexpr Color kLocked{60, 60, 60};
        const bool allowed = MayUse(power);
        button.SetBorderColor(allowed ? Color::White : Color::DimGray);
        // A locked button gets the same grey and the same 0.7 for both states, so being selected
        // no longer stands out.
        button.SetColorsBasedOnSelectionState(
            allowed ? selected : kLocked, allowed ? Colors::InventoryDefaultColor : kLocked, allowed ? 1 : 0.7f, 0.7f);
    });
}

// The option is what the button stands for, and it counts as selected while the current option
// equals it. Switches use true against the power's state, and category buttons use a number
// against 0, so a category numbered 0 would start out selected.
template <class Option>
std::shared_ptr<GroupOptionButton<Option>> MakeButton(PowerIcon icon, Option option, Option current, Color selected) {
    const auto button = std::make_shared<GroupOptionButton<Option>>(option);
    button->Width = button->Height = StyleDimension::FromPixels(40);
    button->ShowHighlightWhenSelected = false;
    button->SetCurrentOption(current);
    button->SetColorsBasedOnSelectionState(selected, Colors::InventoryDefaultColor, 1, 0.7f);
    button->Append(PowerWidgets::MakeIcon(icon));
    return button;
}

/// What a switch shows, and what flips it.
struct Switch {
    std::function<bool()> isOn;
    std::function<void()> flip;
};

// Gives nothing for a power that has no on and off. The callers take that to mean a power that
// acts once.
std::optional<Switch> SwitchOf(ICreativePower& power) {
    if (auto* shared = dynamic_cast<ASharedTogglePower*>(&power)) {
        return Switch{[shared] { return shared->Enabled; }, [shared] { shared->RequestUse(); }};
    }
    // A personal power keeps a state for each player, so the local one is asked for, whereas a
    // shared power has a single Enabled.
    if (auto* personal = dynamic_cast<APerPlayerTogglePower*>(&power)) {
        return Switch{[personal] { return personal->IsEnabledForPlayer(Main::myPlayer()); },
                      [personal] { personal->RequestUse(); }};
    }
    return std::nullopt;
}

std::shared_ptr<UIElement> MakeMark(ASliderPower& power, const Mark& mark) {
    // Marks such as x24 are no keys and are shown as they stand, while CreativePowers.WindWest is
    // translated.
    const std::string name = Language::Exists(mark.text) ? GetTextValue(mark.text) : mark.text;
    std::shared_ptr<UIElement> element;
    if (mark.picture != nullptr) {
        const auto image = std::make_shared<UIImage>(RequestInterfaceTexture(mark.picture));
        image->RemoveFloatingPointsFromDrawPosition = true;
        image->Left = StyleDimension::FromPixels(4);
        image->Top = StyleDimension::FromPixels(2);
        // A picture has no words of its own, so hovering shows the name. A text mark changes its
        // shadow colour instead.
        image->OnUpdate.Add([name](UIElement& self) {
            if (self.IsMouseHovering) {
                Main::MouseTextNoOverride(name);
            }
        });
        element = image;
    } else {
        const auto label = std::make_shared<UIText>(name);
        label->OnMouseOver.Add(
            [text = label.get()](const UIMouseEvent&, UIElement&) { text->ShadowColor = Main::OurFavoriteColor; });
        label->OnMouseOut.Add(
            [text = label.get()](const UIMouseEvent&, UIElement&) { text->ShadowColor = Color::Black; });
        element = label;
    }
    const auto tick = [](const UIMouseEvent&, UIElement&) { SoundEngine::PlaySound(SoundID::MenuTick); };
    element->OnMouseOver.Add(tick);
    element->OnMouseOut.Add(tick);
    // The value is copied, because the marks are gone once MakeSliderPanel returns, while this
    // handler lives on with the element.
    element->OnLeftClick.Add([&power, value = mark.value](const UIMouseEvent&, UIElement&) {
        power.SetValueKeyboardForced(value);
        SoundEngine::PlaySound(SoundID::MenuTick);
    });
    // Marks line up on the right edge, clear of the slider on the left.
    element->HAlign = 1;
    element->VAlign = mark.place;
    return element;
}

/// The slider of the enemies' strength takes the colour of the rules that it has brought about.
void ColourByDifficulty(UIVerticalSlider& slider) {
    slider.EmptyColor = Color::Black;
    // The first match wins, so if master and expert rules both hold, the master colour is used.
    // With neither, a strength below 1 gives the creative colour, and 1 or more gives white.
    slider.FilledColor = Main::masterMode()                                              ? Main::hcColor
                         : Main::expertMode()                                            ? Main::mcColor
                         : Get<DifficultySliderPower>().StrengthMultiplierToGiveNPCs < 1 ? Main::creativeModeColor
                                                                                         : Color::White;
}

} // namespace

std::shared_ptr<UIImageFramed> PowerWidgets::MakeIcon(PowerIcon icon) {
    const auto image = std::make_shared<UIImageFramed>(RequestInterfaceTexture("UI/Creative/Infinite_Powers"),
                                                       PowerIcons::FrameOf(icon));
    image->MarginTop = image->MarginLeft = 4;
    // The picture takes no part in mouse handling, so pointing at it counts as pointing at the
    // button beneath.
    image->IgnoresMouseInteraction = true;
    image->HAlign = 1;
    image->VAlign = 0.5f;
    return image;
}

std::shared_ptr<GroupOptionButton<int>> PowerWidgets::MakeCategoryButton(PowerIcon icon, int option) {
    return MakeButton(icon, option, 0, kSelectedColor);
}

// Adds up to two lines below the text: the description, if tooltips are elaborated and a key is
// given, and then the notice that permission is lacking. Without a power there is nothing to
// check, and the notice is left out.
void PowerWidgets::ShowTooltip(std::string text, const std::string& descriptionKey, const ICreativePower* power) {
    if (ShouldPowersBeElaborated && !descriptionKey.empty()) {
        text += "\n" + GetTextValue(descriptionKey);
    }
    if (power != nullptr && !MayUse(*power)) {
        text += "\n" + GetTextValue("CreativePowers.CantUsePowerBecauseOfNoPermissionFromServer");
    }
    Main::MouseTextNoOverride(text);
}

std::shared_ptr<UIElement> PowerWidgets::MakePowerButton(ICreativePower& power) {
    const std::string name = power.NameKey;
    const std::optional<Switch> toggle = SwitchOf(power);
    const Color selected = toggle ? Main::OurFavoriteColor : kSelectedColor;
    // The id is an index into kIcons, so ids must keep to that array's order and stay below 15: id
    // 5 gives the Godmode picture.
    const auto button = MakeButton(kIcons[power.PowerId], true, false, selected);
    ColourByPermission(power, *button, selected);
    button->OnLeftClick.Add([&power, toggle](const UIMouseEvent&, UIElement&) {
        // A locked button is only coloured differently and still receives clicks, so permission
        // has to be checked here too.
        if (!MayUse(power)) {
            return;
        }
        if (toggle) {
            toggle->flip();
        } else {
            // The cast to a reference throws if the power is neither a switch nor an
            // ASharedButtonPower, and does so only on a click.
            dynamic_cast<ASharedButtonPower&>(power).RequestUse();
        }
    });
    // A raw pointer to the button, since a shared one inside the button's own handler would keep
    // it alive for ever.
    button->OnUpdate.Add([&power, toggle, name, self = button.get()](UIElement&) {
        const bool on = toggle && toggle->isOn();
        // A click does not select the button itself. It shows as on only when the power reports
        // that it is on.
        self->SetCurrentOption(on);
        if (self->IsMouseHovering) {
            // A switch adds its state to the key, as in name_Enabled, while a power that acts once
            // uses the bare name.
            ShowTooltip(GetTextValue(name + (toggle ? on ? "_Enabled" : "_Disabled" : "")), name + "_Description",
                        &power);
        }
    });
    return button;
}

std::shared_ptr<GroupOptionButton<int>> PowerWidgets::MakeSliderButton(ASliderPower& power, int option) {
    const auto button = MakeCategoryButton(kIcons[power.PowerId], option);
    ColourByPermission(power, *button, kSelectedColor);
    button->OnUpdate.Add([&power, name = power.NameKey, self = button.get()](UIElement&) {
        if (self->IsMouseHovering) {
            ShowTooltip(GetTextValue(name + (self->IsSelected() ? "_Opened" : "_Closed")), name + "_Description",
                        &power);
        }
        // Runs in each update, hovered or not. The slider panel only sets values and leaves
        // pushing them to this button, so the button has to stay in the updated tree while its
        // panel is in use.
        power.AttemptPushingChange();
    });
    return button;
}

std::shared_ptr<UIElement> PowerWidgets::MakeSliderPanel(ASliderPower& power) {
    const SliderLook look = LookOf(power);
    const auto panel = std::make_shared<UIPanel>();
    panel->Width = StyleDimension::FromPixels(look.width);
    panel->Height = StyleDimension::FromPixels(180);
    panel->VAlign = 0.5f;
    // Or-ing keeps a true that another element has already set.
    panel->OnUpdate.Add([](UIElement& self) { Main::LocalPlayer().mouseInterface |= self.IsMouseHovering; });

    // The slider gets two functions in place of a value, so it shows what the power holds even
    // after a mark was clicked.
    const auto slider = std::make_shared<UIVerticalSlider>([&power] { return power.GetSliderValue(); },
                                                           [&power](float value) { power.SetValueKeyboard(value); });
    slider->Width = StyleDimension::FromPixels(12);
    // The full inner height of the panel less 10 pixels.
    slider->Height = StyleDimension::FromPixelsAndPercent(-10, 1);
    slider->Left = StyleDimension::FromPixels(6);
    slider->VAlign = 0.5f;
    slider->EmptyColor = Color::OrangeRed;
    slider->FilledColor = Color::CornflowerBlue;
    slider->OnUpdate.Add([&power, tooltip = look.tooltip, self = slider.get()](UIElement&) {
        if (self->IsMouseHovering) {
            ShowTooltip(tooltip(), "", &power);
        }
        // Repeated in each update, because the world's rules can change while the panel is open.
        // It replaces the two colours set above.
        if (&power == &Get<DifficultySliderPower>()) {
            ColourByDifficulty(*self);
        }
    });
    panel->Append(slider);
    for (const Mark& mark : look.marks) {
        panel->Append(MakeMark(power, mark));
    }
    return panel;
}

} // namespace sod
