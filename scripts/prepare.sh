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

# is_built PROJECT: whether it, or the whole solution, is newer than every source, and the content as it was packed: what was
# touched since is damaged. Folders count too: deleting a file changes its folder.
sources=(src tests bench NOTICES.md Directory.* global.json Yorunami.slnx)
stamp_of() { echo "artifacts/built/${1//\//-}"; }
is_built() {
  [ -d artifacts/bin ] && ! is_newer artifacts/content/ledger.txt artifacts/content &&
    { ! is_newer "$(stamp_of "$1")" "${sources[@]}" || ! is_newer "$(stamp_of Yorunami.slnx)" "${sources[@]}"; }
}

# await_other WHAT: locks the file that is open as descriptor 9, and waits for whoever has locked it already. A machine that can't
# lock files goes on without.
await_other() {
  command -v flock >/dev/null || return 0
  flock -n 9 || { echo "Waiting for another $1 to end..." >&2; flock 9 || true; }
}

# build PROJECT: builds it if that is due, since even a build with nothing to do takes seconds. Two at once would damage each
# other's files, so the second waits.
build() {
  is_built "$1" && return
  command -v dotnet >/dev/null || { echo "The .NET 10 SDK is needed, and 'dotnet' was not found." >&2; return 1; }
  mkdir -p artifacts/built
  {
    await_other build
    is_built "$1" || compile "$1"
  } 9>artifacts/built/lock
}

# compile PROJECT: shows how far the build is, and its errors. The compiler's server outlives it, so dotnet doesn't get the lock.
compile() {
  local stamp draft log restore=
  stamp=$(stamp_of "$1") draft=$stamp.new log=$stamp.log
  [ -d artifacts/obj ] && ! is_newer "$stamp" "${sources[@]}" -regex '.*\.\(csproj\|props\|slnx\)' && restore=--no-restore
  touch "$draft"
  { dotnet build "$1" $restore --verbosity minimal 9>&- && mv "$draft" "$stamp"; } 2>&1 | tee "$log" |
    tell_progress "$(parts_of "$1" | sort -u | grep -c csproj)" || true
  [ ! -f "$draft" ] || grep ' error ' "$log" | awk '!seen[$0]++' >&2 || cat "$log" >&2
  rm "$log"
  [ ! -f "$draft" ] || { rm "$draft"; return 1; }
}

# parts_of PROJECT: prints every project that is built with it.
parts_of() {
  local file=$1 part
  [ -f "$file" ] || file=$(echo "$1"/*.csproj)
  realpath "$file"
  for part in $(sed -nE 's/.*(Project Path|ProjectReference Include)="([^"]*)".*/\2/p' "$file"); do
    parts_of "$(dirname "$file")/$part"
  done
}

# tell_progress PARTS: reads a build's output. A terminal gets one line that tells how far it is, anything else one a stage.
tell_progress() {
  local line stage told= built=0 packed=
  while read -r line; do
    case $line in
      "Determining projects to restore"*) stage="fetching packages" ;;
      *" -> "*) stage=compiling built=$((built + 1)) ;;
      "Packed "*) stage="packing the content" packed=", ${line#Packed } of the content" ;;
      *) continue ;;
    esac
    if [ -t 2 ]; then
      [ $built = 0 ] || stage="$built of $1 programs$packed"
      printf '\r\033[KBuilding: %s' "$stage" >&2
    elif [[ $told != *"$stage"* ]]; then
      echo "Building: $stage" >&2
      told+=$stage
    fi
  done
  [ ! -t 2 ] || printf '\r\033[K' >&2
}

program() { echo "artifacts/bin/$1/release/Yorunami.$1.dll"; }

# run PROJECT ARGUMENTS: starts a built program of the solution.
run() { dotnet "$(program "$1")" "${@:2}"; }
