#pragma once

namespace sod {

/// The names of those who are talking by voice. Only one console has the service, so elsewhere it draws nothing.
class GUITalkerList {
public:
    void Draw();
    void RefreshTalkersList() { ActiveTalkers.Clear(); }

    List<std::string> ActiveTalkers;
};

} // namespace sod
