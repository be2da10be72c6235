// What stands where on the builder's canvas, and how large it is drawn.
import type { PAGE_TYPE, WidgetId } from "../pageConfig.ts";
import type { Orientation, ScreenSize } from "../state/PREVIEW_DEVICE.ts";

interface Size {
  width: number;
  height: number;
}

export interface CanvasLayout {
  /** For a phone, from top to bottom. */
  single: readonly WidgetId[];
  /** For larger screens. */
  left: readonly WidgetId[];
  right: readonly WidgetId[];
}

const LANDING_REST = [
  "service-list",
  "promotional-section",
  "about-us",
  "opening-hours",
  "contact-us",
  "gallery",
  "staff-introduction",
  "links",
] as const satisfies WidgetId[];

const LAYOUTS: Record<PAGE_TYPE, CanvasLayout> = {
  landing: {
    single: ["header", "carousel", "promotional-message", ...LANDING_REST],
    left: ["header", "promotional-message"],
    right: ["carousel", ...LANDING_REST],
  },
  "payment-details": {
    single: ["customer-details", "terms-conditions", "payment-methods"],
    left: ["terms-conditions"],
    right: ["customer-details", "payment-methods"],
  },
  completed: { single: ["appreciation-message"], left: ["appreciation-message"], right: [] },
  // Phones still get the sections of the earlier pages.
  "v3-payment-details": {
    single: ["customer-details", "terms-conditions", "payment-methods"],
    left: ["v3-customer-details", "v3-payment-options", "v3-policies"],
    right: ["v3-order-summary"],
  },
  "v3-completed": {
    single: ["appreciation-message"],
    left: ["v3-status-banner", "v3-booking-details", "v3-action-tiles"],
    right: [],
  },
};

interface CanvasPage {
  pageType: PAGE_TYPE;
  screenSize: ScreenSize;
}

/** The columns of the page, each from top to bottom. */
export function getCanvasLayout({ pageType, screenSize }: CanvasPage): (readonly WidgetId[])[] {
  const { single, left, right } = LAYOUTS[pageType];
  return screenSize === "mobile" ? [single] : [left, right];
}

/** In px. */
export const CANVAS_FRAME_SIZES = {
  mobile: { width: 225, height: 500 },
  "tablet-portrait": { width: 460, height: 650 },
  "tablet-landscape": { width: 614, height: 650 },
  desktop: { width: 864, height: 600 },
} satisfies Record<string, Size>;

export const getCanvasFrameSize = (screenSize: ScreenSize, orientation: Orientation): Size =>
  CANVAS_FRAME_SIZES[screenSize === "tablet" ? (`tablet-${orientation}` as const) : screenSize];

/** Of the area, so that the frame does not touch its edges. */
export const FILLED_PART = 0.92;
const LEAST_FIT = 0.25;

/** The scale at which a frame fits into an area. It is never drawn larger than it is. */
export function getCanvasFit(area: Size, frame: Size): number {
  if (area.width <= 0 || area.height <= 0) return 1;
  const fit = FILLED_PART * Math.min(area.height / frame.height, area.width / frame.width);
  return Math.min(Math.max(fit, LEAST_FIT), 1);
}
