/*
 * Edits how long a service takes, how many slots a booking uses, and whether it can be booked
 * online. The first two are plain form fields; the checkbox goes through `setOnline`, which also
 * fills in whichever of them is empty. Unticking it leaves both as they are.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Service } from "../../../../../contracts/records/Service.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { Checkbox } from "../../../../design-system/choices/Checkbox.tsx";
import { FormNumberField } from "../../../../design-system/forms/FormNumberField.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import styles from "../../details/editors.module.css";
import { DurationField } from "../DurationField.tsx";
import { DEFAULT_SERVICE, SERVICE_DURATION_OPTIONS } from "./serviceForm.ts";

export function ServiceSchedulingSection() {
  const { t } = useTranslation();
  // `getValues` reads the values at the moment of the click, without rendering this section again
  // for each change to them.
  const { getValues, setValue } = useFormContext<Service>();
  const online = useField<Service, "visibleOnline">("visibleOnline");

  function setOnline(isOnline: boolean) {
    online.onChange(isOnline);
    // Nobody can book online what takes no time and no slot.
    for (const name of ["duration", "slotsPerBooking"] as const) {
      // A value that is already there is kept; an empty duration becomes "PT1H" and empty or 0
      // slots become 1. `setValue` neither marks a field as changed nor checks it unless asked, so
      // both options are needed for the filled value to count as an edit and for an old error to
      // go.
      if (isOnline && !getValues(name))
        setValue(name, DEFAULT_SERVICE[name], { shouldDirty: true, shouldValidate: true });
    }
  }

  return (
    <Card header={t("Scheduling")}>
      <Stack>
        <div className={styles.pair}>
          <DurationField
            name="duration"
            i18nLabel="ServiceDuration"
            placeholder={t("15Minutes")}
            items={SERVICE_DURATION_OPTIONS}
          />
          <FormNumberField name="slotsPerBooking" i18nLabel="SlotsPerBooking" placeholder="1" />
        </div>
        <Checkbox isSelected={online.value === true} isDisabled={online.isDisabled} onChange={setOnline}>
          {t("CanBeBookOnline?")}
        </Checkbox>
      </Stack>
    </Card>
  );
}
