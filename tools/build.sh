# Sourced by the scripts: builds a project, unless no source has changed since that was done last. Asking the SDK takes as long as starting the game.
build() {
  mkdir -p artifacts
  # Two builds at once get in each other's way.
  { ! command -v flock >/dev/null || flock 9; build_changes "$1" 9>&-; } 9>artifacts/building
}

build_changes() {
  local done="artifacts/$1.built"
  # Parks and pictures that somebody keeps beside the sources are none.
  if [ -f "$done" ] && [ -d artifacts/bin ] && [ -z "$(find content desktop engine game rules server tools Directory.* BannedSymbols.txt .editorconfig -newer "$done" -print)" ]; then
    return
  fi
  # What changes during the build counts for the next one.
  touch "$done.next"
  if [ -d artifacts/bin ]; then
    echo "Building what has changed..." >&2
  else
    echo "Building for the first time. That takes about a minute; later starts take seconds." >&2
  fi
  # Warnings and errors are seen; the report that there were none is not.
  DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_CLI_UI_LANGUAGE=en DOTNET_NOLOGO=1 dotnet build "$1" -v quiet --nologo -tl:off |
    sed -E '/^(Build succeeded\.|Time Elapsed .*| +[0-9]+ (Warning|Error)\(s\))?$/d' | awk '!seen[$0]++' >&2
  mv "$done.next" "$done"
}
