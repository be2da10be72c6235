import { ThemeToggleButton } from "../../navigation/controls/ThemeToggleButton.tsx";
import styles from "./controls.module.css";
import { LanguagePopoverButton } from "./LanguagePopoverButton.tsx";

/** For whoever reads the help centre without a sign-in. */
export const GuestControls = () => (
  <div className={styles.line}>
    <LanguagePopoverButton />
    <ThemeToggleButton />
  </div>
);
