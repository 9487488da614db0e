#pragma once

#include <boost/describe.hpp>
#include <string>
#include <vector>

namespace vt {

/// One acuity level of one test. The texts are the captions that the examiner saw.
struct QH_Data {
    std::string VersionDropdown;  // optotype set
    std::string DistanceDropdown;
    std::string PlanDropdown;  // acuity level
    std::string EyeDropdown;
    std::string EyeDistanceDropdown;
    int TextureCount = 0;  // pictures stepped through by hand
    int TrueCount = 0;
    int FalseCount = 0;
    std::string DateTime;
};
BOOST_DESCRIBE_STRUCT(QH_Data, (),
                      (VersionDropdown, DistanceDropdown, PlanDropdown, EyeDropdown, EyeDistanceDropdown,
                       TextureCount, TrueCount, FalseCount, DateTime))

struct QH_Response {
    std::vector<QH_Data> Datas;
};
BOOST_DESCRIBE_STRUCT(QH_Response, (), (Datas))

}  // namespace vt
