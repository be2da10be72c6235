/*
 * Draws the top bar of the assistant in its three forms. Window and dock get a button that
 * switches between them and one that closes, both acting on the shared store; the drawer gets
 * neither. Clearing the conversation is left to the caller's `onClear`.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useAiAssistantStore } from "../../records/useAiAssistantStore.ts";
import styles from "./AiAssistantPanel.module.css";

export interface AiAssistantHeaderProps {
  form: "window" | "dock" | "drawer";
  /** Undefined while there is nothing to clear. */
  onClear: (() => void) | undefined;
}

/**
 * Keyed by the present form, while icon and label name the move to the other one.
 */
const DOCKING = {
  window: { iconName: "dockToRight", label: "AiDockToSide" },
  dock: { iconName: "minimise", label: "AiUndock" },
} as const;

export function AiAssistantHeader({ form, onClear }: AiAssistantHeaderProps) {
  const { t } = useTranslation();
  // Read without subscribing: the actions stay the same for the life of the store, so its changes
  // need not redraw the header.
  const { toggleDocked, close } = useAiAssistantStore.getState();
  // False for a drawer, which also leaves out the close button below.
  const docking = form !== "drawer" && DOCKING[form];
  return (
    <div className={clsx(styles.header, form !== "drawer" && styles.bar)}>
      <img src="/app-icon-192.png" alt="" className={styles.icon} />
      <Text $preset="h5">{t("AiAssistant")}</Text>
      <Badge preset="beta" />
      <div className={styles.controls}>
        {onClear && <IconButton iconName="plusCircle" buttonName={t("NewConversation")} onPress={onClear} />}
        {docking && (
          <>
            <IconButton iconName={docking.iconName} buttonName={t(docking.label)} onPress={toggleDocked} />
            <IconButton iconName="close" aria-label={t("Close")} onPress={close} />
          </>
        )}
      </div>
    </div>
  );
}
