import { loadOnDemand } from "../behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../loader/PartNotLoaded.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";

/** For calendars that open on a press. */
export const LateCalendar = loadOnDemand(async () => (await import("./Calendar.tsx")).Calendar, {
  fallback: <Skeleton skeletonMinHeight={280} />,
  Failure: PartNotLoaded,
});
