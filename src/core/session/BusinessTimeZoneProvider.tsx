import type { ReactNode } from "react";
import { TimeZoneProvider } from "../time/TimeZoneProvider.tsx";
import { useAppContext } from "./AppContext.ts";
import { getBusinessTimeZone } from "./rules/getBusinessTimeZone.ts";

export interface BusinessTimeZoneProviderProps {
  children: ReactNode;
}

/** Every time below is written in the business's zone, wherever the device is. */
export function BusinessTimeZoneProvider({ children }: BusinessTimeZoneProviderProps) {
  const { business } = useAppContext();
  return <TimeZoneProvider overrideTimeZone={getBusinessTimeZone(business)}>{children}</TimeZoneProvider>;
}
