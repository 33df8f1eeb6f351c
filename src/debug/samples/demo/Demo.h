// Screens that show what all screens are made of: lists, tabs, carousels, dialogs, the header, loading, a journey to
// another scene. `./play --scene Demo` opens them.
#pragma once

namespace ZQ::Demo {

// Makes the screens and scenes known.
void Register();

}  // namespace ZQ::Demo
