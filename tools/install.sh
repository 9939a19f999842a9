#!/usr/bin/env bash
# Installs the Debian packages of tools/packages.txt that are missing.
set -euo pipefail
cd "$(dirname "$0")/.."
missing=()
for package in $(grep -v '^#' tools/packages.txt); do
    [ "$(dpkg-query -W -f '${db:Status-Status}' "$package" 2>/dev/null)" = installed ] || missing+=("$package")
done
[ ${#missing[@]} -gt 0 ] || exit 0
echo "Installing ${#missing[@]} packages: ${missing[*]}"
as_root=
if [ "$(id -u)" -ne 0 ]; then
    command -v sudo >/dev/null || { echo "Please install them as root: apt-get install ${missing[*]}" >&2; exit 1; }
    as_root=sudo
fi
$as_root apt-get update -qq
# A dot for each package that was fetched and each that was set up.
$as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -q --no-install-recommends "${missing[@]}" |
    awk '/^Need to get/ { print; fflush() } /^(Get:|Setting up)/ { printf "."; fflush() } END { print "" }' ||
    { echo "The packages could not be installed. Is there a connection to the package server?" >&2; exit 1; }
