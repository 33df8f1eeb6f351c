// What the characters of one scene share.
#pragma once
#include "townsfolk/animation/JHFaceVoiceController.h"

namespace ZQ {

struct Company {
    bool isDragable = true;  // while it is off, nobody begins an act
    JHFaceVoiceController faceVoiceController;
};

}  // namespace ZQ
