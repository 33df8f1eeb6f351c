// Lists and plays all sounds, and checks that the files of each are there and hold its cue.
#pragma once
#include "engine/canvas/InputField.h"
#include "master/Row.h"
#include "master/SystemRows.h"
#include "ui/lists/TableView.h"

namespace Demo::QH {

struct SoundFileChecker {
    // One recording; a name that the sheet does not know is none.
    enum class CueType { None, Wave };

    struct CheckInfo {
        static CheckInfo Get(const std::string& soundName);

        std::string filePath;  // without an extension; empty for an unknown sound
        bool isFile = false, isCueName = false;
    };

    static bool IsCueSheetFile(const std::string& soundName);
    static bool IsCueNameInCueSheet(const std::string& soundName);
    static CueType GetCueType(const std::string& soundName);
    static std::vector<CheckInfo> CheckFullSound();
    // A table of all sounds with "Error" where a test fails. Each sound takes two frames.
    static Task<std::string> Report();
};

struct DemoQHSoundTestItemData : Nuvo::UI::ITableViewCellData {
    ZQ::Row<ZQ::MSoundCue> mSound;
};

class DemoQHSoundTestItem : public Component, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    void OnClick();

    Ref<engine::Label> txt;
    std::shared_ptr<DemoQHSoundTestItemData> cellData;
};

class DemoQHSoundTest : public Component {
  public:
    void OnStart() override;
    DESCRIBED

  private:
    void SetTableView();
    void Test();
    void SoundChecker() { Go(WriteReport()); }
    Task<> WriteReport();

    Ref<engine::InputField> searchField;
    Ref<TableView> tableView;
    std::string previewSoundName = "bgm_home";
    std::vector<std::shared_ptr<DemoQHSoundTestItemData>> itemData;
};

}  // namespace Demo::QH
