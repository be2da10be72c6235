/*
 * Edits a list of named tabs, each holding a list of services, as one sortable field array inside
 * another. The outer component adds tabs and reports a failed reading of the services; the inner
 * one draws a tab and offers the services that it does not hold yet. A service gets into a tab in
 * two steps: the select keeps the choice in local state, and adding a row moves it into the form.
 */
import { useState } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type {
  ServiceDisplayItem,
  ServiceDisplayTab,
} from "../../../../contracts/records/BookingWebsiteAppearance.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { SortableFieldArray } from "../../../design-system/lists/SortableFieldArray.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./fields.module.css";

const createTab = (): ServiceDisplayTab => ({ tabName: "", services: [], serviceIds: [] });

/** The tabs in which the website shows the services, in the form around it. */
export function ServiceTabsField() {
  const { t } = useTranslation();
  const { error, refetch } = useServices();
  return (
    <Stack>
      <ReadingFailure failure={error} onRetry={refetch} />
      <SortableFieldArray
        fieldArrayName="serviceDisplayConfig"
        renderHeader={(index) => `${t("Tab")} ${index + 1}`}
        renderFields={(index) => <ServiceTabFields name={`serviceDisplayConfig.${index}`} />}
        getDefaultValue={createTab}
      />
    </Stack>
  );
}

function ServiceTabFields({ name }: { name: string }) {
  const { t } = useTranslation();
  const { getServiceOptions } = useServices();
  const shown: ServiceDisplayItem[] = useWatch({ name: `${name}.services` }) ?? [];
  const [chosen, choose] = useState<string | null>(null);
  // Only this tab's own services are left out, so the same service can stand in several tabs.
  const options = getServiceOptions().filter(
    ({ value }) => !shown.some(({ serviceId }) => serviceId === value),
  );

  // Turns the choice into a new row and clears the select. Without a choice, or with one that is
  // no longer among the options, it returns `undefined` instead of a row. The label is copied
  // beside the id as the name, and the row shows that copy, so it does not follow a later renaming
  // by itself.
  function takeChosen(): ServiceDisplayItem | undefined {
    const option = options.find(({ value }) => value === chosen);
    choose(null);
    return option && { serviceId: option.value, name: option.label };
  }

  return (
    <Stack>
      <FormTextField name={`${name}.tabName`} i18nName="Name" label={t("Name")} />
      <SortableFieldArray
        fieldArrayName={`${name}.services`}
        renderFields={(index) => (
          <Text $clampTextRow={1} className={styles.serviceName}>
            {shown[index]?.name}
          </Text>
        )}
        getDefaultValue={takeChosen}
        addSlot={
          <Select
            fullWidth
            searchable
            hasDescription
            aria-label={t("AddService")}
            placeholder={t("AddService")}
            items={options}
            selectedKey={chosen}
            onSelectionChange={choose}
          />
        }
      />
    </Stack>
  );
}
