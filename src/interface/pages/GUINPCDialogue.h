#pragma once

namespace sod {

class GUINPCDialogue {
public:
    bool IsOver(Vector2 position);
    void Close();
};

} // namespace sod
