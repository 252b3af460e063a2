# Shared by play and check: finds what the machine lacks, installs it where we may, and builds.

# check reads what the test runner says, so that must be English on every machine.
export DOTNET_CLI_UI_LANGUAGE=en DOTNET_NOLOGO=1

# usage SCRIPT: prints the comment at its head.
usage() { sed -n '2,/^set /s/^# \{0,1\}//p' "$1"; }

has_library() { /sbin/ldconfig -p | grep -F "$1" >/dev/null; }

# Debian 13 and Ubuntu 24.04 renamed it.
sound_package() { apt-cache show libasound2t64 >/dev/null 2>&1 && echo libasound2t64 || echo libasound2; }

# Prints the Debian packages that the game needs and this machine lacks.
missing_for_game() {
  has_library libGL.so.1 || echo libgl1 libgl1-mesa-dri
  has_library libX11.so.6 || echo libx11-6
  has_library libXcursor.so.1 || echo libxcursor1
  has_library libXrandr.so.2 || echo libxrandr2
  has_library libXi.so.6 || echo libxi6
  has_library libXinerama.so.1 || echo libxinerama1
  has_library libasound.so.2 || sound_package
  command -v fc-list >/dev/null || echo fontconfig
  [ -n "$(fc-list 'Noto Sans CJK JP' 2>/dev/null)" ] || echo fonts-noto-cjk
}

missing_for_checks() {
  missing_for_game
  command -v xvfb-run >/dev/null || echo xvfb
  command -v xauth >/dev/null || echo xauth
  command -v xdotool >/dev/null || echo xdotool
}

# install_missing LISTER: installs the packages that LISTER prints, or names the command that does.
install_missing() {
  [ "$(uname)" = Linux ] || return 0
  local packages as_root=
  packages=$("$1" | xargs)
  [ -n "$packages" ] || return 0
  [ "$(id -u)" = 0 ] || as_root="sudo -n"
  if command -v apt-get >/dev/null && $as_root true 2>/dev/null; then
    echo "Installing $packages"
    $as_root apt-get update -qq
    $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq $("$1") >/dev/null
  else
    echo "Some system packages are missing. Please run:  sudo apt-get install $packages" >&2
    exit 1
  fi
}

# is_newer STAMP PATHS-AND-TESTS: whether find has something newer than the stamp, or there is no stamp.
is_newer() { [ ! -f "$1" ] || [ -n "$(find "${@:2}" -newer "$1" -print -quit)" ]; }

# build PROJECT: shows the build's output only when it fails. Even a build with nothing to do takes seconds, so none is
# started unless a source is newer than the last, or the content was touched since it was packed, which damages it. Folders
# count too: deleting a file changes its folder.
build() {
  local output stamp=artifacts/built/${1//\//-} sources=(src tests bench Directory.* global.json Yorunami.slnx) restore=
  ! is_newer artifacts/content/ledger.txt artifacts/content && [ -d artifacts/bin ] && ! is_newer "$stamp" "${sources[@]}" &&
    return
  command -v dotnet >/dev/null || { echo "The .NET 10 SDK is needed, and 'dotnet' was not found." >&2; return 1; }
  [ -d artifacts/obj ] && ! is_newer "$stamp" "${sources[@]}" -regex '.*\.\(csproj\|props\|slnx\)' && restore=--no-restore
  echo "Building..." >&2
  mkdir -p artifacts/built
  touch "$stamp.$$"
  output=$(dotnet build "$1" $restore --verbosity quiet 2>&1) || { echo "$output" | awk '!seen[$0]++' >&2; return 1; }
  mv "$stamp.$$" "$stamp"
}

program() { echo "artifacts/bin/$1/release/Yorunami.$1.dll"; }

# run PROJECT ARGUMENTS: starts a built program of the solution.
run() { dotnet "$(program "$1")" "${@:2}"; }
