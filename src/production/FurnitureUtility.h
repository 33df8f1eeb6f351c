// The series of furniture, which the tables call tastes.
#pragma once
#include <string>

namespace ZQ {

struct FurnitureUtility {
    // The key of its name; empty, with a line in the log, when there is no such taste.
    static std::string GetTasteName(int mGoodsTasteId);
    static bool IsTaste(int mGoodsTasteId);
};

}  // namespace ZQ
