import { useState } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { LogoText } from "../../../design-system/display/LogoText.tsx";
import { AccountMenuDrawer } from "./AccountMenuDrawer.tsx";

/** A phone's way to the account, the branches and help. */
export function AccountMenuButton() {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <IconButton extraTouchPadding aria-label={t("Account")} onPress={() => setOpen(!isOpen)}>
        <LogoText variant="icon" size="m" />
      </IconButton>
      <AccountMenuDrawer isOpen={isOpen} setOpen={setOpen} />
    </>
  );
}
