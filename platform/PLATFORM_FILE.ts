/** The records of a person who tries things out; deleted by `npm start -- --fresh`. */
export const PLATFORM_FILE = ".local/platform.sqlite";
