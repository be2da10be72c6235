/*
 * Draws badges side by side for the gallery: by preset, by size and by state. Labels come from
 * `useSay`, which is handed each text in English, Chinese and Malay.
 */
import { useSay } from "../gallery/useSay.ts";
import { BADGE_PRESETS, type BadgePreset } from "./BADGE_PRESETS.ts";
import { Badge } from "./Badge.tsx";
import { BadgeContainer } from "./BadgeContainer.tsx";

/**
 * Read from the presets themselves, so a new one shows up here without a change. `beta` still
 * reads "Beta", since its text key goes before the label.
 */
const PRESETS = Object.keys(BADGE_PRESETS) as BadgePreset[];
const SIZES = ["xsmall", "small", "medium", "large"] as const;

export function Presets() {
  const say = useSay();
  return (
    <BadgeContainer>
      {PRESETS.map((preset) => (
        <Badge key={preset} preset={preset} label={say("Confirmed", "已确认", "Disahkan")} />
      ))}
    </BadgeContainer>
  );
}

/**
 * Each size gets a row of its own with text, icon and text, a bare icon, and a number.
 */
export function Sizes() {
  const say = useSay();
  return SIZES.map((size) => (
    <BadgeContainer key={size}>
      <Badge preset="success" size={size} label={say("Paid", "已付款", "Dibayar")} />
      <Badge preset="brand" size={size} iconName="star" label={say("Regular", "常客", "Pelanggan tetap")} />
      <Badge preset="warning" size={size} iconName="time" />
      <Badge preset="neutral" size={size} label={3} />
    </BadgeContainer>
  ));
}

/**
 * The empty handlers matter: `onClick` makes the content a button, and `onRemove` draws the remove
 * mark. The last badge has no preset and so shows the colours of the stylesheet alone.
 */
export function States() {
  const say = useSay();
  const label = say("Colour", "染发", "Warna rambut");
  return (
    <BadgeContainer>
      <Badge preset="brand" label={label} onRemove={() => {}} />
      <Badge preset="brand" label={label} onClick={() => {}} />
      <Badge preset="brand" label={label} onClick={() => {}} onRemove={() => {}} />
      <Badge preset="brand" label={label} isDisabled />
      <Badge preset="brand" label={label} isLoading />
      <Badge label={label} />
    </BadgeContainer>
  );
}
