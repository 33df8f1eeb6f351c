#include "tutorial/Register.h"

void RegisterTutorial() {}
