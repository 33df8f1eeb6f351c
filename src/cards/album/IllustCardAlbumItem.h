// A place on an album's page: the card's picture, or its back with the number while the player lacks it.
#pragma once
#include <optional>

#include "cards/album/IllustCardAlbumData.h"
#include "cards/icons/IllustrationIcon.h"
#include "ui/resources/SeriesIcon.h"

namespace ZQ::IllustCardAlbum {

class IllustCardAlbumItem : public Component {
  public:
    void Set(const IllustCardAlbumData& entry);
    void Clear();
    void OnClick();
    bool IsNewBadge() const { return data && data->MCardId != 0 && m_Param.ShowsNew(data->MCardId); }
    void SetNewBadge() { NewImg->SetActive(IsNewBadge()); }
    DESCRIBED

  private:
    void ShowSeries(ESeries series, bool hasStories);
    void TellHowToGet() const;
    Task<> OpenDetail(IllustCardAlbumData entry);

    Ref<engine::Image> CardImg;
    Ref<engine::Label> CardNumTxt;
    Ref<Node> NewImg, SerizeObj, VessicIcon, NeliaIcon, ClearIcon, BookIconObj;
    Ref<SeriesIcon> m_SeriesIcon;
    std::optional<IllustCardAlbumData> data;
    IllustrationIconParam m_Param;
};

}  // namespace ZQ::IllustCardAlbum
