import { useEffect } from "react";
import { useAppContext } from "../../core/session/AppContext.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { useBroadcasts } from "../../shell/notifications/announcements/useBroadcasts.ts";
import { readLink } from "../../shell/notifications/readLink.ts";
import { chooseDailyTip, keepTips } from "./dailyTips.ts";
import { useCanOpen } from "./useCanOpen.ts";

/** `link` is where the tip leads to, if the member may go there. */
export function useDailyTip() {
  const { data, isLoading } = useBroadcasts({ merchantId: useAppContext().business?.businessId });
  const canOpen = useCanOpen();
  const tips = data?.tips;
  useEffect(() => keepTips(tips, nowInSeconds()), [tips]);
  const tip = chooseDailyTip(tips, nowInSeconds());
  const link = readLink(tip?.ctaUrl);
  const isOpen = link && (!link.isInside || canOpen(link.address));
  return { tip, link: isOpen ? link : undefined, isLoading };
}
