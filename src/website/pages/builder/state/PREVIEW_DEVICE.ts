/**
 * Turns a screen size and an orientation into the label and the measurements of a preview. The
 * choice is made from a fixed table, in which only the tablet has an entry for each orientation.
 */
export type ScreenSize = "mobile" | "tablet" | "desktop";
export type Orientation = "portrait" | "landscape";

export interface PreviewDevice {
  label: string;
  /** In px. */
  width: number;
  height: number;
}

/** The screens on which the mini-site can be looked at. */
export const PREVIEW_DEVICE = {
  MOBILE: { label: "Mobile", width: 375, height: 667 },
  TABLET_PORTRAIT: { label: "Tablet Portrait", width: 768, height: 1024 },
  TABLET_LANDSCAPE: { label: "Tablet Landscape", width: 1024, height: 768 },
  DESKTOP: { label: "Desktop", width: 1440, height: 900 },
} satisfies Record<string, PreviewDevice>;

interface Screen {
  screenSize: ScreenSize;
  orientation: Orientation;
}

export function getPreviewConfig({ screenSize, orientation }: Screen): PreviewDevice {
  // Mobile and desktop are settled before the orientation is looked at: mobile in landscape still
  // gives 375 by 667, while a tablet in landscape gives 1024 by 768.
  if (screenSize === "mobile") return PREVIEW_DEVICE.MOBILE;
  if (screenSize === "desktop") return PREVIEW_DEVICE.DESKTOP;
  return orientation === "portrait" ? PREVIEW_DEVICE.TABLET_PORTRAIT : PREVIEW_DEVICE.TABLET_LANDSCAPE;
}
