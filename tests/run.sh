#!/usr/bin/env bash
# Starts the application as people do: ./run on an empty device, with a pointer to agree. The server sends a code in place
# of the pictures of stones, which tells when the home page is on the screen. The next start asks nothing.
set -eu
cd "$(dirname "$0")/.."
unset DISPLAY VIRTUAL_DISPLAY  # for one of its own
. tools/display.sh
here=$(mktemp -d) run=  # the same project with another `out`
at_exit 'stop; rm -rf "$here" || true'
ln -s "$PWD"/* "$here"
rm -f "$here/out"

start() {
    : >"$here/log"  # without the last server's address
    "$here/run" >>"$here/log" 2>&1 &
    run=$!
    await served 'The server does not start'
}
stop() { kill "$run" 2>/dev/null && wait "$run" || true; }

# Waits until the command succeeds. If it does not, the message says what is wrong.
await() {
    local reason=$2 end=$((SECONDS + 100))
    while [ "$SECONDS" -lt "$end" ]; do
        "$1" && return
        kill -0 "$run" 2>/dev/null || { reason='./run has ended by itself'; break; }
        sleep 0.5
    done
    mkdir -p out/pictures
    import -window root -crop 1280x960+0+0 out/pictures/run.png
    cat "$here/log"
    echo "$reason. What it said stands above; what the screen showed is in out/pictures/run.png." >&2
    exit 1
}
served() {
    local server
    server=$(grep -o 'http://127.*' "$here/log") &&
        curl -sf --noproxy '*' -o /dev/null -d '{"path": "/thumb_", "times": 0, "file": "qr/service.png"}' "${server}control/faults"
}
agreed() { tap 343 592; tap 800 672; stored AgreePrivacy; }
introduced() { stored 'guid count'; }
pictured() { zbarimg -q x:root >/dev/null 2>&1; }
tap() { xdotool mousemove "$1" "$2" click 1 sleep 0.5; }
stored() { grep -qs "\"$1\":1" "$here/out/device/stone/settings/preferences.json"; }

start
await agreed 'The agreement does not open, or takes no click'
await pictured 'The home page does not come, or lacks the pictures from the server'
stop

start
await introduced 'The second start does not come to the home page and the film that opens there'
tap 1120 170  # closes a film
await pictured 'The film does not close, or the home page is not below it'
