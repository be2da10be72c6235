// Fills a message template. What is put in comes from customers and bookings, so none of it may act as markup.
import type { TemplateValues } from "./templateVariables.ts";

export const renderTemplateContent = (content: string, values: TemplateValues): string =>
  templateTextToHtml(substituteTemplateVariables(content, values));

const ESCAPES: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;" };

export const escapeMarkup = (text: string): string =>
  text.replace(/[&<>"]/g, (sign) => ESCAPES[sign] ?? sign);

/** A variable without a value becomes "-". */
export const substituteTemplateVariables = (content: string, values: TemplateValues): string =>
  content.replace(/\{\{(\w+)\}\}/g, (_, key: string) => {
    const value: unknown = Object.hasOwn(values, key) ? Reflect.get(values, key) : undefined;
    return escapeMarkup(String(value ?? "-"));
  });

/** Bold text between asterisks, addresses as links, and line breaks. */
export const templateTextToHtml = (text: string): string =>
  text
    .replace(BOLD_TEXTS, "<strong>$1</strong>")
    .replace(LINKS_AND_ADDRESSES, (found, address?: string) => (address ? toLink(address) : found))
    .replaceAll("\n", "<br>");

/** Directly between two asterisks, on one line. Any other asterisk is a bullet, or hides a part of a number. */
const BOLD_TEXTS =
  /(?<!\*)\*(?!\*|\s|&nbsp;)((?:(?!<\/?(?:br|hr|p|li|h\d)\b)[^*\n])+)(?<!\s|&nbsp;)\*(?!\*)/gi;

/** Rich text leaves quotation marks as they are, and one of them would end the attribute. */
const toLink = (address: string): string =>
  `<a href="${address.replaceAll('"', "&quot;")}" target="_blank" rel="noopener noreferrer">${address}</a>`;

/** An address ends at a blank or a tag. Links that are there already, and other tags, are passed over. */
const LINKS_AND_ADDRESSES = /<a\b.*?<\/a>|<[^>]*>|\b((?:https?|ftp):\/\/[^\s<]+)/gis;
