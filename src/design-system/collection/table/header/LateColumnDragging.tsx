import { memo } from "react";
import { useLateModule } from "../../../behaviour/useLateModule.ts";
import type { ColumnDraggingProps } from "./ColumnDragging.tsx";

const loadDragging = () => import("./ColumnDragging.tsx");

/**
 * Nobody draws headers as soon as a table shows, so what it takes comes later. Where it does not arrive, columns are
 * still moved by key and from the settings. It has nothing to do with the rows, and is not drawn again with them.
 */
export const LateColumnDragging = memo(function LateColumnDragging(
  props: Omit<ColumnDraggingProps, "table"> & { table: HTMLElement | null },
) {
  const { module } = useLateModule(loadDragging);
  const { table } = props;
  return module && table && <module.ColumnDragging {...props} table={table} />;
});
