// The one way in for stored markup (descriptions, messages, announcements): what is not allowed is left out.
import createPurifier from "dompurify";
import { MARKUP_ATTRIBUTES, MARKUP_ELEMENTS, SAFE_ADDRESS } from "./allowedMarkup.ts";

const purifier = createPurifier(window);
purifier.addHook("afterSanitizeAttributes", keepAlignmentOnly);
purifier.addHook("afterSanitizeAttributes", closeOffNewTabs);
purifier.addHook("afterSanitizeAttributes", nameSubtitle);

export function cleanMarkup(markup: string): DocumentFragment {
  const clean = purifier.sanitize(markup, {
    ALLOWED_TAGS: MARKUP_ELEMENTS,
    ALLOWED_ATTR: MARKUP_ATTRIBUTES,
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
    ALLOWED_URI_REGEXP: SAFE_ADDRESS,
    RETURN_DOM_FRAGMENT: true,
  });
  return clean ?? new DocumentFragment();
}

function keepAlignmentOnly(element: Element) {
  if (!(element instanceof HTMLElement) || !element.hasAttribute("style")) return;
  const { textAlign } = element.style;
  element.removeAttribute("style");
  if (textAlign) element.style.textAlign = textAlign;
}

function closeOffNewTabs(element: Element) {
  if (element.hasAttribute("target")) element.setAttribute("rel", "noopener noreferrer");
}

// Stored texts use an element of their own, which a style sheet knows by its class.
function nameSubtitle(element: Element) {
  if (element.localName === "subtitle") element.className = "subtitle";
}
