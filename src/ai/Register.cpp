#include "ai/Register.h"

void RegisterAi() {}
