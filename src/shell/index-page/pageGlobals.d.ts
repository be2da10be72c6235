// What the index page's scripts leave on the window for the program.
interface TimelineEntry {
  event: string;
  /** Milliseconds since 1970. */
  time: number;
  detail?: string | undefined;
}

interface Window {
  __theme?: string;
  __debugTimeline?: TimelineEntry[];
  __debugLog?: (event: string, detail?: string) => void;
}
