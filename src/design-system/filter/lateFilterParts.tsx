// What opens from the filters of a list comes after the list itself.

import { loadOnDemand } from "../behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../loader/PartNotLoaded.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";

/**
 * The import sits inside the function, so the module is not fetched with this one. A skeleton
 * holds its place meanwhile.
 */
export const LatePropertyOptions = loadOnDemand(
  async () => (await import("./FilterPropertyOptions.tsx")).FilterPropertyOptions,
  { fallback: <Skeleton skeletonMinHeight={200} />, Failure: PartNotLoaded },
);

export const LateTokenEditor = loadOnDemand(
  async () => (await import("./FilterTokenEditor.tsx")).FilterTokenEditor,
  { fallback: <Skeleton skeletonMinHeight={200} />, Failure: PartNotLoaded },
);

/**
 * TessaroFilterProvider runs this as an effect, so it must return nothing: React would take a
 * returned value for a cleanup.
 */
export function prepareFilterParts(): void {
  LatePropertyOptions.prepare();
  LateTokenEditor.prepare();
}
