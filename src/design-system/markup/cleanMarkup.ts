// The one way in for stored markup (descriptions, messages, announcements): what is not listed here is left out.
import createPurifier from "dompurify";

const ELEMENTS = [
  "p h1 h2 h3 h4 h5 h6 subtitle div span br hr blockquote pre code ul ol li a img video source",
  "strong b em i u s del strike sub sup table thead tbody tr th td",
];
const ATTRIBUTES = [
  "href target title alt src width height style start colspan rowspan",
  "poster controls autoplay loop muted playsinline",
];
const OPENS = /^(?:(?:https?|mailto|tel):|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i;

const purifier = createPurifier(window);
purifier.addHook("afterSanitizeAttributes", keepAlignmentOnly);
purifier.addHook("afterSanitizeAttributes", closeOffNewTabs);
purifier.addHook("afterSanitizeAttributes", nameSubtitle);

export function cleanMarkup(markup: string): DocumentFragment {
  const clean = purifier.sanitize(markup, {
    ALLOWED_TAGS: ELEMENTS.flatMap((names) => names.split(" ")),
    ALLOWED_ATTR: ATTRIBUTES.flatMap((names) => names.split(" ")),
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
    ALLOWED_URI_REGEXP: OPENS,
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
