// The base of the small records that the game keeps on the device between two starts: one JSON file each, named after
// its type, read on first use and written whole.
//
//     struct PersistentUserNpcTime : SJson<PersistentUserNpcTime> { std::string NpcLikeActionDate; DESCRIBED };
//     PersistentUserNpcTime::DB().NpcLikeActionDate = now;
//     PersistentUserNpcTime::Save();
#pragma once
#include "engine/core/App.h"
#include "frame/json/Json.h"
#include "frame/records/RecordFile.h"

template <class T>
class SJson {
  public:
    // The record, as its file has it or with the defaults of a new one. It stays in place until the process ends.
    static T& DB() { return The().record; }
    static std::string ClassName() { return T::Describe().name; }

    // What the last reading of the file came to.
    static RecordState State() { return The().state; }
    static bool Exists() { return RecordFile(ClassName()).Exists(); }
    // False when the file could not be written; it is then as it was.
    static bool Save() {
        GameEngine::GameJson::JsonWriter writer;
        writer.PrettyPrint = true;
        GameEngine::GameJson::Json::ToJson(DB(), writer);
        if (!RecordFile(ClassName()).Write(writer.ToString())) return false;
        The().state = RecordState::Loaded;
        return true;
    }
    static void ReLoad() { The().Load(); }
    // The file goes, and the record has its defaults again.
    static void Delete() {
        RecordFile(ClassName()).Delete();
        ReLoad();
    }

  private:
    struct Kept {
        Kept() { Load(); }
        void Load() {
            record = T();
            state = RecordFile(ClassName()).Read([this](std::string_view text) {
                GameEngine::GameJson::Json::FromJsonOverwrite(text, &record);
            });
        }
        T record;
        RecordState state;
    };
    static Kept& The() { return engine::The<Kept>(); }
};
