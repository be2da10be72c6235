import { useEffect } from "react";
import { useAppContext } from "../../core/session/AppContext.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { useBroadcasts } from "../../shell/notifications/announcements/useBroadcasts.ts";
import { chooseDailyTip, keepTips } from "./dailyTips.ts";

export function useDailyTip() {
  const { data, isLoading } = useBroadcasts({ merchantId: useAppContext().business?.businessId });
  const tips = data?.tips;
  useEffect(() => keepTips(tips, nowInSeconds()), [tips]);
  return { tip: chooseDailyTip(tips, nowInSeconds()), isLoading };
}
