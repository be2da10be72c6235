import { useWatch } from "react-hook-form";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { listActiveAttributes } from "../../../customers/records/attributeValues.ts";
import { CustomAttributeField } from "../../../customers/widgets/attributes/CustomAttributeField.tsx";
import { useBookingAttributeConfig } from "../../records/useBookingAttributeConfig.ts";
import { useBookingForm } from "./useBookingForm.ts";

/** The fields that the business has added to its bookings. */
export function EventAttributesSection() {
  const { attributes } = useBookingAttributeConfig(useAppContext().business?.businessId);
  const customerId = useWatch({ control: useBookingForm().control, name: "customers" })?.[0]?.customerId;
  return listActiveAttributes(attributes).map((attribute) => (
    <CustomAttributeField key={attribute.attributeId} attribute={attribute} customerId={customerId} />
  ));
}
