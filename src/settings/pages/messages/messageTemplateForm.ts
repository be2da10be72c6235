import * as z from "zod/mini";
import type { ManualTemplate } from "../../../../contracts/records/ManualTemplate.ts";
import {
  type TEMPLATE_VARIABLE_GROUP,
  TEMPLATE_VARIABLES_BY_GROUP,
} from "../../../appointments/records/templateVariables.ts";
import { filledName } from "../../../design-system/forms/textRules.ts";

/** A new one has no id. */
export type MessageTemplateValues = Partial<ManualTemplate>;

export const DEFAULT_MESSAGE_TEMPLATE: MessageTemplateValues = {
  templateType: "BOOKING",
  templateName: "",
  content: "",
};

export const MESSAGE_TEMPLATE_TYPE_OPTIONS = [
  { value: "BOOKING", i18nLabel: "Booking" },
  { value: "RECEIPT", i18nLabel: "Receipt" },
  { value: "CUSTOMER", i18nLabel: "Customer" },
] as const;

export const messageTemplateSchema = z.looseObject({
  templateType: z.optional(z.enum(MESSAGE_TEMPLATE_TYPE_OPTIONS.map(({ value }) => value))),
  templateName: filledName,
  content: z.optional(z.string().check(z.overwrite(joinPlaceholders))),
});

const GROUPS_BY_TYPE: Partial<Record<string, TEMPLATE_VARIABLE_GROUP[]>> = {
  BOOKING: ["BOOKING", "BUSINESS", "BRANCH"],
  RECEIPT: ["RECEIPT", "BUSINESS", "BRANCH", "CUSTOMER"],
  CUSTOMER: ["CUSTOMER", "BRANCH", "BUSINESS"],
};

export const getTemplateVariableOptions = (type = "") =>
  (GROUPS_BY_TYPE[type] ?? []).flatMap((group) =>
    TEMPLATE_VARIABLES_BY_GROUP[group].map((key) => ({ value: key, i18nLabel: key })),
  );

/** Inside the last paragraph: after it, the editor would begin a new line that the message does not have. */
export const appendPlaceholder = (content: string, key: string): string =>
  content.replace(/(<\/p>)?$/, ` {{${key}}}$1`);

const MARKS = /<\/?(?:strong|b|em|i|u|s|code|span)\b[^>]*>/g;
const MARKED_PLACEHOLDER = new RegExp(
  `\\{(?:${MARKS.source})*\\{(?:\\w|${MARKS.source})+\\}(?:${MARKS.source})*\\}`,
  "g",
);

/** Formatting that begins or ends inside a placeholder would keep it from being filled, so it moves behind it. */
export function joinPlaceholders(content: string): string {
  return content.replace(
    MARKED_PLACEHOLDER,
    (found) => found.replace(MARKS, "") + (found.match(MARKS) ?? []).join(""),
  );
}
