#include "gacha/Register.h"

void RegisterGacha() {}
