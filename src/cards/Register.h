// Decks, album, training, magic cards and divination: registers the components, templates and slots of this folder.
#pragma once

void RegisterCards();
