/*
 * Draws a labelled slider for a single channel, with its value and a track over a checkerboard
 * that shows through transparent colours. It is controlled: a move hands a whole new colour to
 * onChange, and the owner passes it back as value.
 */
import { useLocale } from "react-aria/I18nProvider";
import {
  type Color,
  type ColorChannel,
  ColorSlider,
  ColorThumb,
  SliderOutput,
  SliderTrack,
} from "react-aria-components/ColorSlider";
import { Label } from "react-aria-components/Label";
import styles from "./colors.module.css";

export type ColorChannelSliderProps = {
  channel: ColorChannel;
  value: Color;
  onChange: (color: Color) => void;
  /** The name of the channel without it. */
  label?: string | undefined;
};

/** One channel of a colour. */
export function ColorChannelSlider({ channel, value, onChange, label }: ColorChannelSliderProps) {
  const { locale } = useLocale();
  // The first background layer lies on top, so the colour has to come before the checkerboard. The
  // thumb's plain colour is wrapped in a gradient from itself to itself because CSS allows a bare
  // colour only in the last layer.
  return (
    <ColorSlider channel={channel} value={value} onChange={onChange} className={styles.slider}>
      <Label>{label ?? value.getChannelName(channel, locale)}</Label>
      <SliderOutput />
      <SliderTrack
        className={styles.track}
        style={({ defaultStyle }) => ({ background: `${defaultStyle.background}, var(--checkerboard)` })}
      >
        <ColorThumb
          className={styles.thumb}
          style={({ defaultStyle: { backgroundColor: color } }) => ({
            background: `linear-gradient(${color}, ${color}), var(--checkerboard)`,
          })}
        />
      </SliderTrack>
    </ColorSlider>
  );
}
