#pragma once

namespace sod {

/// Lays minecart tracks that follow the caves, bridging dips and tunnelling through rock.
class TrackGenerator {
public:
    /// False, with the world untouched, when no path of the least length starts below the origin.
    bool Place(Point origin, int minLength, int maxLength);

private:
    enum class TrackPlacementState { Available, Obstructed, Invalid };
    /// The step in rows from the entry before.
    enum TrackSlope { Up = -1, Straight = 0, Down = 1 };
    enum class TrackMode { Normal, Tunnel };
    struct TrackHistory {
        int X = 0;
        int Y = 0;
        TrackSlope Slope = Straight;
        TrackMode Mode = TrackMode::Normal;
    };
    static constexpr int kCapacity = 4096;
    /// The search stops here, well short of the end of the history.
    static constexpr int kSearchLimit = kCapacity - 100;

    /// The search comes back to the same places again and again, and changes nothing there.
    TrackPlacementState StateForLocation(int x, int y);
    static TrackPlacementState CalculateStateForLocation(int x, int y);
    bool FindSuitableOrigin(Point& origin);
    void CreateTrackStart(Point origin);
    bool FindPath(int minLength, int maxLength);
    void AppendToHistory(TrackSlope slope, TrackMode mode = TrackMode::Normal);
    void RewriteSlopeDirection(int index, TrackSlope slope);
    TrackPlacementState GetHistorySegmentPlacementState(int startIndex, int length);
    TrackPlacementState TryRewriteHistoryToAvoidTiles();
    TrackPlacementState CreateTunnel();
    void SmoothTrack();
    /// Returns which entries had a pressure plate in their way.
    List<bool> ClearHeadroom();
    void PlacePath();
    void VaryHeadroom();

    List<TrackHistory> _history = List<TrackHistory>(kCapacity);
    std::unordered_map<int, TrackPlacementState> _knownStates;
    int _xDirection = 1;
    int _length = 0;
    int playerHeight = 6;
};

} // namespace sod
