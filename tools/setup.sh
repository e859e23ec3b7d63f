# Sourced by play, check and bench: finds or installs what they need, and builds.
root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

fail() { echo "$*" >&2; exit 1; }

# need WHAT-FOR PACKAGE... : installs Debian packages, or names the one command that does.
need() {
    local what=$1 missing=() package run=; shift
    command -v dpkg-query > /dev/null || return 0 # another system has its own names for them; the program itself says what it lacks
    for package in "$@"; do
        [ "$(dpkg-query -W -f '${db:Status-Status}' "$package" 2> /dev/null)" = installed ] || missing+=("$package")
    done
    [ ${#missing[@]} -gt 0 ] || return 0
    if [ "$(id -u)" -ne 0 ]; then run=sudo; sudo -n true 2> /dev/null || fail "$what is missing. Type: sudo apt-get install ${missing[*]}"; fi
    echo "Installing what is missing for $what: ${missing[*]}" >&2
    $run apt-get update -qq > /dev/null 2>&1 || true # an old list may do
    $run env DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=300 install -y -qq --no-install-recommends "${missing[@]}" > /dev/null || fail "$what could not be installed. Type: sudo apt-get install ${missing[*]}"
}

need_sdk() {
    command -v dotnet > /dev/null && dotnet --list-sdks | grep -q '^10\.' || fail "The .NET 10 SDK is missing. Get it from https://dotnet.microsoft.com/download"
    ldconfig -p 2> /dev/null | grep -q libicuuc || export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
}

need_window() { need "the window" libgl1 libgl1-mesa-dri libx11-6 libxrandr2 libxi6 libxcursor1 libxinerama1; }
need_screen() { need "a virtual screen" xvfb xauth; }

# Virtual screens. Without -noreset they are gone for a moment after a window was closed, and the next can't open.
small_screen=(xvfb-run -a -s "-screen 0 640x480x24 -noreset")
large_screen=(xvfb-run -a -s "-screen 0 1920x1920x24 -noreset")

# build FOLDER: the release form, if anything changed since the last time; sets $program.
# Compiled ahead for this machine it starts sooner; the extra words let lists and the like of our own things be compiled too; where the compiler for that can't be had, it is built as usual.
build() {
    local project=$root/$1 said
    program=$project/bin/Play/$(basename "$1").dll
    [ -f "$program" ] && [ -z "$(find "$root"/src "$project" "$root"/Directory.* -type f -newer "$program" -not -path '*/obj/*' -not -path '*/bin/*' -print -quit)" ] && return
    echo "Building..." >&2
    # Without the compiler's servers, which would stay in memory beside the game.
    dotnet publish "$project" -c Release --disable-build-servers --use-current-runtime --no-self-contained -p:PublishReadyToRun=true "-p:PublishReadyToRunCrossgen2ExtraArgs=--opt-cross-module:*%3B--non-local-generics-module:*" -o "$project/bin/Play" -v q > /dev/null 2>&1 ||
        said=$(dotnet publish "$project" -c Release --disable-build-servers -o "$project/bin/Play" -v q 2>&1) || fail "$said"
    touch "$program"
}

need_formatter() { (cd "$root" && dotnet tool restore > /dev/null) || fail "The formatter could not be restored. Type: dotnet tool restore"; }
