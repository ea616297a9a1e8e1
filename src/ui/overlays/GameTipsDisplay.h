/*
 * Declares the display of game tips and its shared instance, null until assigned.
 */
#pragma once

namespace sod {

struct String_Layout;

class GameTipsDisplay {
public:
    void Update();
    void Draw(const String_Layout& layout, float maxHeight);
};

namespace Main {

inline std::shared_ptr<GameTipsDisplay> gameTips;

} // namespace Main

} // namespace sod
