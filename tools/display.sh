# To be sourced: makes sure that there is a display, a virtual one if need be.
if [ -z "${DISPLAY:-}" ] || [ -n "${VIRTUAL_DISPLAY:-}" ]; then
    exec 9>&1
    # Xvfb picks a free number itself and tells it.
    coproc XVFB { exec Xvfb -displayfd 1 -screen 0 2048x1536x24 -nolisten tcp 2>/dev/null; }
    read -r number <&"${XVFB[0]}" || { echo "Xvfb does not start." >&2; exit 1; }
    export DISPLAY=":$number"
    stone_xvfb=$XVFB_PID
    trap 'kill "$stone_xvfb" 2>/dev/null || true' EXIT
fi
export XDG_RUNTIME_DIR=${XDG_RUNTIME_DIR:-$(mktemp -d)}
