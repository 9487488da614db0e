# How folders become targets, so that a new folder is found by itself.

# The folders below DIRECTORY (itself included) that hold C++ sources.
function(vt_source_folders directory result)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${directory} ${directory}/*.cpp)
  set(folders)
  foreach(source ${sources})
    cmake_path(GET source PARENT_PATH folder)
    list(APPEND folders "${folder}")
  endforeach()
  list(REMOVE_DUPLICATES folders)
  set(${result} "${folders}" PARENT_SCOPE)
endfunction()

# Links a program or library with the whole system: every game that the host can name.
function(vt_link_system target)
  get_property(games GLOBAL PROPERTY VT_GAMES)
  foreach(part engine hub acuity ${games})
    if(TARGET ${part})
      target_link_libraries(${target} PRIVATE ${part})
    endif()
  endforeach()
endfunction()

# One object library of all sources below a folder. Object libraries keep the scenes that register themselves.
function(vt_object_library name directory)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${directory}/*.cpp)
  if(sources)
    add_library(${name} OBJECT ${sources})
    target_link_libraries(${name} PUBLIC ${ARGN})
    target_precompile_headers(${name} REUSE_FROM engine)
  endif()
endfunction()
