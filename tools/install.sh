# Sourced by the scripts: installs on Debian what the game needs and a bare machine lacks.
command -v dotnet >/dev/null || { echo "The .NET 10 SDK has to be installed first." >&2; exit 1; }

if [ "$(uname)" = Linux ] && command -v dpkg >/dev/null; then
  missing=""
  for package in xvfb xauth libgl1 libgl1-mesa-dri libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6 libfontconfig1; do
    dpkg -s "$package" >/dev/null 2>&1 || missing+=" $package"
  done
  # Its name has a number that each release of Debian counts up; the development package brings the right one.
  dpkg -l 'libicu[0-9]*' 2>/dev/null | grep -q '^ii' || missing+=" libicu-dev"
  if [ -n "$missing" ] && [ "$(id -u)" = 0 ]; then
    echo "Installing$missing"
    (apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing) </dev/null >/dev/null \
      || echo "Could not install them; going on without." >&2
  elif [ -n "$missing" ]; then
    echo "Missing packages, to be installed with apt-get install$missing" >&2
  fi
fi
