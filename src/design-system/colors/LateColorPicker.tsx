/*
 * Loads the picker panel when it is first needed and shows a skeleton until then, or a message
 * with a retry if loading fails. The colour and its setter pass straight through to the panel.
 */
import { useTranslation } from "react-i18next";
import type { Color } from "react-stately/Color";
import { useLateModule } from "../behaviour/useLateModule.ts";
import { LoadFailure } from "../loader/LoadFailure.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";
import styles from "./colors.module.css";

export type LateColorPickerProps = { color: Color; setColor: (color: Color) => void };

/**
 * Defined outside the component, so useLateModule is given the same function at each render.
 */
const loadPanel = () => import("./ColorPickerPanel.tsx");

/** The picker for the channels of the colour's own space, which arrives when it is opened. */
export function LateColorPicker({ color, setColor }: LateColorPickerProps) {
  const { t } = useTranslation();
  const { module, hasFailed, retry } = useLateModule(loadPanel);
  // Gives the three channels without alpha: hue, saturation and brightness for a colour in hsb.
  const [xChannel, yChannel, zChannel] = color.getColorChannels();
  if (module) return <module.ColorPickerPanel {...{ xChannel, yChannel, zChannel, color, setColor }} />;
  return (
    <div className={styles.waiting}>
      {hasFailed ? (
        <LoadFailure retry={retry}>{t("ColorPickerNotLoaded")}</LoadFailure>
      ) : (
        <Skeleton style={{ height: "100%" }} />
      )}
    </div>
  );
}
