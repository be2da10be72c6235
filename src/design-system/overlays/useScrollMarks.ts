import { useCallback } from "react";

const FOCUSABLE = "a, button, input, select, textarea, [tabindex]";

/**
 * Tells the style sheet about a scrolling body: the dialog around it bears "data-scrolled" while something lies above
 * what is seen, and "data-more" while something lies below. Nothing is drawn anew for it.
 */
export function useScrollMarks() {
  return useCallback((body: HTMLElement | null) => {
    const dialog = body?.closest<HTMLElement>("[role=dialog], [role=alertdialog]");
    if (!body || !dialog) return;
    const mark = () => {
      const below = body.scrollHeight - body.clientHeight - body.scrollTop;
      dialog.toggleAttribute("data-scrolled", body.scrollTop > 0);
      dialog.toggleAttribute("data-more", below >= 1);
      // The arrow keys scroll only what has the focus, and not every browser gives it to a text.
      const needsFocus = body.scrollHeight > body.clientHeight && !body.querySelector(FOCUSABLE);
      if (needsFocus) body.tabIndex = 0;
      else body.removeAttribute("tabindex");
    };
    const sizes = new ResizeObserver(mark);
    const watchSizes = () => {
      sizes.disconnect();
      for (const element of [body, ...body.children]) sizes.observe(element);
    };
    const children = new MutationObserver(watchSizes);
    children.observe(body, { childList: true });
    watchSizes();
    body.addEventListener("scroll", mark, { passive: true });
    return () => {
      sizes.disconnect();
      children.disconnect();
      body.removeEventListener("scroll", mark);
    };
  }, []);
}
