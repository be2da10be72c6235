import { EVENT_TYPE } from "../../../../contracts/bookings.ts";
import type { MenuItem } from "../../../design-system/popovers/MenuItem.ts";

/** The same two choices in the toolbar's menu, at an empty spot and behind the phone's floating button. */
export const listNewEventActions = (create: (type: EVENT_TYPE) => void) =>
  [
    {
      id: "new-appointment",
      iconName: "appointment",
      i18nLabel: "NewAppointment",
      onClick: () => create(EVENT_TYPE.Appointment),
    },
    {
      id: "new-blocker",
      iconName: "blocker",
      i18nLabel: "NewBlocker",
      onClick: () => create(EVENT_TYPE.Blocker),
    },
  ] satisfies MenuItem[];
