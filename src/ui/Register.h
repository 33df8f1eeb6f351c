// What the app calls once to make the interface known.
#pragma once

// Registers the panels and widgets of this folder.
void RegisterUi();

namespace ZQ::Sound {
void AddComponents();  // a part of it
}
// Called by it: those that layouts of every feature use.
void RegisterWidgets();
