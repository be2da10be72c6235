// The sections of the landing page, as their panels change them. Galleries are stored by their own dialog.
import type {
  LandingPageWidget,
  LandingPageWidgetData,
  LandingPageWidgetType,
} from "../../../../../contracts/records/LandingPageWidget.ts";
import {
  findChanges,
  type JoinRules,
  joinAsOneValue,
  joinEdit,
} from "../../../../core/services/recordChanges.ts";
import { joinPromotions } from "./content/promotions.ts";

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

/** It is on until somebody switches it off, also where a panel has stored it along with something else. */
const joinSwitch = (before = true, stored = true, typed = true) => joinAsOneValue(before, stored, typed);

const SECTION_JOINS: JoinRules<Partial<LandingPageWidgetData>> = {
  links: { fields: { links: { idOf: ({ id }) => id } } },
  memberIntro: {
    fields: {
      showTeamIntroButton: joinSwitch,
      members: {
        idOf: ({ id, branchId = "" }) => `${id} ${branchId}`,
        // It is switched for each branch, apart from the profile.
        fields: { visible: joinSwitch },
      },
    },
  },
  "promotional-section": { fields: { promotionalItems: joinPromotions, isActive: joinSwitch } },
};

/** What two people have edited, section by section. Galleries, which the form lacks, stay as they are stored. */
export function joinWidgets(before: Widgets = [], stored: Widgets = [], typed: Widgets = []) {
  const kept = readSections(stored);
  const changes = findChanges(kept, joinEdit(readSections(before), readSections(typed), SECTION_JOINS)(kept));
  const changed = Object.entries(changes).map(([type, data]) => ({ type, data }) as LandingPageWidget);
  return [...stored.filter(({ type }) => !(type in changes)), ...changed];
}

type Widgets = readonly LandingPageWidget[];

const readSections = (widgets: Widgets): Partial<LandingPageWidgetData> =>
  Object.fromEntries(widgets.map(({ type }) => [type, readWidget(widgets, type)]));
