/*
 * Edits the list of additional charges as a sortable field array, whose rows are drawn by
 * `ChargeFields`.
 */
import { useTranslation } from "react-i18next";
import type { WebsiteOtherCharge } from "../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { SortableFieldArray } from "../../../design-system/lists/SortableFieldArray.tsx";
import { ChargeFields } from "../../../settings/widgets/ChargeFields.tsx";
import { fieldAt, type SettingsPathProps } from "./fieldPath.ts";

/**
 * Both numbers start at 0, so a new row has a value whichever kind is chosen, and each call makes
 * a new id.
 */
const createCharge = (): WebsiteOtherCharge => ({
  id: createRandomId(),
  name: "",
  valueType: "amount",
  amount: 0,
  percentage: 0,
});

/** What is added to the total of those who pay everything online. */
export function ChargesField({ path }: SettingsPathProps) {
  const { t } = useTranslation();
  // With the path "settings", the second row is named "settings.p_other_charges.1" and its header
  // ends in 2.
  const name = fieldAt(path, "p_other_charges");
  return (
    <SortableFieldArray
      fieldArrayName={name}
      renderHeader={(index) => `${t("AdditionalCharge")} ${index + 1}`}
      renderFields={(index) => <ChargeFields name={`${name}.${index}`} />}
      getDefaultValue={createCharge}
    />
  );
}
