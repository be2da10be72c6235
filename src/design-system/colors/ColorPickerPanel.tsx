/*
 * Lays out an area for two channels of a colour, a slider for the third and another for alpha. All
 * of them show the same color and pass a complete new one to setColor, so nothing moves unless the
 * owner hands the new colour back.
 */
import { useId } from "react";
import { useTranslation } from "react-i18next";
import type { Color, ColorChannel } from "react-stately/Color";
import { Text } from "../typography/Text.tsx";
import { ColorArea } from "./ColorArea.tsx";
import { ColorChannelSlider } from "./ColorChannelSlider.tsx";
import styles from "./colors.module.css";

export type ColorPickerPanelProps = {
  /** Two channels of the colour for the area, and the third one for a slider. */
  xChannel: ColorChannel;
  yChannel: ColorChannel;
  /**
   * Together with the two above it should make up one colour space, such as hue, saturation and
   * brightness. Alpha is not passed, since it always has its slider.
   */
  zChannel: ColorChannel;
  color: Color;
  setColor: (color: Color) => void;
};

/**
 * Translation keys by channel. The satisfies clause makes a missing channel a type error, while
 * "as const" keeps the exact keys for t.
 */
const CHANNEL_NAMES = {
  hue: "ColorHue",
  saturation: "ColorSaturation",
  brightness: "ColorBrightness",
  lightness: "ColorLightness",
  red: "ColorRed",
  green: "ColorGreen",
  blue: "ColorBlue",
  alpha: "ColorAlpha",
} as const satisfies Record<ColorChannel, string>;

export function ColorPickerPanel(props: ColorPickerPanelProps) {
  const { xChannel, yChannel, zChannel, color, setColor } = props;
  const { t } = useTranslation();
  // Ties the heading to the area as its accessible name; a generated id keeps several panels on a
  // page apart.
  const headingId = useId();
  return (
    <div className={styles.panel}>
      <Text id={headingId} $preset="h5">
        {t("SelectFieldd", { field: t("Color") })}
      </Text>
      <ColorArea
        aria-labelledby={headingId}
        xChannel={xChannel}
        yChannel={yChannel}
        value={color}
        onChange={setColor}
      />
      {([zChannel, "alpha"] as const).map((channel) => (
        <ColorChannelSlider
          key={channel}
          channel={channel}
          // The toolkit's Chinese has no word for "alpha".
          label={t(CHANNEL_NAMES[channel])}
          value={color}
          onChange={setColor}
        />
      ))}
    </div>
  );
}
