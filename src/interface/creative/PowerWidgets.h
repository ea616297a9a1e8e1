// The buttons and sliders of journey mode's powers in the element tree.
#pragma once

#include "game/creative/CreativePowerKinds.h"
#include "interface/creative/PowerIcons.h"
#include "interface/elements/GroupOptionButton.h"
#include "interface/elements/UIImages.h"

namespace sod::PowerWidgets {

inline constexpr Color kSelectedColor{152, 175, 235};

/// Has the tooltips describe the powers too.
inline bool ShouldPowersBeElaborated = false;

std::shared_ptr<UIImageFramed> MakeIcon(PowerIcon icon);
/// A button that opens something else, with its picture. Selected while that is open.
std::shared_ptr<GroupOptionButton<int>> MakeCategoryButton(PowerIcon icon, int option);
void ShowTooltip(std::string text, const std::string& descriptionKey, const ICreativePower* power = nullptr);

/// For a switch or a power that acts once.
std::shared_ptr<UIElement> MakePowerButton(ICreativePower& power);
/// Opens the power's slider.
std::shared_ptr<GroupOptionButton<int>> MakeSliderButton(CreativePowers::ASliderPower& power, int option);
std::shared_ptr<UIElement> MakeSliderPanel(CreativePowers::ASliderPower& power);

} // namespace sod::PowerWidgets
