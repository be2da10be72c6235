/*
 * Draws the eye button of a password and leaves the state to its owner; the icon shows how things
 * are, the label says what a press will do.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";

export type PasswordRevealButtonProps = { hiding: boolean; onHideClicked: () => void };

export function PasswordRevealButton({ hiding, onHideClicked }: PasswordRevealButtonProps) {
  const { t } = useTranslation();
  return (
    <IconButton
      iconName={hiding ? "eyeSlash" : "eye"}
      aria-label={hiding ? t("ShowPassword") : t("HidePassword")}
      // Typing goes on where it was.
      preventFocusOnPress
      onPress={onHideClicked}
    />
  );
}
