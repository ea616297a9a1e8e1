/*
 * Fills the two shared icon pointers, which start out null, so LoadContent must run before they
 * are used.
 */
#include "interface/widgets/GUIPopoutMenu.h"

#include "framework/content/ContentManager.h"
#include "framework/graphics/Texture2D.h"

namespace sod {

void GUIPopoutMenu::LoadContent(ContentManager& content) {
    Icon = content.Load<Texture2D>("Images/UI/PageIcons/ChestMenu");
    SelectedIcon = content.Load<Texture2D>("Images/UI/PageIcons/ChestMenuSelected");
}

} // namespace sod
