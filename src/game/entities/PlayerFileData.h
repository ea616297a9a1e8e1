#pragma once

#include "base/core/Clock.h"
#include "game/entities/FileData.h"

#include <mutex>

namespace sod {

class Player;
class Projectile;

/// A character's entry in the list of saves. It also keeps the time played.
class PlayerFileData : public FileData {
public:
    PlayerFileData();
    PlayerFileData(std::string path, bool cloudSave);

    /// Gives a new character a file, makes it the active entry and saves it.
    static std::shared_ptr<PlayerFileData> CreateAndSave(std::shared_ptr<sod::Player> player);

    /// Null while no character is loaded.
    const std::shared_ptr<sod::Player>& Player() const { return _player; }
    /// Also takes over the character's name.
    void SetPlayer(std::shared_ptr<sod::Player> player);

    void SetAsActive() override;
    // The character's maps move with it.
    void MoveToCloud() override;
    void MoveToLocal() override;
    /// Whether a file is a map in the folder `mapPath`.
    static bool MapBelongsToPath(std::string_view mapPath, std::string_view filePath);
    /// Saves under the old path. A damaged or newer character is left alone.
    void Rename(std::string_view newName);
    /// Deletes what is stored of a character who has died for good, also by a save that is still under way.
    void EraseForGood();
    bool IsErased() const { return _erased; }

    /// A server has said that it keeps the character, and may have done anything to it. None of that is saved.
    std::atomic<bool> IsInOthersHands = false;
    /// Gives the active character what its file holds, if it has been in others' hands.
    void TakeBack();

    /// The pet shown beside the character in the menus, or null.
    std::shared_ptr<Projectile> UIPetProjectile;
    void PreparePetProjectiles();

    // The play timer. Any thread may use it.
    /// Runs the timer while the current user is really playing.
    void UpdatePlayTimer();
    void StartPlayTimer();
    void StopPlayTimer();
    void PausePlayTimer() { StopPlayTimer(); }
    void OnLostFocus() { StopPlayTimer(); }
    TimeSpan GetPlayTime() const;
    void SetPlayTime(TimeSpan time);
    void UpdatePlayTimerAndKeepState();

private:
    std::shared_ptr<sod::Player> _player;
    std::atomic<bool> _erased = false;

    mutable std::mutex _timerLock;
    TimeSpan _playTime{};
    /// Measures the current stretch of play; zero while it stands.
    Stopwatch _timer;
};

} // namespace sod
