// Look-ups in the master tables. Rows come in the order of the file, and cost nothing to ask for by key.
//
//     Row<MGoods> goods = IMasterDataManager::Get<MGoods>(5);
//     for (auto& row : IMasterDataManager::GetList<MShop>()) ...
#pragma once
#include "engine/core/App.h"
#include "master/IMasterData.h"

namespace Lumeria::IMaster {

// The tables that are in force. Before the first loading there are none.
struct IMasterDataHolder {
    std::shared_ptr<const IMasterData> iMaster = std::make_shared<IMasterData>();
};

class IMasterDataManager {
  public:
    // Puts newly loaded tables in place of the old ones.
    static void OnInitManager(const std::vector<PiMParams>& para);

    // The row with that key, or none.
    template <class T>
    static Row<T> Get(const Key& key) {
        auto* table = Table<T>();
        return table ? table->template Get<T>(key.Text()) : nullptr;
    }
    // The first row that fits, or none.
    template <class T, std::predicate<const T&> Match>
    static Row<T> Get(Match match) {
        for (auto& row : GetList<T>())
            if (match(*row)) return row;
        return nullptr;
    }

    template <class T>
    static Rows<T> GetList() {
        auto* table = Table<T>();
        return table ? table->template GetList<T>() : Rows<T>();
    }
    template <class T, std::predicate<const T&> Match>
    static std::vector<Row<T>> GetList(Match match) {
        std::vector<Row<T>> fitting;
        for (auto& row : GetList<T>())
            if (match(*row)) fitting.push_back(row);
        return fitting;
    }
    // In the order of the keys, and as often as they are named; unknown ones are skipped.
    template <class T, class K>
    static std::vector<Row<T>> GetList(const std::vector<K>& keys) {
        std::vector<Row<T>> found;
        for (auto& key : keys)
            if (auto row = Get<T>(key)) found.push_back(std::move(row));
        return found;
    }

  private:
    template <class T>
    static const MasterTable* Table() {
        return engine::The<IMasterDataHolder>().iMaster->GetTable<T>();
    }
};

}  // namespace Lumeria::IMaster
