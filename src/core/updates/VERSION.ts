// The running build. Written into the program by buildVersionPlugin, so it cannot be loaded where that is missing.
export interface BuildVersion {
  /** When it was built, in milliseconds since 1970. */
  timestamp: number;
  commit: string;
  branch: string;
  semver: string;
  buildDate: string;
  nodeVersion: string;
}

declare const __BUILD_VERSION__: BuildVersion;

export const VERSION = __BUILD_VERSION__;
