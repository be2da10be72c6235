/*
 * Draws the logo as a button, with the drawer that it opens. The open state lives here and is
 * shared: the button flips it, and the drawer receives the setter to change it from inside.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { LogoText } from "../../../design-system/display/LogoText.tsx";
import { AccountMenuDrawer } from "./AccountMenuDrawer.tsx";
import styles from "./account.module.css";

/** A phone's way to the account, the branches and help. */
export function AccountMenuButton() {
  const { t } = useTranslation();
  // Starts closed each time the button is mounted anew.
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <IconButton extraTouchPadding aria-label={t("Account")} onPress={() => setOpen(!isOpen)}>
        <span className={styles.mark}>
          <LogoText variant="icon" size="m" />
        </span>
      </IconButton>
      <AccountMenuDrawer isOpen={isOpen} setOpen={setOpen} />
    </>
  );
}
