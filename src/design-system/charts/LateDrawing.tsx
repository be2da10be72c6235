/*
 * Shows a chart once its drawing code has arrived, with a placeholder until then and a button to
 * try again after a failure. The loaded component is kept on the `code` object, so a later chart
 * given the same object draws at once.
 */
import { type ComponentType, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { LinkButton } from "../buttons/LinkButton.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./chart.module.css";

/** The library that draws is large: it arrives when the first chart is shown. */
export interface DrawingCode<Props> {
  load: () => Promise<ComponentType<Props>>;
  loaded?: ComponentType<Props>;
}

export type LateDrawingProps<Props> = { code: DrawingCode<Props>; chart: Props };

export function LateDrawing<Props extends object>({ code, chart }: LateDrawingProps<Props>) {
  const { t } = useTranslation();
  // React calls a function handed to `useState` or to its setter, so a component has to be wrapped
  // in another function to be stored.
  const [Drawing, setDrawing] = useState(() => code.loaded);
  const [hasFailed, setFailed] = useState(false);

  // Pressing the button clears `hasFailed`, which runs this effect again and so starts a new load.
  useEffect(() => {
    if (Drawing || hasFailed) return;
    let isShown = true;
    code.load().then(
      (loaded) => {
        // Kept even if this chart has gone in the meantime, so that the download is not wasted.
        code.loaded = loaded;
        if (isShown) setDrawing(() => loaded);
      },
      () => isShown && setFailed(true),
    );
    return () => {
      isShown = false;
    };
  }, [code, Drawing, hasFailed]);

  if (Drawing) return <Drawing {...chart} />;
  if (!hasFailed) return <Skeleton style={{ height: "100%" }} />;
  return (
    <div className={styles.missing}>
      <Text $colorTheme="subtle">{t("ChartNotLoaded")}</Text>
      <LinkButton onPress={() => setFailed(false)}>{t("TryAgain")}</LinkButton>
    </div>
  );
}
