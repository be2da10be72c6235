/*
 * Renders the text components in a browser and checks computed styles, since the looks come from
 * style sheets. TessaroGlobalStyles is rendered beside them where colours or sizes matter, because
 * it declares the variables. The tests go from single presets through theme changes and the shared
 * style element to headings and stored markup.
 */
import { Profiler } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { TessaroGlobalStyles } from "../tokens/TessaroGlobalStyles.ts";
import "../base.css";
import { InlineText } from "./InlineText.tsx";
import { SectionHeader } from "./SectionHeader.tsx";
import { Text, type TextProps } from "./Text.tsx";
import { TextContext } from "./TextContext.tsx";
import type { TextPreset } from "./textAttributes.ts";

/**
 * Computed colours come back as rgb, so the hex codes of the tokens are converted here: #403D38 is
 * 64, 61, 56.
 */
const INK = "rgb(64, 61, 56)";
const SUBTLE = "rgb(139, 137, 132)";
const RED = "rgb(229, 72, 77)";

// The attribute sits on the html element, which unmounting leaves alone; without this a theme
// would leak into the next test.
afterEach(() => document.documentElement.removeAttribute("data-theme"));

// The rows also fix what wins: the unknown preset h6 looks like p, a colour theme beats the
// subtitle's own colour, and a class from the caller beats the preset's font size.
test.each<[TextProps, looks: Partial<CSSStyleDeclaration>]>([
  [{}, { fontSize: "14px", fontWeight: "400", lineHeight: "19px", color: INK, display: "block" }],
  [{ $preset: "h6" as TextPreset }, { fontSize: "14px", lineHeight: "19px" }],
  [
    { $preset: "h1", $colorTheme: "subtle" },
    { fontSize: "36px", fontWeight: "700", color: SUBTLE },
  ],
  [{ $preset: "subtitle" }, { fontSize: "12px", color: SUBTLE }],
  [{ $preset: "subtitle", $colorTheme: "danger" }, { color: RED }],
  [{ $preset: "receipt-big" }, { fontSize: "24px", fontWeight: "600", lineHeight: "50px" }],
  [{ className: "struck" }, { textDecorationLine: "line-through", fontSize: "30px" }],
])("a text with %o looks as its preset says", async (props, looks) => {
  // The 50px is there to be inherited: receipt-big shows it, while p keeps its own 19px.
  const { getByText } = await render(
    <div style={{ lineHeight: "50px" }}>
      <TessaroGlobalStyles />
      <style>{".struck { text-decoration: line-through; font-size: 30px; }"}</style>
      <Text {...props}>Facial</Text>
    </div>,
  );
  expect(getComputedStyle(getByText("Facial").element())).toMatchObject(looks);
});

test("a change of theme recolours texts that are not drawn again", async () => {
  // Called for each commit beneath the Profiler; a single call at the end means that the attribute
  // alone changed the colours, without React.
  const onDrawn = vi.fn();
  const { getByText } = await render(
    <Profiler id="page" onRender={onDrawn}>
      <TessaroGlobalStyles />
      <InlineText>Balayage</InlineText>
    </Profiler>,
  );
  const color = () => getComputedStyle(getByText("Balayage").element()).color;
  expect(color()).toBe(INK);
  document.documentElement.dataset.theme = "dark";
  expect(color()).toBe("rgb(255, 255, 255)");
  document.documentElement.dataset.theme = "system";
  expect(color()).toBe(INK);
  expect(onDrawn).toHaveBeenCalledOnce();
});

test("the tokens stay until the last of two users has gone", async () => {
  const first = await render(<TessaroGlobalStyles />);
  const second = await render(<TessaroGlobalStyles />);
  const sheets = () => document.querySelectorAll("#tessaro-global-styles").length;
  // The second mount finds the element by its id and only raises the count to two, so the first
  // unmount leaves it in place.
  expect(sheets()).toBe(1);
  await first.unmount();
  expect(sheets()).toBe(1);
  await second.unmount();
  expect(sheets()).toBe(0);
});

test("a long text is cut after the lines it may take", async () => {
  const { container } = await render([
    <TessaroGlobalStyles key="styles" />,
    <Text key="text" $clampTextRow={2} style={{ width: 100 }}>
      {"Colour, cut and blow-dry ".repeat(9)}
    </Text>,
  ]);
  const [text] = container.children;
  // Two lines of 19px, the line height of the preset p, make 38px, while the whole text needs more
  // than 76px.
  expect(text?.clientHeight).toBe(2 * 19);
  expect(text?.scrollHeight).toBeGreaterThan(4 * 19);
});

test("a section's title is a heading, and an element in the icon's place wins over the icon", async () => {
  const { getByRole, container } = await render([
    <SectionHeader
      key="both"
      $preset="h2"
      iconName="add"
      iconSlot={<b>New</b>}
      description="Today's bookings"
    >
      Bookings
    </SectionHeader>,
    <SectionHeader key="none">Payments</SectionHeader>,
  ]);
  await expect.element(getByRole("heading", { name: "Bookings", level: 2 })).toBeVisible();
  // The slot replaces the icon "add", and the second header names no icon.
  expect(container.querySelector("svg")).toBeNull();
  expect(container.textContent).toBe("NewBookingsToday's bookingsPayments");
});

test("stored markup takes the kit's typography and follows its text", async () => {
  const page = (markup?: string) => [
    <TessaroGlobalStyles key="styles" />,
    <TextContext key="text" $largeText markup={markup} />,
  ];
  const { getByText, rerender } = await render(
    page("<h2>Care</h2><p>Keep dry</p><subtitle>24 hours</subtitle><script>steal()</script>"),
  );
  // The cleaner loads on demand, so this first check has to wait. The markup enters the block in
  // one step, so the checks right after it need not.
  await expect.element(getByText("Care")).toHaveStyle({ fontSize: "30px", fontWeight: "700" });
  expect(getComputedStyle(getByText("Keep dry").element())).toMatchObject({
    fontSize: "16px",
    margin: "0px",
  });
  expect(getComputedStyle(getByText("24 hours").element())).toMatchObject({
    fontSize: "12px",
    color: SUBTLE,
  });
  await rerender(page("<p>Wash after two days</p>"));
  await expect.element(getByText("Wash after two days")).toBeVisible();
  expect(getByText("Care").query()).toBeNull();
  // Without markup the effect only cleans up, which empties the block at once, so the next line
  // does not wait.
  await rerender(page());
  expect(getByText("Wash after two days").query()).toBeNull();
});
