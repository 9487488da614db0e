/*
 * Turns the option records into YAML and back by way of their described fields, whose names are
 * the keys of the file. A field left out of the description, such as the run's state and
 * callbacks, is neither read nor written.
 */
#include "hub/chrome/game_config.h"

#include <stdexcept>

#include "engine/storage/yaml.h"

namespace vt {

BOOST_DESCRIBE_STRUCT(GameConfig, (),
                      (游戏名字, 游戏选项, 游戏中选项, 游戏光栅名字, 游戏父布局名字, 光栅父布局名字,
                       图层父布局名字, 游戏版本))
BOOST_DESCRIBE_STRUCT(PanelwickConfig, (), (界面名字))
BOOST_DESCRIBE_STRUCT(PanelwickNameConfig, (), (游戏背景, 游戏开始, 游戏中, 游戏结算, 游戏暂停))

template <class Config>
Config FromYAML(const std::string& text) {
    Config config;
    if (!read_yaml(YAML::Load(text), config)) throw std::runtime_error("the option file is no map");
    return config;
}

template <class Config>
std::string ToYAML(const Config& config) {
    return to_yaml_text(config);
}

// The templates are defined in this source file, so a further record type needs its own lines here
// to link.
template GameConfig FromYAML(const std::string&);
template PanelwickConfig FromYAML(const std::string&);
template PanelwickNameConfig FromYAML(const std::string&);
template std::string ToYAML(const GameConfig&);
template std::string ToYAML(const PanelwickConfig&);
template std::string ToYAML(const PanelwickNameConfig&);

}  // namespace vt
