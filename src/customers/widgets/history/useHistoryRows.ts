/*
 * Turns history entries into rows of finished text for a list to draw. The entries first go
 * through useReachedPart, so wording is worked out for the reached part alone. The caller has to
 * put endRef on an element at the end of the list, or no further rows come. Entries of both
 * versions end in the same row shape.
 */
import { useTranslation } from "react-i18next";
import type { CustomerHistoryEntry } from "../../../../contracts/records/CustomerHistoryEntry.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import { getV1HistoryActionLabel, getV2HistoryEventLabel } from "../../records/history/historyKinds.ts";
import {
  getHistoryEntryActor,
  getHistoryEntryTime,
  isCustomerHistoryV2,
} from "../../records/history/historyPipeline.ts";
import { useShouldHideCustomerContacts } from "../../records/useShouldHideCustomerContacts.ts";
import { describeHistoryDetails } from "./describeHistoryDetails.ts";
import { describeHistoryEntry } from "./describeHistoryEntry.ts";
import { useReachedPart } from "./useReachedPart.ts";

export interface CustomerHistoryProps {
  /** In the order in which they are to be shown. */
  items: readonly CustomerHistoryEntry[];
}

/**
 * Taken from what the hook returns, so a field added to the rows below is in this type at once.
 */
export type HistoryRow = ReturnType<typeof useHistoryRows>["rows"][number];

/** The entries in words, as far as somebody has scrolled. */
export function useHistoryRows({ items }: CustomerHistoryProps) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { getMemberById, isLoading } = useMembers();
  const { maskContactIfNeeded } = useShouldHideCustomerContacts();
  const { reached, endRef } = useReachedPart(items);
  // Both describers get the same wording, so a contact is masked alike in the details and in the
  // text.
  const wording = { t, maskContact: maskContactIfNeeded };

  // A name in the entry itself wins over the member list. An entry with neither name nor id counts
  // as the system's.
  function writeActor(entry: CustomerHistoryEntry): string {
    const { id, name } = getHistoryEntryActor(entry);
    if (name) return name;
    if (!id) return t("System");
    const member = getMemberById(id);
    if (member) return getMemberName(member);
    // Blank while members load, so that a known colleague is not shortly called an unknown one.
    return isLoading ? "" : t("SomeMember");
  }
  // The id is the position, so it stays with an entry as long as the list grows at its end.
  const rows = reached.map((entry, index) => ({
    id: String(index),
    time: formatTime({ timestamp: getHistoryEntryTime(entry), format: DATE_FORMAT.FRIENDLY_DATE_TIME }),
    actor: writeActor(entry),
    action: t(
      isCustomerHistoryV2(entry)
        ? getV2HistoryEventLabel(entry.eventType)
        : getV1HistoryActionLabel(entry.action),
    ),
    details: describeHistoryDetails(entry, wording),
    text: describeHistoryEntry(entry, wording),
  }));
  return { rows, endRef };
}
