import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";

/** Few bookings need it, and it brings the rules of phone numbers along. */
export const LateCreateCustomerModal = loadOnDemand(
  async () => (await import("../../../customers/widgets/pick/CreateCustomerModal.tsx")).CreateCustomerModal,
  { Failure: PartNotLoaded },
);
