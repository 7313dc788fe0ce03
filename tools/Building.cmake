# How sources are found and how their compilation is kept short.

# The core's archive only names its objects: nobody takes it elsewhere.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcT <TARGET> <LINK_FLAGS> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qT <TARGET> <LINK_FLAGS> <OBJECTS>")

# add_sources(TARGET FOLDER [EXCEPT REGEX] [BATCH FILES]): all source files below the folder; a new one is found by itself.
#
# In a unity build each folder is a batch, so a new file rebuilds one batch and names can only clash within a folder.
# A folder of more than BATCH files is halved as often as it takes, by a hash of the names: no file shifts another.
function(add_sources target folder)
    cmake_parse_arguments(arg "" "EXCEPT;BATCH" "" BATCH 14 ${ARGN})
    file(GLOB_RECURSE files CONFIGURE_DEPENDS RELATIVE ${PROJECT_SOURCE_DIR} ${PROJECT_SOURCE_DIR}/${folder}/*.cpp)
    if(arg_EXCEPT)
        list(FILTER files EXCLUDE REGEX ${arg_EXCEPT})
    endif()
    foreach(file ${files})
        cmake_path(GET file PARENT_PATH home)
        set(neighbours ${files})
        list(FILTER neighbours INCLUDE REGEX "^${home}/[^/]+$")
        list(LENGTH neighbours count)
        set(batches 1)
        while(count GREATER arg_BATCH)
            math(EXPR count "(${count} + 1) / 2")
            math(EXPR batches "${batches} * 2")
        endwhile()
        string(MD5 hash ${file})
        string(SUBSTRING ${hash} 0 4 hash)
        math(EXPR batch "0x${hash} % ${batches}")
        string(MAKE_C_IDENTIFIER ${home}_${batch} group)
        set_source_files_properties(${PROJECT_SOURCE_DIR}/${file} PROPERTIES UNITY_GROUP ${group})
        target_sources(${target} PRIVATE ${PROJECT_SOURCE_DIR}/${file})
    endforeach()
    set_target_properties(${target} PROPERTIES UNITY_BUILD_MODE GROUP)
endfunction()

# precompile(NAME HEADER...): a target that holds these headers precompiled, for use_precompiled(TARGET NAME).
# Only for headers from outside the project: reading them is nearly half of a file's compilation.
function(precompile name)
    set(empty ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
    file(CONFIGURE OUTPUT ${empty} CONTENT "")
    add_library(${name} OBJECT EXCLUDE_FROM_ALL ${empty})
    target_link_libraries(${name} PRIVATE PkgConfig::LIBS Threads::Threads)
    target_precompile_headers(${name} PRIVATE ${ARGN})
    # No two compilations of the headers give the same bytes, so the compiler cache goes by this file in their place.
    file(CONFIGURE OUTPUT ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${name}.dir/cmake_pch.hxx.gch.sum
         CONTENT "${ARGN} ${LIBS_fmt_VERSION} ${GTest_VERSION}")
endfunction()

function(use_precompiled target name)
    if(PRECOMPILED_HEADERS)
        target_precompile_headers(${target} REUSE_FROM ${name})
    endif()
endfunction()
