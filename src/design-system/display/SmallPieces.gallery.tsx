/*
 * Gallery examples for the small display pieces, one exported function for each group. They are
 * fed values that bring out variants and limits, such as a count of zero or a usage above its
 * limit. The filter toggles are the one group that holds state itself.
 */
import { useState } from "react";
import { IconButton } from "../buttons/IconButton.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { ColoredList, type ColoredListProps } from "./ColoredList.tsx";
import { CountBadge } from "./CountBadge.tsx";
import { ExplanationPopover } from "./ExplanationPopover.tsx";
import { FilterToggleButton } from "./FilterToggleButton.tsx";
import { InfoPopover } from "./InfoPopover.tsx";
import { LogoText } from "./LogoText.tsx";
import { PlainBulletList } from "./PlainBulletList.tsx";
import { UsageBar } from "./UsageBar.tsx";

/**
 * A colour unknown to ColoredList fails the type check here, but a forgotten one does not: a
 * colour added there has to be added to this list by hand.
 */
const LIST_COLORS = [
  "neutral",
  "brand",
  "success",
  "warning",
  "danger",
  "info",
] satisfies ColoredListProps["color"][];

/**
 * The positioned span gives the first badge a corner to lie over. Of the inline ones, 120 is drawn
 * as "99+", 3 as it is, and 0 draws nothing.
 */
export function Counts() {
  const say = useSay();
  return (
    <Stack $direction="horizontal" $size="S_400">
      <span style={{ position: "relative", display: "flex" }}>
        <IconButton iconName="notification" aria-label={say("Notifications", "通知", "Pemberitahuan")} />
        <CountBadge count={7} />
      </span>
      <CountBadge variant="inline" count={120} />
      <CountBadge variant="inline" color="neutral" count={3} />
      <CountBadge variant="inline" count={0} />
    </Stack>
  );
}

/**
 * Both variants share one state, so pressing either of them changes both.
 */
export function FilterToggles() {
  const say = useSay();
  const [isOpen, setOpen] = useState(false);
  const label = say("Filters", "筛选条件", "Penapis");
  return (
    <Stack $direction="horizontal">
      {(["default", "collapse"] as const).map((variant) => (
        <FilterToggleButton
          key={variant}
          variant={variant}
          label={label}
          isOpen={isOpen}
          setOpen={setOpen}
          hasFilters
        />
      ))}
    </Stack>
  );
}

export function Explanations() {
  const say = useSay();
  const description = say("Paid by the customer.", "由顾客支付。", "Dibayar oleh pelanggan.");
  return (
    <Stack $direction="horizontal">
      <ExplanationPopover explanation={description}>
        {say("Service charge", "服务费", "Caj perkhidmatan")}
      </ExplanationPopover>
      <InfoPopover title={say("Service charge", "服务费", "Caj perkhidmatan")} description={description} />
    </Stack>
  );
}

export function Lists() {
  const say = useSay();
  // Two strings and an element, to show both paths of PlainBulletList: the strings get its small
  // text, the bold one stays as given.
  const items = [say("Cut", "剪发", "Potong"), say("Colour", "染发", "Warna"), <b key="b">Spa</b>];
  return (
    <Stack $direction="horizontal" style={{ flexWrap: "wrap" }}>
      <PlainBulletList items={items} />
      {LIST_COLORS.map((color) => (
        <ColoredList key={color} color={color} items={items} />
      ))}
    </Stack>
  );
}

/**
 * With a limit of 100 the shares are 30, 80 and 120 percent, one for each colour: success below
 * 70, warning below 90, danger from there on. The last also takes the mobile form with its figures
 * below the bar; its fill stops at full width, while the figures still receive 120.
 */
export function UsageBars() {
  const say = useSay();
  const label = say("Messages", "消息", "Mesej");
  return (
    <Stack style={{ maxWidth: 400 }}>
      {[30, 80, 120].map((current) => (
        <UsageBar key={current} label={label} current={current} limit={100} isMobile={current > 100} />
      ))}
    </Stack>
  );
}

export function Logos() {
  return (
    <Stack $direction="horizontal">
      {(["S", "M", "L"] as const).map((size) => (
        <Stack key={size}>
          <LogoText size={size} />
          <LogoText size={size} variant="icon" />
        </Stack>
      ))}
    </Stack>
  );
}
