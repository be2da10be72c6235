import { createLatePart } from "../behaviour/createLatePart.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";

/** A page has menus, but shows none of them at once. */
export const LateMenuList = createLatePart(
  async () => (await import("./MenuList.tsx")).MenuList,
  <Skeleton skeletonMinHeight={120} />,
);
