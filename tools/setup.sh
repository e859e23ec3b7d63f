# Sourced by play, check and bench: finds or installs what they need, and builds.
root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

fail() { echo "$*" >&2; exit 1; }

# Debian's names of what is needed.
window=(libgl1 libgl1-mesa-dri libx11-6 libxrandr2 libxi6 libxcursor1 libxinerama1)
screen=(xvfb xauth) # a virtual one

# need PACKAGE... : installs Debian packages, or names the one command that does.
need() {
    local missing=() package run=
    command -v dpkg-query > /dev/null || return 0 # another system has its own names for them; the program itself says what it lacks
    for package in "$@"; do
        [ "$(dpkg-query -W -f '${db:Status-Status}' "$package" 2> /dev/null)" = installed ] || missing+=("$package")
    done
    [ ${#missing[@]} -gt 0 ] || return 0
    if [ "$(id -u)" -ne 0 ]; then run=sudo; sudo -n true 2> /dev/null || fail "Something is missing. Type: sudo apt-get install ${missing[*]}"; fi
    echo "Installing what is missing: ${missing[*]}" >&2
    $run apt-get update -qq > /dev/null 2>&1 || true # an old list may do
    $run env DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=300 install -y -qq --no-install-recommends "${missing[@]}" > /dev/null || fail "That did not work. Type: sudo apt-get install ${missing[*]}"
}

need_sdk() {
    command -v dotnet > /dev/null && dotnet --list-sdks | grep -q '^10\.' || fail "The .NET 10 SDK is missing. Get it from https://dotnet.microsoft.com/download"
    ldconfig -p 2> /dev/null | grep -q libicuuc || export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
}

# Virtual screens. Without -noreset they are gone for a moment after a window was closed, and the next can't open.
small_screen=(xvfb-run -a -s "-screen 0 640x480x24 -noreset")
large_screen=(xvfb-run -a -s "-screen 0 1920x1920x24 -noreset")

# Compiled ahead for this machine, the game starts sooner; the extra words let lists and the like of our own things be compiled too.
ahead=(--use-current-runtime -p:PublishReadyToRun=true "-p:PublishReadyToRunCrossgen2ExtraArgs=--opt-cross-module:*%3B--non-local-generics-module:*")

# build FOLDER: the release form, if anything changed since the last time; sets $program.
build() {
    local project=$root/$1 made whole sources
    made=$project/bin/Play
    program=$made/$(basename "$1").dll
    whole=$made/whole # written last: what the program was made of
    sources=$(cd "$root" && find src tools Directory.* BannedSymbols.txt global.json -type f -not -path '*/obj/*' -not -path '*/bin/*' -printf '%p %s %T@\n' | sort | cksum)
    is_built || { wait_for_others; is_built || build_anew; } 9< "$root"
}

is_built() { [ "$(cat "$whole" 2> /dev/null)" = "$sources" ]; }

# Two builds at once would throw away one another's files.
wait_for_others() {
    command -v flock > /dev/null && ! flock -n 9 || return 0
    echo 'Another start is building the game already. This one waits for it.' >&2
    flock 9
}

build_anew() {
    local unfinished=$root/src/Game/obj/unfinished dots said
    # Whoever breaks a build off, or the disk does, leaves half files that the next build would take for whole ones.
    [ ! -e "$unfinished" ] || rm -rf "$root"/src/*/obj "$root"/tools/*/obj "$made"
    { mkdir -p "$made" "$(dirname "$unfinished")" && rm -f "$whole" && touch "$unfinished"; } 2> /dev/null ||
        fail "The game must be built, but nothing can be written to $root. Allow that, or copy the folder to a place of your own."
    printf 'Building. The first time takes a minute or two.' >&2
    while sleep 3 && kill -0 $$ 2> /dev/null; do printf . >&2; done 9<&- &
    dots=$!
    # Where the compiler for this machine can't be had, it is built as usual.
    publish "$project" "${ahead[@]}" --no-self-contained -o "$made" || publish "$project" -o "$made" || made=
    kill $dots
    echo >&2
    case ${made:+built}$said in
        built*) echo "$sources" > "$whole" ;;
        *"o space left"*) fail "The disk is full. Make room for 1 GB, then type the same again." ;;
        *NU1301*) said="The packages that the game is made with could not be fetched. Type the same again with a network." ;;
    esac
    rm "$unfinished"
    [ -n "$made" ] || fail "$said"
}

# Without the compiler's servers, which would stay in memory beside the game.
publish() { said=$(dotnet publish "$@" -c Release --disable-build-servers -v q 2>&1); }

need_formatter() { (cd "$root" && dotnet tool restore > /dev/null) || fail "The formatter could not be restored. Type: dotnet tool restore"; }
