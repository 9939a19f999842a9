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
NINJA_STATUS='[%f/%t] ' ninja -C "$build" ${JOBS:+-j "$JOBS"} "$@"
