/*
 * Pairs each gender that a customer can have with a label in the current language. The caller
 * passes `t`, so the labels are made anew on each call.
 */
import type { TFunction } from "i18next";
import type { Customer } from "../../../../contracts/records/Customer.ts";

const GENDERS = [
  { value: "male", i18nLabel: "Male" },
  { value: "female", i18nLabel: "Female" },
  { value: "nonBinary", i18nLabel: "NonBinary" },
  { value: "preferNotToSay", i18nLabel: "PreferNotToSay" },
] as const satisfies { value: Customer["gender"]; i18nLabel: string }[];

export const getGenderOptions = (t: TFunction) =>
  GENDERS.map(({ value, i18nLabel }) => ({ value, label: t(i18nLabel) }));
