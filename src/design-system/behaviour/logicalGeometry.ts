// Places on the page as the reading direction sees them: "inline start" is right where people read from there.

export function isRightToLeft(element: Element | null | undefined): boolean {
  return element ? getComputedStyle(element).direction === "rtl" : false;
}

/** The pointer's distance from the inline start of the page. */
export function getLogicalClientX({ clientX }: Pick<PointerEvent, "clientX">, isRtl: boolean): number {
  return isRtl ? document.documentElement.clientWidth - clientX : clientX;
}

export function getLogicalBoundingRect(element: Element) {
  const { width, height, top, bottom, left, right } = element.getBoundingClientRect();
  const insetInlineStart = isRightToLeft(element) ? document.documentElement.clientWidth - right : left;
  return {
    blockSize: height,
    inlineSize: width,
    insetBlockStart: top,
    insetBlockEnd: bottom,
    insetInlineStart,
    insetInlineEnd: insetInlineStart + width,
  };
}
