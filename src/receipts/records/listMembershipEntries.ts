/*
 * Turns the membership part of a receipt's display data into labelled entries in a fixed order,
 * and returns none when that part is switched off. An entry stays if it has a value or lines. An
 * empty text counts as nothing, but an empty array is truthy and keeps its entry, so a list
 * without content has to come as undefined.
 */
import type { ReceiptDisplayData } from "./buildReceiptDisplayData.ts";

export interface MembershipEntry {
  kind: "balance" | "points" | "credits" | "packages" | "vouchers";
  label: string;
  value?: string | undefined;
  lines?: string[] | undefined;
}

/** Only those that have something to show. */
export function listMembershipEntries(data: ReceiptDisplayData): MembershipEntry[] {
  if (!data.showMembershipData) return [];
  // The single credits depend on this total: without it their lines are dropped too, and the whole
  // entry goes.
  const credit = data.formattedRemainingCredit;
  const entries: MembershipEntry[] = [
    { kind: "balance", label: "Remaining Balance:", value: data.formattedRemainingBalance },
    { kind: "points", label: "Active Reward Pts:", value: data.formattedRewardPoints },
    {
      kind: "credits",
      label: "Active Credits:",
      value: credit,
      lines: credit ? data.formattedActiveCredits : undefined,
    },
    { kind: "packages", label: "Active Customer Package:", lines: data.formattedActivePackages },
    { kind: "vouchers", label: "Active Customer Vouchers:", lines: data.formattedActiveVouchers },
  ];
  return entries.filter(({ value, lines }) => value || lines);
}
