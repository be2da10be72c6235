/** Colours what the browser draws round the page. That takes an attribute, which knows no tokens. */
export function colorBrowserFrame(theme: string): void {
  document
    .querySelector('meta[name="theme-color"]')
    ?.setAttribute("content", theme === "dark" ? "#444444" : "#F4F4F4");
}
