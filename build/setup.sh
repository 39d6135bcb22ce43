# Sourced by play and test: installs what a fresh machine lacks. Quick when nothing is missing.

# command or file that must exist : Debian package that brings it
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
libasound.so.2:libasound2
'

has() {
    case $1 in
        /*) [ -e "$1" ] ;;
        *.so.*) [[ $libraries == *"$1"* ]] ;;
        *) command -v "$1" > /dev/null ;;
    esac
}

install_missing() {
    local libraries missing='' entry
    libraries=$(/sbin/ldconfig -p)
    for entry in $needs "$@"; do
        has "${entry%%:*}" || missing+=" ${entry#*:}"
    done
    [ -z "$missing" ] && return
    local apt='apt-get install -y --no-install-recommends'
    if ! command -v apt-get > /dev/null; then
        echo "Missing:$missing (names of Debian packages). Install them and start again." >&2
        exit 1
    fi
    local sudo=''
    [ "$(id -u)" = 0 ] || sudo='sudo'
    echo "Installing$missing ..." >&2
    if ! { $sudo apt-get update && $sudo env DEBIAN_FRONTEND=noninteractive $apt $missing; } > /tmp/qinglan-setup.$$ 2>&1; then
        tail -n 5 /tmp/qinglan-setup.$$ >&2
        rm -f /tmp/qinglan-setup.$$
        echo "This could not be installed. Please run: sudo $apt$missing" >&2
        exit 1
    fi
    rm -f /tmp/qinglan-setup.$$
}

if ! command -v dotnet > /dev/null; then
    echo 'The .NET SDK 10 is missing: install it and start again.' >&2
    exit 1
fi
