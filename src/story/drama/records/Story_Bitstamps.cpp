/*
 * Lays down which bits of which word hold each member of a record. Each Fields method hands its
 * members to the visitor one by one, and the visitor decides what happens to the values. The top
 * ten bits of word 0 hold the command's code, so no mask there goes above 0x003FFFFF. The masks
 * are the stored format: moving one changes what existing files mean.
 */
#include "story/drama/records/Story_Bitstamps.h"

namespace ZQ::Story {

using Kind = StoryField::Kind;

// A member, its word and its mask.
#define FIELD(member, ...) field(member, {#member, __VA_ARGS__})

// The style shares bit 16 with the delay, and stored files rely on it: an odd delay adds 64 to the style.
void Story_SayBitstamp::Fields(const StoryFields& field) {
    FIELD(character, 0, 0x000003FC);
    FIELD(stringId, 0, 0x003FFC00, Kind::StringId);
    FIELD(style, 1, 0x0001FC00);
    // The two offsets have thirteen bits each, and the low six bits of the word have no field.
    FIELD(offsetX, 2, 0xFFF80000, Kind::Signed);
    FIELD(offsetY, 2, 0x0007FFC0, Kind::Signed);
    FIELD(delay, 1, 0xFFFF0000);
}

void Story_MovecharacterBitstamp::Fields(const StoryFields& field) {
    FIELD(character, 0, 0x003FC000);
    FIELD(horizontal, 0, 0x00003F00, Kind::Signed);
    FIELD(vertical, 0, 0x000000FC, Kind::Signed);
    // Duration and delay split word 1 into halves of sixteen bits, so neither can exceed 65535 ms,
    // a little over a minute.
    FIELD(duration, 1, 0x0000FFFF);
    FIELD(delay, 1, 0xFFFF0000);
    FIELD(isRun, 0, 0x00000002);
}

void Story_MovecharactereasingBitstamp::Fields(const StoryFields& field) {
    // The plain move comes first and unchanged, so a change to its masks moves this kind too. Only
    // the easing needs word 2.
    Story_MovecharacterBitstamp::Fields(field);
    FIELD(easing, 2, 0x003FC000);
}

void Story_MovecharacterpointBitstamp::Fields(const StoryFields& field) {
    FIELD(character, 0, 0x003FC000);
    FIELD(position, 0, 0x00003FF8);
    FIELD(duration, 1, 0x0000FFFF);
    FIELD(delay, 1, 0xFFFF0000);
    // This flag is bit 2, while the plain move keeps its own in bit 1, so the masks cannot be
    // swapped.
    FIELD(isRun, 0, 0x00000004);
}

void Story_PumoflyBitstamp::Fields(const StoryFields& field) {
    FIELD(horizontal, 0, 0x00000FC0, Kind::Signed);
    FIELD(vertical, 0, 0x0000003F, Kind::Signed);
    // The last two arguments fill min and range, in that order.
    FIELD(y, 0, 0x003FF000, Kind::Float, 0, 5);
    FIELD(duration, 1, 0x0000FFFF);
    FIELD(delay, 1, 0xFFFF0000);
}

void Story_RotatecharacterBitstamp::Fields(const StoryFields& field) {
    FIELD(character, 0, 0x003FC000);
    FIELD(rotation, 0, 0x00003FF0, Kind::Signed);
    FIELD(duration, 1, 0x0000FFFF);
    FIELD(delay, 1, 0xFFFF0000);
}

void Story_SitchairBitstamp::Fields(const StoryFields& field) {
    FIELD(character, 0, 0x00000FF0);
    FIELD(chairId, 0, 0x003FF000);
    // Sixteen bits again, but one place lower than the delay of a move. Read with 0xFFFF0000, a
    // stored 1000 would come out as 500.
    FIELD(delay, 1, 0x7FFF8000);
    FIELD(instant, 0, 0x00000001);
}

void Story_MotionBitstamp::Fields(const StoryFields& field) {
    FIELD(character, 0, 0x00000FF0);
    FIELD(motion, 0, 0x003FF000);
    FIELD(loopCount, 1, 0x0000FE00);
    FIELD(delay, 1, 0xFFFF0000);
    FIELD(untilNextNode, 0, 0x00000008);
    FIELD(untilNextMotion, 0, 0x00000004);
    FIELD(canSkip, 0, 0x00000002);
}

void Story_FaceBitstamp::Fields(const StoryFields& field) {
    FIELD(character, 0, 0x00000FF0);
    FIELD(face, 0, 0x003FF000);
    FIELD(delay, 1, 0x7FFF8000);
    FIELD(canSkip, 0, 0x00000008);
}

void Story_HolditemBitstamp::Fields(const StoryFields& field) {
    FIELD(character, 0, 0x00000FF0);
    FIELD(item, 0, 0x003FF000);
    FIELD(location, 0, 0x0000000F);
    FIELD(delay, 1, 0x7FFF8000);
    // Word 2 is the last of the three words that the factory's table gives this kind; a further
    // word needs a greater length there.
    FIELD(removeAfter, 2, 0x7FFF8000);
}

void Story_NeliasleepBitstamp::Fields(const StoryFields& field) {
    // The delay shares word 0 with the code. Its seventeen bits reach 131071 ms.
    FIELD(delay, 0, 0x003FFFE0);
    FIELD(wakeUp, 0, 0x00000010);
}

void Story_EffectBitstamp::Fields(const StoryFields& field) {
    FIELD(character, 0, 0x00000FF0);
    FIELD(effect, 0, 0x003FF000);
    FIELD(x, 1, 0x0000FFF0, Kind::Signed);
    FIELD(y, 2, 0x7FF80000, Kind::Signed);
    FIELD(loopCount, 2, 0x0007F000);
    FIELD(delay, 1, 0xFFFF0000);
    FIELD(canSkip, 0, 0x00000008);
}

void Story_ParalleleffectremoveBitstamp::Fields(const StoryFields& field) {
    FIELD(character, 0, 0x00000FF0);
    FIELD(effect, 0, 0x003FF000);
}

void Story_MovecameraBitstamp::Fields(const StoryFields& field) {
    FIELD(position, 0, 0x003FF800);
    FIELD(duration, 1, 0x0000FFFF);
    FIELD(delay, 1, 0xFFFF0000);
}

void Story_ZoomcameraBitstamp::Fields(const StoryFields& field) {
    FIELD(zoom, 0, 0x003FF800, Kind::Float, 1.75f, 4);
    FIELD(duration, 1, 0x0000FFFF);
    FIELD(delay, 1, 0xFFFF0000);
}

void Story_SoundBitstamp::Fields(const StoryFields& field) {
    // Twenty-one bits hold ids up to 2097151, where the twelve bits of a Say end at 4095.
    FIELD(stringId, 0, 0x003FFFFE, Kind::StringId);
    FIELD(volume, 1, 0x0000FFC0);
    FIELD(delay, 1, 0xFFFF0000);
    FIELD(isBgm, 0, 0x00000001);
}

void Story_StopbgmBitstamp::Fields(const StoryFields& field) { FIELD(delay, 0, 0x003FFFE0); }

void Story_WaitBitstamp::Fields(const StoryFields& field) {
    FIELD(duration, 0, 0x003FFFC0);
    FIELD(canSkip, 0, 0x00000020);
}

void Story_WaitparallelBitstamp::Fields(const StoryFields& field) { FIELD(character, 0, 0x00000FF0); }

void Story_HideloadingBitstamp::Fields(const StoryFields& field) { FIELD(delay, 0, 0x003FFFC0); }

void Story_BamenshaBitstamp::Fields(const StoryFields& field) { FIELD(stringId, 0, 0x003FFC00, Kind::StringId); }

void Story_PlacenamerenameBitstamp::Fields(const StoryFields& field) { FIELD(stringId, 0, 0x003FFC00, Kind::StringId); }

void Story_ReleaseareaBitstamp::Fields(const StoryFields& field) {
    FIELD(delay, 1, 0xFFFF8000);
    FIELD(isTurnOff, 0, 0x00200000);
}

// Word 0 holds nothing but the code here. The id has 31 bits of word 1, which an int can take
// without turning negative.
void Story_RevaneBitstamp::Fields(const StoryFields& field) { FIELD(stringId, 1, 0x7FFFFFFF, Kind::StringId); }

}  // namespace ZQ::Story
