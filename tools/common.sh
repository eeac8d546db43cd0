# What ./run and ./test share: install what is missing, set up the shared compiler cache, configure, build.
top=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

need_packages() {
  local missing=() name
  while read -r name; do
    dpkg-query -W -f='${db:Status-Status}\n' "$name" 2>/dev/null | grep -qx installed || missing+=("$name")
  done < <(grep -v '^#' "$top/tools/packages.txt")
  [ ${#missing[@]} -eq 0 ] && return
  if [ "$(id -u)" != 0 ] && ! sudo -n true 2>/dev/null; then
    echo "Missing Debian packages; install them with: apt-get install ${missing[*]}" >&2
    exit 1
  fi
  local sudo=; [ "$(id -u)" = 0 ] || sudo="sudo -n"
  echo "Installing: ${missing[*]}"
  $sudo apt-get update -qq
  DEBIAN_FRONTEND=noninteractive $sudo apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# One cache serves every work tree of the project: paths are hashed relative to the folder above them.
cache_settings() {
  local git_dir
  git_dir=$(cd "$top" && git rev-parse --path-format=absolute --git-common-dir 2>/dev/null) || git_dir=$top/.git
  export CCACHE_BASEDIR=${CCACHE_BASEDIR:-$(dirname "$(dirname "$git_dir")")}
  export CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1 CCACHE_PCH_EXTSUM=1 CCACHE_MAXSIZE=${CCACHE_MAXSIZE:-20G}
  export CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
  # Only real compiler runs take one of the machine's shared slots; cache hits don't wait.
  export CCACHE_PREFIX="$top/tools/slot"
}

# build_tree DIR TYPE [TARGET...]: configures once, then builds.
build_tree() {
  local dir=$1 type=$2; shift 2
  cache_settings
  if [ ! -f "$dir/build.ninja" ]; then
    cmake -S "$top" -B "$dir" -G Ninja -DCMAKE_BUILD_TYPE="$type" ${EXTRA_CMAKE:-} >"$dir.log" 2>&1 \
      || { cat "$dir.log"; exit 1; }
    rm -f "$dir.log"
  fi
  cmake --build "$dir" ${1+--target "$@"}
}
