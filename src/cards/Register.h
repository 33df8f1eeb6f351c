// Decks, album, training, magic cards and divination: registers the components, templates and hooks of this folder.
#pragma once

void RegisterCards();
