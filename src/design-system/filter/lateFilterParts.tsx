// What opens from the filters of a list comes after the list itself.
import { createLatePart } from "../behaviour/createLatePart.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";

export const LatePropertyOptions = createLatePart(
  async () => (await import("./FilterPropertyOptions.tsx")).FilterPropertyOptions,
  <Skeleton skeletonMinHeight={200} />,
);

export const LateTokenEditor = createLatePart(
  async () => (await import("./FilterTokenEditor.tsx")).FilterTokenEditor,
  <Skeleton skeletonMinHeight={200} />,
);

export function prepareFilterParts(): void {
  LatePropertyOptions.prepare();
  LateTokenEditor.prepare();
}
