/*
 * Shows the tab bars in their variants, sizes and colours, and SideTabs, with labels in three
 * languages through useSay. Each exported function is one scene. Example holds the chosen view for
 * a single bar, so most bars change on their own, while TooMany and OnTheSide keep their choice in
 * the scene itself.
 */
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { SideTabs } from "./SideTabs.tsx";
import type { TabItem } from "./TabItem.ts";
import { Tabs, type TabsProps } from "./Tabs.tsx";

type View = "day" | "week" | "month";

/**
 * The given props are spread last, so a scene can replace whatever is set here, even the items or
 * the selection.
 */
function Example(props: Partial<TabsProps<View>>) {
  const say = useSay();
  const [view, setView] = useState<View>("week");
  const items: TabItem<View>[] = [
    { id: "day", label: say("Day", "日", "Hari"), iconKey: "date" },
    { id: "week", label: say("Week", "周", "Minggu") },
    { id: "month", label: say("Month", "月", "Bulan") },
  ];
  return (
    <Tabs
      aria-label={say("View", "视图", "Paparan")}
      items={items}
      selectedItem={view}
      onItemSelected={setView}
      {...props}
    />
  );
}

export function Looks() {
  return (["button", "pill", "underline", "collapse"] as const).map((variant) => (
    <Stack key={variant} $direction="horizontal" style={{ flexWrap: "wrap", alignItems: "center" }}>
      <Example variant={variant} />
      <Example variant={variant} size="small" />
    </Stack>
  ));
}

export function FullWidth() {
  return (["pill", "underline"] as const).map((variant) => (
    <Example key={variant} variant={variant} fullWidth />
  ));
}

export function PillColors() {
  return (["neutral", "danger", "success"] as const).map((color) => (
    <Example key={color} variant="pill" size="small" color={color} />
  ));
}

export function TooMany() {
  const say = useSay();
  // Ids count from 1, so "9" is the item at index 8, labelled "Branch 9". It stands late in a row
  // of twelve, where a narrow bar has to bring it into view.
  const [section, setSection] = useState("9");
  const items = Array.from({ length: 12 }, (_, index) => ({
    id: String(index + 1),
    label: `${say("Branch", "分店", "Cawangan")} ${index + 1}`,
  }));
  // The three bars share one section, so a choice in one moves the others too.
  return (["button", "pill", "underline"] as const).map((variant) => (
    <Tabs key={variant} variant={variant} items={items} selectedItem={section} onItemSelected={setSection} />
  ));
}

export function OnTheSide() {
  const [section, setSection] = useState("Cancel");
  return (
    <div style={{ width: 200 }}>
      <SideTabs
        items={["Close", "Cancel", "Search"].map((id) => ({ id, i18nLabel: id }))}
        activeTab={section}
        onTabClicked={setSection}
      />
    </div>
  );
}
