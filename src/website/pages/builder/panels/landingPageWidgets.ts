// The sections of the landing page, as their panels change them. Galleries are stored by their own dialog.
import type {
  LandingPageWidget,
  LandingPageWidgetData,
  LandingPageWidgetType,
} from "../../../../../contracts/records/LandingPageWidget.ts";

/** The sections that have one entry each. */
export type SingleWidgetType = Exclude<LandingPageWidgetType, "gallery">;

/** Sections that every branch shows. */
const SHARED: readonly LandingPageWidgetType[] = [
  "about-store",
  "about-us",
  "opening-hours",
  "contact-us",
  "promotional-section",
];

/** Undefined if the section was never changed. */
export function readWidget<Type extends LandingPageWidgetType>(
  widgets: readonly LandingPageWidget[] | null | undefined,
  type: Type,
): LandingPageWidgetData[Type] | undefined {
  const widget = widgets?.find((entry) => entry.type === type);
  return widget?.data as LandingPageWidgetData[Type] | undefined;
}

/** Gives a section new data. It then stands last, and alone if there were several of its type. */
export function writeWidget<Type extends SingleWidgetType>(
  widgets: readonly LandingPageWidget[] | null | undefined,
  type: Type,
  data: LandingPageWidgetData[Type],
): LandingPageWidget[] {
  const scope = SHARED.includes(type) ? { applyToAllBranches: true, branchIds: [] } : {};
  const entry = { type, data: { ...data, ...scope } } as LandingPageWidget;
  return [...(widgets ?? []).filter((widget) => widget.type !== type), entry];
}

/**
 * The stored sections with those that a person has changed since `before`. Whatever others have done to the rest
 * stays, and so do all galleries.
 */
export function joinWidgets(
  stored: readonly LandingPageWidget[],
  before: readonly LandingPageWidget[],
  edited: readonly LandingPageWidget[],
): LandingPageWidget[] {
  const describe = (widgets: readonly LandingPageWidget[], type: string) =>
    JSON.stringify(widgets.filter((widget) => widget.type === type));
  const changed = edited.filter(
    ({ type }) => type !== "gallery" && describe(edited, type) !== describe(before, type),
  );
  const changedTypes = changed.map(({ type }) => type);
  return [...stored.filter(({ type }) => !changedTypes.includes(type)), ...changed];
}
