// Compiles the scripts of the dramas (see StoryCompiler.h), from the root of the project:
//     tool_drama tools/drama/scripts resources/Json/Story
// The files are kept with the scripts; a test tells when one is out of date.
#include <cstdio>

#include "engine/core/Files.h"
#include "tools/drama/StoryCompiler.h"

int main(int count, char** arguments) {
    if (count != 3) return std::fprintf(stderr, "usage: %s SCRIPTS OUT\n", arguments[0]), 2;
    const std::string scripts = arguments[1], out = arguments[2];
    int failures = 0;
    for (auto& name : engine::ListFiles(scripts)) try {
            const std::string json = drama::CompileStory(engine::ReadFile(scripts + "/" + name).text);
            const std::string file = out + "/" + name.substr(0, name.rfind('.')) + ".json";
            if (!engine::WriteFile(file, json)) throw std::runtime_error("cannot write " + file);
        } catch (const std::exception& e) {
            std::fprintf(stderr, "%s: %s\n", name.c_str(), e.what());
            ++failures;
        }
    return failures ? 1 : 0;
}
