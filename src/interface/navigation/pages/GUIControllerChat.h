#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

/// Scrolls the chat, or moves over the emotes while their window is open.
class GUIControllerChat final : public GUIPageContentController {
public:
    /// The emotes' tabs come first, by `GUIEmotesWindow::Category`.
    enum Control { FirstTab = 0, LastTab = 6, Element, Back };

    GUIControllerChat() : GUIPageContentController(sod::PageCategory::Chat) {}

    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;

    int selectedControl = Element;

private:
    GUIControllerItem* ScrollChat(Vector2 step);
    void MoveOverEmotes(Vector2 step);
    void UpdateEmoteScroll() const;

    int SelectedRow = 0;
    int SelectedColumn = 0;
    int lineSpacing = 0;
};

} // namespace sod
