/*
 * Checks the icon registry against a written list of shared pictures, then renders icons in a
 * browser to check their pictures, sizes and turns. The names are read from the registry, so a new
 * icon is covered without a change here. One that reuses a picture must be entered in `SHARED` as
 * well. Sizes and turns are taken from computed styles, so the style sheets take part in the
 * tests.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { ICON_REGISTRY, type IconName } from "./ICON_REGISTRY.ts";
import { Icon, type IconProps } from "./Icon.tsx";
import { IconPlaceholder } from "./IconPlaceholder.tsx";

const NAMES = Object.keys(ICON_REGISTRY) as IconName[];

// Each line is one picture under several names.
const SHARED = `
add plus
analytics report
appointment bookingPolicy
attendance contact
banknotes total
bookings month calendar
orvellaPlan send
cash payment payments
catalogue article
multipleSelect changes
rightSideBar expandLeft
close void
commission receipt
credit voucher
custom edit
device system
download loaded
eWallet qr
eyeSlash hide visible
hashtag id quantity customAttribute
history pending time
home address
image photo
minus hrule
moreHorizontal other
note form
print thermalPrinter
expired calendarRemove
sales summary barChart
status info faq
userBlocker userMinus
userAdd addUser
checkBadge checkbox checked
deposit save
button play videoPlay
calendarDot bookingPending
settings gear`;

test("names share a picture only where they mean the same", () => {
  const namesByGlyph = Object.values(Object.groupBy(NAMES, (name) => ICON_REGISTRY[name]));
  // Names within a group keep the order of the registry, so the words of a line in `SHARED` must
  // follow it too. The order of the lines is free, since both sides are sorted.
  const shared = namesByGlyph.filter((names) => names.length > 1).map((names) => names.join(" "));
  expect(shared.sort()).toEqual(SHARED.trim().split("\n").sort());
});

test("every icon has a picture in both weights", async () => {
  const { container } = await render(
    (["outline", "solid"] as const).map((variant) => (
      <div key={variant}>
        {NAMES.map((name) => (
          <Icon key={name} iconName={name} variant={variant} />
        ))}
      </div>
    )),
  );
  const pictures = [...container.querySelectorAll("use")];
  expect(pictures).toHaveLength(2 * NAMES.length);
  // A `use` whose target is not loaded, or does not exist, has a box of no width. The list is
  // therefore polled until it is empty, and a failure shows the addresses that never drew.
  const missing = () => pictures.filter((use) => use.getBBox().width === 0).map((use) => use.href.baseVal);
  await expect.poll(missing).toEqual([]);
});

// `large` is 32px wide with a margin of 4px; one step down it equals `medium`, 24px without a
// margin. With no size given, the step goes from `medium` to 20px, and `xxsmall` stays at 12px.
test.each<[IconProps, width: string, margin: string]>([
  [{}, "24px", "0px"],
  [{ size: "large" }, "32px", "4px"],
  [{ size: "large", downSize: true }, "24px", "0px"],
  [{ downSize: true }, "20px", "0px"],
  [{ size: "xxsmall", downSize: true }, "12px", "0px"],
])("an icon and its placeholder of size %o are %s wide", async ({ size, downSize }, width, margin) => {
  const looks = { size, downSize };
  const { container } = await render([
    <Icon key="icon" iconName="add" {...looks} />,
    <IconPlaceholder key="placeholder" {...looks} />,
  ]);
  for (const element of container.children) {
    expect(getComputedStyle(element)).toMatchObject({ width, height: width, margin });
  }
});

test("an unknown name draws nothing, and a caller's turn replaces the icon's own", async () => {
  // The cast gets a name past the type that the registry does not hold.
  const stored = "nosuchicon" as IconName;
  const { container } = await render([
    <Icon key="unknown" iconName={stored} />,
    <Icon key="none" />,
    <Icon key="turned" iconName="dockToRight" />,
    <Icon key="own" iconName="dockToRight" style={{ transform: "none" }} />,
  ]);
  const turns = [...container.children].map((icon) => getComputedStyle(icon).transform);
  // Four icons are rendered but two transforms expected, since the unknown and the nameless one
  // leave no element behind. The matrix is a half turn, which the inline style then replaces with
  // `none`.
  expect(turns).toEqual(["matrix(-1, 0, 0, -1, 0, 0)", "none"]);
});
