import type { TFunction } from "i18next";
import type { Member } from "../../../../contracts/records/Member.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { STATUS_BADGE_PRESETS } from "../../../design-system/badges/STATUS_BADGE_PRESETS.ts";
import { TextCell } from "../../../design-system/collection/cells/TextCell.tsx";
import { ToggleCell } from "../../../design-system/collection/cells/ToggleCell.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import type { FilteringOption } from "../../../design-system/filter/FilteringProperty.ts";
import { MemberCardSmall } from "../../../shell/share/MemberCardSmall.tsx";

const STATE_BADGES = {
  active: { ...STATUS_BADGE_PRESETS.active, i18nLabel: "ActiveMember" },
  invited: STATUS_BADGE_PRESETS.invited,
  "without-merchant-account": { size: "small", preset: "neutral", i18nLabel: "WithoutMerchantAccount" },
} as const;

export const listStateOptions = (t: TFunction): FilteringOption[] =>
  Object.entries(STATE_BADGES).map(([value, { i18nLabel }]) => ({
    propertyKey: "status",
    value,
    label: t(i18nLabel),
  }));

/** Together as wide as the list at a desk. */
export const buildTeamColumns = (t: TFunction): ColumnDefinition<Member>[] => [
  {
    id: "name",
    header: t("UserName"),
    size: 260,
    accessorFn: getMemberName,
    cell: ({ item }) => <MemberCardSmall user={item} />,
    meta: {
      headerIconName: "member",
      exportHeader: "Name",
      exportCell: (member) => member.userFirstName ?? "",
    },
  },
  {
    id: "userEmail",
    header: t("Email"),
    size: 230,
    accessorKey: "userEmail",
    cell: TextCell,
    meta: { headerIconName: "email", exportHeader: "Email", exportCell: (member) => member.userEmail ?? "" },
  },
  {
    id: "userPhoneNo",
    header: t("PhoneNumber"),
    size: 172,
    accessorKey: "userPhoneNo",
    cell: TextCell,
    meta: {
      headerIconName: "phone",
      exportHeader: "PhoneNumber",
      exportCell: (member) => member.userPhoneNo ?? "",
    },
  },
  {
    id: "orgAccessLevel",
    header: t("OrgAccessLevel"),
    size: 200,
    accessorKey: "orgAccessLevel",
    cell: ({ item: { orgAccessLevel } }) =>
      orgAccessLevel ? <Badge {...STATUS_BADGE_PRESETS[orgAccessLevel]} /> : "-",
    meta: {
      headerIconName: "key",
      exportHeader: "OrgAccessLevel",
      exportCell: (member) => member.orgAccessLevel ?? "",
    },
  },
  {
    // Kept column layouts know the state by this id.
    id: "availBranches",
    header: t("Status"),
    size: 122,
    accessorKey: "state",
    cell: ({ item: { state } }) => (state ? <Badge {...STATE_BADGES[state]} /> : "-"),
    meta: { headerIconName: "status", exportHeader: "Status", exportCell: (member) => member.state ?? "" },
  },
  {
    id: "accAccess",
    header: t("WithAccAccess"),
    size: 208,
    accessorKey: "accAccess",
    cell: ToggleCell,
    meta: {
      headerIconName: "profile",
      exportHeader: "WithAccAccess",
      exportCell: (member) => (member.accAccess ? "Yes" : "No"),
    },
  },
];
