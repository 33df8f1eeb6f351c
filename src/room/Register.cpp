#include "room/Register.h"

void RegisterRoom() {}
