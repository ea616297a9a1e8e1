#pragma once

namespace sod {

struct String_Layout;

/// The tips that slide through the lower half of a waiting screen.
class GameTipsDisplay {
public:
    void Update();
    void Draw(const String_Layout& layout, float maxHeight);
    void ClearTips() { _currentTips.Clear(); }

private:
    struct GameTip {
        std::string Text;
        double SpawnTime = 0;
        /// The centre, in screen widths.
        float ScreenAnchorX = 0;
    };

    void AddNewTip(double now);

    List<GameTip> _currentTips;
    int _lastTipIndex = 0;
};

namespace Main {
inline std::shared_ptr<GameTipsDisplay> gameTips;
} // namespace Main

} // namespace sod
