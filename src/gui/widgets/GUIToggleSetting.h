/*
 * Declares a static content loading function, so no setting object has to exist first.
 */
#pragma once

namespace sod {

class ContentManager;

class GUIToggleSetting {
public:
    static void LoadContent(ContentManager& content);
};

} // namespace sod
