// What the app calls once to make title, account and profile known.
#pragma once

void RegisterStartup();
