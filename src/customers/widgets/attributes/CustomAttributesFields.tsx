/*
 * Draws an input for each active customer attribute. It reads the customer's id from the form
 * around it, so it must stand inside a FormProvider. A failed load takes the place of the inputs
 * only when there are no attributes to show.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { CustomAttributeField } from "./CustomAttributeField.tsx";
import { useActiveCustomerAttributes } from "./useActiveCustomerAttributes.ts";

/** The business's own fields, inside a customer's form. */
export function CustomAttributesFields() {
  const { t } = useTranslation();
  const { attributes, error, refetch } = useActiveCustomerAttributes();
  // A customer who is not saved yet has the id "create", which the fields below must not take for
  // a real one.
  const customerId = useWatch<{ customerId: string }, "customerId">({ name: "customerId" });
  if (error && attributes.length === 0) {
    const retry = (
      <Button $size="small" onPress={() => void refetch()}>
        {t("TryAgain")}
      </Button>
    );
    return <FailureBanner failure={error} actions={retry} />;
  }
  if (attributes.length === 0) return null;
  return (
    <Stack>
      {attributes.map((attribute) => (
        <CustomAttributeField
          key={attribute.attributeId}
          attribute={attribute}
          customerId={customerId === "create" ? undefined : customerId}
        />
      ))}
    </Stack>
  );
}
