/*
 * Shows a link as a QR code, with a skeleton until it is drawn and a text if drawing fails. The
 * effect loads the drawing code on demand, then stores the picture together with the link it was
 * drawn for. Rendering compares that link with the current one, so an outdated picture gives way
 * to the skeleton at once, before the effect has run again.
 */
import { type Ref, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { Skeleton } from "../loader/Skeleton.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./QrCode.module.css";

export type QrCodeProps = {
  ref?: Ref<HTMLDivElement>;
  /** Keeps its place until there is one. */
  hyperlink?: string | undefined;
  size?: "xsmall" | "small" | "medium" | "large" | undefined;
  /** Any CSS colour but a variable. */
  darkShadeColor?: string | undefined;
  lightShadeColor?: string | undefined;
};

/**
 * In px of the page; the picture itself has four times as many, so small is drawn at 480.
 */
const SIZES = { xsmall: 90, small: 120, medium: 180, large: 240 };

export function QrCode(props: QrCodeProps) {
  const { ref, hyperlink: link, darkShadeColor: dark = "#8F82E7", lightShadeColor: light = "white" } = props;
  const { t } = useTranslation();
  const size = SIZES[props.size ?? "large"];
  // Undefined until a first attempt has ended; a link without a picture means that drawing it
  // failed.
  const [code, setCode] = useState<{ link: string; picture?: string }>();

  useEffect(() => {
    if (!link) return;
    // Loading takes time, and the props may change meanwhile. The cleanup clears this flag, so a
    // late result of an earlier run is dropped and cannot replace a newer one.
    let isCurrent = true;
    const show = (picture?: string) => isCurrent && setCode({ link, ...(picture && { picture }) });
    // A failed import and an error thrown while drawing end in the same catch, which stores the
    // link alone.
    import("./drawQrCode.ts")
      .then(({ drawQrCode }) => show(drawQrCode({ link, size, dark, light })))
      .catch(() => show());
    return () => {
      isCurrent = false;
    };
  }, [link, size, dark, light]);

  // The code of another link must not be scanned.
  const shown = code?.link === link ? code : undefined;
  return (
    <div ref={ref} className={styles.code} style={{ width: size, height: size }}>
      {shown?.picture && <img src={shown.picture} alt={t("QrCodeFor", { link })} />}
      {shown && !shown.picture && <Text $colorTheme="subtle">{t("QrCodeNotDrawn")}</Text>}
      {!shown && <Skeleton style={{ height: "100%" }} />}
    </div>
  );
}
