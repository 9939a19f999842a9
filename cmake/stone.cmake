# Every folder under src/ is one library, every folder under tests/ one test program. Files are found by
# pattern, so a new page needs no change to the build.

add_library(stone_options INTERFACE)
# The compiler complains about a switch without `default` that lacks a value of its enum, so that no place is forgotten
# when a value is added.
target_compile_options(stone_options INTERFACE -Wall -Wextra -Wno-missing-field-initializers -Werror=return-type
                       -Werror=switch)
# ccache needs this to keep results made with a precompiled header.
if(CMAKE_CXX_COMPILER_ID STREQUAL "Clang")
  target_compile_options(stone_options INTERFACE "SHELL:-Xclang -fno-pch-timestamp")
  target_link_options(stone_options INTERFACE -fuse-ld=lld)
else()
  target_compile_options(stone_options INTERFACE -fpch-preprocess)
endif()
# `SANITIZE=address,undefined ./test` sets this. The first fault ends the program, so that its test fails.
if(SANITIZE)
  target_compile_options(stone_options INTERFACE -fsanitize=${SANITIZE} -fno-sanitize-recover=all
                         -fsanitize-ignorelist=${CMAKE_SOURCE_DIR}/cmake/sanitize.ignore)
  target_link_options(stone_options INTERFACE -fsanitize=${SANITIZE})
endif()
target_compile_definitions(stone_options INTERFACE QT_NO_CAST_TO_ASCII QT_NO_KEYWORDS QT_NO_FOREACH)

# One precompiled header for the whole project, made with the libraries that all targets use.
file(WRITE ${CMAKE_BINARY_DIR}/pch.cpp "")
add_library(stone_pch OBJECT ${CMAKE_BINARY_DIR}/pch.cpp)
set_target_properties(stone_pch PROPERTIES AUTOMOC OFF)
target_link_libraries(stone_pch PRIVATE stone_options Qt6::Core Qt6::Gui Qt6::Network Qt6::Qml Qt6::Quick)
target_precompile_headers(stone_pch PRIVATE ${CMAKE_SOURCE_DIR}/cmake/pch.h)

# stone_library(name [DEPENDS lib...] [PRIVATE lib...])
# Sources are all *.cpp and *.h below the folder; all files below Resources/ are compiled in under
# the path that the code names them by.
function(stone_library name)
  cmake_parse_arguments(ARG "" "" "DEPENDS;PRIVATE" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS *.cpp *.h)
  file(GLOB nested CONFIGURE_DEPENDS */CMakeLists.txt)  # folders below that are libraries of their own
  foreach(file ${nested})
    get_filename_component(folder ${file} DIRECTORY)
    list(FILTER sources EXCLUDE REGEX "^${folder}/")
  endforeach()
  if(NOT sources)
    add_library(${name} INTERFACE)
    return()
  endif()
  add_library(${name} STATIC ${sources})
  target_link_libraries(${name} PUBLIC stone_options ${ARG_DEPENDS} PRIVATE ${ARG_PRIVATE})
  target_include_directories(${name} PUBLIC ${CMAKE_SOURCE_DIR}/src)
  target_precompile_headers(${name} REUSE_FROM stone_pch)
  stone_new_sources(${name} "${sources}")
  stone_resources(${name})
endfunction()

# CMake does not look for Qt's classes in a new header when only the list of files has changed. This makes it look.
function(stone_new_sources name sources)
  if(NOT sources STREQUAL "${${name}_sources}")
    file(REMOVE ${CMAKE_CURRENT_BINARY_DIR}/${name}_autogen/timestamp)
    set(${name}_sources "${sources}" CACHE INTERNAL "")
  endif()
endfunction()

function(stone_resources name)
  file(GLOB_RECURSE files CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} Resources/*)
  if(files)
    # This format stores no times of the files, so that templates are as old as the program. Else a new build might use
    # compiled templates that Qt has kept on the device from an older build, and its pages would not open.
    qt_add_resources(${name} ${name}_res PREFIX "/" BASE Resources FILES ${files} OPTIONS --format-version 1)
  endif()
endfunction()

# stone_test(name [DEPENDS lib...]): the program `test_name` from all *.cpp of the folder.
function(stone_test name)
  cmake_parse_arguments(ARG "" "" "DEPENDS" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS *.cpp *.h)
  if(NOT sources)
    return()
  endif()
  add_executable(test_${name} ${sources})
  target_link_libraries(test_${name} PRIVATE testing ${ARG_DEPENDS})
  target_precompile_headers(test_${name} REUSE_FROM stone_pch)
  stone_new_sources(test_${name} "${sources}")
  stone_resources(test_${name})
  add_test(NAME ${name} COMMAND test_${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
endfunction()

# stone_bench(name [DEPENDS lib...]): the program `bench_name` from name.cpp.
function(stone_bench name)
  cmake_parse_arguments(ARG "" "" "DEPENDS" ${ARGN})
  add_executable(bench_${name} ${name}.cpp)
  target_link_libraries(bench_${name} PRIVATE engine benchmark::benchmark ${ARG_DEPENDS})
  target_precompile_headers(bench_${name} REUSE_FROM stone_pch)
  add_dependencies(benchmarks bench_${name})
endfunction()
