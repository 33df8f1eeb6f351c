// What the app calls once to make title, account and profile known.
#pragma once

void RegisterStartup();
// The part of it that is the player's profile.
void RegisterProfile();
