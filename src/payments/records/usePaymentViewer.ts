import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import type { PaymentViewer } from "./paymentRights.ts";

/** The signed-in member, for the rules of paymentRights.ts. */
export const usePaymentViewer = (): PaymentViewer => ({
  userId: useAppContext().currUser?.userId,
  permissions: useAppStore((state) => state.evaluatedPermission.permissions),
});
