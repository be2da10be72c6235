/*
 * Carries the figures of a sales report, the state of their reading and the words to show them
 * with, from the provider to the widgets.
 */
import { createContext, useContext } from "react";
import type { ReportReading } from "../../records/ReportReading.ts";
import type { SalesFigures, SalesWords } from "../../records/sales/SalesFigures.ts";

export type SalesReading = SalesFigures & ReportReading;

interface SalesData extends SalesReading {
  words: SalesWords;
}

/**
 * The cast promises fields that the empty record lacks, so a component that may stand outside a
 * report has to allow for their absence, words included.
 */
export const SalesDataContext = createContext({} as SalesData);

/** Outside of a report it is an empty record. */
export const useSalesData = () => useContext(SalesDataContext);
