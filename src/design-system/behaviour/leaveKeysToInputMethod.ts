/**
 * Keeps the keys with which somebody puts a word together, in Chinese for example, from everything on the page: the
 * Enter that ends such a word chooses and sends nothing. The text editor is left alone, it knows these keys itself.
 */
export function leaveKeysToInputMethod(): void {
  const keep = (event: KeyboardEvent) => {
    const isInEditor = event.target instanceof HTMLElement && event.target.isContentEditable;
    if (isComposing(event) && !isInEditor) event.stopImmediatePropagation();
  };
  window.addEventListener("keydown", keep, { capture: true });
}

/** Safari says so only by the key code, since for it the word has ended before. */
const isComposing = (event: KeyboardEvent) => event.isComposing || event.keyCode === 229;
