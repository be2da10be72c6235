import { create } from "zustand";
import type { HistoryCategory } from "../../records/history/HISTORY_CATEGORY.ts";

interface CustomerHistoryFilter {
  viewMode: "list" | "table";
  selectedCategory: HistoryCategory;
  isFilterOpen: boolean;
  dateRange: { start: Date | null; end: Date | null };
  setViewMode: (viewMode: CustomerHistoryFilter["viewMode"]) => void;
  setSelectedCategory: (selectedCategory: HistoryCategory) => void;
  toggleFilter: () => void;
  setFilterOpen: (isFilterOpen: boolean) => void;
  setDateRange: (dateRange: CustomerHistoryFilter["dateRange"]) => void;
  /** View and panel stay as they are. */
  resetFilters: () => void;
}

const ALL = { selectedCategory: "all", dateRange: { start: null, end: null } } as const;

/** How histories are looked at. It goes on from one customer to the next, until the dashboard starts anew. */
export const useCustomerHistoryFilterStore = create<CustomerHistoryFilter>()((set) => ({
  viewMode: "list",
  isFilterOpen: false,
  ...ALL,
  setViewMode: (viewMode) => set({ viewMode }),
  setSelectedCategory: (selectedCategory) => set({ selectedCategory }),
  toggleFilter: () => set(({ isFilterOpen }) => ({ isFilterOpen: !isFilterOpen })),
  setFilterOpen: (isFilterOpen) => set({ isFilterOpen }),
  setDateRange: (dateRange) => set({ dateRange }),
  resetFilters: () => set(ALL),
}));
