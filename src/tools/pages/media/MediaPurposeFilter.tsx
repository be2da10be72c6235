/*
 * Offers the purposes in a select and translates between its "all" entry and the `undefined` by
 * which the page means no filter.
 */
import { useTranslation } from "react-i18next";
import { Select } from "../../../design-system/selects/Select.tsx";
import { MEDIA_PURPOSE_OPTIONS } from "../../records/MEDIA_PURPOSE_OPTIONS.ts";
import styles from "./MediaPurposeFilter.module.css";

/**
 * Has to equal the value of the first entry in `MEDIA_PURPOSE_OPTIONS`. Otherwise that entry would
 * not show as selected, and choosing it would filter by a purpose named "all".
 */
const ALL = "all";

interface MediaPurposeFilterProps {
  /** Without one it is the files of all. */
  selectedPurpose: string | undefined;
  onPurposeChange(purpose: string | undefined): void;
}

export function MediaPurposeFilter({ selectedPurpose, onPurposeChange }: MediaPurposeFilterProps) {
  const { t } = useTranslation();
  return (
    <div className={styles.filter}>
      <Select
        label={t("FilterByPurpose")}
        items={MEDIA_PURPOSE_OPTIONS}
        selectedKey={selectedPurpose ?? ALL}
        onSelectionChange={(purpose) => onPurposeChange(purpose === ALL ? undefined : purpose)}
      />
    </div>
  );
}
