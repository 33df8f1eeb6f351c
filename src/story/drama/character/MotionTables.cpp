/*
 * Joins the motion rows with each character's list of triggers into one map per character, and
 * answers lookups from it. Callers enter through Current, which rebuilds the maps when the master
 * list they came from is no longer the present one. Of and Find then only read, while the gender
 * questions go past the maps to the character's own row.
 */
#include "story/drama/character/MotionTables.h"

#include "frame/log/GDebug.h"
#include "master/CharacterRows.h"
#include "master/RowsBy.h"

namespace ZQ::Story {

using Lumeria::IMaster::IMasterDataManager;

MotionTables& MotionTables::Current() {
    auto& tables = engine::The<MotionTables>();
    // The kept list doubles as a version mark for the maps. Build clears them, so a pointer from
    // Of must not be held across a later call of Current.
    if (!(tables.motionMaster == IMasterDataManager::GetList<MKyaragekiMotion>())) tables.Build();
    return tables;
}

void MotionTables::Build() {
    motionMaster = IMasterDataManager::GetList<MKyaragekiMotion>();
    std::map<std::string, Row<MKyaragekiMotion>> byTrigger;  // of two rows with one trigger the first stays
    for (auto& row : motionMaster) byTrigger.emplace(row->trigger_name, row);

    characterMotions.clear();
    for (auto& character : IMasterDataManager::GetList<MCharacter>()) {
        // An id listed twice keeps its first entry. A character with no usable trigger still gets
        // an empty map, so Of returns null only for one who is not listed.
        const auto [table, isNew] = characterMotions.try_emplace(ECharacter(character->id));
        const std::string who = engine::NameOf(table->first);
        if (!isNew) {
            GDebug::Error.LogFormat("Motions already added for character {0}", who);
            continue;
        }
        using Known = MKyaragekiCharacterMotion;
        for (auto& known : RowsBy<Known, &Known::m_character_id>(character->id)) {
            // The join is by trigger name but the result is keyed by story_motion, so two triggers
            // whose rows share a story_motion collide and the first one stays.
            const auto found = byTrigger.find(known->trigger);
            if (found == byTrigger.end()) {
                GDebug::Warning.Log("Unknown trigger: " + known->trigger);
            } else if (const auto& row = found->second; !table->second.emplace(row->story_motion, row).second) {
                GDebug::Warning.LogFormat("motion {0} ({1}) already added for {2} -- master id: {3}",
                                          engine::NameOf(row->story_motion), int(row->story_motion), who, row->id);
            }
        }
    }
}

const MotionTables::Motions* MotionTables::Of(ECharacter character) const {
    const auto found = characterMotions.find(character);
    return found == characterMotions.end() ? nullptr : &found->second;
}

Row<MKyaragekiMotion> MotionTables::Find(ECharacter character, EStoryCharacterMotion motion) const {
    const Motions* motions = Of(character);
    // Null covers both an unknown character and a motion that the character lacks.
    return motions && motions->contains(motion) ? motions->at(motion) : nullptr;
}

static int GenderOf(ECharacter character) {
    const auto row = IMasterDataManager::Get<MCharacter>(int(character));
    // The 0 for a missing row makes IsFemale and IsMale both false, so neither may be read as the
    // opposite of the other.
    return row ? int(row->motion_gender_type) : 0;
}

bool MotionTables::IsFemale(ECharacter character) { return GenderOf(character) == 1; }
bool MotionTables::IsMale(ECharacter character) { return GenderOf(character) == 2; }

}  // namespace ZQ::Story
