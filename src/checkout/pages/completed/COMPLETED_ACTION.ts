/** The rows of the completed page, and the views that some of them open. */
export const COMPLETED_ACTION = {
  backToMenu: "back-to-menu",
  shareReceipt: "share-receipt",
  addCustomerNote: "add-customer-note",
  addCustomerSignature: "add-customer-signature",
  createNewCustomer: "create-new-customer",
  whatsappCustomer: "whatsapp-customer",
  voidAndReopen: "void-and-reopen",
} as const;
export type COMPLETED_ACTION = (typeof COMPLETED_ACTION)[keyof typeof COMPLETED_ACTION];
