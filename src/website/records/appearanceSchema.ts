// What the forms over the website's looks accept. Fields that they do not name pass.

import * as z from "zod/mini";
import { WEBSITE_THEME_DEFAULTS } from "../../../contracts/records/WebsiteTheme.ts";
import { filledName } from "../../design-system/forms/textRules.ts";
import { toServiceTabs } from "./toServiceTabs.ts";

const token = z.optional(z.string());

export const themeSchema = z.object(
  Object.fromEntries(Object.keys(WEBSITE_THEME_DEFAULTS).map((name) => [name, token])),
);

const serviceTab = z.object({
  tabName: filledName,
  services: z.optional(z.array(z.object({ serviceId: z.string(), name: z.string() }))),
});

export const serviceTabsSchema = z.pipe(z.nullish(z.array(serviceTab)), z.transform(toServiceTabs));

export const appearanceSchema = z.looseObject({
  theme: themeSchema,
  serviceDisplayConfig: serviceTabsSchema,
});
