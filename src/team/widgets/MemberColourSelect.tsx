/*
 * Offers the avatar colours in a select, each drawn as a swatch with an optional translated name.
 * The palette pairs names and colours by position, and the value of the chosen item is the colour
 * itself.
 */
import { useTranslation } from "react-i18next";
import { getContrastTextColor } from "../../design-system/avatars/getContrastTextColor.ts";
import { AVATAR_PALETTE } from "../../design-system/avatars/pickAvatarColor.ts";
import { Select } from "../../design-system/selects/Select.tsx";
import type { SelectProps } from "../../design-system/selects/SelectProps.ts";
import { InlineText } from "../../design-system/typography/InlineText.tsx";
import styles from "./MemberColourSelect.module.css";

/** In the order of the avatars' colours. Each is also the key of its texts. */
const COLOUR_NAMES = [
  "Light Blue",
  "Mint Green",
  "Coral Red",
  "Purple",
  "Orange",
  "Teal",
  "Sky Blue",
  "Beige",
  "Burnt Orange",
  "Green",
] as const;

/**
 * Pairs by index: "Light Blue" at 0 gets AVATAR_PALETTE[0], "Mint Green" gets the next. A change
 * of order in one list needs the same in the other, and a name past the palette's end would get
 * the text "undefined" as its value.
 */
export const MEMBER_COLOUR_PALETTE = COLOUR_NAMES.map((name, place) => ({
  value: String(AVATAR_PALETTE[place]),
  label: name,
  i18nLabel: name,
}));

type Colour = (typeof MEMBER_COLOUR_PALETTE)[number];

/**
 * The items and their drawing are fixed here, so callers can't pass them.
 */
export type MemberColourSelectProps = Omit<SelectProps<Colour>, "items" | "renderItem"> & {
  withColorLabel?: boolean;
};

export function MemberColourSelect({ withColorLabel = true, ...select }: MemberColourSelectProps) {
  const { t } = useTranslation();
  const drawColour = ({ value, i18nLabel }: Colour) => (
    <>
      <span
        aria-hidden
        className={styles.swatch}
        style={{ background: value, color: getContrastTextColor(value) }}
      />
      {withColorLabel && <InlineText $preset="pLarge">{t(i18nLabel)}</InlineText>}
    </>
  );
  return <Select {...select} items={MEMBER_COLOUR_PALETTE} renderItem={drawColour} />;
}
