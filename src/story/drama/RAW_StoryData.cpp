/*
 * Turns the JSON text of a drama into its header, strings and nodes, and refuses what could not be
 * played. Read parses the whole text first; ReadHeader and ReadNode then convert their parts, and
 * what they throw reaches the caller of Read.
 */
#include "story/drama/RAW_StoryData.h"

#include <limits>
#include <set>

#include "engine/core/Json.h"
#include "story/drama/records/Story_BitstampFactory.h"

namespace ZQ::Story {

using engine::Json;

static StoryHeaderData ReadHeader(const Json& json) {
    StoryHeaderData header{EStoryArea(json["area"].Int()), EStoryTime(json["time"].Int())};
    std::set<int> named;
    for (auto& entry : json["cast"].Items()) {
        const int id = entry["characterId"].Int();
        if (!named.insert(id).second) throw entry.Error("the cast names a character twice");
        header.cast.push_back({ECharacter(id), entry["costumeId"].Int(), entry["currentCostume"].Bool()});
    }
    return header;
}

static StoryNodeData ReadNode(const Json& json) {
    StoryNodeData node{json["autoNext"].Bool(), json["isParallel"].Bool()};
    for (auto& item : json["meta"].Items()) {
        const double word = item.Number(-1);
        // Tested before the cast, which is undefined for a double out of range. Put as a negation,
        // it refuses NaN too; 4294967295 passes, 4294967296 does not.
        if (!(word >= 0 && word <= std::numeric_limits<Bitstamp::Word>::max())) throw item.Error("no word of 32 bits");
        node.meta.push_back(Bitstamp::Word(word));
    }
    // Found here, a malformed list stops the drama before its scene is entered.
    Bitstamp::CreateFromMeta(node.meta, Story_BitstampFactory());
    return node;
}

RAW_StoryData RAW_StoryData::Read(std::string_view text) {
    const Json json = Json::Parse(text);
    RAW_StoryData raw{ReadHeader(json["header"])};
    for (auto& line : json["strings"].Items()) raw.strings.push_back(line.Text());
    for (auto& node : json["sequence"].Items()) raw.sequence.push_back(ReadNode(node));
    if (raw.sequence.empty()) throw json.Error("it has no nodes");
    // A parallel node needs a later ordinary one to start it. The test for emptiness has to come
    // first, since back() needs an element.
    if (raw.sequence.back().isParallel) throw json.Error("its last node is parallel");
    return raw;
}

}  // namespace ZQ::Story
