/*
 * Pins down the builder's plain rules without rendering anything: which panels and sections exist,
 * how a frame is fitted, and how sections, galleries and closure notices are read and written. The
 * writing tests pass whole lists and compare whole lists, since the order and the untouched
 * entries matter as much as the changed one.
 */
import { expect, test } from "vitest";
import type { LandingPageWidget } from "../../../../contracts/records/LandingPageWidget.ts";
import { getCanvasFit, getCanvasFrameSize, getCanvasLayout } from "./canvas/canvasLayout.ts";
import { listWidgetIds, PAGE_TYPE, PANEL_ID, WIDGET_REGISTRY } from "./pageConfig.ts";
import { toGalleryForm, writeGallery } from "./panels/gallery/galleryForm.ts";
import { joinWidgets, readWidget, writeWidget } from "./panels/landingPageWidgets.ts";
import { normaliseClosureNotice } from "./panels/panelValues.ts";

test("every panel but two has a widget of its name, and the lists of both pages keep the registry's order", () => {
  // Widened to string, because includes would otherwise refuse panel ids that are no widget ids.
  const ids: string[] = WIDGET_REGISTRY.map(({ id }) => id);
  const nameless = Object.values(PANEL_ID).filter((panelId) => !ids.includes(panelId));
  expect(nameless).toEqual([PANEL_ID.HOME, PANEL_ID.WIDGET_SELECTION]);
  expect(listWidgetIds("booking-widget")).toHaveLength(13);
  expect(listWidgetIds("payment-widget")).toEqual([
    "customer-details",
    "terms-conditions",
    "payment-methods",
  ]);
});

test.each([
  { area: [800, 600], screen: "mobile", fit: 1 },
  { area: [300, 400], screen: "desktop", fit: 0.319 },
  { area: [100, 100], screen: "desktop", fit: 0.25 },
  { area: [500, 0], screen: "desktop", fit: 1 },
] as const)(
  "in an area of $area the $screen frame is drawn at $fit",
  ({ area: [width, height], screen, fit }) => {
    expect(getCanvasFit({ width, height }, getCanvasFrameSize(screen, "portrait"))).toBeCloseTo(fit, 3);
  },
);

test("the new payment page has its own sections on larger screens alone", () => {
  const pageType = PAGE_TYPE.V3_PAYMENT_DETAILS;
  expect(getCanvasLayout({ pageType, screenSize: "mobile" })).toEqual([
    ["customer-details", "terms-conditions", "payment-methods"],
  ]);
  // Flattened, so the number of sections is fixed but not their division into columns.
  expect(getCanvasLayout({ pageType, screenSize: "tablet" }).flat()).toHaveLength(4);
});

const GALLERY: LandingPageWidget = { type: "gallery", data: { galleryId: "g1", createdAt: "2025-01-01" } };

test("a changed section stands last and alone, and shows in all branches", () => {
  const old: LandingPageWidget[] = [
    { type: "about-us", data: { content: "One", applyToAllBranches: false, branchIds: ["bangsar"] } },
    GALLERY,
    { type: "about-us", data: { content: "Two" } },
  ];
  const data = { ...readWidget(old, "about-us"), content: "New" };
  // Both old entries give way to one at the end, so three entries become two. The limit to one
  // branch is lifted as well.
  expect(writeWidget(old, "about-us", data)).toEqual([
    GALLERY,
    { type: "about-us", data: { content: "New", applyToAllBranches: true, branchIds: [] } },
  ]);
  // A missing list counts as empty, and a carousel gets no branch fields.
  expect(writeWidget(null, "carousel", { imageUrls: [] })).toEqual([
    { type: "carousel", data: { imageUrls: [] } },
  ]);
});

test("a save changes the edited sections alone: those of a colleague and all galleries stay", () => {
  const links: LandingPageWidget = { type: "links", data: { title: "Links" } };
  const before: LandingPageWidget[] = [{ type: "carousel", data: { imageUrls: ["a"] } }, links];
  const byColleague: LandingPageWidget = { type: "links", data: { title: "Ours" } };
  // Only the carousel differs from the list before the edit. In the joined list the links
  // therefore come from the second argument, as "Ours", the gallery stays, and the edited carousel
  // goes last.
  const edited = writeWidget(before, "carousel", { imageUrls: ["b"] });
  expect(
    joinWidgets(before, [GALLERY, { type: "carousel", data: { imageUrls: ["a"] } }, byColleague], edited),
  ).toEqual([GALLERY, byColleague, { type: "carousel", data: { imageUrls: ["b"] } }]);
});

test("a gallery keeps its id, its place and its birthday, and an unpinned picture leaves no trace", () => {
  const now = new Date("2026-06-10T04:10:00Z");
  const stored: LandingPageWidget = {
    type: "gallery",
    data: { galleryId: "g1", createdAt: "2025-01-01", coverImageId: "a", imageUrls: ["a"] },
  };
  // A null thumbnail has to remove coverImageId, while the picture itself stays in imageUrls.
  const form = { ...toGalleryForm(stored.data), galleryTitle: "Cuts", thumbnailImageUrl: null };
  const last: LandingPageWidget = { type: "links", data: {} };
  const [first, ...rest] = writeGallery(
    [stored, last],
    "g1",
    { ...form, selectedBranchIds: ["gurney"] },
    now,
  );
  // The gallery with the same id is replaced where it stood, so the links still follow it.
  expect(rest).toEqual([last]);
  expect(first?.data).toEqual({
    galleryId: "g1",
    createdAt: "2025-01-01",
    updatedAt: now.toISOString(),
    title: "Cuts",
    description: "",
    isActive: true,
    applyToAllBranches: false,
    branchIds: ["gurney"],
    imageUrls: ["a"],
  });
  // An id that is not in the list adds a gallery at the end, born now. With no branch selected it
  // applies to all, where the one chosen branch above set applyToAllBranches to false.
  expect(writeGallery([last], "g2", form, now).at(-1)?.data).toMatchObject({
    galleryId: "g2",
    createdAt: now.toISOString(),
    applyToAllBranches: true,
    branchIds: [],
  });
});

test.each([
  ["Closed for renovation", { enabled: true, reason: "Closed for renovation" }],
  [
    { enabled: true, startDate: "" },
    { enabled: true, reason: "" },
  ],
  [7, { enabled: false, reason: "" }],
])("a closure notice stored as %j is read", (stored, notice) => {
  // Each row names only what differs from an undated notice. A bare text is an enabled notice with
  // that reason, an empty start date becomes null, and a number is read as disabled.
  expect(normaliseClosureNotice(stored)).toEqual({ startDate: null, endDate: null, ...notice });
});
