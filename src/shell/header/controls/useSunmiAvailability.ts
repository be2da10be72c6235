import { useQuery } from "@tanstack/react-query";
import { isNativeRuntime } from "../../../core/device/phoneShell.ts";
import { callShell } from "../../../core/device/shellPlugins.ts";

interface SunmiAvailability {
  available: boolean;
  /** "handheld" prints on 58 mm, all else on 80 mm. */
  formFactor?: string;
}

const NONE: SunmiAvailability = { available: false };

/** Whether the dashboard runs on a Sunmi device, which has a printer inside. It is asked once. */
export function useSunmiAvailability(): SunmiAvailability {
  const { data = NONE } = useQuery({
    queryKey: ["native", "sunmi", "availability"],
    queryFn: async () => (isNativeRuntime() ? callShell<SunmiAvailability>("Sunmi", "isAvailable") : NONE),
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: Number.POSITIVE_INFINITY,
    networkMode: "always",
    retry: false,
    retryOnMount: false,
    refetchOnReconnect: false,
    refetchOnWindowFocus: false,
  });
  return data;
}
