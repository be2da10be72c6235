/*
 * Shows the frame components in the gallery, one exported function for each example, with sample
 * texts in English, Chinese and Malay that go through `useSay`. The examples need nothing from a
 * caller. Only the split panel example holds state of its own, to collapse and reopen its right
 * side.
 */
import { useState } from "react";
import { Button } from "../buttons/Button.tsx";
import { LinkButton } from "../buttons/LinkButton.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { Text } from "../typography/Text.tsx";
import { ExpandableSection } from "./ExpandableSection.tsx";
import { Hero } from "./Hero.tsx";
import { HorizontalRule } from "./HorizontalRule.tsx";
import { LargeContainedImage } from "./LargeContainedImage.tsx";
import { NavigationCard } from "./NavigationCard.tsx";
import { SplitPanel } from "./SplitPanel.tsx";

/**
 * Bounds the split panel to 260 px, however tall the twelve rows in each of its sides are.
 */
const BOX = { height: 260, border: "1px solid var(--color-border-container)" };

export function SplitPanels() {
  const say = useSay();
  // The button flips this, and its opposite goes to the panel as `isRightCollapsed`. While the
  // cart is closed, the left side has the whole width and there is no divider.
  const [isCartOpen, setCartOpen] = useState(true);
  return (
    <Stack $size="S_150">
      <Button $size="small" onPress={() => setCartOpen(!isCartOpen)}>
        {say("Cart", "购物车", "Troli")}
      </Button>
      <div style={BOX}>
        <SplitPanel
          isRightCollapsed={!isCartOpen}
          leftPanel={<Visits name={say("Service", "服务", "Servis")} />}
          rightPanel={<Visits name={say("Cart item", "购物车项目", "Item troli")} />}
        />
      </div>
    </Stack>
  );
}

/**
 * Fills a panel with twelve numbered rows. The index counts from 0, so 1 is added: "Service 1" to
 * "Service 12". The number makes each text unique, which lets it serve as the key too.
 */
function Visits({ name }: { name: string }) {
  return (
    <Stack $size="S_150" style={{ padding: 16 }}>
      {Array.from({ length: 12 }, (_, row) => `${name} ${row + 1}`).map((row) => (
        <LinkButton key={row} $removePaddings>
          {row}
        </LinkButton>
      ))}
    </Stack>
  );
}

/**
 * The same title and text stand twice, so that the only difference to be seen is `defaultOpen`:
 * the first section starts closed, the second open.
 */
export function ExpandableSections() {
  const say = useSay();
  const title = say("Advanced slot settings", "高级时段设置", "Tetapan slot lanjutan");
  const text = say(
    "Customers book at least two hours ahead, and at most sixty days.",
    "顾客须至少提前两小时、最多提前六十天预约。",
    "Pelanggan menempah sekurang-kurangnya dua jam lebih awal, dan paling awal enam puluh hari.",
  );
  return (
    <div style={{ maxWidth: 500 }}>
      <ExpandableSection title={title}>
        <Text>{text}</Text>
      </ExpandableSection>
      <ExpandableSection title={title} defaultOpen>
        <Text>{text}</Text>
      </ExpandableSection>
    </div>
  );
}

export function NavigationCards() {
  const say = useSay();
  // `as const` keeps the icon names as literals; as plain strings they would not fit the type of
  // `iconName`. It also makes the array read-only, which is why the card below gets a spread copy.
  const sections = [
    {
      title: say("Working hours", "营业时间", "Waktu perniagaan"),
      description: say("When customers can book", "顾客可预约的时间", "Bila pelanggan boleh menempah"),
      href: "#hours",
      iconName: "time",
    },
    {
      title: say("Deposits", "订金", "Deposit"),
      description: say("What keeps a chair free", "预留座位所需", "Yang menempah kerusi"),
      href: "#deposits",
      iconName: "deposit",
      newFeature: true,
    },
  ] as const;
  // The same card is drawn without a search and with a search for "o". The two search texts differ
  // and so serve as keys, and only the card without a search is marked as new.
  return (
    <div
      style={{
        display: "grid",
        gridTemplateColumns: "repeat(auto-fill, minmax(300px, 1fr))",
        gridAutoRows: 100,
        gap: 16,
      }}
    >
      {["", "o"].map((search) => (
        <NavigationCard
          key={search}
          title={say("Bookings", "预约", "Tempahan")}
          description={say("How appointments are made", "预约的方式", "Cara janji temu dibuat")}
          href="#bookings"
          illustration="/illustrations/member.svg"
          sections={[...sections]}
          currSearchString={search}
          newFeature={search === ""}
          navigate={(href) => {
            // Changing only the hash keeps the visitor on the gallery page, with no page load.
            location.hash = href;
          }}
        />
      ))}
    </div>
  );
}

export function Blocks() {
  const say = useSay();
  return (
    <>
      <Hero
        title={say("Welcome to Orvella", "欢迎使用 Orvella", "Selamat datang ke Orvella")}
        body={<LargeContainedImage src="/illustrations/member.svg" />}
      />
      <HorizontalRule withPadding />
    </>
  );
}
