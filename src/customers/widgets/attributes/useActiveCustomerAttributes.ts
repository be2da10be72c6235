import { useMemo } from "react";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { listActiveAttributes } from "../../records/attributeValues.ts";
import { useCustomerAttributeConfig } from "../../records/useCustomerAttributeConfig.ts";

/** The fields of its own that the business has in use for its customers. */
export function useActiveCustomerAttributes() {
  const businessId = useAppContext().business?.businessId;
  const { attributes, error, refetch } = useCustomerAttributeConfig(businessId);
  return { attributes: useMemo(() => listActiveAttributes(attributes), [attributes]), error, refetch };
}
