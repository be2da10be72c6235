/*
 * Takes the tips from the broadcasts, keeps a copy on the device and picks today's tip, from that
 * copy while there is no answer.
 */
import { useEffect } from "react";
import { useAppContext } from "../../core/session/AppContext.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { useBroadcasts } from "../../shell/notifications/announcements/useBroadcasts.ts";
import { useReadLink } from "../../shell/notifications/useReadLink.ts";
import { chooseDailyTip, keepTips } from "./dailyTips.ts";

/** `link` is where the tip leads to, if the member may go there. */
export function useDailyTip() {
  const { data, isLoading } = useBroadcasts({ merchantId: useAppContext().business?.businessId });
  const readLink = useReadLink();
  const tips = data?.tips;
  // Runs again only for a new list; an undefined or empty one leaves the stored copy alone.
  useEffect(() => keepTips(tips, nowInSeconds()), [tips]);
  const tip = chooseDailyTip(tips, nowInSeconds());
  return { tip, link: readLink(tip?.ctaUrl), isLoading };
}
