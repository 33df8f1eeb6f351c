/*
 * Registers the reading of stories first, then the character drama.
 */
#include "story/Register.h"

#include "story/RegisterReading.h"
#include "story/drama/Register.h"

void RegisterStory() {
    ZQ::Story::RegisterReading();
    RegisterDrama();
}
