#include "cards/Register.h"

void RegisterCards() {}
