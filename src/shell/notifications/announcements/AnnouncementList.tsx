/*
 * Lists the announcements, or says that there are none, and shows the pressed one in a detail
 * popover. A press finds the announcement by its key, remembers the row as the popover's anchor,
 * selects and opens it, and then dismisses it if it was not yet viewed. The selection and the open
 * state are kept apart, so the content is still there while the popover closes.
 */
import { useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Item } from "react-stately/Item";
import type { Broadcast } from "../../../../contracts/records/Broadcast.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { resolveLocalizedText } from "../../../core/values/resolveLocalizedText.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { SelectableList } from "../../../design-system/lists/SelectableList.tsx";
import { AnnouncementItem } from "./AnnouncementItem.tsx";
import { BroadcastDetailPopover } from "./BroadcastDetailPopover.tsx";
import { useDismissBroadcast } from "./useDismissBroadcast.ts";

export interface AnnouncementListProps {
  announcements: Broadcast[];
  onAnnouncementClick?: (broadcastId: string) => void;
}

/** Whoever opens an announcement here has seen it: it comes by itself no more. */
export function AnnouncementList({ announcements, onAnnouncementClick }: AnnouncementListProps) {
  const { t } = useTranslation();
  const language = useDateLanguage();
  const { mutate: dismiss } = useDismissBroadcast({ merchantId: useAppContext().business?.businessId });
  // A ref is enough: it is written just before the state changes that cause the next render, and
  // needs none of its own.
  const row = useRef<HTMLElement | null>(null);
  // Holds the announcement as it was when pressed, so a list that is loaded anew does not change
  // what the popover shows. It is not cleared on closing, which keeps the popover mounted after
  // the first press.
  const [selected, setSelected] = useState<Broadcast>();
  const [isOpen, setOpen] = useState(false);
  if (announcements.length === 0) {
    return <EmptyState>{t("NoFieldd", { field: t("Announcements") })}</EmptyState>;
  }
  return (
    <>
      <SelectableList
        aria-label={t("Announcements")}
        showDivider
        items={announcements}
        onAction={(key) => {
          const announcement = announcements.find(({ broadcastId }) => broadcastId === key);
          if (announcement === undefined) return;
          // The press hands over only a key, so the row is found through the focus: from the
          // focused element up to the nearest role=row. Without one the anchor is null.
          row.current = document.activeElement?.closest<HTMLElement>("[role=row]") ?? null;
          setSelected(announcement);
          setOpen(true);
          // One that was already viewed can be opened again without another request.
          if (!announcement.viewed) dismiss(announcement.broadcastId);
          onAnnouncementClick?.(announcement.broadcastId);
        }}
      >
        {(announcement) => {
          const title = resolveLocalizedText(announcement.title, language, announcement.defaultLocale);
          return (
            <Item
              key={announcement.broadcastId}
              textValue={title}
              aria-label={announcement.viewed ? title : `${t("Unread")}: ${title}`}
            >
              <AnnouncementItem announcement={announcement} />
            </Item>
          );
        }}
      </SelectableList>
      {selected && (
        <BroadcastDetailPopover
          broadcast={selected}
          triggerRef={row}
          isOpen={isOpen}
          onOpenChange={setOpen}
        />
      )}
    </>
  );
}
