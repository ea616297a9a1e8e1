#pragma once

// The screens of the front end that only have something to say.
/// What is being loaded or saved, over the tips.

namespace sod {

class GUIStatusMenu {
public:
    void Draw();

private:
    float _statusScale = 1;
};

/// Why a load or a connection failed.
class GUIErrorScreen {
public:
    void Draw();

private:
    float _statusScale = 1;
    float _backScale = 1;
};

/// Only the way back: the roll itself is a sky.
class GUICredits {
public:
    void Draw();

private:
    float _backScale = 1;
};

class GUIFileSyncInProgress {
public:
    void Draw();

private:
    float statusScale = 1;
};

/// The chosen world failed to load, but has a backup.
class GUIWorldLoadBackup {
public:
    void Open();
    void Draw();

private:
    float statusScale = 1;
    float loadScale = 1;
    float backScale = 1;
};

/// The chosen world failed to load, and has none.
class GUIWorldNoBackup {
public:
    void Open();
    void Draw();

private:
    float statusScale = 1;
    float descriptionScale = 1;
    float backScale = 1;
};

} // namespace sod
