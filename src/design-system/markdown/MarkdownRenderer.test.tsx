/*
 * Renders whole articles in a browser, with the parser fetched on demand as in the program. The
 * tests cover presses that reach the page, scrolling when nobody listens, and markup that must not
 * run.
 */
import { afterEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { MarkdownRenderer } from "./MarkdownRenderer.tsx";

/**
 * Lies on `window` so that a script or inline handler in an article would find it if it ran.
 */
const alarm = vi.fn();
Object.assign(window, { alarm });

afterEach(() => alarm.mockClear());

test("pictures and videos of an article are for the page to open, and links to headings too", async () => {
  const onMediaClicked = vi.fn();
  const onSectionClicked = vi.fn();
  const { getByRole } = await render(
    <MarkdownRenderer
      content={`# 价格 **new**
![](/a.png)

<video><source src="/b.webm"></video>

[Watch](/c.mp4) [Prices](#价格) [More](https://a.example) [Film](/d.MP4) [Share](#100%)`}
      onMediaClicked={onMediaClicked}
      onSectionClicked={onSectionClicked}
    />,
    { wrapper: GalleryStage },
  );
  // Waits until the parser has been fetched; the bold "new" is no part of the id.
  await expect.element(getByRole("heading", { level: 1 })).toHaveAttribute("id", "价格");
  await getByRole("button", { name: "Content image" }).click();
  // The name also fits "Play video: Watch", so `first()` picks the player made from the markup.
  await getByRole("button", { name: "Play video" }).first().click();
  await getByRole("button", { name: "Play video: Watch" }).click();
  expect(onMediaClicked.mock.calls).toEqual([
    [{ url: "/a.png", type: "image" }],
    [{ url: "/b.webm", type: "video" }],
    [{ url: "/c.mp4", type: "video" }],
  ]);
  await getByRole("link", { name: "Prices" }).click();
  await getByRole("link", { name: "Share" }).click();
  // The listener hears decoded ids without the "#", and a lone "%" does not throw.
  expect(onSectionClicked.mock.calls).toEqual([["价格"], ["100%"]]);
  // "/d.MP4" counts as a link and not as a video because of its capital letters.
  for (const name of ["More", "Film"]) {
    await expect.element(getByRole("link", { name })).toHaveAttribute("rel", "noopener noreferrer");
  }
});

test("without a listener, a link to a heading leads there", async () => {
  // The 99 list items push the heading out of view, so that only scrolling can bring it back.
  const { getByRole } = await render(
    <MarkdownRenderer content={`[Hours](#opening-hours)\n\n${"- Facial\n".repeat(99)}\n## Opening hours`} />,
    { wrapper: GalleryStage },
  );
  const heading = getByRole("heading", { name: "Opening hours" });
  await expect.element(heading).not.toBeInViewport();
  await getByRole("link", { name: "Hours" }).click();
  await expect.element(heading).toBeInViewport();
});

test("what an article brings along to run or to cover the page does nothing", async () => {
  const { container, getByText } = await render(
    <MarkdownRenderer
      content={`Start <b onclick="alarm()" style="position:fixed;inset:0">bold</b> <script>alarm()</script>
<img src="/missing.png" onerror="alarm()"> <svg onload="alarm()"></svg><iframe src="javascript:parent.alarm()"></iframe>

[link](javascript:alarm()) <a href=" java&#9;script:alarm()">anchor</a> [film](javascript:alarm%28%29//.mp4)
<input type="password" name="pin"> <form action="https://evil.example"><button>Send</button></form>

> \`<b>code</b>\``}
    />,
    { wrapper: GalleryStage },
  );
  // Would set off the `onclick` if it were still there. It also waits for the article: the
  // skeleton shown before has a `style`, which the search below would count.
  await getByText("bold").click();
  expect(alarm).not.toHaveBeenCalled();
  // No `a` is left either, since ArticleLink gives back bare words once the address is gone. That
  // holds for the film too, whose address ends in ".mp4".
  expect(
    container.querySelectorAll("a, script, svg, iframe, form, [onclick], [style], [type=password]"),
  ).toHaveLength(0);
  // Markup inside code is text to be read and must stay whole.
  expect(container.querySelector("code")?.textContent).toBe("<b>code</b>");
});
