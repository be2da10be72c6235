/** Puts a last-resort text where the program has drawn nothing; a running program is left alone. */
export function fillEmptyRoot(text: string): void {
  const root = document.getElementById("root");
  if (root === null || root.hasChildNodes()) return;
  const block = document.createElement("pre");
  block.className = "start-failure";
  block.textContent = text;
  root.append(block);
}
