// What stored markup may hold, and which addresses it may lead to: the one list for every place that shows some.

export const MARKUP_ELEMENTS = [
  "p h1 h2 h3 h4 h5 h6 subtitle div span br hr blockquote pre code ul ol li a img video source",
  "strong b em i u s del strike sub sup table thead tbody tr th td",
].flatMap((names) => names.split(" "));

export const MARKUP_ATTRIBUTES = [
  "href target title alt src width height style start colspan rowspan",
  "poster controls autoplay loop muted playsinline",
].flatMap((names) => names.split(" "));

/** Of an address without white space: the web, e-mails, telephones, and places of the dashboard. */
export const SAFE_ADDRESS = /^(?:(?:https?|mailto|tel):|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i;

const PICKED_FILE = /^(?:blob:|data:image\/)/i;

/** Browsers overlook white space and control characters in addresses, and so does this. */
export const isSafeAddress = (address: string): boolean =>
  SAFE_ADDRESS.test(address.replace(/[\s\p{Cc}]/gu, ""));

/** Pictures and videos may be files that a person has just picked. */
export const isSafeMediaAddress = (address: string): boolean =>
  isSafeAddress(address) || PICKED_FILE.test(address);
