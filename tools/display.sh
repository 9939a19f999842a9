# To be sourced: makes sure that there is a display, a virtual one if need be. at_exit COMMAND runs it when the script ends.
stone_ends=
at_exit() { stone_ends="$1; $stone_ends"; }
trap 'eval "$stone_ends"' EXIT
trap 'exit 130' INT QUIT TERM

if [ -z "${DISPLAY:-}" ] || [ -n "${VIRTUAL_DISPLAY:-}" ]; then
    # Xvfb picks a free number itself and tells it.
    exec {xvfb}< <(exec setpriv --pdeathsig TERM Xvfb -displayfd 1 -screen 0 2560x1700x24 -nolisten tcp 2>/dev/null)
    stone_xvfb=$!
    read -r number <&"$xvfb" || { echo "Xvfb does not start." >&2; exit 1; }
    export DISPLAY=":$number"
    at_exit 'kill "$stone_xvfb" 2>/dev/null || true'
fi
if [ -z "${XDG_RUNTIME_DIR:-}" ]; then
    export XDG_RUNTIME_DIR=$(mktemp -d)
    at_exit 'rm -rf "$XDG_RUNTIME_DIR" || true'
fi
