import { type RefObject, useEffect } from "react";

const SEARCHES = "[type=search], [inputmode=search], [role=combobox]";

/** Notes on a dialog that somebody has typed in it. A search text is soon typed again and does not count. */
export function useTypingMark(dialogRef: RefObject<HTMLElement | null>, isOff = false): void {
  useEffect(() => {
    const dialog = isOff ? null : dialogRef.current;
    const mark = ({ target }: Event) =>
      target instanceof Element && !target.matches(SEARCHES) && dialog?.setAttribute("data-typed", "");
    // It comes from every text and date field, and never from a tick box or a slider.
    dialog?.addEventListener("beforeinput", mark);
    return () => dialog?.removeEventListener("beforeinput", mark);
  }, [dialogRef, isOff]);
}

/** Only a dialog's own buttons close it then: a slip of the finger would cost the text. */
export const holdsTypedText = (inDialog: Element | null) => Boolean(inDialog?.closest("[data-typed]"));

/** What was typed has gone into a record, or with the view that held it, while the dialog stays open. */
export const forgetTypedText = (inDialog: Element | null) =>
  inDialog?.closest("[data-typed]")?.removeAttribute("data-typed");
