#pragma once

namespace sod {

class GUIBestiary {
public:
    void Open();
    void Close();
    void Draw();

    bool Enabled = false;
    bool OpenedFromInv = false;

    static void LoadContent();
};

} // namespace sod
