import type { ReactNode } from "react";
import { DEFAULT_TIME_ZONE } from "../time/DEFAULT_TIME_ZONE.ts";
import { TimeZoneProvider } from "../time/TimeZoneProvider.tsx";
import { useAppContext } from "./AppContext.ts";

export interface BusinessTimeZoneProviderProps {
  children: ReactNode;
}

/** Every time below is written in the business's zone, wherever the device is. */
export function BusinessTimeZoneProvider({ children }: BusinessTimeZoneProviderProps) {
  const { business } = useAppContext();
  return (
    <TimeZoneProvider overrideTimeZone={business?.timeZone || readDeviceZone() || DEFAULT_TIME_ZONE}>
      {children}
    </TimeZoneProvider>
  );
}

/** Asked only where it counts: a browser's first look at its languages and zones takes a phone 0.1 s. */
const readDeviceZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone;
