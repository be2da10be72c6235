/*
 * Draws the floating button that opens the assistant through the shared store. It can take the
 * focus when it appears, so that somebody using the keyboard does not have to start over at the
 * top of the page.
 */
import clsx from "clsx";
import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { placeFab } from "../../../design-system/popovers/placeFab.ts";
import { useAiAssistantStore } from "../../records/useAiAssistantStore.ts";
import styles from "./AiAssistantFab.module.css";

export interface AiAssistantFabProps {
  row?: number;
  isLoading?: boolean;
  /** It appears because the assistant has been closed. */
  takesFocus?: boolean;
}

/**
 * Settled once, when the module loads. It is only displayed in the button's name; no key is
 * listened for here.
 */
const SHORTCUT = /Mac|iPhone|iPad/.test(navigator.userAgent) ? "⌘ J" : "Ctrl + J";

/** Opens the assistant. */
export function AiAssistantFab({ row = 2, isLoading = false, takesFocus = false }: AiAssistantFabProps) {
  const { t } = useTranslation();
  const open = useAiAssistantStore((state) => state.open);
  const button = useRef<HTMLButtonElement>(null);
  // The body is the active element when nothing else has the focus, for instance after the focused
  // element was removed.
  useEffect(() => {
    // Not from a field of the page.
    if (takesFocus && document.activeElement === document.body) button.current?.focus();
  }, [takesFocus]);
  const { className, style } = placeFab(row);
  return (
    <Button
      buttonRef={button}
      className={clsx(className, styles.launcher)}
      style={style}
      aria-label={t("AiAssistant")}
      buttonName={`${t("AiAssistantTooltip")} ${SHORTCUT}`}
      $isLoading={isLoading}
      onPress={open}
    >
      <img src="/app-icon-192.png" alt="" />
    </Button>
  );
}
