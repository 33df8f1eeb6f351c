// Keeps the player's credentials out of logs.
#pragma once
#include <string>
#include <string_view>

// The same text, with "***" for the value of each user id, token, password and receipt: in JSON, in form fields, in
// headers and in plain sentences ("Uuid: ...").
std::string MaskSecrets(std::string_view text);
