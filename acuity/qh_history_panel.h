#pragma once

#include <functional>
#include <vector>

#include "acuity/qh_data.h"
#include "engine/ui/build.h"

namespace vt {

/// The kept results as a table, the newest first.
class QH_HistoryPanel : public Component {
  public:
    std::function<Object&(Object& content)> Prefab;  // makes an empty row with ten texts
    Ref<Object> Content;
    Ref<Object> Text_None;  // shown while there are no results

    void on_enabled() override;

  private:
    static void SetItem(Object& row, const QH_Data& record, int index);
    std::vector<QH_Data> Datas;
};

}  // namespace vt
