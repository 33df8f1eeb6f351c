// The text of a built-in table.
#pragma once
#include "engine/core/Files.h"

namespace ZQ {

// By its path below the resources. The general table of texts is joined by those of the features: the files
// Texts/*.csv, with the columns key, japanese, english and chinese.
engine::FileContent ReadTableFile(const std::string& path);

}  // namespace ZQ
