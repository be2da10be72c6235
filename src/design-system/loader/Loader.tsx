/*
 * Shows one of five loading views, chosen by `variant`, and hands it the props as they came. The
 * switch also narrows the props to the type of the chosen view, so a new view needs both a member
 * in the union and a case.
 */
import { Skeleton, type SkeletonProps } from "./Skeleton.tsx";
import { Spinner, type SpinnerProps } from "./Spinner.tsx";
import { TableSkeleton, type TableSkeletonProps } from "./TableSkeleton.tsx";
import { TableSkeletonRows, type TableSkeletonRowsProps } from "./TableSkeletonRows.tsx";
import { TilesSkeleton, type TilesSkeletonProps } from "./TilesSkeleton.tsx";

export type LoaderProps =
  | ({ variant: "skeleton" } & SkeletonProps)
  | ({ variant: "table-skeleton" } & TableSkeletonProps)
  | ({ variant: "tiles" } & TilesSkeletonProps)
  | ({ variant: "table-skeleton-2" } & TableSkeletonRowsProps)
  | ({ variant?: "spinner" } & SpinnerProps);

export function Loader(props: LoaderProps) {
  switch (props.variant) {
    case "skeleton":
      return <Skeleton {...props} />;
    case "table-skeleton":
      return <TableSkeleton {...props} />;
    case "tiles":
      return <TilesSkeleton {...props} />;
    case "table-skeleton-2":
      return <TableSkeletonRows {...props} />;
    // A missing `variant` ends here too, so `<Loader />` is a small spinner.
    default:
      return <Spinner {...props} />;
  }
}
