/** The imports that are still under way, as src/tools/records/imports/startedImports.ts keeps them. */
export const STARTED_IMPORTS_KEY = "orvella-started-imports";
