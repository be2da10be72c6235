import type { TFunction } from "i18next";

const LEAD_TIMES = ["PT1H", "PT5H", "P1D", "P2D"] as const;

/** How long before an appointment its customer can be reminded. */
export const getReminderOptions = ({ t }: { t: TFunction }): { label: string; value: string }[] => [
  { label: t("NoReminder"), value: "none" },
  ...LEAD_TIMES.map((value) => ({ label: t(value), value })),
];
