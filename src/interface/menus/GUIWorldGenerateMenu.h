#pragma once

namespace sod {

class GenerationProgress;

/// Shows how far the generation of a world has come.
class GUIWorldGenerateMenu {
public:
    void Draw();

    std::shared_ptr<GenerationProgress> Progress;
};

} // namespace sod
