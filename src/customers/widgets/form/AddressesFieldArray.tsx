/*
 * Edits the list of addresses in a customer's form. The sortable list handles the rows under
 * "addresses", and each row binds its own address to the form by index. Both rely on the
 * surrounding form's context, as no control is passed in.
 */
import { useController } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { SortableFieldArray } from "../../../design-system/lists/SortableFieldArray.tsx";
import { AddressInput } from "../../../design-system/schedule/AddressInput.tsx";
import type { CustomerFormValues } from "./customerFormSchema.ts";

/** Where a customer lives, works or wants to be visited. Inside a customer's form. */
export function AddressesFieldArray() {
  const { t } = useTranslation();
  return (
    <SortableFieldArray
      fieldArrayName="addresses"
      renderHeader={(index) => `${t("Address")} ${index + 1}`}
      renderFields={(index) => <AddressField index={index} />}
      getDefaultValue={() => ({ id: createRandomId(), name: "address", address: {} })}
    />
  );
}

/**
 * A component of its own because useController is a hook and needs one steady call for each row.
 */
function AddressField({ index }: { index: number }) {
  const { field } = useController<CustomerFormValues, `addresses.${number}.address`>({
    name: `addresses.${index}.address`,
  });
  // A row without an address yet shows an empty one.
  return <AddressInput value={field.value ?? {}} onChange={field.onChange} />;
}
