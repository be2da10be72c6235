/*
 * Draws a ring with the role of a progress bar and a translated name, styled by size, colour and
 * ground. A size that the stylesheet does not know falls back to small.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import type { LoaderSize } from "./LoaderSize.ts";
import sizes from "./loaderSize.module.css";
import styles from "./Spinner.module.css";

export type SpinnerProps = {
  size?: LoaderSize;
  /** "brand", or the subtlest text colour with anything else. */
  color?: string;
  /** For a coloured ground. */
  inverted?: boolean;
};

export function Spinner({ size = "small", color, inverted }: SpinnerProps) {
  // With suspense, the spinner would itself wait for the translations and show nothing meanwhile.
  const { t } = useTranslation(undefined, { useSuspense: false });
  return (
    <span
      role="progressbar"
      aria-label={t("Loading")}
      className={clsx(
        styles.spinner,
        sizes[size] ?? sizes.small,
        color === "brand" && styles.brand,
        inverted && styles.inverted,
      )}
    />
  );
}
