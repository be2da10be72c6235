/*
 * Draws an icon button that passes its press to `close`; having no text, it takes its name from
 * the translated label.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import type { ButtonSize } from "../buttons/ButtonProps.ts";

export type OverlayCloseButtonProps = { close: () => void; $size?: ButtonSize };

export function OverlayCloseButton({ close, $size = "small" }: OverlayCloseButtonProps) {
  const { t } = useTranslation();
  return <Button iconName="close" $size={$size} aria-label={t("Close")} onPress={close} />;
}
