#pragma once

namespace sod {

struct ScreenshotSetup {
    std::string OutputPath;
    std::string OutputFileStart;
};

class ScreenshotTool {
public:
    static inline ScreenshotTool* Instance = nullptr;

    ScreenshotSetup* ActiveScreenshot = nullptr;
};

} // namespace sod
