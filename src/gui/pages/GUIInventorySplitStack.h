/*
 * Declares an inventory stack splitter with static content loading.
 */
#pragma once

namespace sod {

class ContentManager;

class GUIInventorySplitStack {
public:
    void Close();

    static void LoadContent(ContentManager& content);

    void RightClickSplit();
};

} // namespace sod
