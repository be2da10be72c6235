/*
 * Draws a button for each prompt in the list, and pressing any of them calls open of the
 * assistant's store.
 */
import { useTranslation } from "react-i18next";
import { TileButton } from "../../../design-system/buttons/TileButton.tsx";
import { useAiAssistantStore } from "../../../help/records/useAiAssistantStore.ts";
import styles from "./AssistantQuestions.module.css";

/**
 * text is both translation key and React key, so it must be unique in the list.
 */
const AI_QUICK_PROMPTS = [
  { text: "HowToSetupServices", icon: "catalogue" },
  { text: "HowToManageBookings", icon: "calendar" },
  { text: "ExplainMyReports", icon: "report" },
] as const;

/** Ways to the assistant. */
export function AssistantQuestions() {
  const { t } = useTranslation();
  // Selecting open alone spares redraws when other state of the store changes.
  const open = useAiAssistantStore((state) => state.open);
  return (
    <div className={styles.questions}>
      {AI_QUICK_PROMPTS.map(({ text, icon }) => (
        <TileButton key={text} $color="subtle" iconName={icon} onPress={open}>
          {t(text)}
        </TileButton>
      ))}
    </div>
  );
}
