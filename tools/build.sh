# Sourced by the scripts: builds a project, unless no file has changed since that was done last. Asking the SDK takes as long as starting the game.
build() {
  local done="artifacts/$1.built"
  mkdir -p artifacts
  if [ -f "$done" ] && [ -d artifacts/bin ] && [ -z "$(find . \( -path ./artifacts -o -path ./.git \) -prune -o -newer "$done" -print -quit)" ]; then
    return
  fi
  # What changes during the build counts for the next one.
  touch "$done.next"
  dotnet build "$1" -v quiet -clp:NoSummary --nologo
  mv "$done.next" "$done"
}
