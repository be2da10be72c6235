import { useCallback } from "react";

const FOCUSABLE = "a, button, input, select, textarea, [tabindex]";

/**
 * Looks after the scrolling body of an overlay, without drawing anything anew. The dialog around it bears
 * "data-scrolled" while something is hidden above, and "data-more" while something is hidden below.
 */
export function useOverlayBody() {
  return useCallback((body: HTMLElement | null) => {
    const dialog = body?.closest<HTMLElement>("[role=dialog], [role=alertdialog]");
    if (!body || !dialog) return;

    const look = () => {
      const below = body.scrollHeight - body.clientHeight - body.scrollTop;
      dialog.toggleAttribute("data-scrolled", body.scrollTop > 0);
      dialog.toggleAttribute("data-more", below >= 1);
      makeReachable(body);
    };
    const sizes = new ResizeObserver((changes) => {
      look();
      // A keyboard has come up, and took its share of the body.
      if (changes.some(({ target }) => target === body)) keepFocusInView(body);
    });
    const watchSizes = () => {
      sizes.disconnect();
      for (const element of [body, ...body.children]) sizes.observe(element);
    };
    const children = new MutationObserver(watchSizes);
    children.observe(body, { childList: true });
    watchSizes();
    body.addEventListener("scroll", look, { passive: true });
    return () => {
      sizes.disconnect();
      children.disconnect();
      body.removeEventListener("scroll", look);
    };
  }, []);
}

/** The arrow keys scroll only what has the focus, and not every browser gives it to a mere text. */
function makeReachable(body: HTMLElement): void {
  const needsFocus = body.scrollHeight > body.clientHeight && !body.querySelector(FOCUSABLE);
  if (needsFocus) body.tabIndex = 0;
  else body.removeAttribute("tabindex");
}

function keepFocusInView(body: HTMLElement): void {
  const focused = document.activeElement;
  if (focused !== body && body.contains(focused)) focused?.scrollIntoView({ block: "nearest" });
}
