/** The nearest element around this one that scrolls, or else the page. */
export function findScrollArea({ parentElement }: Element): HTMLElement {
  if (parentElement === null) return document.documentElement;
  const scrolls = ["auto", "scroll"].includes(getComputedStyle(parentElement).overflowY);
  return scrolls ? parentElement : findScrollArea(parentElement);
}
