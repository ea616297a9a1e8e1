#pragma once

namespace sod {

/// The readouts of the information accessories, in one or two columns on the right.
class GUIAccessoryInfo {
public:
    enum class StringState {
        Normal,
        /// There is nothing to report.
        Disabled,
        /// A gold critter is near.
        Critter
    };

    static constexpr int kReadouts = 12;
    static constexpr int kMoonIcon = 7;
    static constexpr int kBloodMoonIcon = 8;

    /// Hidden readouts are listed too while the inventory is open.
    void BuildInfoAccs();
    void Draw();
    /// The readout's entry of `Player::hideInfo`.
    int HideIndex(int readout) const {
        return DisplayIcons[readout] == kBloodMoonIcon ? kMoonIcon : DisplayIcons[readout];
    }

    int numInfoAccessories = 0;
    Array<int, kReadouts> DisplayIcons{};
    /// What each readout is called.
    Array<std::string, kReadouts> IconText;
    Array<std::string, kReadouts> InfoText;
    Array<StringState, kReadouts> InfoState{};
};

} // namespace sod
