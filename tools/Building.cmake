# How sources are found and how their compilation is kept short.

# libcore.a only names the object files instead of holding copies of them: nobody takes it out of the build folder.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcT <TARGET> <LINK_FLAGS> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qT <TARGET> <LINK_FLAGS> <OBJECTS>")

# add_sources(TARGET FOLDER [EXCEPT REGEX] [BATCH FILES]): gives the target all source files below the folder, without
# those whose paths match REGEX. A new file is found by itself.
#
# A unity build compiles each folder as one batch: a new file rebuilds only that batch, and names that are private to a
# file can clash only within a folder. A folder of more than BATCH files is divided into 2, 4, 8 ... batches. A hash of
# its name says where a file goes, so that a new file leaves the others where they are.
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

# precompile(NAME HEADER...) compiles these headers once; use_precompiled(TARGET NAME) lets a target use the result.
# Only for headers from outside the project: reading them takes nearly half of a file's compilation.
function(precompile name)
    set(empty ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
    file(CONFIGURE OUTPUT ${empty} CONTENT "")
    add_library(${name} OBJECT EXCLUDE_FROM_ALL ${empty})
    target_link_libraries(${name} PRIVATE PkgConfig::LIBS Threads::Threads)
    target_precompile_headers(${name} PRIVATE ${ARGN})
    # Compiled headers differ each time, though nothing has changed. The compiler cache compares this file instead.
    file(CONFIGURE OUTPUT ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${name}.dir/cmake_pch.hxx.gch.sum
         CONTENT "${ARGN} ${LIBS_fmt_VERSION} ${GTest_VERSION}")
endfunction()

function(use_precompiled target name)
    if(PRECOMPILED_HEADERS)
        target_precompile_headers(${target} REUSE_FROM ${name})
    endif()
endfunction()
