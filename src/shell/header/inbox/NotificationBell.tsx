/*
 * Draws the inbox button with its unread badge and opens the inbox in a popover. The badge follows
 * useUnreadCount, while the open flag and the count of pushed messages live in the app store. A
 * rise in the unread count starts the shaking, and the end of the animation stops it, so the bell
 * can shake again at the next rise.
 */
import clsx from "clsx";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { CountBadge } from "../../../design-system/display/CountBadge.tsx";
import { PartNotLoaded, type PartNotLoadedProps } from "../../../design-system/loader/PartNotLoaded.tsx";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../../../design-system/popovers/PopoverTrigger.tsx";
import { GuardedOverlay } from "../../frame/overlays/GuardedOverlay.tsx";
import { useUnreadCount } from "../../notifications/useUnreadCount.ts";
import styles from "./inbox.module.css";

/**
 * InboxNotLoaded is declared further down, which works because function declarations are hoisted.
 */
const Inbox = loadOnDemand(
  async () => (await import("./NotificationInboxPopover.tsx")).NotificationInboxPopover,
  { Failure: InboxNotLoaded },
);

/**
 * The bell puts no card around Inbox, so the failure notice brings its own.
 */
function InboxNotLoaded({ retry }: PartNotLoadedProps) {
  return (
    <PopoverCard>
      <PartNotLoaded retry={retry} />
    </PopoverCard>
  );
}

/** Counts what is unread, and shakes when that becomes more. */
export function NotificationBell() {
  const { t } = useTranslation();
  const unreadCount = useUnreadCount();
  const isOpen = useAppStore((state) => state.openedModal.NOTIFICATION_MODAL);
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  const resetPushCount = useAppStore((state) => state.resetUnreadCount);
  // Opened at once, then.
  useEffect(() => Inbox.prepare(), []);
  // Starts at the current count, so the first render does not shake.
  const [lastCount, setLastCount] = useState(unreadCount);
  const [isShaking, setShaking] = useState(false);
  // Setting state while rendering makes React render again at once, before the children. lastCount
  // must be updated here, or the condition would stay true and the renders would not end. From 3
  // to 5 both states are set; from 5 to 4 only lastCount is.
  if (unreadCount !== lastCount) {
    setLastCount(unreadCount);
    if (unreadCount > lastCount) setShaking(true);
  }
  // animationend bubbles, so the handler compares target with currentTarget; otherwise an
  // animation inside the button or badge would end the shaking early.
  return (
    <span
      className={clsx(styles.bell, isShaking && styles.shaking)}
      onAnimationEnd={({ target, currentTarget }) => target === currentTarget && setShaking(false)}
    >
      <PopoverTrigger
        placement="bottom start"
        isOpen={isOpen}
        onOpenChange={(nowOpen) => {
          // The same key is read for isOpen and given to GuardedOverlay, so the three must change
          // together.
          setOpenedModal("NOTIFICATION_MODAL", nowOpen);
          // Only opening resets the count of pushed messages. The badge is not touched here and
          // stays until messages are read.
          if (nowOpen) resetPushCount();
        }}
        trigger={
          <IconButton
            extraTouchPadding
            iconName="inbox"
            aria-label={unreadCount > 0 ? `${t("Notifications")}: ${unreadCount}` : t("Notifications")}
          >
            <span className={styles.count}>
              <CountBadge count={unreadCount} />
            </span>
          </IconButton>
        }
      >
        <GuardedOverlay id="NOTIFICATION_MODAL">
          <Inbox />
        </GuardedOverlay>
      </PopoverTrigger>
    </span>
  );
}
