// How the history writes values that the services have put into it.
import type { TFunction } from "i18next";
import { isKeyOf, V1_HISTORY_ATTR_LABEL } from "../../records/history/historyKinds.ts";
import { formatHistoryNumber } from "../../records/history/historyPipeline.ts";

export interface HistoryWording {
  t: TFunction;
  /** Hides phone numbers and e-mail addresses from whoever may not see them. */
  maskContact: (text: string, kind: "email" | "phone") => string;
}

type HistoryValue = string | number | undefined;

const WORDS = {
  ...V1_HISTORY_ATTR_LABEL,
  customerName: "customerName",
  customerPhoneNo: "customerPhoneNo",
  customerEmail: "customerEmail",
  reference: "reference",
  gender: "gender",
  birthday: "Birthday",
  note: "Remarks",
  points: "points",
  male: "Male",
  female: "Female",
  nonBinary: "NonBinary",
  preferNotToSay: "PreferNotToSay",
  active: "ActiveRedeemable",
  redeemed: "Redeemed",
  PAID: "Paid",
  CANCELLED: "Cancelled",
  PENDING: "Pending",
  FAILED: "Failed",
} as const;

/** For names of fields, units and states. Those that are not known here stay as they are. */
export const writeWord = (t: TFunction, word: HistoryValue): string =>
  typeof word === "string" && isKeyOf(WORDS, word) ? t(WORDS[word]) : String(word ?? "-");

export const writeChange = (t: TFunction, before: HistoryValue, after: HistoryValue): string =>
  t("oldToNeww", { old: before, new: after });

/** What a field of the customer held. */
export function writeField({ t, maskContact }: HistoryWording, field: string, value: HistoryValue): string {
  if (value === undefined || value === "") return "-";
  if (/phone/i.test(field)) return maskContact(String(value), "phone");
  if (/email/i.test(field)) return maskContact(String(value), "email");
  return field === "gender" ? writeWord(t, value) : String(value);
}

/** Older entries hold numbers in every form; a missing one is 0. */
export const writeOldField = (wording: HistoryWording, field: string, value: HistoryValue): string =>
  /phone|email/i.test(field) ? writeField(wording, field, value) : formatHistoryNumber(value);
