import { loadDialog } from "../../../design-system/overlays/loadDialog.tsx";

/** Few bookings need it, and it brings the rules of phone numbers along. */
export const LateCreateCustomerModal = loadDialog(
  async () => (await import("../../../customers/widgets/pick/CreateCustomerModal.tsx")).CreateCustomerModal,
);
