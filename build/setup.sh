# Sourced by play, test and bench/run in the checkout's root: installs what a fresh machine lacks and builds what has
# changed. Quick when there is nothing to do.

# What must be there : the Debian package that brings it, or several names of it from different releases
needs='
/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc:fonts-noto-cjk
/usr/share/fonts/truetype/lxgw-wenkai/LXGWWenKai-Bold.ttf:fonts-lxgw-wenkai
libGL.so.1:libgl1
libX11.so.6:libx11-6
libXrandr.so.2:libxrandr2
libXinerama.so.1:libxinerama1
libXcursor.so.1:libxcursor1
libXi.so.6:libxi6
libspeex.so.1:libspeex1
libasound.so.2:libasound2t64|libasound2
'
screen='Xvfb:xvfb xauth:xauth'

fail() {
    echo "$*" >&2
    exit 1
}

has() {
    case $1 in
        /*) [ -e "$1" ] ;;
        *.so.*) [[ $libraries == *"$1"* ]] ;;
        *) command -v "$1" > /dev/null ;;
    esac
}

# The first of several names that this release knows.
known_name() {
    local name
    for name in ${1//|/ }; do
        apt-cache show "$name" > /dev/null 2>&1 && break
    done
    echo "$name"
}

# install_missing [FILE:PACKAGE...]: what always must be there, and more
install_missing() {
    local libraries missing=() entry
    libraries=$(/sbin/ldconfig -p)
    for entry in $needs "$@"; do
        has "${entry%%:*}" || missing+=("${entry#*:}")
    done
    [ ${#missing[@]} = 0 ] && return
    command -v apt-get > /dev/null || fail "Missing: ${missing[*]} (names of Debian packages). Install them and start again."

    local sudo='' apt='apt-get install -y --no-install-recommends' log names='' name
    [ "$(id -u)" = 0 ] || sudo='sudo'
    log=$(mktemp)
    echo "Installing ${missing[*]} ..." >&2
    $sudo apt-get update > "$log" 2>&1 || true
    for name in "${missing[@]}"; do names+=" $(known_name "$name")"; done
    if ! $sudo env DEBIAN_FRONTEND=noninteractive $apt $names >> "$log" 2>&1; then
        tail -n 5 "$log" >&2
        rm -f "$log"
        fail "This could not be installed. Please run: sudo $apt$names"
    fi
    rm -f "$log"
}

settings='Directory.Build.props Directory.Packages.props'

# fresh STAMP PATH...: nothing has changed below the paths since the stamp was made
fresh() {
    local stamp=$1
    shift
    [ -e "$stamp" ] && [ -z "$(find "$@" \( -name bin -o -name obj \) -prune -o -newer "$stamp" -print -quit)" ]
}

# stamped STAMP COMMAND...: makes the stamp if the command succeeds; changes made meanwhile count as newer
stamped() {
    local stamp=$1
    shift
    touch "$stamp.new"
    "$@"
    mv "$stamp.new" "$stamp"
}

# The build functions run one at a time, so that runs side by side in one checkout wait for each other.
alone() {
    mkdir -p .build/stamps
    (
        flock 9
        set -e
        # Servers that the compiler leaves running must not keep the lock.
        "$@" 9>&-
    ) 9> .build/stamps/lock
}

# compile PROJECT [OPTION...]: says nothing unless something is wrong. The analysers of style take twice as long as the
# compiler, so they run only where Thorough=true is set, as in the whole ./test.
compile() {
    local log restored=.build/stamps/restored
    fresh $restored $settings Qinglan.slnx {src,build,tests}/*/*.csproj bench/*.csproj \
        || stamped $restored dotnet restore -v quiet -m:1 Qinglan.slnx
    log=$(dotnet build --nologo -v quiet -c Release --no-restore -m:1 "$@" 2>&1) && return
    grep -E '(error|warning) ' <<< "$log" | sed "s|$PWD/||; s| \[[^[]*\]$||" | sort -u >&2 || echo "$log" >&2
    return 1
}

# build PROJECT PATH...: compiles the project if anything has changed in it or below the paths
build() {
    local stamp=.build/stamps/${1##*/}
    fresh $stamp "$@" $settings || stamped $stamp compile "$1"
}

# program PROJECT: the file that the project compiles to
program() {
    echo "$1/bin/Release/net10.0/${1##*/}.dll"
}

build_program() {
    build src/Play src build/Weave
}

# build_content [draft]: drafts are made faster and good enough for tests
build_content() {
    local stamp=.build/stamps/content sources="content build/Pack src/Engine src/Rules $settings"
    fresh $stamp $sources && return
    build build/Pack src/Engine src/Rules
    if [ $# = 0 ]; then
        stamped $stamp dotnet "$(program build/Pack)"
    elif ! fresh $stamp-$1 $sources; then
        rm -f $stamp
        stamped $stamp-$1 dotnet "$(program build/Pack)" --$1
    fi
}

command -v dotnet > /dev/null || fail 'The .NET SDK 10 is missing: install it and start again.'
