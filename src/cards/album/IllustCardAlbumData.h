// One entry of the album: a card that the player has, or the place of one.
#pragma once
#include <functional>

#include "protocol/CardRecords.h"

namespace ZQ::IllustCardAlbum {

class IllustCardAlbumData {
  public:
    void Set(int mCardId, int level, std::shared_ptr<PlayerCardInfo> info, std::function<void()> callback) {
        *this = {};
        MCardId = shownId = mCardId;
        Level = level;
        Info = std::move(info);
        CardUpdateCallback = std::move(callback);
    }
    void SetNull(int listNumber, int mCardId) {
        *this = {};
        ListNumber = listNumber;
        shownId = mCardId;
    }
    // The card in the table, owned or not.
    int ShownId() const { return shownId; }
    // The card at its first level. Gathered when it is first asked for: most entries are never looked at.
    const MCardInfo& Master() const {
        if (!master) master = std::make_shared<MCardInfo>(shownId, 1, 1);
        return *master;
    }

    int MCardId = 0;  // 0 for a card that the player lacks
    int ListNumber = 0, Level = 0;
    std::shared_ptr<PlayerCardInfo> Info;
    std::function<void()> CardUpdateCallback;  // its detail screen closes

  private:
    int shownId = 0;
    mutable std::shared_ptr<const MCardInfo> master;
};

}  // namespace ZQ::IllustCardAlbum
