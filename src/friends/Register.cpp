#include "friends/Register.h"

void RegisterFriends() {}
