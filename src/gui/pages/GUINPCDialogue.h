#pragma once

namespace sod {

class GUINPCDialogue {
public:
    void Close();
};

} // namespace sod
