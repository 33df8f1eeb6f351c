#include "menu/Register.h"

void RegisterMenu() {}
