/**
 * Adds a script to the head without holding up parsing.
 */
export function loadScript(address: string): void {
  const script = document.createElement("script");
  script.src = address;
  script.async = true;
  document.head.append(script);
}
