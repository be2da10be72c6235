/*
 * Sends markup through `cleanMarkup` in a browser and compares what the browser writes back. One
 * list must come out unchanged, the other without its harmful parts.
 */
import { expect, test } from "vitest";
import { cleanMarkup } from "./cleanMarkup.ts";

/**
 * Has to be spelled as `innerHTML` writes it, such as `controls=""` and a semicolon after the
 * style, or intact markup would fail the comparison.
 */
const KEPT = [
  '<h2 style="text-align: center;">Hi</h2><ul><li><p><strong>A</strong><br></p></li></ul><hr>',
  '<img alt="Before" src="https://cdn.example/a.png" width="90"><video controls="" src="/clip.mp4"></video>',
  '<img src="data:image/png;base64,AAAA">',
  '<a href="/customers/7?tab=notes#last">Ann</a><a href="tel:+60123">Call</a><a href="mailto:a@b.my">Write</a>',
];

/**
 * What becomes of the content differs: a script goes with its text, while a form leaves its words
 * "PIN" behind. `&#9;` and `&colon;` are read as a tab and a colon, so that address is
 * "javascript:" in disguise.
 */
const CLEANED: [name: string, markup: string, clean: string][] = [
  ["script", "a<script>alert(1)</script>b", "ab"],
  ["event", '<img src="x.png" onerror="alert(1)">', '<img src="x.png">'],
  ["frame", '<p>a</p><iframe src="https://evil.example"></iframe><object data="x"></object>', "<p>a</p>"],
  ["vector picture", "<svg><animate onbegin=alert(1) attributeName=x dur=1s></svg>", ""],
  ["formula", "<math><mtext><table><mglyph><style><img src=x onerror=alert(1)>", ""],
  ["form", '<form action="https://evil.example"><input name="password">PIN</form>', "PIN"],
  ["script address", '<a href="javascript:alert(1)">x</a>', "<a>x</a>"],
  ["hidden script address", '<a href=" java&#9;script&colon;alert(1)">x</a>', "<a>x</a>"],
  ["file inside a link", '<a href="data:text/html,<script>alert(1)</script>">x</a>', "<a>x</a>"],
  ["other program", '<a href="whatsapp://send?text=a">x</a>', "<a>x</a>"],
  [
    "cover",
    '<div style="position:fixed;inset:0;text-align:right;background:url(//a.b)">x</div>',
    '<div style="text-align: right;">x</div>',
  ],
  ["styles", "<style>body{display:none}</style><p class='modal' id='root'>x</p>", "<p>x</p>"],
  [
    "new tab",
    '<a href="https://a.my" target="_blank" rel="opener">x</a>',
    '<a href="https://a.my" target="_blank" rel="noopener noreferrer">x</a>',
  ],
];

test.each(KEPT)("%s stays as it is", (markup) => expect(clean(markup)).toBe(markup));

test.each(CLEANED)("%s is made harmless", (_name, markup, harmless) => {
  expect(clean(markup)).toBe(harmless);
});

/**
 * Appends the cleaned nodes to a `div` outside the page and reads them back as text.
 */
function clean(markup: string): string {
  const block = document.createElement("div");
  block.append(cleanMarkup(markup));
  return block.innerHTML;
}
