// What the forms over the website's looks accept. Fields that they do not name pass.

import * as z from "zod/mini";
import type { BookingWebsiteAppearance } from "../../../contracts/records/BookingWebsiteAppearance.ts";
import { WEBSITE_THEME_DEFAULTS } from "../../../contracts/records/WebsiteTheme.ts";
import type { JoinRules } from "../../core/services/recordChanges.ts";
import { filledName } from "../../design-system/forms/textRules.ts";

const token = z.optional(z.string());

export const themeSchema = z.object(
  Object.fromEntries(Object.keys(WEBSITE_THEME_DEFAULTS).map((name) => [name, token])),
);

const serviceTab = z.looseObject({
  tabName: filledName,
  services: z.optional(z.array(z.object({ serviceId: z.string(), name: z.string() }))),
});

export const serviceTabsSchema = z.nullish(z.array(serviceTab));

export const appearanceSchema = z.looseObject({
  theme: themeSchema,
  serviceDisplayConfig: serviceTabsSchema,
});

/** What two people have edited in lists. */
export const APPEARANCE_JOINS: JoinRules<BookingWebsiteAppearance> = {
  serviceDisplayConfig: {
    idOf: ({ tabName }) => tabName,
    fields: { services: { idOf: ({ serviceId }) => serviceId } },
  },
};
