#include "shop/Register.h"

void RegisterShop() {}
