/** Where a business can be. */
export const COUNTRY_CODE = {
  MY: "MY",
  SG: "SG",
  TH: "TH",
  ID: "ID",
  PH: "PH",
  VN: "VN",
  BN: "BN",
  MM: "MM",
  KH: "KH",
  LA: "LA",
  CN: "CN",
  TW: "TW",
  HK: "HK",
  MO: "MO",
  AU: "AU",
  NZ: "NZ",
  GB: "GB",
  US: "US",
  CA: "CA",
  IE: "IE",
  JP: "JP",
  KR: "KR",
  IN: "IN",
} as const;
export type COUNTRY_CODE = keyof typeof COUNTRY_CODE;

export const CURRENCY = { MYR: "MYR" } as const;
export type CURRENCY = keyof typeof CURRENCY;
