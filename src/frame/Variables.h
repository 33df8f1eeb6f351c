// Values for debug displays, and for texts of layouts that show a variable.
#pragma once
#include <string>

#include "engine/core/Signal.h"

namespace OrvelUI {

struct VARIABLES {
    static VARIABLES& Current();

    // The log hands over every line that it writes.
    static void RelayGDebug(const std::string& message) { Current().mostRecentDebug.Set(message); }
    // Reads the measures of the screen and of the interface's camera.
    static void Check();
    static void UpdateFPS();
    static void ActivatedObject(const std::string& name) { Current().lastActivatedObject.Set(name); }
    static void SetFileProgress(float p) { Current().downloadProgress_currentFile.Set(p); }
    static void SetOverallProgress(float p) { Current().downloadProgress_overall.Set(p); }
    // By the number that a layout names.
    static Observable<int>& INT(int) { return Current().coinCount; }
    static Observable<float>& FLOAT(int id);

    Observable<std::string> appVersion{"v0.0.1"}, coinString{"10,000"}, itemBoxCount{"?\?\?/???"};
    Observable<std::string> screenResolution{"0x0"}, pxToWorldScale{"1.000 ()"};
    Observable<std::string> mostRecentDebug{"DEBUG"}, lastActivatedObject{"---"};
    Observable<int> coinCount{10000};
    Observable<float> pixelToWorld{1}, magicRatio{1}, fps{1}, dpi{0};
    Observable<float> downloadProgress_currentFile{0}, downloadProgress_overall{0};
};

}  // namespace OrvelUI
