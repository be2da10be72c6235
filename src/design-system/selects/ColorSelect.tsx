/*
 * Offers a fixed list of colours in the general select, drawing each as a swatch with its
 * translated name.
 */
import { useTranslation } from "react-i18next";
import { InlineText } from "../typography/InlineText.tsx";
import { COLOR_SELECT_OPTIONS } from "./COLOR_SELECT_OPTIONS.ts";
import { Select, type SelectVariantProps } from "./Select.tsx";
import styles from "./select.module.css";

type ColorOption = (typeof COLOR_SELECT_OPTIONS)[number];

/**
 * The items and their drawing are fixed here, so callers cannot pass them.
 */
export type ColorSelectProps = Omit<SelectVariantProps<ColorOption>, "items" | "renderItem">;

/** Chooses one of the colours that people give to things. */
export const ColorSelect = (props: ColorSelectProps) => (
  <Select {...props} items={COLOR_SELECT_OPTIONS} renderItem={drawColor} />
);

/**
 * Defined outside the component, so it stays the same function between drawings.
 */
const drawColor = (color: ColorOption) => <ColorName {...color} />;

/**
 * A component of its own because it calls a hook, which a plain drawing function may not safely
 * do.
 */
function ColorName({ value, i18nLabel }: ColorOption) {
  const { t } = useTranslation();
  return (
    <>
      <span className={styles.swatch} style={{ background: value }} />
      <InlineText $preset="pLarge" className={styles.text}>
        {t(i18nLabel)}
      </InlineText>
    </>
  );
}
