// Every sound that the sound table names, in the files where the game looks for them. A sheet is two files: NAME.wav
// with all its sounds one after the other, and NAME.cues that says where each begins, a line each: its name, its first
// sample and how many there are.
#pragma once
#include "tools/content/art/Scores.h"

namespace art {

struct Sheet {
    std::string path;  // without the ending
    std::vector<std::string> cues;
};
std::vector<Sheet> PlanSounds();

struct SheetFiles {
    std::string cues, wav;
};
SheetFiles MakeSheet(const Scores& scores, const Sheet& sheet);

}  // namespace art
