#pragma once

namespace sod {

class GUIEmotesWindow {
public:
    void SetDisplayingEmotes(bool displaying);
};

} // namespace sod
