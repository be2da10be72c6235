/*
 * Describes the list of commission patterns to the shared list page and adds the notion of a
 * default pattern. The default is not stored on a pattern but in the commission settings, as the
 * id of one. The badge, the deletion warning and the menu entry all go through the same settings
 * hook and compare or write that id.
 */
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { CommissionPattern } from "../../../../../contracts/records/CommissionPattern.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { unlessOffline } from "../../../../core/cache/unlessOffline.ts";
import { createRandomId } from "../../../../core/values/createRandomId.ts";
import { Badge } from "../../../../design-system/badges/Badge.tsx";
import { STATUS_BADGE_PRESETS } from "../../../../design-system/badges/STATUS_BADGE_PRESETS.ts";
import { LinkCell } from "../../../../design-system/collection/cells/LinkCell.tsx";
import type { MenuItem } from "../../../../design-system/popovers/MenuItem.ts";
import { createFailureToast } from "../../../../design-system/toasts/createFailureToast.ts";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { useGlobalToasts } from "../../../../shell/frame/useGlobalToasts.ts";
import { isActive } from "../../../records/rules.ts";
import { PATTERN_LIST } from "../../../records/useCommissionPatterns.ts";
import { useCommissionSettings } from "../../../records/useCommissionSettings.ts";
import type { CatalogueList } from "../../list/CatalogueList.ts";
import { CatalogueListPage } from "../../list/CatalogueListPage.tsx";
import {
  descriptionColumn,
  nameColumn,
  referenceColumn,
  statusColumn,
  toColumns,
} from "../../list/catalogueColumns.tsx";

/**
 * PATTERNS is declared further down, which works because it is read when the page is drawn, after
 * the module has finished loading.
 */
export const CataloguesCommissionsPage = () => <CatalogueListPage kind={PATTERNS} />;

const PATTERNS: CatalogueList<CommissionPattern> = {
  held: PATTERN_LIST,
  type: CATALOGUE_TYPE.COMMISSION_PATTERN,
  href: ROUTES.CATALOGUES_COMMISSION_PATTERNS,
  createHref: ROUTES.CATALOGUES_COMMISSION_PATTERNS_CREATE,
  tableId: "tessaro-org-settings-commission-patterns",
  iconName: "commission",
  i18nTitle: "CommissionPatterns",
  i18nBreadcrumb: "Commission",
  i18nOne: "CommissionPattern",
  i18nMany: "patterns",
  i18nSearch: "SearchPatterns...",
  i18nEmptyField: "Pattern",
  hasTags: false,
  nameCreation: (t) => t("CreatePattern"),
  buildColumns: (tools) =>
    toColumns(tools, [
      {
        ...referenceColumn(tools),
        // An empty reference counts as missing, so the link falls back to the pattern's id and
        // then to a dash. Without this the row could have a link with no text to click.
        cell: ({ item }) => (
          <LinkCell
            href={tools.linkOf(item)}
            label={item.reference || item.patternId || "-"}
            badge={<DefaultBadge patternId={item.patternId} />}
          />
        ),
        // The export does not fall back to the id as the cell does: a pattern without a reference
        // is exported as a dash.
        exportCell: (pattern) => pattern.reference || "-",
      },
      nameColumn(tools, "commission"),
      { ...descriptionColumn<CommissionPattern>(), read: (pattern) => pattern.description },
      statusColumn(),
    ]),
  DeletionWarning: DefaultWarning,
  useMenuItems: useSetDefault,
};

/**
 * Looks for the default among the items about to be deleted. If it is not there, or the settings
 * have not been read yet, nothing is found and nothing is drawn.
 */
function DefaultWarning({ items }: { items: readonly CommissionPattern[] }) {
  const { t } = useTranslation();
  const { commissionSettings } = useCommissionSettings();
  const standard = items.find(
    ({ patternId }) => patternId === commissionSettings?.defaultCommissionPatternId,
  );
  return standard && <Text>{t("DeletesDefaultPattern", { name: standard.name })}</Text>;
}

/**
 * Until the settings are there the comparison is with undefined, so a pattern with an id gets no
 * badge.
 */
function DefaultBadge({ patternId }: Pick<CommissionPattern, "patternId">) {
  const { commissionSettings } = useCommissionSettings();
  return (
    commissionSettings?.defaultCommissionPatternId === patternId && (
      <Badge {...STATUS_BADGE_PRESETS.default} />
    )
  );
}

/**
 * Calls hooks, so it has to run while a component is drawn and on every drawing, whatever is
 * selected. The menu entry itself decides whether the action is available.
 */
function useSetDefault(
  { selectedItems }: { selectedItems: readonly CommissionPattern[] },
  canEdit: boolean,
): MenuItem[] {
  const { t } = useTranslation();
  const { addToast } = useGlobalToasts();
  const { commissionSettings, refetch, updateCommissionSettings, isSettingCommissionSettings } =
    useCommissionSettings();

  async function setDefault() {
    try {
      // If the settings have not been read, they are fetched before the update. By default a
      // failed refetch resolves with the error inside its result, and throwOnError makes it reject
      // instead, so that the update is skipped and the failure is shown.
      if (commissionSettings === undefined) await unlessOffline(refetch({ throwOnError: true }));
      // The first item is the only one here, since the entry is disabled unless exactly one
      // pattern is selected.
      await updateCommissionSettings({ defaultCommissionPatternId: selectedItems[0]?.patternId });
      const title = t("FormSuccessfullySaved", { formName: t("DefaultCommissionPattern") });
      addToast({ toastId: createRandomId(), color: "success", title });
    } catch (failure) {
      addToast(createFailureToast(failure));
    }
  }

  // Needs the right to edit, a single selected pattern, and one that is active. The length is
  // checked first, so isActive is not asked about an empty selection.
  return [
    {
      id: "setDefault",
      i18nLabel: "SetDefault",
      iconName: "star",
      color: "brand",
      disabled: !canEdit || selectedItems.length !== 1 || !isActive(selectedItems[0]),
      loading: isSettingCommissionSettings,
      // The promise can be dropped because setDefault catches failures of the fetch and the update
      // itself and turns them into a toast.
      onClick: () => void setDefault(),
    },
  ];
}
