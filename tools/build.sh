#!/usr/bin/env bash
# Builds the given targets (all without any) in build/, or in the folder that BUILD names.
set -eu
cd "$(dirname "$0")/.."
build=${BUILD:-build}
export CXX=${CXX:-clang++-16}  # a third faster than g++ on this code
export CCACHE_INODECACHE=1     # else each call reads the whole precompiled header
[ -f "$build/build.ninja" ] || cmake -G Ninja -S . -B "$build" -D SANITIZE="${SANITIZE:-}" >"/tmp/stone-cmake.$$" 2>&1 ||
    { cat "/tmp/stone-cmake.$$" >&2; echo "The build could not be set up; the reason stands above." >&2; exit 1; }
rm -f "/tmp/stone-cmake.$$"

# An update of the system brings headers whose dates lie before this build, which ninja takes for unchanged. The compiler
# would then refuse the precompiled header.
pch=CMakeFiles/stone_pch.dir/cmake_pch.hxx.pch
if [ -f "$build/$pch" ] && ninja -C "$build" -t deps "$pch" | grep -o '/usr/.*' | tr '\n' '\0' |
    find -files0-from - -newercm "$build/$pch" 2>/dev/null | grep -q .; then
    rm "$build/$pch"
fi
NINJA_STATUS='[%f/%t] ' ninja -C "$build" ${JOBS:+-j "$JOBS"} "$@"
