// What the interact control would do where the cursor points, and the prompts that say so.
#pragma once

namespace sod {

class ControllerActionButton;
class Item;
class Player;

/// Lists a world action in the controls banner.
void AddWorldPrompt(ControllerActionButton* action, const std::string& label, bool disabled = false);
void AddInteractBanner(Player& player, const Item& item);
void AddFireBanner(const Item& item, bool disabled);

} // namespace sod
