#pragma once

namespace sod {

class ContentManager;
class Texture2D;

/// The icons of the chest's pop-out menu. The chest's actions themselves are page options.
class GUIPopoutMenu {
public:
    static void LoadContent(ContentManager& content);

    static inline std::shared_ptr<Texture2D> Icon;
    static inline std::shared_ptr<Texture2D> SelectedIcon;
};

} // namespace sod
