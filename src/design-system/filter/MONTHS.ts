/** The values of a filter by month, which leaves the year out. */
export const MONTHS = [
  { value: "01", i18nLabel: "Jan" },
  { value: "02", i18nLabel: "Feb" },
  { value: "03", i18nLabel: "Mar" },
  { value: "04", i18nLabel: "Apr" },
  { value: "05", i18nLabel: "May" },
  { value: "06", i18nLabel: "Jun" },
  { value: "07", i18nLabel: "Jul" },
  { value: "08", i18nLabel: "Aug" },
  { value: "09", i18nLabel: "Sep" },
  { value: "10", i18nLabel: "Oct" },
  { value: "11", i18nLabel: "Nov" },
  { value: "12", i18nLabel: "Dec" },
] as const;
