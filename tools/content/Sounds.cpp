/*
 * Groups the cues of the sound table into sheets and makes the bytes of a sheet's two files.
 * MakeSheet takes a cue's samples from the scores, from Speak for a voice without a score, or else
 * from the score called anything. The list of cues and the wave data grow in the same loop, so the
 * places in one fit the other.
 */
#include "tools/content/Sounds.h"

#include "master/CharacterRows.h"
#include "master/IMasterDataManager.h"
#include "master/SystemRows.h"

namespace art {

using namespace ZQ;
using Lumeria::IMaster::IMasterDataManager;

std::vector<Sheet> PlanSounds() {
    std::vector<Sheet> sheets;
    for (auto& row : IMasterDataManager::GetList<MSoundCue>()) {
        const std::string path = "Aural/Sound/" + engine::NameOf(row->sound_type) + "/" + row->cue_sheet_path;
        // Rows that share a path join one sheet wherever they stand in the table, and cues keep
        // the table's order.
        auto sheet = std::ranges::find(sheets, path, &Sheet::path);
        if (sheet == sheets.end()) sheet = sheets.insert(sheet, {path, {}});
        sheet->cues.push_back(row->cue_name);
    }
    return sheets;
}

// Nobody has lent the townspeople a voice, so they speak in syllables: zq_voice_login_04 is the fourth of them.
static Samples Speak(const std::string& cue) {
    const std::string digits = cue.size() > 2 ? cue.substr(cue.size() - 2) : "";
    // An ending that is no number counts as 0. Where no character is found, the first height and
    // id 1 serve.
    const auto speaker = IMasterDataManager::Get<MCharacter>(std::atoi(digits.c_str()));
    static constexpr float heights[] = {260, 290, 150, 480};
    const float height = heights[speaker ? speaker->motion_gender_type % 4 : 0];
    const int id = speaker ? speaker->id : 1;
    const char* words = cue.find("login") != cue.npos     ? "o ha yo u"
                        : cue.find("intro") != cue.npos   ? "ha ji me ma shi te"
                        : cue.find("room") != cue.npos    ? "u fu fu, ne e"
                        : cue.find("awake") != cue.npos   ? "i ra sha i"
                        : cue.find("confirm") != cue.npos ? "ko re ka na"
                        : cue.find("start") != cue.npos   ? "ga n ba ru ne"
                        : cue.find("extends") != cue.npos ? "hi ro i ne"
                        : cue.find("finish") != cue.npos  ? "de ki ta yo"
                        : cue.find("wish") != cue.npos    ? "o me de to u"
                                                          : "shi o ka ze ma chi";
    // The id shifts the voice a little, so that speakers of one kind differ: id 4 gives 1.08 times
    // the height and a last factor of 1.
    return Babble(words, height * (1 + 0.04f * float(id % 5 - 2)), 1 + 0.08f * float(id % 3 - 1));
}

// Lowest byte first, as RIFF wants: 258 in two bytes becomes 2, 1.
static void Put(std::string& bytes, std::uint32_t value, int count) {
    for (int i = 0; i < count; ++i) bytes += char(value >> (8 * i));
}

SheetFiles MakeSheet(const Scores& scores, const Sheet& sheet) {
    SheetFiles files;
    std::string data;
    for (auto& cue : sheet.cues) {
        const Samples samples = scores.Has(cue)                          ? scores.Play(cue)
                                : sheet.path.find("/Voice/") != cue.npos ? Speak(cue)
                                                                         : scores.Play("anything");
        // Has to come before the samples are added, while data still ends where this cue begins.
        // At two bytes a sample, a second cue after 1000 samples begins at 1000.
        files.cues += cue + ' ' + std::to_string(data.size() / 2) + ' ' + std::to_string(samples.size()) + '\n';
        // Clamped first, since a louder sample would wrap round in 16 bits.
        for (float s : samples) Put(data, std::uint32_t(std::lround(std::clamp(s, -1.f, 1.f) * 32767)), 2);
    }
    files.wav = "RIFF";
    // Besides the samples, 36 bytes follow this size: 4 of WAVE, 24 of fmt and 8 of the data head.
    Put(files.wav, std::uint32_t(36 + data.size()), 4);
    files.wav += "WAVEfmt ";
    for (auto [value, count] :
         {std::pair(16u, 4), {1u, 2}, {1u, 2}, {unsigned(Rate), 4}, {unsigned(Rate) * 2, 4}, {2u, 2}, {16u, 2}})
        Put(files.wav, value, count);
    files.wav += "data";
    Put(files.wav, std::uint32_t(data.size()), 4);
    files.wav += data;
    return files;
}

}  // namespace art
