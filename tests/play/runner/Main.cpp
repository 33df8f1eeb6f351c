// Plays scripts: play_runner tests/play/title.play ... Pictures go to the current folder.
#include <cstdio>
#include <cstdlib>
#include <unistd.h>

#include "Script.h"
#include "engine/core/Files.h"

static bool Play(const char* path) {
    char files[] = "/tmp/play-XXXXXX";
    // mkdtemp writes the folder's real name over the six X, so the path has to be a writable
    // array.
    if (!mkdtemp(files)) return std::perror("no folder for the game's files"), false;
    bool passed = false;
    try {
        Script(path, files).Play();
        std::printf("%s: as it should be\n", path);
        passed = true;
    } catch (const std::exception& e) {
        std::fprintf(stderr, "%s\n", e.what());
    }
    // The Script was a temporary and is destroyed by now, so nothing of it still uses the folder.
    engine::DeleteFolder(files);
    return passed;
}

int main(int count, char** paths) {
    // Without a script to play, the count starts at 1 and the run fails.
    int failed = count < 2;
    for (int i = 1; i < count; ++i) failed += !Play(paths[i]);
    return failed != 0;
}
