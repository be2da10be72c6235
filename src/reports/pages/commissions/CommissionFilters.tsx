/*
 * Draws the member and catalogue type pickers of the commission report. Both take their selection
 * from the provider's context and store and write a change back as bare values, from which the
 * provider works out the figures again. The member picker is missing for a viewer who may see only
 * her own figures, and on the by-members tab, although a choice made earlier still applies there.
 */
import { useTranslation } from "react-i18next";
import { useStore } from "zustand";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { TagSelect } from "../../../design-system/selects/TagSelect.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import styles from "./commissions.module.css";
import { useCommissionReport } from "./useCommissionReport.ts";

const COMMISSION_TYPE_FILTER_OPTIONS = [
  { i18nLabel: "SERVICE", value: CATALOGUE_TYPE.SERVICE },
  { i18nLabel: "PRODUCT", value: CATALOGUE_TYPE.PRODUCT },
  { i18nLabel: "PACKAGE", value: CATALOGUE_TYPE.PACKAGE },
  { i18nLabel: "TOPUP", value: CATALOGUE_TYPE.TOPUP },
] as const;

export function CommissionFilters() {
  const { t } = useTranslation();
  // filteredMembers is the stored choice without ids that memberOptions lacks, so the picker is
  // not handed a member it cannot name. The types are shown just as stored.
  const { commsStore, canOnlySeeSelfReports, filteredMembers } = useCommissionReport();
  const { filters, activeTab, onFiltersMembersUpdated, onFiltersTypesUpdated } = useStore(commsStore);
  const { memberOptions } = useMembers();
  return (
    <div className={styles.filters}>
      {!canOnlySeeSelfReports && activeTab !== "by-members" && (
        <TagSelect
          isFilter
          label={t("FilterByMembers")}
          placeholder={t("DefaultToAllMembers")}
          options={memberOptions}
          selectedItems={[...filteredMembers]}
          onChange={(members) => onFiltersMembersUpdated(members.map(({ value }) => value))}
        />
      )}
      <TagSelect
        isFilter
        label={t("FilterByCatalogueTypes")}
        placeholder={t("DefaultToAllTypes")}
        options={COMMISSION_TYPE_FILTER_OPTIONS.map(({ i18nLabel, value }) => ({
          label: t(i18nLabel),
          value,
        }))}
        selectedItems={filters.types}
        onChange={(types) => onFiltersTypesUpdated(types.map(({ value }) => value))}
      />
    </div>
  );
}
