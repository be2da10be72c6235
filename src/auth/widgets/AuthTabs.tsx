/*
 * Draws the two tabs that lead from sign-in to sign-up and back. The selected one is given by the
 * page, and a press only navigates.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { isIOS } from "../../core/device/platformInfo.ts";
import { ButtonTabs } from "../../design-system/tabs/ButtonTabs.tsx";
import { PillTabs } from "../../design-system/tabs/PillTabs.tsx";

/**
 * The keys are the ids of the tabs and the values allowed for selected. A new tab needs an entry
 * here as well as in the items.
 */
const ADDRESSES = { "sign-in": ROUTES.AUTH_SIGN_IN, "sign-up": ROUTES.AUTH_SIGN_UP } as const;

export interface AuthTabsProps {
  selected: keyof typeof ADDRESSES;
  isFullWidth: boolean;
}

/** Nobody signs up inside the iPhone app: its store does not allow it. */
export function AuthTabs({ selected, isFullWidth }: AuthTabsProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Stands below the hooks, since React needs them to run in the same order at each render.
  if (isIOS()) return null;
  const Tabs = isFullWidth ? PillTabs : ButtonTabs;
  return (
    <Tabs
      items={[
        { id: "sign-in", label: t("Login") },
        { id: "sign-up", label: t("SignUp") },
      ]}
      selectedItem={selected}
      onItemSelected={(id) => void navigate(ADDRESSES[id])}
      color="brand"
      fullWidth
    />
  );
}
