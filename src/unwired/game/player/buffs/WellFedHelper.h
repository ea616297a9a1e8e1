#pragma once

namespace sod {

/// Ticks of nourishment at each of the three ranks of food.
class WellFedHelper {
public:
    static constexpr int MAXIMUM_TIME_LEFT_PER_COUNTER = 72000;

    /// What does not fit in its own rank spills into the ranks below.
    void Eat(int foodRank, int foodBuffTime) {
        const Array<int*, 3> counters{&_timeLeftRank1, &_timeLeftRank2, &_timeLeftRank3};
        for (int rank = Min(foodRank, 3); rank >= 1 && foodBuffTime > 0; rank--) {
            int& counter = *counters[rank - 1];
            const int added = Min(foodBuffTime, MAXIMUM_TIME_LEFT_PER_COUNTER - counter);
            counter += added;
            foodBuffTime -= added;
        }
    }

    void Clear() { *this = {}; }
    int TimeLeft() const { return _timeLeftRank1 + _timeLeftRank2 + _timeLeftRank3; }
    int Rank() const { return _timeLeftRank3 > 0 ? 3 : _timeLeftRank2 > 0 ? 2 : _timeLeftRank1 > 0 ? 1 : 0; }

private:
    int _timeLeftRank1 = 0;
    int _timeLeftRank2 = 0;
    int _timeLeftRank3 = 0;
};

} // namespace sod
