// What the canvas draws in place of each section: grey boxes, in rows and columns.
import type { WidgetId } from "../pageConfig.ts";

/**
 * A tree told apart by look: boxes are the leaves, and groups hold further sketches to any depth.
 */
export type Sketch = SketchBox | SketchGroup;

interface SketchBox {
  look: "bar" | "circle" | "square" | "input" | "button" | "picture" | "dot" | "markedDot" | "divider";
  /** In px, or in percent of the section as a text. */
  width?: number | string;
  /**
   * In px alone, unlike the width. Both may be missing, as in what one() makes, and then the look
   * has to bring its own size.
   */
  height?: number;
}

interface SketchGroup {
  look: "row" | "column" | "card";
  parts: Sketch[];
}

/**
 * Heights in px. The keys are also the kinds that text accepts, so a new kind is added here alone.
 */
const TEXT_HEIGHTS = { h1: 32, h2: 24, h3: 20, body: 16, caption: 12 };

const bar = (width: number | string, height: number): Sketch => ({ look: "bar", width, height });
/**
 * For example, text("h3", "70%") is a bar 20 px high over 70 percent of the width. Without a width
 * it fills the line.
 */
const text = (kind: keyof typeof TEXT_HEIGHTS, width: number | string = "100%") =>
  bar(width, TEXT_HEIGHTS[kind]);
/**
 * One number serves both sides, so that it stays round.
 */
const circle = (width: number): Sketch => ({ look: "circle", width, height: width });
const square = (width: number): Sketch => ({ look: "square", width, height: width });
const one = (look: SketchBox["look"]): Sketch => ({ look });
const row = (...parts: Sketch[]): Sketch => ({ look: "row", parts });
const column = (...parts: Sketch[]): Sketch => ({ look: "column", parts });
const card = (...parts: Sketch[]): Sketch => ({ look: "card", parts });
/**
 * Repeats one and the same object, so a sketch must not be changed in place: a change to one of
 * four circles would show in all four.
 */
const times = (count: number, part: Sketch): Sketch[] => Array.from({ length: count }, () => part);
/**
 * One column for each width, a caption above an input: inputs(80, 100, 60) gives three fields
 * whose captions differ in length.
 */
const inputs = (...widths: number[]) => widths.map((width) => column(text("caption", width), one("input")));
/**
 * Each pair is a row with a left and a right caption, like a label and its value. The result is a
 * list, so it is spread where it stands among other parts.
 */
const pairs = (...widths: [number, number][]) =>
  widths.map(([left, right]) => row(text("caption", left), text("caption", right)));

/**
 * The list of each section is drawn in its order from the top. Partial lets a section go without a
 * sketch, and CanvasWidgetFrame then passes an empty list and shows the caption alone. Keys are
 * checked against WidgetId, so a misspelt one doesn't compile.
 */
export const WIDGET_SKETCHES: Partial<Record<WidgetId, Sketch[]>> = {
  header: [row(circle(61), column(text("h3", "70%"), text("body", "40%")))],
  "social-media-icons": [row(...times(4, circle(36)))],
  "promotional-message": [text("h3", "50%"), text("body", "25%")],
  "service-list": times(4, column(text("h3", "60%"), text("body", "30%"))),
  "staff-introduction": [row(...times(3, column(circle(61), text("body"), text("caption", "70%"))))],
  carousel: [one("picture"), row(one("markedDot"), one("dot"), one("dot"))],
  gallery: [row(...times(3, column(square(93), text("body"))))],
  "promotional-section": [row(...times(3, column(square(93), text("body"), text("caption", "60%"))))],
  "about-store": [text("h2", "50%"), text("body"), text("body", "95%"), text("body", "85%"), one("picture")],
  "about-us": [text("body"), text("body"), text("body", "70%")],
  "customer-details": inputs(80, 100, 60),
  "terms-conditions": [
    text("h3", "60%"),
    ...["100%", "95%", "90%", "85%"].map((width) => text("caption", width)),
  ],
  "payment-methods": times(3, card(row(circle(32), text("body", 120)))),
  "appreciation-message": [card(text("h2", "70%"), text("body", "90%"), text("body", "85%"))],
  "opening-hours": [row(text("body", "35%"), text("caption", "30%"))],
  "contact-us": [row(...times(4, circle(36))), bar("100%", 120)],
  links: [row(circle(48), column(bar("60%", 10), bar("40%", 8))), ...times(3, one("button"))],
  "v3-customer-details": inputs(80, 100, 60, 90),
  "v3-payment-options": times(2, card(row(circle(20), text("body", 100)))),
  "v3-policies": [row(bar(16, 16), text("caption", 130)), row(bar(16, 16), text("caption", 110))],
  "v3-order-summary": [
    text("body", "80%"),
    text("caption", "60%"),
    text("caption", "70%"),
    one("divider"),
    ...pairs([60, 50], [50, 50]),
    one("divider"),
    row(text("body", 40), text("body", 60)),
  ],
  "v3-status-banner": [circle(40), text("h2", "60%"), text("body", "80%")],
  "v3-booking-details": [card(...pairs([70, 80], [60, 90], [30, 100], [30, 70]))],
  "v3-action-tiles": [row(...times(3, column(circle(24), text("caption", 40))))],
};
