# Sourced by play, test and bench/run in the checkout's root: installs what a fresh machine lacks and builds what has
# changed. This is quick when there is nothing to do.

# Tells the programs started from here that the content has just been built. Without this, as when an IDE starts it, a program
# checks the content itself.
export CONTENT_IS_BUILT=yes
# ./test reads the output of dotnet, which would otherwise be in the user's language.
export DOTNET_CLI_UI_LANGUAGE=en
# Else dotnet complains of this language where it runs without ICU
export DOTNET_SYSTEM_GLOBALIZATION_PREDEFINED_CULTURES_ONLY=0
# Exported for other programs, these would ask for a version of .NET that is not here, or for ICU.
unset DOTNET_ROLL_FORWARD DOTNET_SYSTEM_GLOBALIZATION_INVARIANT

# Each line names a program, library or font that the game needs, and after the colon its Debian package. The package may have
# several names, from different releases. A font may have several names, too, and lie anywhere below the folders of fonts.
needs='
dotnet:dotnet-sdk-10.0
NotoSansCJK-Regular.ttc:fonts-noto-cjk
LXGWWenKai-(Medium|Bold).ttf:fonts-lxgw-wenkai
libGL.so.1:libgl1
libX11.so.6:libx11-6
libXext.so.6:libxext6
libXfixes.so.3:libxfixes3
libXrandr.so.2:libxrandr2
libXcursor.so.1:libxcursor1
libspeex.so.1:libspeex1
libasound.so.2:libasound2t64|libasound2
'
# On Wayland, GNOME leaves a window's title bar to the program.
[[ "${WAYLAND_DISPLAY:+${XDG_CURRENT_DESKTOP:-}}" != *GNOME* ]] || needs+='libdecor-0.so.0:libdecor-0-plugin-1-cairo'
screen='Xvfb:xvfb xauth:xauth'
# Needed only by tests that press the real mouse
mouse='libXtst.so.6:libxtst6'
# A window manager, needed only by the test of the full screen
manager='evilwm:evilwm'

# say TEXT: prints a message. In a terminal, it takes the place of the line that shows the progress.
say() {
    [ -z "${steps:-}" ] || [ ! -t 2 ] || printf '\r\033[K' >&2
    echo "$*" >&2
}

fail() {
    say "$*"
    exit 1
}

# give_back FILE: ends with the command that makes the user's files his own again
give_back() {
    fail "You may not write to $1, perhaps since a start with sudo. This gives it back to you:
$(printf 'sudo chown -R %q' "$(id -un):") $(printf '%q ' "$PWD" ~/.cache/qinglan ~/.local/share/qinglan ~/.nuget)"
}

# check_owner: a start with sudo leaves files that belong to root. Without it, the next start could neither compile nor paint. Of each
# result in the cache, only the folder is looked at: its many files would take longer than the rest of a start that has nothing to do.
check_owner() {
    local others file made=(.build {src,build,tests}/*/{bin,obj} bench/{bin,obj} ~/.cache/qinglan ~/.local/share/qinglan)
    others="! -user $(id -u) ! -writable -print -quit"
    file=$(find . -maxdepth 2 -name .git -prune -o -type d $others 2> /dev/null || true)
    file=${file:-$(find "${made[@]}" -path '*/.cache/qinglan/*/*/*' -prune $others -o $others 2> /dev/null || true)}
    [ -z "$file" ] || give_back "$file"
    [ -w . ] || fail "Nothing can be written to $PWD. Copy the game to another folder."
}
check_owner

# doing FROM TO SECONDS TEXT: notes which step begins, for the line that shows the progress. The step takes about SECONDS, and
# brings the whole from FROM to TO per cent. Only ./play shows this line.
doing() {
    [ -z "${steps:-}" ] || echo "$EPOCHSECONDS $*" > "$steps"
}

# Shows the progress in one line that is written anew all the time: the present step, the per cent done and the time left.
# Without a terminal, each step gets a line of its own.
show_steps() {
    local begun=$EPOCHSECONDS first='' since from to seconds text said='' passed part=0 reached=0 left
    while sleep 0.5 && kill -0 $$ 2> /dev/null; do
        read -r since from to seconds text < "$steps" || continue
        if [ ! -t 2 ]; then
            [ "$text" = "$said" ] || echo "$text ..." >&2
            said=$text
            continue
        fi
        passed=$((EPOCHSECONDS - since))
        part=$((from + (to - from) * (passed < seconds ? passed : seconds) / (seconds + 1)))
        [ $part -gt $reached ] && reached=$part || part=$reached
        first=${first:-$from} left=''
        [ $part -lt $((first + 5)) ] || left=", about $(((EPOCHSECONDS - begun) * (100 - part) / (part - first) / 5 * 5 + 5)) s left"
        printf '\r\033[K%s: %d %%%s' "$text" "$part" "$left" >&2
    done
}

# with_steps COMMAND...: runs the command and shows its progress meanwhile
with_steps() {
    local steps=.build/stamps/steps status=0 shown
    mkdir -p .build/stamps
    : > $steps
    show_steps &
    shown=$!
    ("$@") || status=$?
    kill $shown 2> /dev/null || true
    wait $shown 2> /dev/null || true
    [ ! -t 2 ] || printf '\r\033[K' >&2
    return $status
}

# find_dotnet: puts a .NET with a released SDK 10 first in the PATH. A machine may have several: the first one in the PATH may be older, newer, or only
# run programs.
find_dotnet() {
    local dotnet
    while IFS= read -r dotnet; do
        [[ $'\n'$("$dotnet" --list-sdks 2> /dev/null < /dev/null) =~ $'\n'10\.0\.[0-9]+' ' ]] || continue
        [ "$dotnet" = "$(command -v dotnet)" ] || PATH=${dotnet%/*}:$PATH
        return
    done < <(type -ap dotnet || true; printf '%s/dotnet\n' "${DOTNET_ROOT:-}" ~/.dotnet /usr/share/dotnet /usr/lib/dotnet)
    return 1
}

has() {
    case $1 in
        dotnet) find_dotnet ;;
        *.tt[cf]) [[ $fonts =~ $1 ]] ;;
        # The same library for 32-bit programs, as games need it, does not help.
        *.so.*) [[ $libraries =~ "$1 (libc6,"(x86-64|AArch64) ]] ;;
        *) command -v "$1" > /dev/null ;;
    esac
}

# known_name NAME|NAME...: prints the first of several package names that this release of Debian knows
known_name() {
    local name
    for name in ${1//|/ }; do
        apt-cache show "$name" > /dev/null 2>&1 && break
    done
    echo "$name"
}

# install_missing [FILE:PACKAGE...]: installs what is missing of the things that the game always needs, and of the given ones
install_missing() {
    local libraries fonts missing=() entry
    [[ $(uname -m) =~ ^(x86_64|aarch64)$ ]] || fail 'This needs an x86-64 or ARM64 processor: its libraries are made for no other.'
    libraries=$(/sbin/ldconfig -p)
    fonts=$(find -L /usr/share/fonts /usr/local/share/fonts ~/.local/share/fonts ~/.fonts -name '*.tt[cf]' 2> /dev/null || true)
    # .NET does not start without ICU unless told so. Its installer for the home folder does not bring ICU, and the game does not use it.
    [[ $libraries == *libicuuc.so* ]] || export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
    for entry in $needs "$@"; do
        has "${entry%%:*}" || missing+=("${entry#*:}")
    done
    [ ${#missing[@]} = 0 ] && return
    command -v apt-get > /dev/null || fail "Missing: ${missing[*]} (names of Debian packages). Install them and start again."

    local sudo='' apt='apt-get install -y --no-install-recommends' log names='' name
    # After each boot, the system updates itself for some minutes and locks the packages meanwhile. apt-get can wait only for one of the two locks.
    local wait='-o DPkg::Lock::Timeout=300' until=$((SECONDS + 300))
    # sudo asks for the password before the progress is shown, whose line would wipe the question away. Later, nothing asks for it:
    # users who may not install packages are told below which command root must run.
    [ "$(id -u)" = 0 ] || { sudo='sudo -n'; sudo env true || sudo='false'; }
    log=$(mktemp)
    echo "Installing ${missing[*]%%|*} ..." >&2
    # The step's name is short, because a line wider than the terminal would be repeated instead of written anew.
    doing 0 10 20 'Installing'
    until $sudo env LC_ALL=C apt-get update > "$log" 2>&1 < /dev/null || ! grep -q 'Could not get lock' "$log" || [ $SECONDS -gt $until ]; do sleep 3; done
    for name in "${missing[@]}"; do names+=" $(known_name "$name")"; done
    [[ $names != *dotnet-sdk* ]] || apt-cache show dotnet-sdk-10.0 > /dev/null 2>&1 \
        || fail 'The .NET SDK 10 is missing, and this system has no package of it: install it as https://dot.net says, and start again.'
    if ! $sudo env DEBIAN_FRONTEND=noninteractive $apt $wait $names >> "$log" 2>&1 < /dev/null; then
        [ ! -s "$log" ] || say "$(tail -n 5 "$log")"
        rm -f "$log"
        # These commands also go on with an installation that was interrupted, and ask before they change a package that the user keeps as it is.
        fail "This could not be installed. Please run as root (su - or sudo -i): dpkg --configure -a; apt-get update; ${apt/ -y/}$names"
    fi
    rm -f "$log"
    find_dotnet || fail 'The .NET SDK 10 is installed, but "dotnet --list-sdks" does not name it. Its packages may come from two sources that do not fit.'
}

settings='Directory.Build.props Directory.Packages.props global.json'

# fresh STAMP PATH...: succeeds if nothing has changed below the paths since the stamp was made
fresh() {
    local stamp=$1
    shift
    [ -e "$stamp" ] && [ -z "$(find "$@" \( -name bin -o -name obj \) -prune -o -newer "$stamp" -print -quit)" ]
}

# stamped STAMP COMMAND...: makes the stamp if the command succeeds. Changes made while it runs count as newer than the stamp.
# The disk is written before the stamp appears: after a power cut, there must be no stamp for results that were lost.
stamped() {
    local stamp=$1
    shift
    touch "$stamp.new"
    "$@" || return
    sync -f "$stamp.new"
    mv "$stamp.new" "$stamp"
}

# The build functions run one at a time, so that runs side by side in one checkout wait for each other.
alone() {
    mkdir -p .build/stamps
    (
        flock 9
        set -e
        # If the user has deleted the content, it is made anew.
        [ -d .build/content ] || rm -f .build/stamps/content*
        # Servers that the compiler leaves running must not keep the lock.
        "$@" 9>&-
    ) 9> .build/stamps/lock
}

# plainly COMMAND [OPTION...]: runs a command of dotnet without what would change the build: settings that lie in a folder above the repository, and
# exported variables such as VERSION or PLATFORM, since each is a property of the projects. Properties have no underscore in their names, unlike the
# variables by which NuGet and the proxies are set.
plainly() {
    (
        for name in $(compgen -e); do
            [[ " HOME PATH USER LANG TERM TMPDIR " == *" $name "* || $name == *_* ]] || export -n "$name"
        done
        export ImportDirectorySolutionProps=false ImportDirectorySolutionTargets=false
        exec dotnet "$@" -v quiet -m:1 -noAutoResponse
    )
}

# problems TEXT: prints each error and warning of what dotnet has said
problems() {
    grep -E '(error|warning) ' <<< "$1" | sed "s|$PWD/||; s| \[[^[]*\]$||" | sort -u || echo "$1"
}

# sources FOLDER: prints the addresses of the user's sources of packages, as they are set in this folder, in those above, and for all projects
sources() {
    (cd "$1" && dotnet nuget list source --format Short) | sed -n 's/^E[A-Z]* //p'
}

# restore FOLDER: fetches the libraries from the sources of this folder. Sources of other projects may want a login, or be away: then each would stop
# the start with an error, or hold it up for more than ten minutes. So those that answer come first. Those that refuse are asked only if that is not
# enough, as a mirror may have the libraries but no list of them.
restore() {
    local source said status answering=() refusing=() silent=''
    # Without --foreground, Ctrl+C would not reach this command.
    local ask='timeout --foreground 20 dotnet package search KeraLua --exact-match --source'
    local fetch=(plainly restore Qinglan.slnx --interactive false "-p:RestoreRootConfigDirectory=$1")
    while read -r source; do
        status=0
        [[ $source == *://* || -d $source ]] || continue
        said=$($ask "$source" 2>&1 < /dev/null) || status=$?
        if [ $status = 124 ]; then silent+=" $source"
        elif [ $status = 0 ] && [[ $said != *error:* ]]; then answering+=(--source "$source")
        else refusing+=(--source "$source")
        fi
    done < <(sources "$1")
    # Libraries that have been fetched before need no source. So an empty folder is enough for them.
    [ ${#answering[@]} != 0 ] || answering=(--source "$PWD/.build/stamps")
    said=$("${fetch[@]}" "${answering[@]}" 2>&1) && return
    if [ ${#refusing[@]} != 0 ]; then said=$("${fetch[@]}" "${answering[@]}" "${refusing[@]}" 2>&1) && return; fi
    problems "$said" | sed 's/^[^ ]*proj : //' | sort -u
    [ -z "$silent" ] || echo "These sources of packages do not answer:$silent"
    return 1
}

# fetch_libraries: a folder above the repository may name only sources for other projects. Then those for all projects are asked.
fetch_libraries() {
    local said
    said=$(restore "$PWD") && return
    if [ "$(sources .)" != "$(sources /)" ]; then said=$(restore /) && return; fi
    # Libraries of root do no harm as long as none is missing.
    [[ $said != *"path '$HOME/.nuget"*"' is denied"* ]] || give_back ~/.nuget
    say "The libraries could not be fetched:"$'\n'"$said"
    return 1
}

# compile PROJECT [OPTION...]: says nothing unless something is wrong. The analysers of style take twice as long as the
# compiler, so they run only where Thorough=true is set, as in the whole ./test.
compile() {
    local log fetched='' restored=.build/stamps/restored
    if ! fresh $restored $settings Qinglan.slnx {src,build,tests}/*/*.csproj bench/*.csproj; then
        doing 10 25 20 'Fetching libraries'
        stamped $restored fetch_libraries || return
        fetched=yes
        doing 25 40 15 'Compiling'
    fi
    log=$(plainly build --nologo -c Release --no-restore "$@" 2>&1) && return
    # An error of MSBuild or the SDK may mean that a library has been deleted since it was fetched.
    if [[ $log =~ (MSB|NETSDK)[0-9] ]]; then
        rm -f $restored
        if [ -z "$fetched" ]; then
            compile "$@"
            return
        fi
        log+=$'\nerror : If a library is damaged, this command deletes all, and the next start fetches them again: dotnet nuget locals global-packages --clear'
    fi
    say 'This does not compile:'
    problems "$log" >&2
    return 1
}

# build PROJECT PATH...: compiles the project if it is missing, or if anything has changed in it or below the paths
build() {
    local stamp=.build/stamps/${1##*/}
    [ -e "$(program "$1")" ] && fresh $stamp "$@" $settings || stamped $stamp compile "$1"
}

# program PROJECT: the file that the project compiles to
program() {
    echo "$1/bin/Release/net10.0/${1##*/}.dll"
}

build_program() {
    build src/Play src build/Weave
}

content_sources="content build/Pack src/Engine src/Rules $settings"

# build_content [draft|start|realm]: builds the whole content, or a part of it. "draft" is faster and good enough for tests.
# "start" leaves out maps that finish_content makes later. "realm" makes only what the realm needs, which is no pictures: so the
# realm can also use the content of a draft.
build_content() {
    local stamp=.build/stamps/content
    fresh $stamp $content_sources && return
    [ "${1:-}" != realm ] || ! fresh $stamp-draft $content_sources || return 0
    build build/Pack src/Engine src/Rules || return
    if [ $# = 0 ]; then
        stamped $stamp pack
    elif [ $1 = start ]; then
        rm -f $stamp $stamp-draft
        touch $stamp.new
        pack --start || return
        is_coming || mv $stamp.new $stamp
    elif ! fresh $stamp-$1 $content_sources; then
        rm -f $stamp
        stamped $stamp-$1 pack --$1
    fi
}

# Whether a part of the content is still to come
is_coming() {
    [ -n "$(find .build/content -name '*.coming' -print -quit 2> /dev/null)" ]
}

# finish_content PROCESS: makes the missing content while the game runs, at a lower priority, and stops when the game ends. The next
# start continues the work. Only errors, such as a full disk, are shown in the terminal. If the memory gets full, the system ends
# this program first, and not the game. Then it begins again: a status from 128 on means that a signal has ended it.
finish_content() {
    is_coming || return 0
    local again=''
    until (echo 1000 > /proc/self/oom_score_adj; exec nice -n 19 dotnet "$(program build/Pack)" --beside "$1" $again 2>&3) || [ $? -lt 128 ]; do
        again=--again
        # A program that cannot even start also ends like this, and does not see by itself that the game has ended.
        sleep 5
        kill -0 "$1" || break
    done < /dev/null > .build/stamps/finish.log 3>&2 2> /dev/null 9>&- &
}

# pack OPTION...: makes the content. With --percent, the builder prints how far it is, which only ./play shows.
pack() {
    local line status=0
    # 1.4 GB of memory: enough for a map, a piece of music and several small pieces, which are made at the same time.
    local -x DOTNET_GCHeapHardLimit=0x58000000
    if [ -z "${steps:-}" ]; then
        dotnet "$(program build/Pack)" "$@"
        return
    fi
    dotnet "$(program build/Pack)" --percent "$@" | while read -r line; do
        [[ $line == *[!0-9]* ]] && say "$line" || doing $((40 + line * 6 / 10)) 100 600 'Painting the world'
    done || status=$?
    # 137 is 128 + 9: the system has killed the process, as the memory was full.
    [ $status != 137 ] || say 'The memory was full. Close other programs and start again: what is finished is kept.'
    return $status
}

# build_all [draft|start]: builds the program and the content, both at the same time, as the compiler uses few cores
build_all() {
    local painters='' status=0
    doing 0 100 25 'Compiling'
    if ! fresh .build/stamps/content $content_sources; then
        doing 25 40 15 'Compiling'
        build build/Pack src/Engine src/Rules || return
        build_content "$@" &
        painters=$!
        steps=''
    fi
    build_program || status=$?
    [ -z "$painters" ] || wait "$painters" || status=$?
    return $status
}
