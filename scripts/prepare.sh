# Shared by play and check: finds what the machine lacks, installs it where we may, and builds.

has_library() { /sbin/ldconfig -p | grep -F "$1" >/dev/null; }

# Prints the Debian packages that the game needs and this machine lacks.
missing_for_game() {
  has_library libGL.so.1 || echo libgl1 libgl1-mesa-dri
  has_library libX11.so.6 || echo libx11-6
  has_library libXcursor.so.1 || echo libxcursor1
  has_library libXrandr.so.2 || echo libxrandr2
  has_library libXi.so.6 || echo libxi6
  has_library libXinerama.so.1 || echo libxinerama1
  has_library libasound.so.2 || echo libasound2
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
    $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq $packages >/dev/null
  else
    echo "Some system packages are missing. Please run:  sudo apt-get install $packages" >&2
    exit 1
  fi
}

build() { dotnet build "$@" --nologo --verbosity quiet -consoleLoggerParameters:NoSummary; }

program() { echo "artifacts/bin/$1/release/Yorunami.$1.dll"; }

# run PROJECT ARGUMENTS: starts a built program of the solution.
run() { dotnet "$(program "$1")" "${@:2}"; }
