/** The first three have texts of their own; all six write dates. */
export const LANGUAGE = {
  EN: "en",
  CN: "zh-CN",
  MY: "ms-MY",
  TH: "th",
  ID: "id",
  VI: "vi",
} as const;
export type LANGUAGE = (typeof LANGUAGE)[keyof typeof LANGUAGE];
