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
  const deviceZone = Intl.DateTimeFormat().resolvedOptions().timeZone;
  return (
    <TimeZoneProvider overrideTimeZone={business?.timeZone || deviceZone || DEFAULT_TIME_ZONE}>
      {children}
    </TimeZoneProvider>
  );
}
