/*
 * Checks that the sounds in the master data have their files and cues, and offers a screen to
 * search and play them. SoundFileChecker turns a sound's name into two paths, looks for both
 * files, then decodes them and searches for the cue. The same tests feed a list made in one go and
 * a CSV report spread over frames. The screen keeps all sounds in itemData and hands the table a
 * filtered copy.
 */
#include "debug/scenes/SoundTest.h"

#include "content/sound/SoundCueManager.h"
#include "content/sound/SoundService.h"
#include "debug/DebugList.h"
#include "engine/core/Files.h"
#include "engine/media/SoundSheet.h"
#include "frame/log/GDebug.h"
#include "frame/texts/StringUtility.h"
#include "master/MasterDataManage.h"

namespace Demo::QH {

using ZQ::MSoundCue;

DESCRIBE_LAYOUT(DemoQHSoundTestItem, Component, FIELDS(txt), ACTIONS(OnClick))
DESCRIBE_LAYOUT(DemoQHSoundTest, Component, FIELDS(searchField, tableView, previewSoundName),
                ACTIONS(SetTableView, Test, SoundChecker))

// ---- the files ----

static std::string ListOf(const std::string& soundName) {
    return ZQ::Sound::SoundService::SoundPath(soundName + SoundCueManager::CUE_SHEET_FILE_EXTENSION);
}

static std::string WaveOf(const std::string& soundName) {
    return ZQ::Sound::SoundService::SoundPath(soundName + SoundCueManager::WAVE_BANK_FILE_EXTENSION);
}

bool SoundFileChecker::IsCueSheetFile(const std::string& soundName) {
    // Both files are needed; one without the other counts as missing.
    return engine::FileExists(ListOf(soundName)) && engine::FileExists(WaveOf(soundName));
}

bool SoundFileChecker::IsCueNameInCueSheet(const std::string& soundName) {
    // Leaves early, so a missing file gives false without an exception in the log.
    if (!IsCueSheetFile(soundName)) return false;
    try {
        const auto sheet = engine::SoundSheet::Decode(engine::ReadFile(ListOf(soundName)).text,
                                                      engine::ReadFile(WaveOf(soundName)).text);
        // The sound's name finds the row, but the sheet is searched for the row's cue name, which
        // may differ.
        return sheet->cues.contains(MasterDataManage::Get<MSoundCue>(soundName)->cue_name);
    } catch (const std::runtime_error& broken) {
        // A file that cannot be decoded is logged and counts as having no cue, so a check over
        // many sounds goes on.
        GDebug::Exception.Log(broken);
        return false;
    }
}

SoundFileChecker::CueType SoundFileChecker::GetCueType(const std::string& soundName) {
    return IsCueNameInCueSheet(soundName) ? CueType::Wave : CueType::None;
}

SoundFileChecker::CheckInfo SoundFileChecker::CheckInfo::Get(const std::string& soundName) {
    const std::string list = ListOf(soundName);
    // Cuts from the last dot on, so "a/bell.x" is kept as "a/bell" and stands for both files.
    return {list.substr(0, list.rfind('.')), IsCueSheetFile(soundName), IsCueNameInCueSheet(soundName)};
}

std::vector<SoundFileChecker::CheckInfo> SoundFileChecker::CheckFullSound() {
    std::vector<CheckInfo> all;
    // Decodes all sounds without a pause, unlike Report, which waits between its steps.
    for (auto& sound : MasterDataManage::GetList<MSoundCue>()) all.push_back(CheckInfo::Get(sound->sound_name));
    return all;
}

Task<std::string> SoundFileChecker::Report() {
    std::string report = R"("MSoundId","SoundName","IsCueSheet","IsCueName","CueType")";
    for (auto& sound : ZQ::RowsById<MSoundCue>()) {
        const bool isFile = IsCueSheetFile(sound->sound_name);
        // One wait here and one after the row let the game go on between the slow steps; 100
        // sounds thus take at least 200 frames.
        co_await engine::Frames{1};
        const bool isCue = GetCueType(sound->sound_name) == CueType::Wave;
        report += engine::Format("\n{0},\"{1}\",\"{2}\",\"{3}\",\"{4}\"", sound->id, sound->sound_name,
                                 isFile ? "" : "Error", isCue ? "" : "Error", isCue ? "Wave" : "None");
        GDebug::Editor.LogFormat("ID : {0}", sound->id);
        co_await engine::Frames{1};
    }
    co_return report;
}

// ---- the screen ----

void DemoQHSoundTestItem::tableViewCell(int, const Nuvo::UI::CellData& data) {
    // Keeps a share in the data, so OnClick can still read the sound if the table lets go of it.
    cellData = std::static_pointer_cast<DemoQHSoundTestItemData>(data);
    const MSoundCue& sound = *cellData->mSound;
    txt->text = engine::Format("{0} : {1}\n{2}\n{3}", sound.sound_name, engine::NameOf(sound.sound_type),
                               sound.cue_sheet_path, sound.cue_name);
}

void DemoQHSoundTestItem::OnClick() { SoundCueManager::Instance().Play(cellData->mSound->sound_name); }

void DemoQHSoundTest::OnStart() {
    // Has to come first, as the loop below reads the rows it loads.
    MasterDataManage::InitAllCSV(true);
    for (auto& sound : ZQ::RowsById<MSoundCue>())
        itemData.emplace_back(std::make_shared<DemoQHSoundTestItemData>())->mSound = sound;
    SetTableView();
}

void DemoQHSoundTest::SetTableView() {
    // Filters a copy, so that a later search starts from all sounds again.
    auto shown = itemData;
    // A blank search shows everything. Otherwise the text may stand anywhere in the name, with
    // case counting: "bell" finds "town_bell" but not "Bell".
    if (const std::string& wanted = searchField->Text(); !Nuvo::StringUtility::IsBlank(wanted))
        std::erase_if(shown, [&](auto& item) { return item->mSound->sound_name.find(wanted) == wanted.npos; });
    tableView->SetData(shown, false);
}

void DemoQHSoundTest::Test() { SoundCueManager::Instance().Play(previewSoundName); }

// Beside what the system may clean up: it is none of the player's files.
Task<> DemoQHSoundTest::WriteReport() {
    // Takes many frames; the file is written only once the whole report is there.
    const std::string report = co_await SoundFileChecker::Report();
    const std::string folder = engine::The<engine::Folders>().cache;
    // If the folder cannot be made, the writing is not tried, and both failures end in the same
    // message.
    if (!engine::MakeFolders(folder) || !engine::WriteFile(folder + "/SoundCheck.csv", report))
        GDebug::Error.Log("SoundCheck.csv could not be written to " + folder);
}

}  // namespace Demo::QH
