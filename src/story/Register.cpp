#include "story/Register.h"

void RegisterStory() {}
