/*
 * Offers the additional charges from the POS settings as checkboxes and keeps the ticked names in
 * the serviceChargeNames field of the surrounding form.
 */
import { useTranslation } from "react-i18next";
import { usePosSettings } from "../../../checkout/records/usePosSettings.ts";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { TangentFormValues } from "../../records/tangentForm.ts";

/** Names that the till no longer has stay in the list, unseen. */
export function TangentServiceChargeSelect() {
  const { t } = useTranslation();
  const { posSettings, error, refetch } = usePosSettings();
  // Charges are stored by name, not by id, so two charges with the same name are ticked and
  // cleared together. A toggle adds or removes just its own name and leaves the rest of the list
  // alone.
  const { value: names, onChange } = useField<TangentFormValues, "serviceChargeNames">("serviceChargeNames");
  // Settings already read win over an error, so a failed later read keeps the list on screen.
  if (!posSettings) {
    return error ? (
      <ReadingFailure failure={error} onRetry={refetch} />
    ) : (
      <Skeleton skeletonWidthPercentage={60} />
    );
  }
  // Missing charges are treated as an empty list. A charge without a name gets no checkbox, as
  // there would be nothing to store. A percentage of 10 is described as "10%", while another type
  // shows its bare amount.
  const charges = posSettings.additionalCharges ?? [];
  return (
    <Stack $size="S_200">
      <Text $colorTheme="subtle">
        {t(charges.length > 0 ? "TangentServiceChargeDesc" : "TangentServiceChargeNoChargesConfigured")}
      </Text>
      {charges.map(
        ({ id, name, valueType, percentage = 0, amount = 0 }) =>
          name && (
            <Checkbox
              key={id ?? name}
              description={valueType === "percentage" ? `${percentage}%` : String(amount)}
              isSelected={names.includes(name)}
              onChange={(isTicked) =>
                onChange(isTicked ? [...names, name] : names.filter((other) => other !== name))
              }
            >
              {name}
            </Checkbox>
          ),
      )}
    </Stack>
  );
}
