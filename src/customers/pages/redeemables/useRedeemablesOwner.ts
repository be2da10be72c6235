import { useParams } from "react-router";
import { useCustomerDetails } from "../details/useCustomerDetails.ts";

/** The customer of these pages, as the writes of credits and vouchers want to know them. */
export function useRedeemablesOwner() {
  const { id: customerId = "" } = useParams();
  const { business, customer, onAddNotifications } = useCustomerDetails();
  const { customerName, customerPhoneNo } = customer ?? {};
  return {
    businessId: business?.businessId ?? "",
    customerId,
    customerName,
    customerPhoneNo,
    onAddNotifications,
  };
}
