import { useWatch } from "react-hook-form";
import type { CustomerFormValues } from "./customerFormSchema.ts";

/** Whether the form around makes a customer. */
export const useIsNewCustomer = (): boolean =>
  useWatch<CustomerFormValues, "customerId">({ name: "customerId" }) === "create";
