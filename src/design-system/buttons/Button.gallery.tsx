/*
 * Shows the buttons of the design system side by side, one exported component for each aspect:
 * kind, size, colour, state, background and use in groups. Labels go through useSay with an
 * English, a Chinese and a Malay text, so that lengths and scripts can be compared. Nothing here
 * handles a press, so active and pressed looks are fixed by props. Most groups are laid out by the
 * Row at the end.
 */
import type { CSSProperties, ReactNode } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { Button } from "./Button.tsx";
import type { ButtonColor, ButtonSize } from "./ButtonProps.ts";
import { DropdownToggleButton } from "./DropdownToggleButton.tsx";
import { GlassButton } from "./GlassButton.tsx";
import { IconButton } from "./IconButton.tsx";
import { LinkButton } from "./LinkButton.tsx";
import { PlainButton } from "./PlainButton.tsx";
import { SolidButton } from "./SolidButton.tsx";
import { TabButtonItem } from "./TabButtonItem.tsx";
import { TileButton } from "./TileButton.tsx";

/**
 * The order here is the order of the rows in Sizes.
 */
const SIZES: ButtonSize[] = ["small", "medium", "large"];
/**
 * Each colour becomes a row in Colors; the type rejects a name that the buttons do not know.
 */
const COLORS: ButtonColor[] = [
  "neutral",
  "brand",
  "danger",
  "success",
  "warning",
  "default",
  "subtle",
  "subtlest",
];

/**
 * One or two of each kind, at their default size except for the compact toggle. The two icon
 * buttons get their text in different ways, one through buttonName and the other as children.
 */
export function Kinds() {
  const say = useSay();
  return (
    <Row>
      <Button iconName="add">{say("New appointment", "新预约", "Janji temu baharu")}</Button>
      <SolidButton>{say("Save changes", "保存更改", "Simpan perubahan")}</SolidButton>
      <DropdownToggleButton iconName="branch">Bangsar</DropdownToggleButton>
      <DropdownToggleButton $isCompact isActive $size="small">
        {say("This week", "本周", "Minggu ini")}
      </DropdownToggleButton>
      <LinkButton>{say("Resend the code", "重新发送验证码", "Hantar semula kod")}</LinkButton>
      <LinkButton $linkVariant="with-arrow" $color="brand">
        {say("See your booking page", "查看预约页面", "Lihat halaman tempahan")}
      </LinkButton>
      <IconButton iconName="delete" buttonName={say("Delete", "删除", "Padam")} />
      <IconButton iconName="reload" $color="brand">
        {say("Reload", "刷新", "Muat semula")}
      </IconButton>
    </Row>
  );
}

/**
 * The same five buttons in each size, so that heights can be compared along a row and steps
 * between rows. The first has an icon and no children, so its text is given as buttonName.
 */
export function Sizes() {
  const say = useSay();
  return SIZES.map((size) => (
    <Row key={size}>
      <Button $size={size} iconName="edit" buttonName={say("Edit", "编辑", "Edit")} />
      <Button $size={size} iconName="calendar">
        {say("Reschedule", "改期", "Tukar masa")}
      </Button>
      <SolidButton $size={size} iconName="chevronRight" iconPlacement="right">
        {say("Check out", "结账", "Bayar")}
      </SolidButton>
      <LinkButton $size={size}>{say("Learn more", "了解更多", "Ketahui lebih lanjut")}</LinkButton>
      <IconButton $size={size} iconName="settings" buttonName={say("Settings", "设置", "Tetapan")} />
    </Row>
  ));
}

/**
 * Eight colours by five looks make forty buttons. They share one text, so that only the colour
 * differs from row to row; the solid button comes twice, the second time in its lighter state.
 */
export function Colors() {
  const say = useSay();
  const text = say("Confirm", "确认", "Sahkan");
  return COLORS.map((color) => (
    <Row key={color}>
      <Button $size="small" $color={color}>
        {text}
      </Button>
      <SolidButton $size="small" $color={color}>
        {text}
      </SolidButton>
      <SolidButton $size="small" $color={color} $colorState="lighter">
        {text}
      </SolidButton>
      <LinkButton $size="small" $color={color}>
        {text}
      </LinkButton>
      <IconButton $size="small" $color={color} iconName="checkBadge">
        {text}
      </IconButton>
    </Row>
  ));
}

/**
 * One row of loading buttons and one of disabled ones; the two states are not combined.
 */
export function BusyAndDisabled() {
  const say = useSay();
  const text = say("Send receipt", "发送收据", "Hantar resit");
  // Each object is spread onto the buttons as props, and its one property name serves as the key
  // of the row.
  return [{ $isLoading: true }, { isDisabled: true }].map((state) => (
    <Row key={Object.keys(state).join()}>
      <Button {...state} iconName="send">
        {text}
      </Button>
      <SolidButton {...state}>{text}</SolidButton>
      <SolidButton {...state} $color="brand">
        {text}
      </SolidButton>
      <LinkButton {...state}>{text}</LinkButton>
      <IconButton {...state} iconName="reload" buttonName={say("Reload", "刷新", "Muat semula")} />
    </Row>
  ));
}

/**
 * The gradient takes the place of a picture, so that there is something behind the glass. The
 * three buttons cover a large one, one with a shadow and a small disabled one.
 */
export function OverAPicture() {
  const say = useSay();
  return (
    <Row
      style={{
        padding: 20,
        background: "linear-gradient(var(--color-brand-purple), var(--color-brand-green))",
      }}
    >
      <GlassButton iconName="play" $size="large" buttonName={say("Play", "播放", "Main")} />
      <GlassButton $showShadow>{say("Change cover", "更换封面", "Tukar gambar")}</GlassButton>
      <GlassButton isDisabled iconName="close" $size="small" buttonName={say("Close", "关闭", "Tutup")} />
    </Row>
  );
}

/**
 * A choice of one among three: the chosen tile is active and in the brand colour, the others are
 * subtle.
 */
export function Tiles() {
  const say = useSay();
  return (
    <Stack $direction="horizontal" $size="S_100">
      <TileButton iconName="cash" isActive $color="brand">
        {say("Cash", "现金", "Tunai")}
      </TileButton>
      <TileButton iconName="card" $color="subtle">
        {say("Card", "刷卡", "Kad")}
      </TileButton>
      <TileButton iconName="eWallet" $color="subtle">
        {say("E-wallet", "电子钱包", "E-dompet")}
      </TileButton>
    </Stack>
  );
}

/**
 * The first tab of each row is pressed and has an icon, which shows it beside plain ones in both
 * sizes.
 */
export function Tabs() {
  const say = useSay();
  // Without "as const" the sizes would widen to string and no longer fit a prop that takes only
  // certain names.
  return (["medium", "small"] as const).map((size) => (
    <Row key={size}>
      <TabButtonItem size={size} pressed iconKey="calendar" label={say("Day", "日", "Hari")} />
      <TabButtonItem size={size} label={say("Week", "周", "Minggu")} />
      <TabButtonItem size={size} label={say("Month", "月", "Bulan")} />
    </Row>
  ));
}

/**
 * Normal, active and disabled, without gaps and in a fixed height of 52. It uses Stack directly,
 * because Row would add its own gap, wrapping and centring.
 */
export function Cells() {
  return (
    <Stack $direction="horizontal" $size="S_0" style={{ height: 52 }}>
      <PlainButton>Farah Aziz</PlainButton>
      <PlainButton isActive>林美玲</PlainButton>
      <PlainButton isDisabled>Kumar Raj</PlainButton>
    </Stack>
  );
}

/**
 * Wraps on narrow screens. The caller's style comes last and wins over the defaults; OverAPicture
 * adds its padding and background this way and keeps the wrapping.
 */
function Row({ children, style }: { children: ReactNode; style?: CSSProperties }) {
  return (
    <Stack $direction="horizontal" $size="S_150" style={{ flexWrap: "wrap", alignItems: "center", ...style }}>
      {children}
    </Stack>
  );
}
