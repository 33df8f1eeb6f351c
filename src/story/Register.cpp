#include "story/Register.h"

#include "story/drama/Register.h"

void RegisterStory() { RegisterDrama(); }
