#include "progression/Register.h"

#include "content/picturebook/PictureBookDataController.h"
#include "protocol/Hooks.h"

void RegisterProgression() {
    engine::The<ProtocolHooks>().SendSeenPictureBook = [](bool isShowWaitUI) {
        ZQ::PictureBook::PictureBookDataController::Instance().SendApi(isShowWaitUI);
    };
}
