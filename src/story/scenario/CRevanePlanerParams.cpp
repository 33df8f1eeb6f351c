/*
 * Reads key and value pairs from a record, then in a separate step adds them to the manager's
 * parameters; GetParams has to run before SetParams, or there is nothing to add.
 */
#include "story/scenario/CRevanePlanerParams.h"

#include "frame/json/Json.h"
#include "frame/records/RecordFile.h"
#include "story/scenario/CRevaneManager.h"

namespace CRevane {

DESCRIBE(CRParamItems, key, value)
DESCRIBE(CRParam, Items)
DESCRIBE_LAYOUT(CRevanePlanerParams, Component, FIELDS(), ACTIONS(GetParams, SetParams))

void CRevanePlanerParams::GetParams() {
    // Emptied first, so pairs from an earlier read do not survive when the record gives no text.
    cParams = {};
    RecordFile("C-Revane-Params").Read([this](std::string_view text) {
        CRParam read;
        GameEngine::GameJson::Json::FromJsonOverwrite(text, &read);
        cParams = std::move(read);
    });
}

void CRevanePlanerParams::SetParams() {
    for (auto& item : cParams.Items) CRevaneManager::Ins().AddParams(item.key, item.value);
}

}  // namespace CRevane
