/*
 * Composes the account menu of a signed-in person: the business with a way to its settings, the
 * person's profile row, the shared account actions and the build note. Both settings buttons
 * navigate and then tell the owner of the menu, through onNavigated, that the person has moved on.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { ProfileRow } from "../../../design-system/avatars/ProfileRow.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { HorizontalDivider } from "../../../design-system/layout/HorizontalDivider.tsx";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { AccountActions } from "./AccountActions.tsx";
import styles from "./account.module.css";
import { BuildNote } from "./BuildNote.tsx";

export interface BusinessAccountMenuProps {
  onNavigated: () => void;
}

export function BusinessAccountMenu({ onNavigated }: BusinessAccountMenuProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { business, currUser, cognitoUser } = useAppContext();
  // While the business state has not been evaluated this counts as true, so the business row
  // depends on the name alone and does not wait. Only an explicit false hides a business that has
  // a name.
  const hasBusiness = useAppStore((state) => state.evaluatedBusinessState?.withMerchant ?? true);
  // Takes a path and returns the press handler for it. Navigation is started but not awaited, so
  // onNavigated runs right away.
  const open = (path: ROUTES) => () => {
    void navigate(path);
    onNavigated();
  };
  return (
    <PopoverCard className={styles.menu}>
      {hasBusiness && business?.name && (
        <div className={styles.business}>
          {business.businessLogoUrl && (
            <img src={business.businessLogoUrl} alt={business.name} className={styles.businessLogo} />
          )}
          <Text $preset="h5" $clampTextRow={1} className={styles.businessName}>
            {business.name}
          </Text>
          <IconButton
            $size="small"
            iconName="settings"
            aria-label={t("Settings")}
            onPress={open(ROUTES.ALL_SETTINGS)}
          />
        </div>
      )}
      <ProfileRow
        user={currUser}
        cognitoUser={cognitoUser}
        size="small"
        $colorTheme="subtle"
        onPress={open(ROUTES.SETTINGS_ACCOUNT_GENERAL)}
      />
      <HorizontalDivider />
      <AccountActions />
      <HorizontalDivider />
      <BuildNote />
    </PopoverCard>
  );
}
