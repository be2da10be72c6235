import { loadOnDemand } from "../behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../loader/PartNotLoaded.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";

/** A page has menus, but shows none of them at once. */
export const LateMenuList = loadOnDemand(async () => (await import("./MenuList.tsx")).MenuList, {
  fallback: <Skeleton skeletonMinHeight={120} />,
  Failure: PartNotLoaded,
});
