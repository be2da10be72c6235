import type { DateFieldState } from "react-stately/useDateFieldState";
import { DateTimeSegment } from "./DateTimeSegment.tsx";

/** All parts of a time, in the order of the language. */
export const TimeSegments = ({ state }: { state: DateFieldState }) =>
  state.segments.map((segment) => (
    <DateTimeSegment
      key={segment.type === "literal" ? segment.text : segment.type}
      segment={segment}
      state={state}
    />
  ));
