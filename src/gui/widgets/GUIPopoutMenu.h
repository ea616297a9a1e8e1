/*
 * Declares a static content loading function that can be called without an instance.
 */
#pragma once

namespace sod {

class ContentManager;

class GUIPopoutMenu {
public:
    static void LoadContent(ContentManager& content);
};

} // namespace sod
