# Shared by the commands in the root folder: sourced, not run. Expects $root.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

# need COMMAND_OR_TEST PACKAGE...: installs what a Debian or Ubuntu machine lacks, or says how. Other systems than Linux bring it all.
need() {
  local have=$1; shift
  [ "$(uname -s)" = Linux ] || return 0
  eval "$have" >/dev/null 2>&1 && return 0
  if ! command -v apt-get >/dev/null; then
    echo "Please install what Debian calls: $*" >&2
    return 1
  fi
  if ! may_install && [ -t 0 ] && [ -t 2 ] && command -v sudo >/dev/null; then
    echo "Velmoria needs $*, and asks sudo to install that." >&2
    sudo -v || true
  fi
  if may_install; then
    [ ! -t 2 ] || echo "Installing $* ..." >&2
    { apt_get install -y "$@" || { apt_get update && apt_get install -y "$@"; }; } >/dev/null 2>&1 </dev/null || true
  fi
  eval "$have" >/dev/null 2>&1 && return 0
  echo "Something is missing. This installs it: sudo apt-get install $*" >&2
  return 1
}

# Whether packages can be installed without a question.
may_install() { [ "$(id -u)" = 0 ] || sudo -n true 2>/dev/null; }

apt_get() {
  local as=""
  [ "$(id -u)" = 0 ] || as="sudo -n"
  $as env DEBIAN_FRONTEND=noninteractive apt-get "$@"
}

# Ordinary users don't have ldconfig on their path.
library() { PATH=$PATH:/sbin:/usr/sbin ldconfig -p 2>/dev/null | grep -q "$1"; }

# What the game itself uses: OpenGL, and a font for the user's language. Its sound library it brings along.
runtime_packages() {
  need 'library libGL.so.1' libgl1 libgl1-mesa-dri || true
  case ${LC_ALL:-${LC_MESSAGES:-${LANG:-}}} in
    # Asked by some kana and kanji, as the game does: for five rare letters M+ doesn't count as :lang=ja.
    ja*) need 'fc-list ":charset=3042 967a 56f3 99c5" | grep -q .' fontconfig fonts-mplus || true ;;
    *) need 'fc-list | grep -q .' fontconfig fonts-mplus || true ;;
  esac
}

# What the tests use besides: they measure both languages in the usual fonts, and press keys on a display of their own.
test_packages() {
  runtime_packages
  need 'fc-list | grep -qE "M\+ 1m|M PLUS 1 Code|Mono CJK JP|IPAGothic"' fontconfig fonts-mplus || true
  need 'fc-list | grep -q DejaVuSansMono' fonts-dejavu-core || true
  need 'command -v Xvfb && library libXtst.so.6' xvfb libxtst6 || true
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
  local said
  said=$({ export LC_ALL=C; mkdir -p "$root/artifacts/built" && echo "$(files "${paths[@]}" | cksum)" >"$stamp.new"; } 2>&1) || cannot_build "$said" || return 1
  "$@" || return 1
  mv "$stamp.new" "$stamp"
}

# cannot_build WORDS: says what the words of a failed command mean, and fails.
cannot_build() {
  case $1 in
    *"No space left on device"* | *"quota exceeded"*) echo "The disk is full: there is no room to build in $root. What was built before stays as it is." ;;
    *"Permission denied"* | *"is denied"*)
      echo "You may not write in $root or a folder in it. That happens after a start with sudo. This makes it yours:"
      printf '  sudo chown -R %q %q\n' "$(id -un)" "$root" ;;
    *) echo "$1" ;;
  esac >&2
  return 1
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
  cannot_build "$out"
}

# ahead PROJECT: compiles a built program ahead, so that it starts at once. Without the compiler, which comes from the network,
# it runs all the same.
ahead() {
  local stamp="$root/artifacts/built/${1##*/}.ahead"
  # Whoever builds the whole solution puts the slower libraries back.
  [ "$stamp" -nt "$root/artifacts/built/${1##*/}.Release" ] && ! [ "$root/artifacts/built/Velmoria.slnx.Release" -nt "$stamp" ] && return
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
  if [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || [ "$(uname -s)" != Linux ]; then "$@"; return; fi
  need 'command -v xvfb-run && command -v xauth' xvfb xauth || return 1
  xvfb-run -a -s "-screen 0 2560x1440x24" "$@"
}
