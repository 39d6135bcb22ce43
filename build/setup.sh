# Sourced by play, test and bench/run in the checkout's root: installs what a fresh machine lacks and builds what has changed. This is quick when there is
# nothing to do.

# Tells the programs started from here that the content has just been built. Without this, as when an IDE starts it, a program checks the content itself.
export CONTENT_IS_BUILT=yes
# ./test reads the output of dotnet, which would otherwise be in the user's language.
export DOTNET_CLI_UI_LANGUAGE=en
# Without these, the first start of .NET greets the player as a programmer, sends data about him, and makes a certificate for web servers.
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false
# Else .NET complains of this language where it runs without ICU, which its installer for the home folder does not bring.
export DOTNET_SYSTEM_GLOBALIZATION_PREDEFINED_CULTURES_ONLY=0
# Exported for other programs, these would ask for a version of .NET that is not here, or for ICU.
unset DOTNET_ROLL_FORWARD DOTNET_SYSTEM_GLOBALIZATION_INVARIANT
[[ $(/sbin/ldconfig -p) == *libicuuc.so* ]] || export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

# Each word names a program, library or font, and after the colon its Debian package. The package may have several names, from different releases.
# A font may have several names, too, and lie anywhere below the folders of fonts. The game does not start without these:
needs='dotnet:dotnet-sdk-10.0 NotoSansCJK-Regular.ttc:fonts-noto-cjk libGL.so.1:libgl1'
# It also starts without these:
extras='
LXGWWenKai-(Medium|Bold).ttf:fonts-lxgw-wenkai
libXrandr.so.2:libxrandr2
libXcursor.so.1:libxcursor1
libspeex.so.1:libspeex1
libasound.so.2:libasound2t64|libasound2
'
# On Wayland, GNOME leaves a window's title bar to the program.
[[ "${WAYLAND_DISPLAY:+${XDG_CURRENT_DESKTOP:-}}" != *GNOME* ]] || extras+='libdecor-0.so.0:libdecor-0-plugin-1-cairo'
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

[ -z "${SUDO_UID:-}" ] || [ -O . ] || fail 'Start the game without sudo: else the files that it makes would belong to root, and your next start would fail.'
locked=$(find .build {src,build,tests}/*/{bin,obj} ~/{.cache,.local/share}/qinglan -maxdepth 3 ! -user $EUID ! -writable -print -quit 2> /dev/null || true)
[ -z "$locked" ] && [ -w . ] || fail "You may not write to ${locked:-$PWD}. Copy the game to another folder or, if root has made this one, run:
sudo chown -R $(id -un): $(printf '%q ' "$PWD" ~/{.cache,.local/share}/qinglan)"
mkdir -p .build/stamps

# doing FROM TO SECONDS TEXT: notes which step begins, for the line that shows the progress. The step takes about SECONDS, and brings the whole from FROM
# to TO per cent. Only ./play shows this line.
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
    : > $steps
    show_steps &
    shown=$!
    ("$@") || status=$?
    kill $shown 2> /dev/null || true
    wait $shown 2> /dev/null || true
    [ ! -t 2 ] || printf '\r\033[K' >&2
    return $status
}

# find_dotnet: puts a .NET with a released SDK 10 first in the PATH. Another one in front may be older, newer, or only run programs.
# A subshell such as $(missing ...) changes only its own PATH, so this is called again after it.
find_dotnet() {
    local dotnet
    while IFS= read -r dotnet; do
        [[ $'\n'$("$dotnet" --list-sdks 2> /dev/null < /dev/null) =~ $'\n'10\.0\.[0-9]+' ' ]] || continue
        [ "$dotnet" = "$(command -v dotnet)" ] || PATH=${dotnet%/*}:$PATH
        return
    done < <(type -ap dotnet || true; printf '%s/dotnet\n' "${DOTNET_ROOT:-}" ~/.dotnet /usr/share/dotnet /usr/lib/dotnet)
    return 1
}

# missing FILE:PACKAGE...: prints the packages of what is missing
missing() {
    local libraries fonts entry file
    libraries=$(/sbin/ldconfig -p)
    fonts=$(find -L /usr/share/fonts /usr/local/share/fonts ~/.local/share/fonts ~/.fonts -name '*.tt[cf]' 2> /dev/null || true)
    for entry in "$@"; do
        file=${entry%%:*}
        case $file in
            dotnet) find_dotnet ;;
            *.tt[cf]) [[ $fonts =~ $file ]] ;;
            # The same library for 32-bit programs, as games need it, does not help.
            *.so.*) [[ $libraries =~ "$file (libc6,"(x86-64|AArch64) ]] ;;
            *) command -v "$file" > /dev/null ;;
        esac || echo -n "${entry#*:} "
    done
}

# install_packages NAME...: installs these Debian packages, or says how root can do it. Of "NAME|NAME" it takes the one that this release knows.
install_packages() {
    local sudo='' names log=.build/stamps/apt.log until=$((SECONDS + 300))
    command -v apt-get > /dev/null || { say "Missing: ${*%%|*} (names of Debian packages)"; return; }
    # sudo asks for the password before the progress is shown, whose line would wipe the question away. Later, nothing asks for it.
    [ $EUID = 0 ] || { sudo='sudo -n'; command -v sudo > /dev/null && sudo env true || sudo='false'; }
    echo "Installing ${*%%|*} ..." >&2
    # The step's name is short, because a line wider than the terminal would be repeated instead of written anew.
    doing 0 10 20 'Installing'
    # After each boot, the system updates itself for some minutes and locks the packages meanwhile. Only "install" can wait for that by itself.
    until $sudo env LC_ALL=C apt-get update > $log 2>&1 < /dev/null || ! grep -q 'Could not get lock' $log || [ $SECONDS -gt $until ]; do sleep 3; done
    names=$(apt-cache --no-all-versions show ${*//|/ } 2> /dev/null | sed -n 's/^Package://p' | tr -d '\n' || true)
    if [ -z "$names" ] || $sudo env DEBIAN_FRONTEND=noninteractive \
        apt-get install -y --no-install-recommends -o DPkg::Lock::Timeout=300 $names >> $log 2>&1 < /dev/null; then return; fi
    # These commands also go on with an installation that was interrupted, and ask before they change a package that the user keeps as it is.
    echo "This could not be installed. Please run as root (su - or sudo -i): dpkg --configure -a; apt-get update; apt-get install$names" >> $log
    say "$(tail -n 6 $log)"
}

# install_missing [FILE:PACKAGE...]: installs what is missing. Only what the game always needs, and the given things, hold up the start. The extras are
# asked for once, as the system may not have them, or the user may not install them.
install_missing() {
    local needed extra asked=.build/stamps/asked
    [[ $(uname -m) =~ ^(x86_64|aarch64)$ ]] || fail 'This needs an x86-64 or ARM64 processor: its libraries are made for no other.'
    needed=$(missing $needs "$@") extra=$(missing $extras)
    if [ -n "$needed" ] || [[ $(cat $asked 2> /dev/null) != *"$extra"* ]]; then
        install_packages $needed $extra
        missing $extras > $asked
        needed=$(missing $needs "$@")
        [ -z "$needed" ] || fail "This is still missing: ${needed/dotnet-sdk-10.0/the .NET SDK 10 (see https://dot.net; \"dotnet --list-sdks\" must name it)}"
    fi
    find_dotnet
}

settings='Directory.Build.props Directory.Packages.props global.json'

# fresh STAMP PATH...: succeeds if nothing has changed below the paths since the stamp was made. This goes by the time when a file was put there, as those
# of an update that was unpacked from an archive bear the date of their last edit.
fresh() {
    local stamp=$1
    shift
    [ -e "$stamp" ] && [ -z "$(find "$@" \( -name bin -o -name obj \) -prune -o -cnewer "$stamp" -print -quit)" ]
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

# renew: touches sources that have changed since they were compiled, but bear an older date. Else the compiler would pass over them.
renew() {
    local made
    for made in {src,build,tests}/*/obj/Release/net10.0/*.dll bench/obj/Release/net10.0/*.dll; do
        [ ! -e "$made" ] || find "${made%%/obj/*}" $settings \( -name bin -o -name obj \) -prune -o -type f -cnewer "$made" ! -newer "$made" -exec touch {} +
    done
}

# The build functions run one at a time, so that runs side by side in one checkout wait for each other.
alone() {
    (
        flock 9
        set -e
        renew || true
        # If the user has deleted the content, it is made anew.
        [ -d .build/content ] || rm -f .build/stamps/content*
        # Servers that the compiler leaves running must not keep the lock.
        "$@" 9>&-
    ) 9> .build/stamps/lock
}

# plainly COMMAND...: runs a command of dotnet without what would change the build: settings that lie in a folder above the repository, and
# exported variables such as VERSION or PLATFORM, since each is a property of the projects. Properties have no underscore in their names, unlike the
# variables by which NuGet and the proxies are set.
plainly() {
    (
        for name in $(compgen -e); do
            [[ " HOME PATH USER LANG TERM TMPDIR " == *" $name "* || $name == *_* ]] || export -n "$name"
        done
        export ImportDirectorySolutionProps=false ImportDirectorySolutionTargets=false
        exec "$@" -v quiet -m:1 -noAutoResponse < /dev/null
    )
}

# problems TEXT: prints each error and warning of what dotnet has said
problems() {
    grep -E '(error|warning) ' <<< "${1//"$PWD/"/}" | sed 's/^[^ ]*proj : //; s/ \[[^[]*\]$//' | sort -u || echo "$1"
}

# fetch_libraries: a source of packages that the user has set for other projects may refuse, never answer, or be the only one set in a folder above this
# one. Then each source that is set for all projects is tried by itself, and at last all together again, for as long as it takes.
fetch_libraries() {
    local said source fetch='dotnet restore Qinglan.slnx --interactive false' limit='timeout --foreground 100'
    said=$(plainly $limit $fetch 2>&1) && return
    while read -r source; do
        said=$(plainly $limit $fetch -p:RestoreRootConfigDirectory=/ --source "$source" 2>&1) && return
    done < <(cd / && dotnet nuget list source --format Short | sed -n 's/^E[A-Z]* //p')
    said=$(plainly $fetch 2>&1) && return
    say "The libraries could not be fetched:"$'\n'"$(problems "$said")"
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
    log=$(plainly dotnet build --nologo -c Release --no-restore "$@" 2>&1) && return
    # An error of MSBuild or the SDK may mean that a library has been deleted since it was fetched.
    if [[ $log =~ (MSB|NETSDK)[0-9] ]]; then
        rm -f $restored
        [ -n "$fetched" ] || { compile "$@"; return; }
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
