/*
 * Renders a report of 120 rows to a PDF, once upright and once lying, and reads the text of its
 * pages back to check it. The rows are marked #1 to #120, so the marks found on all pages together
 * must come to 120.
 */
import { expect, onTestFinished, test } from "vitest";
import { openPdf } from "../../../design-system/documents/openPdf.ts";
import type { RecordsPdf } from "../../records/RecordsPdf.ts";
import { renderReportPdf } from "./renderReportPdf.ts";

async function readPages(report: RecordsPdf): Promise<string[]> {
  const opening = openPdf(URL.createObjectURL(await renderReportPdf(report)));
  // Registered before the opening is awaited, so that it is also destroyed when the PDF cannot be
  // read.
  onTestFinished(() => opening.destroy());
  const pdf = await opening.promise;
  return Promise.all(
    Array.from({ length: pdf.numPages }, async (_, index) => {
      // Pages count from 1, array places from 0. Some items only mark structure and carry no text,
      // hence the check for "str" below.
      const { items } = await (await pdf.getPage(index + 1)).getTextContent();
      return items.map((item) => ("str" in item ? `${item.str} ` : "")).join("");
    }),
  );
}

const NAMES = [
  "Tan Mei Ling",
  "陈美玲",
  "Nur Syazwani Hidayah binti Mohd Kamaruddin Zulkifli Abdullah, known as Wani",
  "averyveryveryverylongaddress.without.any.break@example.com",
];

test.each(["portrait", "landscape"] as const)(
  "a long %s table comes whole, with its headers on every page and none left nearly empty",
  async (orientation) => {
    const rows = Array.from({ length: 120 }, (_, at) => [
      `#${at + 1}`,
      NAMES[at % NAMES.length] ?? "",
      `RM ${at}.50`,
    ]);
    const pages = await readPages({
      orientation,
      rows,
      owners: ["Seri Melati", "Bangsar"],
      title: "Member commissions",
      lines: ["Total customers : 120", "Total balance : RM 1.00"],
      legend: ["(In: bought)"],
      columns: [
        { header: "Number", weight: 1 },
        { header: "Customer", weight: 1 },
        { header: "Balance", weight: 1, isNumber: true },
      ],
    });
    expect(pages[0]).toMatch(/^Seri Melati\s+Bangsar\s+Member commissions\s+Total customers : 120/);
    // Collects the pages without the headers rather than counting them, so a failure shows their
    // text.
    expect(pages.filter((page) => !/Number\s+Customer\s+Balance/.test(page))).toEqual([]);
    const counts = pages.map((page) => page.match(/#\d+/g)?.length ?? 0);
    expect(counts.reduce((sum, count) => sum + count, 0)).toBe(120);
    // The first page shares its room with the title block and the last takes what remains, so only
    // the pages between are held to the minimum.
    expect(Math.min(...counts.slice(1, -1))).toBeGreaterThan(8);
    expect(pages.join("")).toContain("陈美玲");
  },
);
