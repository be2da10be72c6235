import type { AreaRoute } from "../../../shell/pages/AreaRoute.ts";

/** One page serves a kind's create and details addresses. */
export const editorAt = (paths: string[], moduleName: string, load: AreaRoute["load"]): AreaRoute[] =>
  paths.map((path) => ({ path, moduleName, load }));
