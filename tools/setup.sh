# Shared by the commands in the root folder: sourced, not run. Expects $root.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

# need COMMAND_OR_TEST PACKAGE...: installs what a fresh Debian or Ubuntu machine lacks, or says so in one line.
need() {
  local have=$1; shift
  eval "$have" >/dev/null 2>&1 && return 0
  if command -v apt-get >/dev/null; then
    local as=""
    [ "$(id -u)" = 0 ] || as="sudo -n"
    { [ -n "$(ls /var/lib/apt/lists/*Packages* 2>/dev/null)" ] || $as apt-get update; $as env DEBIAN_FRONTEND=noninteractive apt-get install -y "$@" ||
      { $as apt-get update && $as env DEBIAN_FRONTEND=noninteractive apt-get install -y "$@"; }; } >/dev/null 2>&1 </dev/null || true
  fi
  eval "$have" >/dev/null 2>&1 && return 0
  echo "Could not install: $*" >&2
  return 1
}

library() { ldconfig -p 2>/dev/null | grep -q "$1"; }

# What the game itself uses: OpenGL, sound, and a Japanese font.
runtime_packages() {
  need 'library libGL.so.1' libgl1 libgl1-mesa-dri || true
  need 'library libopenal.so.1' libopenal1 || true
  need 'fc-list | grep -qE "M\+ 1m|M PLUS 1 Code|Mono CJK JP|MS Gothic|Osaka-Mono|IPAGothic|IPAゴシック"' fontconfig fonts-mplus || true
}

# files PATH...: all files below, without what builds make.
files() { find "$@" \( -name bin -o -name obj \) -prune -o -type f -print; }

# unchanged STAMP PATH...: whether no file below the paths has changed, come or gone since the stamp was made.
unchanged() {
  local stamp=$1; shift
  [ -f "$stamp" ] && [ -z "$(find "$@" \( -name bin -o -name obj \) -prune -o -type f -cnewer "$stamp" -print | head -n 1)" ] && [ "$(files "$@" | cksum)" = "$(cat "$stamp")" ]
}

# stamp NAME RESULT PATH... -- COMMAND...: runs the command unless its result is there and nothing has changed since it last went well.
stamp() {
  local stamp="$root/artifacts/built/$1" result=$2 paths=(); shift 2
  while [ "$1" != -- ]; do paths+=("$1"); shift; done
  shift
  [ -d "$result" ] && unchanged "$stamp" "${paths[@]}" && return
  mkdir -p "$root/artifacts/built" && files "${paths[@]}" | cksum >"$stamp.new" || full_disk
  "$@" || return 1
  mv "$stamp.new" "$stamp"
}

full_disk() {
  echo "The disk is full: there is no room to build in $root. What was built before stays as it is." >&2
  exit 1
}

# build PROJECT [CONFIGURATION]: quiet when all is well, and at once when no code has changed since the last time.
build() {
  local result="$1/bin/${2:-Debug}"
  [ -d "$1" ] || result="$root/tests/Game.Tests/bin/${2:-Debug}" # the whole solution, of which these need nearly all
  stamp "$(basename "$1").${2:-Debug}" "$result" "$root"/{src,tools,tests} "$root"/*.{props,slnx} -- compile "$@"
}

compile() {
  local out well=0
  [ ! -t 1 ] || printf 'Compiling %s ...' "${1##*/}"
  out=$(dotnet build "$1" -c "${2:-Debug}" -v q -nologo -clp:NoSummary 2>&1) || well=1
  [ ! -t 1 ] || printf '\r\033[K'
  [ $well = 1 ] || return 0
  case $out in *"No space left on device"*) full_disk ;; esac
  echo "$out" >&2
  return 1
}

# ahead PROJECT: compiles a built program ahead, so that it starts at once. Without the compiler, which comes from the network,
# it runs all the same.
ahead() {
  local stamp="$root/artifacts/built/${1##*/}.ahead"
  [ "$stamp" -nt "$root/artifacts/built/${1##*/}.Release" ] && return
  dotnet msbuild "$root/tools/Ahead" -restore -v:q -nologo -p:Program="$1" >/dev/null 2>&1 || true
  touch "$stamp"
}

# Builds the game's content; says only what it does. The first time there is so much to do that it pays to compile the builder well at once.
content() {
  build "$root/tools/Content" Release || return 1
  local quick=1
  [ -d "$root/artifacts/content" ] || quick=0
  stamp content "$root/artifacts/content" "$root"/{content,tools/Content} -- env DOTNET_TieredCompilation=$quick dotnet "$root/tools/Content/bin/Release/net10.0/Velmoria.Content.dll" "$root"
}

# with_display COMMAND...: on the present display, or on a virtual one.
with_display() {
  if [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; then "$@"; return; fi
  need 'command -v xvfb-run && command -v xauth' xvfb xauth || return 1
  xvfb-run -a -s "-screen 0 2560x1440x24" "$@"
}
