#pragma once

namespace sod {

class GUIWorldOperationProgress {
public:
    void Draw();
};

} // namespace sod
