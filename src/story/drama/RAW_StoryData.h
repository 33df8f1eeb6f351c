// A drama's file as it is stored: backdrop and cast, its texts, and its nodes as lists of bit-packed commands.
#pragma once
#include <string>
#include <vector>

#include "story/StoryEnums.h"
#include "story/bitstamp/Bitstamp.h"
#include "story/drama/DramaEnums.h"

namespace ZQ::Story {

struct StoryCharacterParams {
    ECharacter characterId{};
    int costumeId = 0;
    bool currentCostume = false;  // in place of costumeId: what the player has chosen, or else its everyday clothes
};

struct StoryHeaderData {
    EStoryArea area{};
    EStoryTime time{};
    std::vector<StoryCharacterParams> cast;
};

struct StoryNodeData {
    bool autoNext = false;    // it does not wait for the reader
    bool isParallel = false;  // it starts with the next ordinary node, and runs beside it
    std::vector<Bitstamp::Word> meta;
};

struct RAW_StoryData {
    StoryHeaderData header;
    std::vector<std::string> strings;
    std::vector<StoryNodeData> sequence;

    // Missing keys leave their defaults, unknown ones are ignored. Throws a std::runtime_error that says why the file
    // cannot be played.
    static RAW_StoryData Read(std::string_view json);
};

}  // namespace ZQ::Story
