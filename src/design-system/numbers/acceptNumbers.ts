import { isNumberText, tidyNumberText } from "./numberTexts.ts";

/**
 * The `ref` of a field for numbers. What is no number is refused before it is in the field: taken back afterwards, a
 * letter typed over a selected price would leave the price without its selection, and the next digits behind it.
 */
export const acceptNumbers = (currency?: string) => (input: HTMLInputElement) => {
  function check(event: InputEvent) {
    const text = event.data ?? event.dataTransfer?.getData("text/plain");
    if (!text) return;
    const [start, end] = [input.selectionStart ?? 0, input.selectionEnd ?? 0];
    const isAccepted = (inserted: string) =>
      isNumberText(input.value.slice(0, start) + inserted + input.value.slice(end));
    if (isAccepted(text)) return;
    // What an input method composes cannot be refused here. The field's `onChange` takes it back, without the selection.
    if (!event.cancelable) {
      window.addEventListener("input", () => input.setSelectionRange(start, end), { once: true });
      return;
    }

    event.preventDefault();
    const number = tidyNumberText(text, currency);
    if (!isAccepted(number)) return;
    input.setRangeText(number, start, end, "end");
    input.dispatchEvent(new InputEvent("input", { bubbles: true }));
  }
  input.addEventListener("beforeinput", check);
  return () => input.removeEventListener("beforeinput", check);
};
