/*
 * Shows the loading placeholders in their variants as small examples without props or state.
 * Spinners and skeletons run through the same list of sizes, so the two can be compared size by
 * size.
 */
import { Stack } from "../layout/Stack.tsx";
import { Loader } from "./Loader.tsx";
import type { LoaderSize } from "./LoaderSize.ts";
import { LoadingBlocks } from "./LoadingBlocks.tsx";

/**
 * The type does not demand that the list be complete: a size added to `LoaderSize` has to be added
 * here by hand.
 */
const SIZES: LoaderSize[] = ["xsmall", "small", "medium", "large", "xlarge"];

export function Spinners() {
  return (
    <Stack $direction="horizontal" style={{ alignSelf: "start" }}>
      {SIZES.map((size) => (
        <Loader key={size} size={size} />
      ))}
      <Loader size="large" color="brand" />
    </Stack>
  );
}

export function Skeletons() {
  return (
    <Stack $size="S_100">
      {SIZES.map((size) => (
        <Loader key={size} variant="skeleton" size={size} skeletonWidthPercentage={60} />
      ))}
    </Stack>
  );
}

export function Tables() {
  return (
    <>
      <Loader variant="table-skeleton" tableSkeletonColumns={4} />
      <Loader variant="table-skeleton-2" rows={3} columnWidths={[160, 90, 90]} hasCheckbox hasAction />
    </>
  );
}

export function Tiles() {
  return <Loader variant="tiles" />;
}

export function Pages() {
  return <LoadingBlocks />;
}
