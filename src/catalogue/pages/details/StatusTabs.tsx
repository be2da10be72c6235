/*
 * Switches a record's `status` through two tabs. `Lockable` wraps them in a fieldset that is
 * disabled along with the form, so `isDisabled` is not read from the field here.
 */
import { useTranslation } from "react-i18next";
import type { CatalogueStatus } from "../../../../contracts/catalogue.ts";
import { useField } from "../../../design-system/forms/useField.ts";
import { PillTabs } from "../../../design-system/tabs/PillTabs.tsx";
import styles from "./details.module.css";
import { Lockable } from "./Lockable.tsx";

/**
 * The ids are the values that the form stores.
 */
const STATUSES = [
  { id: "active", i18nLabel: "Active" },
  { id: "inactive", i18nLabel: "Inactive" },
] as const;

export function StatusTabs() {
  const { t } = useTranslation();
  // A record without a status shows as active, though nothing here writes that default into the
  // field.
  const { value, onChange } = useField<{ status?: CatalogueStatus }, "status">("status");
  return (
    <Lockable className={styles.status}>
      <PillTabs
        size="small"
        fullWidth
        aria-label={t("Status")}
        items={STATUSES}
        selectedItem={value ?? "active"}
        onItemSelected={onChange}
      />
    </Lockable>
  );
}
