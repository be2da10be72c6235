import { TessaroFilter } from "../../../../design-system/filter/TessaroFilter.tsx";
import { useCalendarFilterProps } from "../useCalendarFilterProps.ts";

export const CalendarFilterBar = () => <TessaroFilter {...useCalendarFilterProps().filteringProperties} />;
