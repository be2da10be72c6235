import { fromAbsolute, toCalendarDate } from "@internationalized/date";
import { zipSync } from "fflate";
import type { ReportJobRequest, ReportResult } from "../../contracts/reports.ts";
import { offerDownload, readStoredFile } from "../assets.ts";
import type { PlatformTools } from "../defineService.ts";
import { Refusal } from "../Refusal.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { expensesOf } from "./expenseShelves.ts";

/** A zip of the period's receipts, each named after the day and the description of its expense. */
export function bundleReceipts(
  tools: PlatformTools,
  businessId: string,
  { fromDateTime: from, toDateTime: to, branchId }: ReportJobRequest,
): ReportResult {
  const { store } = tools;
  const timeZone = timeZoneOf(store, businessId);
  const files: Record<string, Uint8Array> = {};
  for (const { date, description, receiptUrls = [] } of expensesOf(store).list(businessId, {
    from,
    to,
    branchId,
  })) {
    for (const address of receiptUrls) {
      const file = readStoredFile(store, businessId, address);
      if (file === undefined) continue;
      const stem = `${toCalendarDate(fromAbsolute(date * 1000, timeZone))}_${toWord(description)}`;
      const ending = toWord(file.extension);
      let name = `${stem}.${ending}`;
      for (let count = 2; name in files; count += 1) name = `${stem}_${count}.${ending}`;
      files[name] = file.bytes;
    }
  }
  if (Object.keys(files).length === 0) throw new Refusal(404, "There are no receipts in this month");
  const file = { fileExtension: "zip", fileType: "application/zip", content: zipSync(files) };
  return { downloadUrl: offerDownload(tools, businessId, file) };
}

/** Leads into no folder, and is the same name where capitals do not count. */
const toWord = (text: string) =>
  (text.toLowerCase().match(/[\p{L}\p{M}\p{N}]+/gu) ?? ["receipt"]).join("-").slice(0, 60);
