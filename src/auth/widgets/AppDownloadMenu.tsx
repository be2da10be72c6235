/*
 * Draws a download button that opens a small menu with the app's links for iOS and Android. Both
 * the button and the rows are given to LatePopover as functions, so it decides when to call them.
 */
import { useTranslation } from "react-i18next";
import { EXTERNAL_LINKS } from "../../core/addresses/EXTERNAL_LINKS.ts";
import { GlassButton } from "../../design-system/buttons/GlassButton.tsx";
import { AuthMenuLink } from "./AuthMenuLink.tsx";
import { LatePopover } from "./LatePopover.tsx";

/**
 * The size changes only the button's shadow; the menu's rows stay the same.
 */
export function AppDownloadMenu({ large }: { large: boolean }) {
  const { t } = useTranslation();
  return (
    <LatePopover
      placement="bottom end"
      trigger={() => (
        <GlassButton iconName="download" $size="small" $showShadow={large} aria-label={t("GetTheApp")} />
      )}
    >
      {() => (
        <>
          <AuthMenuLink iconName="iphone" href={EXTERNAL_LINKS.APP_STORE}>
            Download iOS
          </AuthMenuLink>
          <AuthMenuLink iconName="android" href={EXTERNAL_LINKS.PLAY_STORE}>
            Download Android
          </AuthMenuLink>
        </>
      )}
    </LatePopover>
  );
}
