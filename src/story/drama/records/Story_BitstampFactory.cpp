/*
 * Turns the first word of a stored command into an empty record of the right kind, and that record
 * into the command that plays it. A table in the order of the codes holds the length of each kind
 * and a maker for its record and its command. Create notes the kind in the record, and the length
 * and the command are looked up from it afterwards. Init fills the record by walking its own list
 * of fields over the raw words.
 */
#include "story/drama/records/Story_BitstampFactory.h"

#include "story/drama/commands/CameraCommands.h"
#include "story/drama/commands/CastCommands.h"
#include "story/drama/commands/EffectCommands.h"
#include "story/drama/commands/MoveCommands.h"
#include "story/drama/commands/SceneCommands.h"
#include "story/drama/commands/Story_BamenshaBehaviour.h"
#include "story/drama/commands/Story_SayBehaviour.h"

namespace ZQ::Story {
namespace {

// The length must exceed the highest word number in the record's Fields, because Init indexes the
// raw words without comparing. A Say names words 0 to 2 and has 4.
struct RecordKind {
    short words;
    StoryBitstamp* (*record)();
    StoryBehaviour* (*command)();
};

template <class Record, class Command>
constexpr RecordKind KindOf(short words) {
    return {words, []() -> StoryBitstamp* { return new Record; }, []() -> StoryBehaviour* { return new Command; }};
}

// In the order of their codes, from 1.
constexpr RecordKind kinds[] = {
    KindOf<Story_SayBitstamp, Story_SayBehaviour>(4),
    KindOf<Story_MovecharacterBitstamp, Story_MovecharacterBehaviour>(3),
    KindOf<Story_RotatecharacterBitstamp, Story_RotatecharacterBehaviour>(3),
    KindOf<Story_MotionBitstamp, Story_MotionBehaviour>(3),
    KindOf<Story_EffectBitstamp, Story_EffectBehaviour>(4),
    KindOf<Story_MovecameraBitstamp, Story_MovecameraBehaviour>(3),
    KindOf<Story_ZoomcameraBitstamp, Story_ZoomcameraBehaviour>(3),
    KindOf<Story_SoundBitstamp, Story_SoundBehaviour>(3),
    KindOf<Story_WaitBitstamp, Story_WaitBehaviour>(2),
    KindOf<Story_RevaneBitstamp, Story_RevaneBehaviour>(3),
    KindOf<Story_PumoflyBitstamp, Story_PumoflyBehaviour>(3),
    KindOf<Story_HideloadingBitstamp, Story_HideloadingBehaviour>(2),
    KindOf<Story_FaceBitstamp, Story_FaceBehaviour>(3),
    KindOf<Story_PumomotionBitstamp, Story_PumomotionBehaviour>(3),
    KindOf<Story_MovecharacterpointBitstamp, Story_MovecharacterpointBehaviour>(3),
    KindOf<Story_BamenshaBitstamp, Story_BamenshaBehaviour>(2),
    KindOf<Story_PlacenameBitstamp, Story_PlacenameBehaviour>(2),
    KindOf<Story_HolditemBitstamp, Story_HolditemBehaviour>(3),
    KindOf<Story_SitchairBitstamp, Story_SitchairBehaviour>(3),
    KindOf<Story_ReleaseareaBitstamp, Story_ReleaseareaBehaviour>(2),
    KindOf<Story_StopbgmBitstamp, Story_StopbgmBehaviour>(2),
    KindOf<Story_NeliasleepBitstamp, Story_NeliasleepBehaviour>(2),
    KindOf<Story_WaitparallelBitstamp, Story_WaitparallelBehaviour>(2),
    KindOf<Story_ParalleleffectremoveBitstamp, Story_ParalleleffectremoveBehaviour>(2),
    KindOf<Story_MovecharactereasingBitstamp, Story_MovecharactereasingBehaviour>(4),
    KindOf<Story_PlacenamerenameBitstamp, Story_PlacenamerenameBehaviour>(2),
};

// Code 1 sits at index 0. The range is not checked here, so the type must lie within 1 to 26.
const RecordKind& KindOf(Story_BitstampType type) { return kinds[int(type) - 1]; }

}  // namespace

std::unique_ptr<StoryBitstamp> Story_BitstampFactory::Create(Story_BitstampType type) {
    // Code 0 and codes past the end of the table give null, so a caller has to test the result.
    if (int(type) < 1 || int(type) > int(std::size(kinds))) return nullptr;
    std::unique_ptr<StoryBitstamp> record(KindOf(type).record());
    record->Type = type;
    return record;
}

std::unique_ptr<Bitstamp> Story_BitstampFactory::Create(Bitstamp::Word meta) const {
    // The code is the top ten bits: 0x00400000 gives 1, a Say, and 0x06800000 gives 26, the last
    // kind.
    return Create(Story_BitstampType(Bitstamp::ExtractUint(meta, cmdMask)));
}

std::unique_ptr<StoryBehaviour> StoryBitstamp::ComponentClass() const {
    return std::unique_ptr<StoryBehaviour>(KindOf(Type).command());
}

short StoryBitstamp::UintLength() const { return KindOf(Type).words; }

void StoryBitstamp::Init(Words raw) {
    Fields(StoryFields([raw](const StoryField& field, double& value) {
        const Word word = raw[std::size_t(field.word)];
        // Flags, string ids and enumerations take the last branch. A flag's mask is a single bit,
        // so it gives 0 or 1.
        if (field.kind == StoryField::Kind::Signed)
            value = ExtractInt(word, field.mask);
        else if (field.kind == StoryField::Kind::Float)
            value = ExtractFloat(word, field.mask, field.min, field.range);
        else
            value = ExtractUint(word, field.mask);
    }));
}

}  // namespace ZQ::Story
