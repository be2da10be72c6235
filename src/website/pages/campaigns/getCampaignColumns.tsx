/*
 * Builds the columns of the campaign table, each with what it shows and what it exports. Two small
 * builders share the common parts: one makes a plain text column, the other adds a link to the
 * campaign's details on top of it. Headers are translated on the call, so the columns must be
 * built again when `t` changes.
 */
import type { TFunction } from "i18next";
import type { Campaign } from "../../../../contracts/records/Campaign.ts";
import { buildCampaignDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import { ReadonlyTextCell } from "../../../design-system/collection/cells/TextCell.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";

/**
 * Limits the builders to fields that can be shown and exported as text without conversion.
 */
type TextField = "campaignId" | "name" | "description" | "platform";

export function getCampaignColumns(t: TFunction): ColumnDefinition<Campaign>[] {
  const textColumn = (id: TextField, header: string, headerIconName: IconName, size: number) => ({
    id,
    accessorKey: id,
    header,
    size,
    meta: { headerIconName, exportHeader: header, exportCell: (campaign: Campaign) => campaign[id] ?? "" },
  });
  const linkColumn: typeof textColumn = (id, ...looks) => ({
    ...textColumn(id, ...looks),
    // An empty value shows as "-" so that there is still something to press. The export keeps it
    // empty.
    cell: ({ item }: { item: Campaign }) => (
      <LinkCell label={item[id] || "-"} href={buildCampaignDetailsLink({ id: item.campaignId })} />
    ),
  });
  return [
    linkColumn("campaignId", t("ID"), "id", 180),
    linkColumn("name", t("Name"), "campaign", 220),
    { ...textColumn("description", t("Description"), "note", 340), cell: ReadonlyTextCell },
    { ...textColumn("platform", t("Platform"), "summary", 140), cell: ReadonlyTextCell },
    {
      id: "totalConversions",
      accessorFn: readConversions,
      header: t("TotalConversions"),
      size: 220,
      cell: ({ item }) => readConversions(item),
      meta: {
        headerIconName: "event",
        exportHeader: t("TotalConversions"),
        exportCell: (campaign) => String(readConversions(campaign)),
      },
    },
  ];
}

/**
 * Cell, accessor and export share this reading, so a campaign without a count is 0 in each of
 * them.
 */
const readConversions = ({ totalConversions }: Campaign): number => totalConversions ?? 0;
