/*
 * Builds the three columns of the audit table: who acted, when, and what happened. The member and
 * event columns each use one text function both as `accessorFn` and for export, so the table's
 * value and the exported text agree, while `cell` may dress that text up with a link. The date
 * column keeps the raw timestamp as its value and formats it only for display and export. Both use
 * the same format constant. The definitions are memoised on the translators, the time zone tools,
 * the member lookup and the screen size.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { buildTeamDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { formatTimestamp } from "../../../core/time/timeTexts.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import { Link } from "../../../design-system/links/Link.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import { buildAuditResourceLink } from "../../records/audit/auditLinks.ts";
import { describeAuditEntry, writeAuditEntry } from "../../records/audit/describeAuditEntry.ts";
import type { AuditRow } from "../../records/audit/keyAuditEntries.ts";

export function useAuditColumns(): ColumnDefinition<AuditRow>[] {
  const { t } = useTranslation();
  const { t: tAudit } = useTranslation("audit");
  const { timeZone, formatTime } = useTimeZone();
  const { getMemberById } = useMembers();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  return useMemo(() => {
    // Gives undefined both for an entry without a `userId` and for an id the lookup does not find;
    // in either case the member cell shows plain text instead of a link.
    const findMember = ({ userId }: AuditRow) => (userId ? getMemberById(userId) : undefined);
    const nameMember = (entry: AuditRow) => {
      const member = findMember(entry);
      // The name stored on the entry wins, then the member's name, then the bare id, then an empty
      // string. `||` lets an empty `userName` fall through: with `userName` "" and an unknown
      // `userId` "u7" the result is "u7".
      return entry.userName || (member ? getMemberName(member) : (entry.userId ?? ""));
    };
    const format = DATE_FORMAT.FRIENDLY_DATE_TIME;
    return [
      {
        id: "userId",
        header: t("Member"),
        accessorFn: nameMember,
        minSize: isSmallScreen ? 200 : 260,
        // Whoever has left the team has no page any more.
        cell: ({ item }) =>
          findMember(item) ? (
            <LinkCell label={nameMember(item)} href={buildTeamDetailsLink({ id: item.userId })} />
          ) : (
            nameMember(item)
          ),
        meta: { headerIconName: "member", exportHeader: t("Member"), exportCell: nameMember },
      },
      {
        id: "timestamp",
        header: t("Date"),
        accessorKey: "timestamp",
        minSize: 240,
        cell: ({ item: { timestamp } }) => formatTime({ timestamp, format }),
        meta: {
          headerIconName: "date",
          exportHeader: t("Date"),
          exportCell: ({ timestamp }) => formatTimestamp({ timestamp, timeZone, format }),
        },
      },
      {
        id: "actionKey",
        header: t("Event"),
        accessorFn: (entry) => writeAuditEntry(tAudit, entry),
        minSize: 600,
        cell: ({ item }) => {
          // The sentence comes in three pieces so that only the middle one can become a link;
          // without an `href` it stays in place as plain text and the sentence still reads whole.
          const { before, linked, after } = describeAuditEntry(tAudit, item);
          const href = buildAuditResourceLink(item);
          return (
            <span>
              {before}
              {href && linked ? (
                <Link variant="with-arrow" inline href={href}>
                  {linked}
                </Link>
              ) : (
                linked
              )}
              {after}
            </span>
          );
        },
        meta: {
          headerIconName: "event",
          exportHeader: t("Event"),
          exportCell: (entry) => writeAuditEntry(tAudit, entry),
        },
      },
    ];
  }, [t, tAudit, timeZone, formatTime, getMemberById, isSmallScreen]);
}
