// How the parts of a page's header lie on medium and large screens.

export type HeaderPart =
  | ("breadcrumbs" | "title" | "description" | "search")
  | ("controls" | "actions" | "dateRange" | "errorBanner");

/** Shows when any of its parts does. */
interface HeaderRow {
  /** Below each other, at the left. */
  start: readonly HeaderPart[];
  /** Beside each other, at the right. */
  end?: readonly HeaderPart[];
  /** Reaches from edge to edge, on a ground that warns. */
  isStrip?: boolean;
}

export interface HeaderForm {
  rows: readonly HeaderRow[];
  hasIcon?: boolean;
  /** A long title takes all the lines that it needs, where others are cut after the third. */
  hasWholeTitle?: boolean;
  /** The search always shows, and has no button that opens it. */
  isSearchOpen?: boolean;
}

export const HEADER_FORMS = {
  default: {
    hasIcon: true,
    rows: [
      { start: ["breadcrumbs", "title"], end: ["search", "controls"] },
      { start: ["description"], end: ["actions"] },
    ],
  },
  analytics: {
    rows: [
      { start: ["breadcrumbs", "title", "description"], end: ["controls"] },
      { start: ["search"] },
      { start: ["dateRange"], end: ["actions"] },
    ],
  },
  form: {
    hasIcon: true,
    rows: [
      { start: ["breadcrumbs", "title"], end: ["search", "actions", "controls"] },
      { start: ["description"] },
      { start: ["errorBanner"] },
    ],
  },
  settings: {
    hasWholeTitle: true,
    isSearchOpen: true,
    rows: [
      { start: ["breadcrumbs", "title", "description"], end: ["controls"] },
      { start: ["search"], end: ["actions"] },
      { start: ["errorBanner"], isStrip: true },
    ],
  },
} as const satisfies Record<string, HeaderForm>;

export type HeaderVariant = keyof typeof HEADER_FORMS;
