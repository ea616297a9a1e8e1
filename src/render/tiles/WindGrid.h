#pragma once

namespace sod {

/// Remembers when, and which way, a moving player last brushed each cell in view. It wraps around, so cells that are
/// a screen apart share an entry.
class WindGrid {
public:
    struct Push {
        /// In ticks; 0 for a push that is over.
        int age = 0;
        int directionX = 0;
        int directionY = 0;
    };

    /// The grid only grows, and forgets every push when it does.
    void SetSize(int targetWidth, int targetHeight);

    /// Once a tick: notes the players that move in the current user's view.
    void Update();

    void SetWindTime(int tileX, int tileY, int directionX, int directionY);

    /// The cell's last push, given how many ticks a push lasts.
    Push GetWindTime(int tileX, int tileY, int timeThreshold) const;

private:
    struct WindCoord {
        int Time = 0;
        int DirectionX = 0;
        int DirectionY = 0;
    };

    void ScanPlayers();
    void ScanPlayer(int i);

    Array2D<WindCoord> _grid{1, 1};
    int _gameTime = 0;
    List<Point> points;
};

} // namespace sod
